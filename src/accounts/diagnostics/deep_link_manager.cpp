#include "accounts/diagnostics/deep_link_manager.h"

#include "app/analytics/app_info_utility.h"
#include "engine/application.h"
#include "engine/log.h"

namespace accounts::diagnostics {

void DeepLinkManager::Initialize() {
  engine::application.onDeepLink.Add(this, &DeepLinkManager::OnDeepLinkHandler);
  const std::string url = app::AppInfoUtility::launchAddress;
  if (!url.empty()) OnDeepLinkHandler(url);
}

void DeepLinkManager::OnDeepLinkHandler(const std::string& url) {
  // What follows may hold the code of a login.
  engine::Log("===> Deep link activated: url " + url.substr(0, url.find_first_of("?#")));
  for (auto* listener : listeners) listener->OnDeepLinkActivated(url);
}

void DiagnosticsReporterDeepLinker::OnDeepLinkActivated(const std::string& url) {
  if (url.find("diagnostics") != url.npos)
    diagnosticReporter->SendReport("Send report from deep link", false);
}

}  // namespace accounts::diagnostics
