#include "family/rating/rate_app_dialog.h"

#include "app/look/answer_of.h"
#include "engine/scene.h"
#include "family/diagnostics/slack_message_sender.h"
#include "family/rating/rate_dialog.h"

namespace family::rating {

engine::Task<void> RateAppDialogProvider::Request(
    core::DialogParameters, engine::CompletionSource<app::RateAppDialogResult> answer) {
  using enum app::RateAppDialogResult;
  const bool takesFeedback = manager.SlackMessageSender->HasServer();
  if (!takesFeedback && !RateAppManager::store) {
    answer.Complete(RateSkipped);
    co_return;
  }
  auto& analytics = *manager.Analytics;
  auto& dialog = OpenRateDialog(*engine::Scene::Application());
  dialog.takesFeedback = takesFeedback;
  dialog.onAskedWhy.Add(
      this, [&analytics] { analytics.LogEvent("Rate Dialog Negative Feedback Input Box Shown"); });
  analytics.LogEvent("Rate Dialog Question Shown");
  co_await app::look::AnswerOf(dialog, answer);
  const auto given = dialog.answer.Get();
  const std::string events[] = {"Rate Dialog Request Review", "Rate Dialog Closed",
                                "Rate Dialog Closed Negative Feedback",
                                "Rate Dialog Submit Negative Feedback"};
  analytics.LogEvent(events[int(given)]);
  if (given == RatingRequested) rateAppManager->RequestInAppRateDialog();
  if (given == FeedbackSubmitted) rateAppManager->SendUserFeedbackToSlackChannel(dialog.text->text);
  answer.Complete(given);
}

}  // namespace family::rating
