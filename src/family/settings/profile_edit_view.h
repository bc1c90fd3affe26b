// One child: who it is, what it has learnt, and the way to delete it.
#pragma once

#include "family/kids/kid.h"
#include "family/settings/profile_details_edit_view.h"

namespace family::settings {

class ProfileEditView : public engine::Component,
                        public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  engine::Event<> onGone;  // the child was deleted, here or elsewhere

  // ---- set by whoever adds it
  ProfileDetailsEditView* profileDetailsEditView = nullptr;
  engine::Node* stage = nullptr;  // makes room for the form
  engine::Label* pageTitleText = nullptr;

  void SetProfile(const std::string& id);
  /// As it is known now.
  const kids::Kid& SelectedProfile() const { return kid; }
  void OnEditDetailsClicked();
  void DeleteProfileClicked() { AskToDelete(); }
  void ResetGameProgressClicked() { AskToReset(); }

  void Start() override { subscription = manager.ProfileManager->Subscribe(*this); }
  void OnDestroy() override { subscription = {}; }
  void Update() override { stage->Switch(!profileDetailsEditView->IsOpen()); }
  void OnNext(const app::ProfileManagerStatePtr& state) override;

 private:
  app::ProfilePtr Profile() const { return manager.ProfileManager->Get(kid.id); }
  /// Gives the child if parents mean it.
  engine::Task<app::ProfilePtr> Ask(std::string title, std::string message, std::string yes);
  engine::Task<void> AskToDelete();
  engine::Task<void> AskToReset();

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  kids::Kid kid;
  app::Subscription subscription;
};
/// Over the whole body of the page.
ProfileEditView& AddProfileEditView(engine::Node& parent);

}  // namespace family::settings
