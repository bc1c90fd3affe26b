// Looks whether the session is still valid: after a longer sleep, and where people choose who plays
// or what. Who was refused by the server has to log in again.
#pragma once

#include "app/events/application_event_manager.h"
#include "app/scene_field.h"
#include "app/views/spinner.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "engine/scene.h"

namespace accounts::login {

struct LoginRefreshControllerSettings {
  bool debugLog = true;
  bool simulateExpired = false;  // each check ends as if the server had refused
  float simulateExpiredDelay = 2;
  int onResumeIntervalSeconds = 10;  // after a longer sleep than this
  std::vector<app::SceneField> refreshLoginScenes{{"MainMenu"}, {"ScHub"}};
  int refreshLoginSceneLogoutDelay = 2;  // seconds in which a screen can be seen first
};

class LoginRefreshController : public engine::Object,
                               public engine::IInitialize,
                               public engine::IDispose,
                               public app::IApplicationResumeHandler {
 public:
  using Settings = LoginRefreshControllerSettings;
  engine::InjectOr<Settings> settings;

  void Initialize() override;
  void Dispose() override;
  void OnApplicationResume(engine::TimeSpan inactivity) override;
  /// False where nobody is logged in, or was refused.
  engine::Task<bool> CheckOrRefresh(engine::Token cancellation);
  /// Somebody has just waited in vain for an answer. Nobody waits again: the next check goes on
  /// behind whatever people do.
  bool IsUnanswered() const { return isUnanswered && login->LoggedIn() && login->SessionExpired(); }
  /// Whether it has logged out somebody who was refused. The login says so, once.
  bool TakeRefusal() { return std::exchange(hasLoggedOut, false); }

 private:
  void OnSceneLoaded(engine::Scene& scene, engine::LoadMode);
  engine::Task<void> CheckLogoutRefresh(double logoutDelay);
  engine::Task<bool> Check();
  engine::Task<bool> Renew(engine::Token cancellation);
  engine::Task<bool> EndsInTime(engine::Task<bool> renewal);
  /// Whoever logs in again is about to have a session, and the old one counts no more.
  bool HasSession() const { return login->LoggedIn() && !login->LoggingIn(); }
  void Debug(const std::string& line) const;

  engine::Inject<backend::loginaccess::ILoginAccessController> login;
  engine::Inject<app::SpinnerView> spinnerView;
  bool isChecking = false;
  bool isUnanswered = false, hasLoggedOut = false;
};

}  // namespace accounts::login
