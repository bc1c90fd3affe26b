#include <gtest/gtest.h>

#include <limits>

#include "core/activities/activity_multiplication_table.h"
#include "core/progression/brain_progression_analytics.h"
#include "core/progression/progression_bonus.h"
#include "engine/record.h"
#include "engine/rehearsal.h"

namespace core {
namespace {

constexpr float notANumber = std::numeric_limits<float>::quiet_NaN();

TEST(Learner, CountsWhatIsKnown) {
  ProgressionMultiplicationTable learner;
  EXPECT_EQ(learner.Elements().size(), 100);
  EXPECT_EQ(learner.TotalFactLevel() + learner.TotalTableLevel() + learner.TotalCompletedFacts(),
            0);
  for (int i = 1; i <= 10; i++) {
    learner.At({4, i}).SetLevel(i == 1 ? 2 : 5);
    learner.At({5, i}).SetLevel(3 + i % 3);
  }
  EXPECT_EQ(learner.TotalTableLevel(), 2 + 3);
  EXPECT_EQ(learner.TotalCompletedTables(), 1);
  EXPECT_EQ(learner.TotalCompletedFacts(), 9 + 10);

  learner.SetVersion(5);
  learner.Stars().push_back({.fact = {4, 2}});
  learner.Brain().LevelTo(3, 10);
  learner.Clear();
  EXPECT_EQ(learner.Version(), 5);
  EXPECT_EQ(learner.TotalFactLevel() + learner.BrainLevel() + int(learner.Stars().size()), 0);
}

TEST(Learner, IsStoredAsItWas) {
  ProgressionMultiplicationTable learner;
  learner.At({2, 7}).SetLevel(1);
  learner.At({2, 7}).SetProgression(.125f);
  learner.Stars().push_back({{2, 7}, {"ScHub"}, ProgressionStar::ProgressionType::LevelUp});
  learner.Brain() = {.origin = BrainProgression::SpawnOrigin::TrainingMode, .level = 4, .count = 9};
  const std::string text = engine::ToJson(learner);
  for (const char* part :
       {R"({"display":"2x7 with 112%","fact":{"multiplier":2,"multiplicand":7},)"
        R"("progression":0.125,"level":1,"errorsPerLevel":[],"errorProgressionFlag":0},)",
        R"(],"version":0,"stars":[{"fact":{"multiplier":2,"multiplicand":7},)"
        R"("seenScenes":["ScHub"],"type":1}],"brain":{"origin":2,"level":4,"count":9}})"})
    EXPECT_NE(text.find(part), text.npos) << part;
  auto back = engine::FromJson<ProgressionMultiplicationTable>(text);
  EXPECT_EQ(engine::ToJson(back), text);
}

/// A bad bit there, and each fact that lies outside would be gone.
TEST(Learner, KnowsAllFactsWhateverRangeAFileTells) {
  ProgressionMultiplicationTable learner;
  for (auto* cell : learner.Elements()) cell->SetLevel(3);
  const std::string text = engine::ToJson(learner),
                    range = R"({"minMultiplier":1,"maxMultiplier":10,"minMultiplicand":1,)"
                            R"("maxMultiplicand":10})";
  ASSERT_NE(text.find(range), text.npos);
  for (auto& [told, expected] : std::vector<std::pair<std::string, std::string>>{
           {R"({"minMultiplier":9,"maxMultiplier":10,"minMultiplicand":1,"maxMultiplicand":2})",
            "[1..10]x[1..10]"},
           {R"({"minMultiplier":0,"maxMultiplier":12,"minMultiplicand":-7,"maxMultiplicand":11})",
            "[0..12]x[0..11]"},
           {R"({"minMultiplier":-2000000000,"maxMultiplier":2000000000,"minMultiplicand":5,)"
            R"("maxMultiplicand":-5})",
            "[0..12]x[1..10]"}}) {
    std::string damaged = text;
    damaged.replace(text.find(range), range.size(), told);
    auto read = engine::FromJson<ProgressionMultiplicationTable>(damaged);
    EXPECT_EQ(read.Range().ToString(), expected);
    EXPECT_EQ(read.TotalFactLevel(), 300) << told;
  }
}

TEST(Learner, NeverLearnsWhatIsNoNumber) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  rehearsal.TakeLog();
  MultiplicationProgression cell({3, 4});
  cell.SetProgression(.5f);
  cell.SetProgression(notANumber);
  EXPECT_EQ(cell.Progression(), .5f);
  auto log = rehearsal.TakeLog();
  ASSERT_EQ(log.size(), 1);
  EXPECT_TRUE(log[0].text.find("Nan progression in fact 3x4, skipping set") != std::string::npos)
      << log[0].text;
}

TEST(Brains, FillLevelsOneAtATime) {
  BrainLevelCollection levels;
  levels.levelMax = 3;
  levels.brainLevelRanges = {{.brainToReach = 200, .range = 10}, {.brainToReach = 100, .range = 5}};
  for (int level : {0, 3}) EXPECT_EQ(levels.GetBrainMaxForNextLevel(level), 100);
  for (int level : {4, 8, 9, 99}) EXPECT_EQ(levels.GetBrainMaxForNextLevel(level), 200);

  BrainProgression brain;
  const auto add = [&](int brains) {
    brain.AddBrains(brains, levels.GetBrainMaxForNextLevel(brain.level), levels.levelMax);
    return std::pair(brain.level, brain.count);
  };
  EXPECT_EQ(add(99), std::pair(0, 99));
  EXPECT_EQ(add(151), std::pair(1, 150));
  EXPECT_EQ(add(1), std::pair(2, 51));
  EXPECT_EQ(add(49), std::pair(3, 0));
  EXPECT_EQ(add(500), std::pair(3, 500)) << "nothing lies above the last level";
  brain.LevelTo(3, 3);
  EXPECT_EQ(brain.count, 500);
}

TEST(Brains, TellOfNewLevels) {
  struct Analytics : app::IAnalytics, engine::Object {
    std::string heard;
    void Initialize(const std::string&, const std::string&) override {}
    void LogEvent(const std::string&) override {}
    void LogEvent(const std::string& name, const Properties& properties) override {
      for (auto& [key, value] : properties) heard += name + " " + key + "=" + ToText(value) + " ";
    }
    void SetUserProperty(const std::string&, const Value&) override {}
    void SetUserProperties(const Properties&) override {}
    void SetUserID(const std::string&) override {}
  };
  const auto analytics = engine::Object::Make<Analytics>();
  const auto learner = engine::Object::Make<ProgressionMultiplicationTableScriptableObject>();
  {
    engine::Rehearsal rehearsal(engine::SceneSetup{.bindings = [&](engine::Container& container) {
      container.Bind<app::IAnalytics>(analytics);
      container.Bind<IProgressionMultiplicationTable>(learner);
      container.BindNew<BrainProgressionAnalytics, engine::IInitialize, engine::IDispose>();
    }});
    learner->Brain().LevelUp(100, 10);
  }
  learner->Brain().LevelUp(100, 10);
  EXPECT_EQ(analytics->heard, "LevelUp Brain brain_level=1 ");
}

TEST(Bonuses, AreOneWhereNothingIsSaid) {
  ProgressionBonusMultiplicationTable bonuses;
  EXPECT_EQ(bonuses.At({3, 4}).bonus, 1);
  EXPECT_EQ(bonuses.GetLevelProgressionBonus(0), 1);
  bonuses.levelBonus = {{1.5f}, {1}, {.5f}};
  EXPECT_EQ(bonuses.GetLevelProgressionBonus(0), 1.5f);
  EXPECT_EQ(bonuses.GetLevelProgressionBonus(2), .5f);
  for (int level : {-1, 3}) EXPECT_EQ(bonuses.GetLevelProgressionBonus(level), 1);
}

TEST(ActivityFacts, LeaveOutWhatAGameMustNotAsk) {
  ActivityMultiplicationTableScriptableObject facts;
  const auto game = engine::Object::Make<Activity>();
  game->name = "Tea";
  for (auto* cell : facts.Elements())
    if (!(*cell == Multiplication{2, 7})) cell->excludeActivites = {game};
  for (int i = 0; i < 5; i++)
    EXPECT_EQ(facts.GetRandomMultiplication(*game), (Multiplication{2, 7}));
  const auto state = facts.GetState();
  EXPECT_EQ(state->tableData[0].fact, "1x1");
  EXPECT_EQ(state->tableData[0].excludeActivities, std::vector<std::string>{"Tea"});
  facts.At({3, 8}).excludeActivites = {};
  for (int i = 0; i < 5; i++)
    EXPECT_EQ(facts.GetRandomMultiplication(*game, {3, 10, 1, 10}), (Multiplication{3, 8}));
  EXPECT_LE(facts.GetRandomMultiplication(*game, {4, 10, 1, 10}).multiplier, 3) << "there is none";
  for (Multiplication fact : {Multiplication{2, 7}, {3, 8}})
    facts.At(fact).excludeActivites = {game};
  EXPECT_THROW(facts.GetRandomMultiplication(*game), engine::IndexOutOfRangeException);
}

}  // namespace
}  // namespace core
