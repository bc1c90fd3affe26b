// Brings children of the classes of whoever is logged in onto this device.
#pragma once

#include "accounts/profiles/profile_avatar_bundle.h"
#include "accounts/profiles/profile_import_view.h"
#include "accounts/profiles/profile_session_commands.h"
#include "accounts/shell/choice_dialog.h"
#include "app/analytics/analytics.h"
#include "app/views/spinner.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "backend/userbackend/services.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "services/localization/locale_manager.h"

namespace accounts::profiles {

/// Switched off, it lets nobody begin.
class ProfileImportController : public engine::Component {
 public:
  // ---- set by the scene
  engine::Button* importLaunchButton = nullptr;
  ProfileImportView* importView = nullptr;

  void Start() override;
  /// Classes belong to somebody: nobody else sees the button.
  void Update() override { importLaunchButton->node.Switch(login && login->LoggedIn()); }
  void OnEnable() override { importLaunchButton->isInteractable = true; }
  void OnDisable() override { importLaunchButton->isInteractable = false; }

 private:
  void LaunchImportView();
  void OnProfileImport(const std::vector<ProfileViewData>& profiles) { Import(profiles); }
  void OnClose() { cancellation.Cancel(); }
  void OnFocus(bool hasFocus);
  /// A newer one ends it silently, and so does whoever closes the sheet.
  engine::Task<void> GetGroups();
  std::vector<ProfileViewData> ToRecords(
      const std::vector<backend::userbackend::GroupInfo>& groups) const;
  engine::Task<void> Import(std::vector<ProfileViewData> profiles);
  engine::Task<bool> ShowFailure(std::string key);

  engine::InjectOptional<backend::loginaccess::ILoginAccessController> login;
  engine::Inject<backend::userbackend::IGroupService> groupService;
  engine::Inject<shell::UserDialogManager> userDialog;
  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> synchronizerManager;
  engine::Inject<ProfileSessionCommandManager> profileSessionManager;
  engine::Inject<services::localization::LocaleManager> localeManager;
  engine::Inject<app::SpinnerView> spinnerView;
  engine::Inject<ProfileAvatarBundle> profileAvatarBundle;
  engine::InjectOptional<app::IAnalytics> analytics;
  engine::CancellationSource cancellation;
};

}  // namespace accounts::profiles
