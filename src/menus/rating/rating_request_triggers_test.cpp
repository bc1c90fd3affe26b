#include "menus/rating/rating_request_triggers.h"

#include <gtest/gtest.h>

#include "core/stages/stage_result_settings.h"
#include "main/screen_rehearsal.h"

namespace menus::rating {
namespace {

struct Heard : engine::Object, app::IAppRatingController {
  int times = 0;
  engine::Task<void> RequestAppRating(engine::Token) override {
    times++;
    co_return;
  }
  int Take() { return std::exchange(times, 0); }
};

struct RatingRequestsTest : testing::Test {
  const std::shared_ptr<Heard> heard = engine::Object::Make<Heard>();
  void Bind(engine::Container& container) const {
    container.Bind<app::IAppRatingController>(heard);
  }
};

TEST_F(RatingRequestsTest, FollowTheThirdChallengeThatIsWon) {
  struct Case {
    bool success;
    int challengeNumber, requests;
  };
  for (auto [success, number, requests] : {Case{false, 2, 0}, Case{true, 2, 1}, Case{true, 3, 0}}) {
    const auto settings = std::make_shared<core::StageResultSettings>(
        core::StageResultSettings{.success = success, .challengeNumber = number});
    engine::Rehearsal result("ScStageResultMenu", {.bindings = [&](engine::Container& container) {
                               container.Bind(settings);
                               Bind(container);
                             }});
    result.Seconds(5);
    EXPECT_EQ(heard->Take(), requests) << number;
  }
}

TEST_F(RatingRequestsTest, FollowRewardsAndTraining) {
  ScreenRehearsal hub("ScHub", "New", 1, [this](auto& container) { Bind(container); });
  const auto& rewards = hub.Get<rewards::RewardViewController>();
  engine::Scene::Open({.name = "Triggers",
                       .under = {*engine::Scene::Find("ScProfile")},
                       .build = [&](engine::Scene& scene) {
                         scene.AddChild().Add<TrainingChallengeRatingRequestTrigger>().enable =
                             true;
                         scene.AddChild().Add<TrainingChallengeRatingRequestTrigger>();
                       }});
  hub.Frames(3);
  rewards.onPlayRewardFinished(2);
  EXPECT_EQ(heard->Take(), 0);
  rewards.onPlayRewardFinished(1);
  EXPECT_EQ(heard->Take(), 1);

  auto& tables = hub.Profile().Need<modes::training::TrainingModeProgression>();
  auto& training = hub.Profile().Need<modes::training::TrainingModeController>();
  tables.GetChallenge(2, 1).SetCompleted(true);
  training.onTrainingModeSequenceComplete(5, 0, true);
  EXPECT_EQ(heard->Take(), 0) << "an endless run";
  training.onTrainingModeSequenceComplete(5, 1, false);
  EXPECT_EQ(heard->Take(), 1);
  tables.GetChallenge(3, 1).SetCompleted(true);
  training.onTrainingModeSequenceComplete(5, 1, false);
  EXPECT_EQ(heard->Take(), 0) << "the second one";
}

}  // namespace
}  // namespace menus::rating
