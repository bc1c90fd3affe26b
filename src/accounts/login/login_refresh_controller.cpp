#include "accounts/login/login_refresh_controller.h"

#include "accounts/login/session_check.h"
#include "app/patience.h"

namespace accounts::login {
using engine::Task;

void LoginRefreshController::Initialize() {
  engine::Scene::onLoaded.Add(this, &LoginRefreshController::OnSceneLoaded);
}

void LoginRefreshController::Dispose() { engine::Scene::onLoaded.RemoveAll(this); }

void LoginRefreshController::OnApplicationResume(engine::TimeSpan inactivity) {
  if (inactivity > engine::TimeSpan::Seconds(settings->onResumeIntervalSeconds))
    CheckLogoutRefresh(0);
}

void LoginRefreshController::OnSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (std::ranges::count(settings->refreshLoginScenes, scene.Name(), &app::SceneField::sceneName))
    CheckLogoutRefresh(settings->refreshLoginSceneLogoutDelay);
}

Task<void> LoginRefreshController::CheckLogoutRefresh(double logoutDelay) {
  if (!HasSession()) co_return;
  if (std::exchange(isChecking, true))
    co_return Debug("===> CheckLogoutRefresh returns because already checking");
  const engine::Finally checked([this] {
    isChecking = false;
    spinnerView->SetVisible(false, this);
  });
  const auto user = login->CurrentUser();
  Debug("===> Login session check. User: " + user->Id());
  if (co_await Check()) co_return Debug("===> CheckLogoutRefresh, check or refresh ended");
  Debug("===> Login session expired, logging out. User: " + user->Id());
  co_await engine::DelayUnscaled(logoutDelay);  // a round rests behind the spinner
  if (login->CurrentUser() != user || !HasSession()) co_return;
  hasLoggedOut = true;
  co_await login->Logout({}, true);
}

Task<bool> LoginRefreshController::Check() {
  if (settings->simulateExpired) {
    if (settings->simulateExpiredDelay > 0) spinnerView->SetVisible(true, this);
    co_await engine::DelayUnscaled(settings->simulateExpiredDelay);
    co_return false;
  }
  if (login->SessionExpired() && !IsUnanswered()) spinnerView->SetVisible(true, this);
  const auto renewal = Renew({});
  if (!co_await EndsInTime(renewal)) spinnerView->SetVisible(false, this);
  co_return co_await renewal;  // a slow server, too, may refuse
}

Task<bool> LoginRefreshController::Renew(engine::Token cancellation) {
  const bool isValid = co_await CheckSession(*login, cancellation);
  isUnanswered = isValid && login->SessionExpired();
  co_return isValid;
}

Task<bool> LoginRefreshController::EndsInTime(Task<bool> renewal) {
  co_await app::AwaitServer(renewal);
  if (!renewal.Ended()) isUnanswered = true;
  co_return renewal.Ended();
}

/// The renewal goes on also where nobody waits for it any more.
Task<bool> LoginRefreshController::CheckOrRefresh(engine::Token cancellation) {
  const auto renewal = Renew(cancellation);
  const bool isSilent = !co_await EndsInTime(renewal);
  co_return isSilent || co_await renewal;
}

void LoginRefreshController::Debug(const std::string& line) const {
  if (settings->debugLog) engine::Log(line);
}

}  // namespace accounts::login
