#include <gmock/gmock.h>

#include "app/analytics/debug_log_analytics.h"
#include "engine/web_server_test.h"
#include "family/diagnostics/slack_message_sender.h"
#include "family/rating/rate_app_manager.h"
#include "family/rating/rate_dialog.h"
#include "family/visit_test.h"

namespace family::rating {
namespace {
using testing::ElementsAre;
using testing::HasSubstr;
using enum app::RateAppDialogResult;

/// Asks as the game does.
struct RatingTest : testing::Test {
  FamilyVisit visit;

  RatingTest() { visit.Manager().Analytics = std::make_shared<app::DebugLogAnalytics>(); }
  void TakeFeedbackAt(const std::string& server) {
    visit.Manager().SlackMessageSender =
        engine::Object::Make<diagnostics::SlackMessageSender>(server);
  }
  auto Ask(engine::Token token = {}) {
    return engine::Scene::Application()->container.Need<app::IRateAppDialog>().RequestRateApp(
        token);
  }
  RateDialog& Dialog() {
    visit.Seconds(.5);
    return app::look::Modal::AllOn().back()->node.Need<RateDialog>();
  }
  std::vector<std::string> Events() {
    std::vector<std::string> events;
    const std::string start = "Analytics Event: Rate Dialog ";
    for (auto& entry : visit.TakeLog())
      if (entry.text.starts_with(start)) events.push_back(entry.text.substr(start.size()));
    return events;
  }
};

TEST_F(RatingTest, StarsGoToTheStoreAndWordsToItsMakers) {
  engine::WebServer server({engine::WebServer::Reply("200 OK", "ok")});
  TakeFeedbackAt(server.Url(""));
  auto answer = Ask();
  Dialog().Answer(RatingRequested);
  EXPECT_EQ(visit.Await(answer), RatingRequested);
  EXPECT_THAT(Events(), ElementsAre("Question Shown", "Request Review"));

  answer = Ask();
  auto& dialog = Dialog();
  visit.PressBack();
  visit.PressBack();
  EXPECT_FALSE(dialog.submit->isInteractable);
  dialog.text->text = "More fish!";
  visit.Seconds(.5);
  visit.Tap(dialog.submit->node);
  EXPECT_EQ(visit.Await(answer), FeedbackSubmitted);
  EXPECT_THAT(Events(), ElementsAre("Question Shown", "Negative Feedback Input Box Shown",
                                    "Submit Negative Feedback"));
  ASSERT_TRUE(engine::Soon([&] { return !server.Requests().empty(); }));
  const std::string sent = server.Requests()[0];
  EXPECT_THAT(sent, HasSubstr("POST /review"));
  for (const char* field : {"name=\"review\"", "More fish!", "name=\"os\"", "name=\"appVersion\""})
    EXPECT_THAT(sent, HasSubstr(field));
}

TEST_F(RatingTest, NobodyWritesWhatNobodyReads) {
  TakeFeedbackAt("");
  const auto answer = Ask();
  Dialog().AskWhy();
  EXPECT_EQ(visit.Await(answer), FeedbackSkipped);
}

TEST_F(RatingTest, TheQuestionGoesWithWhoeverAsked) {
  engine::CancellationSource round;
  const auto answer = Ask(round);
  Dialog();
  round.Cancel();
  visit.Seconds(.5);
  EXPECT_TRUE(answer.WasCancelled());
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
}

}  // namespace
}  // namespace family::rating
