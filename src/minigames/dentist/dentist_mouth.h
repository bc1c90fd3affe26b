// The horse's mouth: gums with teeth, and a swipe down that pulls one.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/physics.h"
#include "engine/widgets.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::dentist {

class DentistTooth : public engine::Component {
 public:
  engine::Event<> onDrop;

  // ---- set by the scene
  engine::Label* textValue = nullptr;
  engine::SpriteRenderer* image = nullptr;
  /// They look alike until the tooth is out.
  const engine::Sprite *toothSprite = nullptr, *badToothSprite = nullptr;

  int CurrentValue() const { return currentValue; }
  bool IsBadTooth() const { return image->GetSprite() == badToothSprite; }
  void Init(int value, bool correct);
  void Drop(engine::Vector2 force);

 private:
  int currentValue = 0;
};

class DentistGum : public engine::Component {
 public:
  // ---- set by the scene
  DentistTooth* currentTooth = nullptr;
  engine::Node* newTooth = nullptr;  // grows in its place

  /// None once it is out.
  DentistTooth* Tooth() const { return currentTooth; }
  bool HasBadTooth() const { return currentTooth && currentTooth->IsBadTooth(); }
  void Init(int value, bool correct) { currentTooth->Init(value, correct); }
  void GrowTooth();
  void DropTooth();

  void Awake() override;

 private:
  void CurrentToothDrop();
  float toothDefaultPosition = 0;
};

class DentistMouth : public engine::Component {
 public:
  engine::Event<DentistTooth&> onPullTooth;

  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "pull"
  std::vector<DentistGum*> gums;         // of the teeth that are asked about
  std::vector<DentistGum*> decoGums;
  std::shared_ptr<app::AudioEvent> audioPullTooth, audioAllTeethFall;

  const std::vector<DentistGum*>& Gums() const { return gums; }
  void Init(int multiplier, const std::vector<int>& answerList);
  bool HasBadTooth() const { return std::ranges::any_of(gums, &DentistGum::HasBadTooth); }
  void GrowTeeth();
  void DropTeeth();

  void Start() override;

 private:
  void OnDragStart(engine::Vector2 pos);
  void OnDragEnd(engine::Vector2 pos, engine::Vector2 force, float magnitude);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  DentistTooth* selectedTooth = nullptr;
};

}  // namespace minigames::dentist
