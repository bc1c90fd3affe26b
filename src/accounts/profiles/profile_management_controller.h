// What parents and teachers do with the profiles of a device: they make, change, save and delete
// them, and bring them from their classes.
#pragma once

#include "accounts/profiles/profile_editor_view.h"
#include "accounts/profiles/profile_import_controller.h"
#include "accounts/profiles/profile_manager_installer.h"
#include "accounts/profiles/profile_multi_list.h"
#include "accounts/session/login_access_mode.h"

namespace accounts::profiles {

class ProfileManagementController : public engine::Component {
 public:
  // ---- set by the scene
  ProfileMultiList* profileList = nullptr;
  ProfileEditorView* editor = nullptr;
  ProfileImportController* importController = nullptr;
  engine::Button* createProfileButton = nullptr;

  void Start() override;
  void Update() override;
  /// By class, and in a class by name.
  void RefreshList();

 private:
  using Item = ProfileListItemView;
  void OnCurrentUserChanged(backend::loginaccess::UserPtr) { RefreshList(); }
  void OnProfilesChanged(app::IProfile&) { RefreshList(); }
  void OnProfileAction(Item& item, const std::string& action);
  void OnValidate(IProfileView& view);
  void Create(const ProfileViewData& profile);
  engine::Task<void> Edit(ProfileViewData to);
  engine::Task<void> Delete(Item& item);
  engine::Task<void> Synchronize(Item& item);
  /// Whether nothing is lost, or somebody allowed it.
  engine::Task<bool> SaveBeforeRemoval(app::ProfilePtr profile);
  void Remove(app::IProfile& profile);

  engine::Inject<ProfileManagementSettings> settings;
  engine::Inject<session::LoginAccessMode> loginAccessMode;
  engine::InjectOptional<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<services::localization::LocaleManager> localeManager;
  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> profileSynchronizerManager;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
  engine::Inject<app::SpinnerView> spinner;
  engine::InjectOptional<app::IAudioEventManager> audio;
};

}  // namespace accounts::profiles
