#include "family/diagnostics/report_builder.h"

#include "family/core/wumba_family_manager.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::diagnostics {

app::IDiagnosticReportBuilder::Metadata DiagnosticsFolderReportBuilder::GetMetadata() {
  Metadata metadata{{"userId", "none"},
                    {"username", "none"},
                    {"profileId", app::Profile::DefaultId},
                    {"backendEnv", "unknown"}};
  if (const auto* manager = core::WumbaFamilyManager::Instance()) {
    if (const auto& login = manager->LoginAccessController)
      metadata[0].second = login->LastLoggedInUserId().value_or("none");
    if (const auto& session = manager->Session; session && session->Data.userData)
      metadata[1].second = session->Data.userData->user.username;
    if (const auto profile = manager->ProfileManager ? manager->ProfileManager->Current() : nullptr)
      metadata[2].second = profile->Id();
    if (manager->Settings)
      metadata[3].second = engine::ToText(manager->BackendSettings().Environment());
  }
  std::ranges::move(app::DiagnosticsFolderReportBuilder::GetMetadata(),
                    std::back_inserter(metadata));
  return metadata;
}

}  // namespace family::diagnostics
