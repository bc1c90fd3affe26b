#include <gmock/gmock.h>

#include "core/progression/tracking/progression_data_tracker.h"
#include "engine/culture.h"
#include "engine/rehearsal.h"

namespace core {
namespace {

using testing::ElementsAre;

/// "Start Challenge(challenge_chapter_name=Doubles ...)"
struct Heard : app::IAnalytics {
  std::vector<std::string> events;
  void Initialize(const std::string&, const std::string&) override {}
  void LogEvent(const std::string& eventName) override { events.push_back(eventName); }
  void LogEvent(const std::string& eventName, const Properties& properties) override {
    std::string event = eventName + "(";
    for (auto& [key, value] : properties)
      event += key + (value.index() == 0 ? "='" + ToText(value) + "' " : "=" + ToText(value) + " ");
    event.back() = ')';
    events.push_back(event);
  }
  void SetUserProperty(const std::string&, const Value&) override {}
  void SetUserProperties(const Properties& properties) override { LogEvent("user", properties); }
  void SetUserID(const std::string&) override {}
};

struct TrackerTest : testing::Test {
  TrackerTest() {
    auto& container = rehearsal.GetScene().container;
    container.Bind<app::IAnalytics>(heard);
    container.Bind<IProgressionTrackingData>(history);
    tracker = container.New<ProgressionDataTracker>();
    chapter->name = "Doubles";
    chapter->objectiveTable.At({2, 3}).level = 1;
    chapter->objectiveTable.At({3, 2}).level = 1;
    chapter->objectiveTable.At({2, 2}).level = 1;
    chapter->objectiveTable.At({2, 4}).level = 1;
    learner.At({2, 4}).SetLevel(1);
    learner.At({9, 3}).SetProgression(.625f);
    learner.At({9, 3}).SetLevel(2);
  }
  void Begin() {
    tracker->TrackChapter(*chapter, learner, 4, 7);
    tracker->TrackStage(*stage, GetRewards(), learner);
  }
  void Answer(bool isRight, bool reset = true) {
    const ActivityState state{.difficulty = ActivityDifficulty::Medium,
                              .speed = ActivitySpeed::Fast};
    const ActivityQuestionResult question{{9, 3}, .25f, isRight};
    auto& fact = learner.At({9, 3});
    isRight ? tracker->TrackActivityResult(question, fact, state, "Tea", .5f)
            : tracker->TrackActivityResultDataAfterError(question, fact, state, "Tea", reset);
  }

  engine::Rehearsal rehearsal{engine::SceneSetup{}};
  std::shared_ptr<Heard> heard = std::make_shared<Heard>();
  std::shared_ptr<ProgressionTrackingDataScriptableObject> history =
      engine::Object::Make<ProgressionTrackingDataScriptableObject>();
  std::shared_ptr<ProgressionDataTracker> tracker;
  std::shared_ptr<Chapter> chapter = engine::Object::Make<Chapter>();
  std::shared_ptr<Stage> stage = engine::Object::Make<Stage>();
  ProgressionMultiplicationTable learner;
};

TEST_F(TrackerTest, TellsOfAChallenge) {
  engine::Finally restore(
      [before = engine::Culture::Device()] { engine::Culture::Device() = before; });
  engine::Culture::Device() = {"fr-FR"};
  Begin();
  Answer(false);
  tracker->TrackStageComplete(true, 12, 112, 8);
  const std::string question =
      "Get Activity Result(chapter_title='Doubles' chapter_id='4' challenge_success='True' "
      "activity_name='Tea' activity_success='False' activity_difficulty='Medium' "
      "activity_speed='Fast' multiplier='3' multiplicand='9' probability='0,25' progression='0' "
      "progression_gain='-0,625' progression_level='2')";
  const std::string end =
      "Complete Challenge(challenge_win='True' challenge_chapter_name='Doubles' "
      "challenge_chapter_id='4' bonus_xp_gain='12' xp_gain='112' completed_challenges=8)";
  EXPECT_THAT(std::exchange(heard->events, {}),
              ElementsAre("Start Challenge(challenge_chapter_name='Doubles' "
                          "challenge_chapter_id='4' completed_challenges=7)",
                          question, end));

  tracker->TrackStage(*stage, GetRewards(), learner);
  tracker->TrackStageComplete(true, 12, 112, 8);
  tracker->TrackChapterComplete();
  tracker->TrackInfiniteModeTableComplete(3, 40);
  tracker->TrackInfiniteModeTableComplete(41);
  tracker->TrackTrainingModeChallenge(3, 2, "Start");
  tracker->TrackProgression(learner, 8);
  EXPECT_THAT(heard->events,
              ElementsAre(end, "Complete Chapter(chapter_name='Doubles' chapter_id='4')",
                          "Complete Table Infinite Mode(table=3 score=40)",
                          "Complete Infinite Mode(score=41)",
                          "Start Training Mode Challenge(table=3 challenge_number=2)",
                          "user(completed_challenges=8 multiplication_tables_level_total=0 "
                          "multiplication_tables_completed=0 multiplication_facts_level_total=3 "
                          "multiplication_facts_completed=0)"));
}

TEST_F(TrackerTest, KeepsAHistory) {
  const auto tea = engine::Object::Make<Activity>();
  tea->name = "Tea";
  auto& step = stage->AddComponent<ManualSubStage>();
  step.activities = {tea};
  step.multiplications = {{7, 3}, {1, 1}};
  stage->AddComponent<ManualSubStage>();  // says nothing
  for (const bool isWon : {false, true}) {
    Begin();
    Answer(false, false);
    Answer(true);
    tracker->TrackStageComplete(isWon, 0, 0, 0);
  }
  ASSERT_EQ(history->Chapters().size(), 1);
  auto& data = history->Chapters().front();
  EXPECT_THAT(data.multiplications, ElementsAre(Multiplication{2, 2}, Multiplication{2, 3}));
  ASSERT_EQ(data.stages.size(), 2);
  EXPECT_FALSE(data.stages[0].stageComplete);
  EXPECT_EQ(
      engine::ToJson(data.stages[1]),
      R"({"stageComplete":true,"subStages":[{"activity":"Tea","multiple":{"multiplier":3,)"
      R"("multiplicand":7}},{"activity":"","multiple":{"multiplier":0,"multiplicand":0}}],)"
      R"("activityResultDatas":[{"activity":"Tea","success":false,"multiplier":3,"multiplicand":9,)"
      R"("probability":0.25,"progression":0.625,"progressionGain":0,"progressionLevel":2,)"
      R"("speed":1,"difficulty":1},{"activity":"Tea","success":true,"multiplier":3,)"
      R"("multiplicand":9,"probability":0.25,"progression":0.625,"progressionGain":0.5,)"
      R"("progressionLevel":2,"speed":1,"difficulty":1}]})");
}

/// As when the child begins anew in the middle of a challenge.
TEST_F(TrackerTest, IgnoresWhatBelongsToNothing) {
  Answer(true);
  tracker->TrackStageComplete(true, 0, 0, 0);
  Begin();
  history->Clear();
  tracker->TrackStageComplete(true, 0, 0, 0);
  EXPECT_TRUE(history->Chapters().empty());
  EXPECT_EQ(rehearsal.TakeLog().size(), 3);
}

TEST(Facts, AreTheSameBothWaysInTheHistory) {
  using Helper = SortMultiplicationHelper;
  EXPECT_EQ(Helper::Compare({3, 4}, {4, 3}), 0);
  EXPECT_EQ(Helper::Compare({2, 9}, {3, 1}), -1);
  EXPECT_EQ(Helper::Compare({3, 5}, {3, 4}), 1);
  EXPECT_TRUE(Helper::Equals({3, 4}, {4, 3}));
  EXPECT_FALSE(Helper::Equals({2, 6}, {3, 4}));
}

}  // namespace
}  // namespace core
