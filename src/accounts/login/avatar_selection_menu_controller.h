// A child chooses its picture, beginning with one that it may like.
#pragma once

#include "accounts/login/screen_controller.h"
#include "accounts/login/steps.h"
#include "accounts/profiles/profile_avatar_bundle.h"
#include "app/views/spinner.h"
#include "cloudsync/profiles/sync_profile_manager.h"

namespace accounts::login {

class AvatarSelectionMenuController : public ScreenControllerOf<AvatarSelectionMenuView> {
 public:
  void Start() override;
  engine::Task<void> Play(engine::Token cancellation) override;

 private:
  void OnAvatarSelectionValidate() { OnAvatarSelectionValidateAsync(); }
  engine::Task<void> OnAvatarSelectionValidateAsync();

  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> synchronizerManager;
  engine::Inject<profiles::ProfileAvatarBundle> profileAvatarBundle;
  engine::Inject<app::SpinnerView> spinnerView;
  bool isSaving = false;
};

}  // namespace accounts::login
