#include "family/rating/rate_app_manager.h"

#include "app/analytics/app_info_utility.h"
#include "app/diagnostics/report_builder.h"
#include "family/diagnostics/slack_message_sender.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::rating {
using app::AppInfoUtility;

engine::Task<void> RateAppManager::RequestInAppRateDialog() {
  if (!store) co_return;
  const auto asked = co_await Outcome(store->AskForReview());
  if (asked.Succeeded()) co_return;
  manager.Analytics->LogEvent("Rate Dialog Error Requesting Review");
  engine::LogError("RateAppManager.OnShowInAppRateDialogRequestError error:" +
                   engine::ErrorText(asked.result->error));
}

engine::Task<void> RateAppManager::SendUserFeedbackToSlackChannel(std::string review) {
  engine::FormFields fields{{"review", review},
                            {"app", AppInfoUtility::GetBundleId()},
                            {"appVersion", AppInfoUtility::GetVersion()}};
  const auto device = app::DiagnosticsFolderReportBuilder({}).GetMetadata();
  const auto first = std::ranges::find(device, "os", [](auto& field) { return field.first; });
  fields.insert(fields.end(), first, device.end());
  if (const auto user = manager.LoginAccessController->CurrentUserID())
    fields.push_back({"kUserID", *user});
  const auto sent = co_await Outcome(manager.SlackMessageSender->SendMessage(fields));
  if (!sent.Succeeded())
    engine::LogError("RateAppManager.SendUserFeedbackToSlackChannel exception:" +
                     engine::ErrorText(sent.result->error));
}

}  // namespace family::rating
