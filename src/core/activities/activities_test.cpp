#include <gtest/gtest.h>

#include "core/activities/activity_play_info.h"
#include "engine/errors_test.h"
#include "engine/record.h"
#include "engine/rehearsal.h"

namespace core {
namespace {

std::shared_ptr<Activity> MakeActivity(std::string name, std::vector<int> factors = {}) {
  auto activity = engine::Object::Make<Activity>();
  activity->name = std::move(name);
  if (!factors.empty()) activity->AddComponent<ActivityMultiplicationFactors>().factors = factors;
  return activity;
}

TEST(Activities, TellTheirSceneAndTime) {
  auto tea = MakeActivity("Tea");
  EXPECT_EQ(engine::ErrorOf<engine::InvalidOperationException>([&] { tea->GetScene(); }),
            "Activity Tea does not contain a scene component");
  tea->AddComponent<ActivityDescriptor>();
  tea->AddComponent<ActivityScene>().scene.sceneName = "Tea";
  tea->AddComponent<ActivityScene>().scene.sceneName = "Other";
  EXPECT_EQ(tea->GetScene().SceneName(), "Tea");
  auto& duration = tea->AddComponent<ActivityDuration>();
  duration.duration = 10;
  EXPECT_EQ(duration.GetDurationFromSpeed(ActivitySpeed::Fast), 10);
  EXPECT_EQ(duration.GetDurationFromSpeed(ActivitySpeed::Normal), 15);
  EXPECT_EQ(duration.GetDurationFromSpeed(ActivitySpeed::Slow), 20);
  EXPECT_EQ(duration.GetDurationFromSpeed(ActivitySpeed::Infinite), 3.4028235e38f);
  EXPECT_THROW(duration.GetDurationFromSpeed(ActivitySpeed(4)),
               engine::ArgumentOutOfRangeException);
}

TEST(Activities, AreChosenByTheirFactors) {
  struct Case {
    std::vector<int> include, exclude, factors;
    bool accepts;
  };
  const Case cases[] = {{{5}, {}, {2, 5, 10}, true},
                        {{5}, {10}, {2, 5, 10}, false},
                        {{3}, {}, {2, 5, 10}, false},
                        {{}, {}, {2, 5, 10}, false},
                        {{2}, {}, {}, true}};
  for (auto& [include, exclude, factors, accepts] : cases) {
    auto filter = std::make_shared<ActivityFactorFilter>();
    filter->includeFactors = include;
    filter->excludeFactors = exclude;
    ActivityCollection collection;
    collection.filters = {std::make_shared<ActivityPathFilter>(), filter};
    EXPECT_EQ(collection.Accepts(*MakeActivity("", factors)), accepts);
  }
}

TEST(Activities, QuestionsAreWrittenForPeople) {
  const ActivityQuestionResult result{{3, 4}, 1 / 3.f, true};
  EXPECT_EQ(result.ToString(), "3x4 33.33 % True");
  EXPECT_TRUE(result.HasValidMultiplication());
  EXPECT_FALSE((ActivityQuestionResult{{3, 11}}).HasValidMultiplication());
}

class Sessions : public testing::Test {
 protected:
  Sessions() { controller.activity = tea; }
  std::string Counts(const ActivityPlayInfo& info) {
    return engine::Format("{0} {1} {2}", info.playCount, info.playSuccessCount,
                          info.playFailureCount);
  }
  void End(ActivityState::State state) {
    auto ended = std::make_shared<ActivityState>();
    ended->state = state;
    controller.SetState(ended);
  }

  std::shared_ptr<Activity> tea = MakeActivity("Tea");
  std::shared_ptr<ActivityPlayInfoCollectionScriptable> counters =
      engine::Object::Make<ActivityPlayInfoCollectionScriptable>();
  engine::Rehearsal rehearsal{engine::SceneSetup{
      .bindings =
          [this](engine::Container& container) {
            container.Bind(std::make_shared<Activity>());
            container.Install<ActivityInstaller>(tea);
            container.Bind<IActivityPlayInfoCollection>(counters);
          },
      .build =
          [](engine::Scene& scene) {
            scene.container.Bind<IActivityController>(scene.AddChild().Add<ActivityController>());
          }}};
  ActivityController& controller = rehearsal.Get<ActivityController>();
};

TEST_F(Sessions, EndWithWhatSomebodyWritesDownAndAreCounted) {
  EXPECT_EQ(controller.GetActivity(), tea.get());
  int ends = 0;
  controller.onEnd.Add(&controller, [&](ActivityState&) { ends++; });
  const auto session = controller.PlaySession({});
  controller.OverrideActivityCompletion().Complete(true);
  rehearsal.Frames(3);
  EXPECT_FALSE(session.Ended());
  End(ActivityState::State::Complete);
  rehearsal.Frames(1);
  EXPECT_EQ(session.Get(), controller.State());
  EXPECT_EQ(ends, 2) << "once for each who plays: the counter does, too";
  EXPECT_FALSE(controller.IsPlaying());
  EXPECT_EQ(Counts(*counters->GetActivityPlayInfo(*tea)), "1 1 0");
  EXPECT_EQ(engine::ToJson(*counters->GetState()),
            R"({"infos":[{"activityName":"Tea","playCount":1,"playSuccessCount":1,)"
            R"("playFailureCount":0}]})");
}

TEST_F(Sessions, TheEndOfTheSceneCountsAsLost) {
  rehearsal.GetScene().Close();
  engine::loop.Frame();
  EXPECT_EQ(Counts(*counters->GetActivityPlayInfo(*tea)), "1 0 1");
  EXPECT_EQ(counters->GetActivityPlayInfo(*MakeActivity("Tea")),
            counters->GetActivityPlayInfo(*tea));
  counters->Clear();
  EXPECT_EQ(Counts(*counters->GetActivityPlayInfo(*tea)), "0 0 0");
}

}  // namespace
}  // namespace core
