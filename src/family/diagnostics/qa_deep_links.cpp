#include "family/diagnostics/qa_deep_links.h"

#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/application.h"
#include "family/diagnostics/diagnostics_manager.h"
#include "family/diagnostics/qa_gui.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::diagnostics {

engine::Task<void> QALink::OnLaunchWithDeepLink(std::string url) {
  if (cloudsync::storage::ToLower(url).find(Sign()) != url.npos) co_await Follow();
}

engine::Task<void> QADeepLinkListener::Follow() {
  QAGUI::Instance->SetActive(true);
  co_return;
}

engine::Task<void> SendDiagnosticsListener::Follow() {
  return manager.DiagnosticsManager->SendReport("Sent with deeplink");
}

engine::Task<void> DeleteDeviceSecretListener::Follow() {
  DeleteDeviceSecret();
  co_return;
}

engine::Task<void> DeleteDeviceSecretListener::DeleteDeviceSecret() {
  engine::Log("Delete Device Secret Deeplink Activated!");
  engine::Log("Refreshing Login Session...");
  auto& login = *manager.LoginAccessController;
  co_await login.RefreshSession({});
  engine::Log("Login Session Refreshed!");
  auto& session = *manager.Session;
  session.Data.deviceSecret.clear();
  session.Save();
  login.AddUserToSharedKeystore(
      login::GetSharedLoginUserFromCurrentSession(
          session.Data, engine::ToText(manager.BackendSettings().Environment())),
      true);
  engine::application.Quit();
}

}  // namespace family::diagnostics
