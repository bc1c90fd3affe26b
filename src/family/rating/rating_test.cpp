#include <gmock/gmock.h>

#include "app/build_env.h"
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

struct Store : engine::Object, IReviewStore {
  int asked = 0;
  engine::Task<void> AskForReview() override {
    asked++;
    throw engine::InvalidOperationException("closed");
    co_return;
  }
};

/// Asks as the game does.
struct RatingTest : testing::Test {
  const std::shared_ptr<Store> store = engine::Object::Make<Store>();
  FamilyVisit visit;

  RatingTest() { RateAppManager::store = store; }
  ~RatingTest() override { RateAppManager::store = nullptr; }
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
  std::vector<std::string> Events() { return visit.TakeEvents("Rate Dialog "); }
};

TEST_F(RatingTest, StarsGoToTheStoreAndWordsToItsMakers) {
  engine::WebServer server({engine::WebServer::Reply("200 OK", "ok")});
  TakeFeedbackAt(server.Url(""));
  auto answer = Ask();
  Dialog().Answer(RatingRequested);
  EXPECT_EQ(visit.Await(answer), RatingRequested);
  EXPECT_EQ(store->asked, 1);
  EXPECT_THAT(Events(), ElementsAre("Question Shown", "Request Review", "Error Requesting Review"));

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
  const auto isAnswered = [&] {
    return std::ranges::count(visit.TakeLog(), "SlackMessageSender response:ok",
                              &engine::LogEntry::text) > 0;
  };
  ASSERT_TRUE(engine::Soon(isAnswered));
  const std::string sent = server.Requests()[0];
  EXPECT_THAT(sent, HasSubstr("POST /review"));
  for (const char* field : {"name=\"review\"", "More fish!", "name=\"os\"", "name=\"appVersion\""})
    EXPECT_THAT(sent, HasSubstr(field));
}

TEST_F(RatingTest, NobodyIsAskedWhatNobodyReads) {
  TakeFeedbackAt("");
  const auto answer = Ask();
  Dialog().AskWhy();
  EXPECT_EQ(visit.Await(answer), FeedbackSkipped);
  visit.Seconds(.5);
  RateAppManager::store = nullptr;
  EXPECT_EQ(visit.Await(Ask()), RateSkipped);
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
}

TEST_F(RatingTest, EachGameOfThePublisherHasAQuestionOfItsOwn) {
  auto& build = app::BuildEnv::Instance();
  const engine::Finally restore([&build, before = build] { build = before; });
  build = app::BuildEnv(R"({"BUILD_BUNDLE_ID":"com.wumba.letters"})");
  auto& dialog = OpenRateDialog(*engine::Scene::Application());
  visit.Frames(2);
  EXPECT_EQ(dialog.question->FindBelow<engine::Label>()->text,
            "enjoying_long_question_com.wumba.letters");
  visit.TakeLog();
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
