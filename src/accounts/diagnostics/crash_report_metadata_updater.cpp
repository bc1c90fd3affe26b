#include "accounts/diagnostics/crash_report_metadata_updater.h"

#include "engine/log.h"

namespace accounts::diagnostics {

void CrashReportMetadataUpdater::Initialize() {
  if (profileManager) subscription = profileManager->Subscribe(*this);
  if (!loginAccessController) return SetUser(nullptr);
  loginAccessController->OnCurrentUserChanged().Add(this, &CrashReportMetadataUpdater::SetUser);
  SetUser(loginAccessController->CurrentUser());
}

void CrashReportMetadataUpdater::OnNext(const app::ProfileManagerStatePtr& state) {
  SetMetadata("currentProfile", state->current.empty() ? "none" : state->current);
}

void CrashReportMetadataUpdater::SetUser(backend::loginaccess::UserPtr user) {
  SetMetadata("userid", user ? user->Id() : "none");
  SetMetadata("usertype", user ? engine::ToText(userTypeManager->GetUserType()) : "none");
}

void CrashReportMetadataUpdater::SetMetadata(const std::string& key, const std::string& value) {
  if (std::exchange(metadata[key], value) != value) engine::Log(key + ": " + value);
}

}  // namespace accounts::diagnostics
