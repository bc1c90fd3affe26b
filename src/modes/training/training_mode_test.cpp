// Training as a child plays it, from the table's sheet to the menu.
#include <gmock/gmock.h>

#include <numeric>

#include "core/stages/stage_result_settings.h"
#include "engine/errors_test.h"
#include "engine/files.h"
#include "engine/input.h"
#include "main/screen_rehearsal.h"
#include "modes/training/training_menu_settings.h"
#include "modes/training/training_mode_debugger.h"
#include "modes/training/training_mode_triggers.h"

namespace modes::training {
namespace {
using engine::Scene;

class TrainingTest : public testing::Test {
 protected:
  std::unique_ptr<minigames::framework::RoundRehearsal> child;
  std::vector<std::string> heard;

  explicit TrainingTest(const std::string& screen = "ScHub", const std::string& learner = "New") {
    child = std::make_unique<ScreenRehearsal>(screen, learner);
    Trainer().onTrainingModeSequenceComplete.Add(
        &Trainer(), [this](int brains, int challenge, bool isInfinite) {
          heard.push_back(engine::Format("{0} brains, challenge {1}, {2}", brains, challenge,
                                         isInfinite ? "endless" : "once"));
        });
  }
  /// The program begins anew, with what it has stored there.
  void OpenAgain() {
    child.reset();
    child =
        std::make_unique<minigames::framework::RoundRehearsal>("ScProfile", engine::SceneSetup());
    child->Seconds(1);
  }
  static engine::Container& Profile() { return Scene::Find("ScProfile")->container; }
  template <class T>
  static T& Need() {
    return Profile().Need<T>();
  }
  TrainingModeController& Trainer() { return Need<TrainingModeController>(); }
  TrainingModeProgression& Progression() { return Need<TrainingModeProgression>(); }
  core::BrainProgression& Brain() { return Need<core::IProgressionMultiplicationTable>().Brain(); }

  static bool IsThere(const char* screen) { return Scene::Find(screen) != nullptr; }
  bool Comes(const char* screen) {
    return child->Until([=] { return IsThere(screen); }, 30);
  }
  /// Through the table's sheet, then with one answer after the other: "+-+".
  void Play(const std::string& answers) {
    ASSERT_TRUE(Comes("ScTableSheet"));
    child->Seconds(1);
    child->Tap(
        *Scene::Find("ScTableSheet")->root.FindChild("Buttons/Safe/TimerView/Content/TimerButton"));
    for (const char answer : answers) {
      ASSERT_TRUE(child->Until([&] { return child->IsAsked(); }));
      EXPECT_EQ(child->Answer(answer == '+'), answer == '+');
      child->End();
    }
  }
  /// To the menu, from what an endless run has brought.
  void LeaveResult() {
    while (!child->Until([] { return IsThere("ScTrainingMode"); }, 1))
      child->Tap(
          *Scene::Find("ScStageResultMenuInfiniteMode")->root.FindChild("Landing/Safe/Continue"));
  }
};

TEST_F(TrainingTest, AChallengeIsPaidOnce) {
  auto& challenge = Progression().GetChallenge(3, 1);
  struct Case {
    std::string answers;
    bool isCompleted, isSeen;
    int brains;
  };
  for (auto& [answers, isCompleted, isSeen, brains] : std::vector<Case>{{"---", false, true, 0},
                                                                        {"+-+-+", true, false, 100},
                                                                        {"+++++", true, false, 0},
                                                                        {"---", true, false, 0}}) {
    SCOPED_TRACE(answers);
    const int before = Brain().count;
    const auto play = Trainer().PlayChallenge(3, 1);
    Play(answers);
    ASSERT_TRUE(Comes("ScTrainingMode"));
    EXPECT_EQ(Brain().count - before, brains);
    ASSERT_TRUE(child->Until([&] { return play.Ended(); }, 1));
    const auto& menu = Scene::Find("ScTrainingMode")->container.Need<TrainingMenuSettings>();
    EXPECT_TRUE(menu.isChallengePanelEnableOnStart);
    EXPECT_EQ(menu.challengePanelTable, 3);
    EXPECT_EQ(challenge.Completed(), isCompleted);
    EXPECT_EQ(challenge.IsChallengeButtonSeen(), isSeen);
    EXPECT_EQ(Progression().GetTable(3).IsTableButtonSeen(), isSeen);
    child->Seconds(3);
    EXPECT_EQ(Scene::All().size(), 2) << "the profile and the menu";
  }
  EXPECT_THAT(heard, testing::ElementsAre("5 brains, challenge 1, once"));
}

TEST_F(TrainingTest, AKilledProgramHasWhatAnEndlessRunHasShown) {
  Trainer().PlayInfiniteMode(4);
  Play("++--+-");
  ASSERT_TRUE(Comes("ScStageResultMenuInfiniteMode"));
  const auto shown =
      *Scene::Find("ScStageResultMenuInfiniteMode")->container.Find<core::StageResultSettings>();
  EXPECT_EQ(shown.title, "5");
  EXPECT_EQ(shown.brains, 30);
  const int brains = std::reduce(shown.bonusXp.begin(), shown.bonusXp.end(), shown.brains);
  const auto folder = engine::PersistentDataPath();
  const auto kept = folder.string() + "-kept";
  std::filesystem::copy(folder, kept, std::filesystem::copy_options::recursive);

  LeaveResult();
  child->Seconds(.2);
  EXPECT_THAT(heard, testing::ElementsAre("5 brains, challenge 0, endless"));

  child.reset();
  std::filesystem::remove_all(folder);
  std::filesystem::rename(kept, folder);
  OpenAgain();
  EXPECT_EQ(Progression().GetTable(4).InfiniteModeHighScore(), 5);
  EXPECT_EQ(Brain().count, brains);
}

TEST_F(TrainingTest, OnlyABetterRunRaisesARecord) {
  const auto records = [this] {
    return std::pair(Progression().infiniteModeHighScore,
                     Progression().GetTable(4).InfiniteModeHighScore());
  };
  struct Case {
    int table;  // 0 for all
    std::string answers;
    std::pair<int, int> records;  // over all tables, and of table 4
  };
  for (auto& [table, answers, expected] : std::vector<Case>{{0, "++---", {4, 0}},
                                                            {0, "---", {4, 0}},
                                                            {4, "+---", {4, 3}},
                                                            {4, "---", {4, 3}},
                                                            {0, "+++---", {5, 3}}}) {
    SCOPED_TRACE(engine::Format("table {0}, {1}", table, answers));
    table ? Trainer().PlayInfiniteMode(table) : Trainer().PlayInfiniteMode();
    Play(answers);
    ASSERT_TRUE(Comes("ScStageResultMenuInfiniteMode"));
    EXPECT_EQ(records(), expected);
    LeaveResult();
  }
}

TEST_F(TrainingTest, LeftInTheMiddleItChangesNothing) {
  Progression().GetChallenge(1, 1).SetCompleted(true);  // else there is no way back from the sheet
  const auto before = engine::ToJson(*Progression().GetState());
  for (const bool isInfinite : {false, true})
    for (const int answers : {-1, 0, 1}) {
      SCOPED_TRACE(engine::Format("{0} answers, endless: {1}", answers, isInfinite));
      const auto play = isInfinite ? Trainer().PlayInfiniteMode() : Trainer().PlayChallenge(5, 2);
      if (answers < 0)
        ASSERT_TRUE(Comes("ScTableSheet"));
      else
        Play(std::string(answers, '+'));
      child->Seconds(3);
      child->PressBack();
      child->PressBack();
      ASSERT_TRUE(Comes("ScTrainingMode"));
      child->Seconds(2);
      EXPECT_TRUE(play.WasCancelled());
      EXPECT_EQ(Scene::All().size(), 2);
      EXPECT_EQ(Brain().count, 0);
    }
  EXPECT_EQ(Progression().GetChallenge(5, 2).Completed(), false);
}

TEST_F(TrainingTest, TheProgramCanEndAtAnyMoment) {
  for (const double seconds : {.02, .05, .1, .3, .8}) {
    SCOPED_TRACE(seconds);
    Trainer().PlayInfiniteMode(2);
    child->Seconds(seconds);
    OpenAgain();
    Trainer().PlayChallenge(2, 1);
    Play("");
    child->Seconds(seconds);
    OpenAgain();
  }
}

TEST_F(TrainingTest, AnErrorOpensTheMenu) {
  const auto play = Trainer().PlayChallenge(11, 1);
  ASSERT_TRUE(Comes("ScTrainingMode"));
  child->Seconds(1);
  child->TakeLog();
  EXPECT_THAT(engine::ErrorOf([&] { play.Get(); }), testing::StartsWith("Table 11 does not exist"));
}

struct TesterTest : TrainingTest {
  TesterTest() : TrainingTest("ScTrainingMode", "Master") {}
};

TEST_F(TesterTest, WinsWithoutPlaying) {
  Scene::Open({.name = "Panel", .under = {*Scene::Find("ScProfile")}, .build = [](Scene& scene) {
                 scene.AddChild().Add<app::DebuggerInstaller>(BuildTrainingModeDebugger);
               }});
  Scene::Application()->container.Need<app::DebuggerMode>().SetActive(true);
  child->Frames(2);
  Scene::Application()
      ->root.FindBelow<TrainingModeDebugger>(true)
      ->simulateMenuBehaviorsToggle->SetValue(true);
  Progression().GetChallenge(9, 5).SetCompleted(false);
  Trainer().PlayChallenge(9, 5);
  child->Seconds(1);
  const int best = Progression().GetTable(9).InfiniteModeHighScore();
  Trainer().PlayInfiniteMode(9);
  child->Seconds(1);
  EXPECT_TRUE(Progression().GetChallenge(9, 5).Completed());
  EXPECT_EQ(Progression().GetTable(9).InfiniteModeHighScore(), best + 4);
  EXPECT_THAT(
      heard, testing::ElementsAre("5 brains, challenge 5, once", "5 brains, challenge 0, endless"));
  EXPECT_EQ(Scene::Active()->Name(), "ScTrainingMode");
}

TEST_F(TrainingTest, TablesOpenAsChallengesAreWon) {
  auto& challenges = Need<challenge::ChallengeModeController>();
  auto& progression = Progression();
  challenges.onChallengeComplete(false);
  EXPECT_FALSE(progression.IsTrainingModeFocused()) << "nothing is open yet";
  challenges.onFirstChallengeComplete();
  EXPECT_TRUE(progression.IsTrainingModeFocused());
  Trainer().onTrainingModeSequenceComplete(3, 0, true);
  EXPECT_FALSE(progression.IsTrainingModeFocused());
  challenges.onChapterComplete(7);
  EXPECT_TRUE(progression.GetTable(7).Unlocked());

  progression.Clear();
  challenges.SetChallengeIndex(9);
  challenges.SetChapterIndex(2);
  OpenAgain();  // as if there were tables only now
  std::vector<int> open;
  for (auto& table : Progression().tables)
    if (table.Unlocked()) open.push_back(table.TableNumber());
  std::vector<int> passed{1};
  for (auto& chapter : Need<challenge::ChallengeMode>().Chapters() | std::views::take(2))
    if (chapter->isSingleTableChapter) passed.push_back(chapter->singleTable);
  EXPECT_GT(passed.size(), 1);
  EXPECT_THAT(open, testing::UnorderedElementsAreArray(passed));
}

// ---------------------------------------------------------------- what a challenge asks

class GenerationTest : public TrainingTest {
 protected:
  GenerationTest() {
    for (const int level : {0, 0, 1}) {
      auto item = engine::Object::Make<core::ActivityItem>();
      item->activity = games.emplace_back(engine::Object::Make<core::Activity>());
      item->activity->name = "ABC"[games.size() - 1];
      if (size_t(level) == rewards->rewards.size())
        rewards->rewards.push_back(std::make_shared<core::Reward>());
      rewards->rewards[level]->items.push_back(item);
    }
    container.emplace(Profile());
    container->Bind(rewards);
    container->Inject(*trainer);
  }
  /// The names of all that come up.
  std::string Chosen(const core::Stage& stage) {
    std::set<std::string> names;
    for (int i = 0; i < 50; i++) {
      const auto made = trainer->GenerateChallengeStage(stage);
      const auto& step = *made->GetComponent<core::ManualSubStage>();
      for (auto& activity : step.activities) names.insert(activity->name);
      const auto& asked = *stage.GetComponent<core::ManualSubStage>();
      EXPECT_EQ(std::pair(step.speed, step.difficulty), std::pair(asked.speed, asked.difficulty));
    }
    return std::accumulate(names.begin(), names.end(), std::string());
  }

  const std::shared_ptr<core::RewardCollection> rewards =
      engine::Object::Make<core::RewardCollection>();
  const std::shared_ptr<TrainingModeController> trainer =
      engine::Object::Make<TrainingModeController>();
  std::vector<std::shared_ptr<core::Activity>> games;  // the child doesn't have the last one yet
  std::optional<engine::Container> container;
};

TEST_F(GenerationTest, ChoosesAmongTheGamesThatAStepWants) {
  struct Case {
    bool useAll, onlyUnlocked;
    std::string chosen;
  };
  for (auto& [useAll, onlyUnlocked, chosen] : {Case{true, true, "AB"}, Case{true, false, "ABC"},
                                               Case{false, true, "B"}, Case{false, false, "BC"}}) {
    const auto stage = engine::Object::Make<core::Stage>();
    auto& step = stage->AddComponent<core::ManualSubStage>();
    step.activities = {games[1], games[2]};
    step.multiplications = {{3, 4}};
    step.speed = core::ActivitySpeed::Slow;
    step.difficulty = core::ActivityDifficulty::Hard;
    step.useAllActivities = useAll;
    step.filterWithUnlockedActivities = onlyUnlocked;
    EXPECT_EQ(Chosen(*stage), chosen);
  }
}

TEST_F(GenerationTest, TakesAnyGameWhereAStepLeavesNone) {
  const auto stage = engine::Object::Make<core::Stage>();
  auto& step = stage->AddComponent<core::ManualSubStage>();
  step.activities = {games[1]};
  step.multiplications = {{3, 4}};
  Need<core::IActivityMultiplicationTable>().At({3, 4}).excludeActivites = {games[1]};
  child->TakeLog();
  EXPECT_EQ(Chosen(*stage), "A");
  EXPECT_EQ(child->TakeLog().front().text,
            "LD ISSUE : There is no compatible activities with this multiplication : 3x4. "
            "Activities=B");
}

}  // namespace
}  // namespace modes::training
