// Who plays? Whoever is chosen here, or is new, goes into the game.
#pragma once

#include "accounts/login/login_refresh_controller.h"
#include "accounts/main_menu/merry_go_round.h"
#include "accounts/profiles/profile_editor_view.h"
#include "accounts/profiles/profile_manager_installer.h"
#include "accounts/profiles/profile_selector_controller.h"
#include "app/profiles/profile_session_manager.h"
#include "app/views/spinner.h"
#include "services/localization/locale_manager.h"

namespace accounts::main_menu {

/// Bound where profiles go into the game in a way of their own.
struct IProfileLauncher {
  virtual ~IProfileLauncher() = default;
  virtual engine::Task<void> LaunchProfile(app::ProfilePtr profile) = 0;
};

class MainMenuController : public engine::Component {
 public:
  // ---- set by the scene
  profiles::ProfileSelectorController* profiles = nullptr;
  profiles::ProfileSelectorView* profileSelector = nullptr;
  MerryGoRound* ride = nullptr;
  profiles::ProfileEditorView* creator = nullptr;
  engine::Button *play = nullptr, *newPlayer = nullptr;

  void Start() override;
  void Update() override;
  /// Whoever is in front. Where nobody is, somebody new.
  void Play();

 private:
  void OnProfileLaunched(const std::string& id) { Launch(id); }
  void OnCreated(profiles::IProfileView& view);
  engine::Task<void> Launch(std::string id);
  engine::Task<void> BringInStep(app::ProfilePtr profile);

  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> synchronizerManager;
  engine::Inject<app::IProfileSessionManager> profileSessionManager;
  engine::Inject<profiles::ProfileManagementSettings> management;
  engine::Inject<services::localization::LocaleManager> localeManager;
  engine::Inject<app::SpinnerView> spinnerView;
  engine::Inject<backend::loginaccess::ILoginAccessController> loginAccess;
  engine::Inject<login::LoginRefreshController> loginRefresh;
  engine::InjectOptional<IProfileLauncher> profileLauncher;
  bool isLaunching = false;
};

}  // namespace accounts::main_menu
