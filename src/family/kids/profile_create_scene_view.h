// A new child in three steps: what it is called, how old it is, and who it wants to be. The scene
// "CreateProfileScene" comes in front of whoever needs a child.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/modal.h"
#include "engine/text_field.h"
#include "family/core/wumba_family_manager.h"
#include "family/kids/characters.h"
#include "family/kids/kid.h"
#include "family/kids/step_bar.h"

namespace family::kids {

class ProfileCreateSceneView : public app::look::Modal {
 public:
  enum Step { Name, Age, Character, stepCount };
  using ProfileTask = engine::Task<app::ProfilePtr>;

  /// None where it couldn't be made: people have been told, and may try again. Whoever listens
  /// closes the scene.
  engine::Event<app::ProfilePtr> OnProfileCreated;

  // ---- set by the scene
  engine::Node* steps[stepCount] = {};
  engine::TextField *name = nullptr, *age = nullptr;
  StepBar* bar = nullptr;
  engine::Node *skip = nullptr,  // the button
      *top = nullptr,            // the way back, the bar and the button to skip
          *welcome = nullptr;    // for whoever is made
  const app::look::Avatar* character = &FindCharacter("");

  int CurrentStep() const { return currentStep; }
  std::optional<int> YearsOld() const { return AgeIn(age->text); }
  /// Whether people may go on from there.
  bool IsRight(int step) const;

  /// For those who come here against their will. Off until whoever opened the scene offers it.
  void EnableSkipOption(bool enableSkip) { skip->Switch(enableSkip); }
  /// Goes on, if it is one that nobody has yet.
  void SetName();
  void SetAge();
  /// With it there is all that a child needs.
  void SetAvatar(const std::string& avatarId);
  /// From the first step out of the scene.
  void Back();
  /// Without any answer.
  void UseDefaultProfile();

  /// Whether a child of the family is called so. Then people have been told.
  static bool IsNameTaken(const std::string& name);
  /// Also if it has signs that no name has. Then people have been told why.
  static bool IsNameInvalid(const std::string& name);
  /// On the server, too, and in this family's list. None if that failed, and people know it.
  static ProfileTask CreateProfile(core::WumbaFamilyManager& manager, std::string profileName,
                                   std::optional<int> age, std::string avatarId);
  /// The account's first child. Where it has none, one is made that nobody was asked about.
  static ProfileTask CreateDefaultProfile(core::WumbaFamilyManager& manager);

  void Start() override;
  void Update() override;
  double typed = -9;  // when something was typed last, for those who look on
  double made = 1e9;  // since then the new child is there

 private:
  void GoTo(int step);
  engine::Task<void> Make();
  engine::Task<void> Skip();
  engine::InjectOptional<app::IAudioEventManager> audio;
  int currentStep = 0;
  std::string lastName, lastAge;
  bool isMaking = false;
};

}  // namespace family::kids
