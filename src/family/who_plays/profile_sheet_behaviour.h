// Who plays, in front of the launchpad: a sheet that comes up from below. Who played last stands on
// a stage while the name passes behind it; whoever touches itself, plays.
#pragma once

#include "app/look/modal.h"
#include "family/core/wumba_family_manager.h"
#include "family/kids/kid_button.h"

namespace family::who_plays {

class ProfileSheetBehaviour : public app::look::Drawer,
                              public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  // ---- set by the scene
  engine::Node *list = nullptr, *pictures = nullptr, *edit = nullptr;
  std::vector<kids::KidButton*> buttons;  // for as many children as there may be

  /// Nobody in particular while there is none.
  const kids::Kid& Selected() const { return selected; }
  double SinceChange() const { return engine::loop.unscaledTime - changed; }
  void Launch(size_t button);
  void OpenProfileEdit();
  void SetProfileAvatar(const std::string& emoteId) { ChangeAvatar(emoteId); }
  /// First the pictures, then the sheet.
  void Close() override;

  void Awake() override;
  void OnDestroy() override { observationTask = {}; }
  void OnEnable() override { changed = engine::loop.unscaledTime; }
  void Update() override;
  void OnNext(const app::ProfileManagerStatePtr& state) override;

 private:
  void ShowPictures(bool areShown);
  engine::Task<void> SetAvatarToDefault();
  engine::Task<void> ChangeAvatar(std::string emoteId);
  engine::Task<void> SendAvatar(app::ProfilePtr profile, std::string emoteId);

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  app::Subscription observationTask;
  kids::Kid selected;
  double changed = 0;
};
/// Off until it is opened.
ProfileSheetBehaviour& AddProfileSheet(engine::Scene& scene);

/// Who plays looks out of it. It goes where there is nobody.
engine::Button& AddLaunchpadProfileButton(engine::Node& parent, float diameter);

}  // namespace family::who_plays
