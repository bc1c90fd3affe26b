#include <gmock/gmock.h>

#include <numeric>

#include "core/stages/stage_result_settings.h"
#include "engine/errors_test.h"
#include "engine/files_test.h"
#include "engine/input.h"
#include "main/screen_rehearsal.h"
#include "modes/challenge/challenge_mode_controller.h"

namespace modes::challenge {
namespace {
using engine::Scene;
using Star = core::ProgressionStar::ProgressionType;

class ChallengeTest : public engine::FilesTest {
 protected:
  std::optional<ScreenRehearsal> child;

  void Open(const std::string& learner = "New") {
    child.reset();
    child.emplace("ScHub", learner);
  }
  template <class T>
  T& Need() {
    return child->Profile().Need<T>();
  }
  ChallengeModeController& Challenges() { return Need<ChallengeModeController>(); }
  core::IProgressionMultiplicationTable& Learner() {
    return Need<core::IProgressionMultiplicationTable>();
  }
  core::MultiplicationProgression& Fact(int x, int y) { return Learner().At({x, y}); }
  /// All that counts, as it is stored.
  static std::string Earned(const engine::Container& profile) {
    const auto text = [&]<class State>(State) {
      return engine::ToJson(*profile.Need<app::IStateable<State>>().GetState());
    };
    return text(core::ChallengeModeData()) + text(core::ProgressionMultiplicationTable());
  }
  std::string Earned() const { return Earned(child->Profile()); }

  static bool IsThere(const char* screen) { return Scene::Find(screen) != nullptr; }
  /// Whether a mini-game waits for an answer: it is played from now on.
  static bool IsAsked() {
    Scene& newest = *Scene::All().back();
    const auto* timer = newest.container.Find<minigames::framework::Timer>();
    const bool isAsked = timer && timer->IsPlaying() && !IsThere("ScStageStepTransition");
    if (isAsked) Scene::SetActive(newest);
    return isAsked;
  }
  /// Until the result is shown, or the child has done enough.
  void Play(bool isRight, int answers = 100) {
    Challenges().PlayChallenge();
    for (; answers > 0; answers--) {
      ASSERT_TRUE(child->Until([&] { return IsAsked() || IsThere("ScStageResultMenu"); }));
      if (IsThere("ScStageResultMenu")) return;
      EXPECT_EQ(child->Answer(isRight), isRight);
      child->End();
    }
  }
  void GoOn() {
    ASSERT_TRUE(child->Until([&] {
      auto* result = Scene::Find("ScStageResultMenu");
      if (result) child->Tap(*result->root.FindChild("Landing/Safe/Continue"));
      return IsThere("ScHub");
    }));
    child->Seconds(2);
    EXPECT_FALSE(IsThere("StagePlayer") || IsThere("ScStageResultMenu"));
  }
};

TEST_F(ChallengeTest, TheFirstChapterEndsAfterAFewOfThem) {
  Open();
  std::vector<std::string> heard;
  auto& challenges = Challenges();
  challenges.onFirstChallengeComplete.Add(&challenges, [&] { heard.push_back("first"); });
  challenges.onChallengeComplete.Add(&challenges,
                                     [&](bool isWon) { heard.push_back(isWon ? "won" : "lost"); });
  challenges.onChapterComplete.Add(
      &challenges, [&](int table) { heard.push_back("table " + std::to_string(table)); });

  Play(false);
  EXPECT_EQ(challenges.ChallengeIndex(), 0);
  EXPECT_EQ(Learner().BrainCount(), 10);
  EXPECT_TRUE(Learner().Stars().empty());
  int shown = 10;
  for (int number = 1; challenges.ChapterIndex() == 0; number++) {
    ASSERT_LE(number, 10);
    GoOn();
    Play(true);
    const auto& result =
        Scene::Find("ScStageResultMenu")->container.Need<core::StageResultSettings>();
    EXPECT_EQ(result.title, "Challenge " + std::to_string(number));
    EXPECT_EQ(result.stars, Learner().Stars().size());
    shown = std::accumulate(result.bonusXp.begin(), result.bonusXp.end(), shown + result.brains);
    EXPECT_EQ(challenges.ChallengeIndex(), number);
  }
  GoOn();
  const auto& levels = Need<core::BrainLevelCollection>();
  for (int level = 0; level < Learner().BrainLevel(); level++)
    shown -= levels.GetBrainMaxForNextLevel(level);
  EXPECT_EQ(Learner().BrainCount(), shown) << "all that was shown, and nothing twice";
  EXPECT_GE(Fact(2, 7).Level(), 1);
  EXPECT_GE(Fact(7, 2).Level(), 1);
  EXPECT_EQ(std::vector(heard.begin(), heard.begin() + 3),
            (std::vector<std::string>{"lost", "first", "won"}));
  EXPECT_THAT(heard, testing::Contains("table 2").Times(1));
}

TEST_F(ChallengeTest, LeftInTheMiddleItChangesNothing) {
  Open();
  const std::string before = Earned();
  for (const int answers : {0, 1, 2}) {
    SCOPED_TRACE(answers);
    Play(true, answers);
    child->Seconds(3);
    child->PressBack();
    child->PressBack();  // it asks first
    ASSERT_TRUE(child->Until([] { return IsThere("ScHub"); }, 5));
    child->Seconds(2);
    EXPECT_EQ(Earned(), before);
    EXPECT_FALSE(IsThere("StagePlayer"));
  }
}

/// It counts once or not at all, and no result covers the hub.
TEST_F(ChallengeTest, CanBeLeftInTheLastMoment) {
  Open();
  auto& challenges = Challenges();
  for (double seconds = 1.6; seconds < 2.6; seconds += .1) {
    SCOPED_TRACE(seconds);
    const int before = challenges.ChallengeIndex();
    challenges.currentStage = engine::Object::Make<core::Stage>();
    auto& step = challenges.currentStage->AddComponent<core::ManualSubStage>();
    step.activities = {*Need<core::ActivityCollection>().begin()};
    step.multiplications = {{3, 4}};
    Play(false, 1);
    child->Seconds(seconds);
    child->PressBack();
    child->PressBack();  // it asks first
    child->Seconds(3);
    EXPECT_NE(IsThere("ScHub"), IsThere("ScStageResultMenu"));
    GoOn();
    EXPECT_LE(challenges.ChallengeIndex(), before + 1);
  }
}

TEST_F(ChallengeTest, AKilledProgramHasWhatWasShown) {
  Open();
  Play(true);
  const std::string shown = Earned();
  std::filesystem::copy(engine::PersistentDataPath(), folder,
                        std::filesystem::copy_options::recursive);
  child.reset();
  engine::SetPersistentDataPath(folder);
  const engine::Rehearsal again("ScProfile");
  const auto& profile = again.GetScene().container;
  EXPECT_EQ(Earned(profile), shown);
  EXPECT_EQ(profile.Need<ChallengeMode>().ChallengeIndex(), 1);
}

TEST_F(ChallengeTest, AnErrorOpensTheHubAgain) {
  Open();
  for (auto* fact : Need<core::IActivityMultiplicationTable>().Elements())
    fact->excludeActivites = Need<core::ActivityCollection>().Activities();
  const engine::Ref<Scene> before = *Scene::Find("ScHub");
  const auto challenge = Challenges().PlayChallenge();
  child->Seconds(1);
  EXPECT_THAT(engine::ErrorOf([&] { challenge.Get(); }), testing::StartsWith("No mini-game takes"));
  EXPECT_TRUE(IsThere("ScHub"));
  EXPECT_FALSE(before);
}

TEST_F(ChallengeTest, TestersWinWithoutPlaying) {
  Open();
  Challenges().WinChallenge();
  EXPECT_EQ(Challenges().ChallengeIndex(), 1);
  EXPECT_EQ(Learner().BrainCount(), 100);
  EXPECT_GE(Learner().Stars().size(), 4);
  const engine::Ref<Scene> before = *Scene::Find("ScHub");
  child->Seconds(1);
  EXPECT_TRUE(IsThere("ScHub"));
  EXPECT_FALSE(before) << "the hub shows what is new";
}

// ---------------------------------------------------------------- facts

struct FactsTest : ChallengeTest {
  FactsTest() { Open(); }
  const std::shared_ptr<core::Activity> game = *core::GetActivities().begin();

  /// Of one game.
  void Answer(std::vector<core::ActivityQuestionResult> questions) {
    auto state = std::make_shared<core::ActivityState>();
    state->questions = std::move(questions);
    Challenges().ComputeProgressionFactGain({{state, game}});
  }
  std::string Stars() {
    std::string all;
    for (auto& star : std::exchange(Learner().Stars(), {}))
      all += star.fact.ToString() + (star.type == Star::LevelUp ? "! " : " ");
    return all;
  }
};

TEST_F(FactsTest, LearnFromRightAnswers) {
  const core::ActivityQuestionResult right{{3, 4}, 1 / 3.f, true}, mirrored{{4, 3}, 1 / 3.f, true};
  for (auto* fact : {&Fact(3, 4), &Fact(4, 3)}) fact->SetLevel(2);
  Answer({right, right});
  EXPECT_FLOAT_EQ(Fact(4, 3).Progression(), 2 / 3.f);
  EXPECT_EQ(Stars(), "3x4 4x3 3x4 4x3 ");
  Answer({right, right, mirrored});
  EXPECT_EQ(Fact(3, 4).Level(), 3);
  EXPECT_EQ(Fact(4, 3).Progression(), 0) << "one level a challenge";
  EXPECT_EQ(Stars(), "3x4! 4x3! ");

  Fact(5, 5).SetLevel(5);
  Answer({{{5, 5}, 1 / 27.f, true}, {{5, 5}, 1 / 27.f, true}, {{2, 2}, .5f, true}});
  EXPECT_EQ(Fact(5, 5).Level(), 5);
  EXPECT_GE(Fact(5, 5).Progression(), 1);
  EXPECT_EQ(Stars(), "2x2 ");

  Answer({{{0, 4}, .5f, true}, {{2, 2}, .5f, true}});
  EXPECT_EQ(Stars(), "2x2 ");
  const auto isTold = [this](auto& entry) {
    return entry.text == game->Name() + " has generated a non valid multiplication 0x4";
  };
  EXPECT_EQ(std::ranges::count_if(child->TakeLog(), isTold), 1);
}

TEST_F(FactsTest, LoseTheirProgressInGamesThatTheChildKnows) {
  auto& wins =
      Need<core::IActivityPlayInfoCollection>().GetActivityPlayInfo(*game)->playSuccessCount;
  for (auto* fact : {&Fact(3, 4), &Fact(4, 3)}) fact->SetProgression(.5f);
  for (wins = 1; wins <= 2; wins++) {
    Answer({{{3, 4}, 1 / 3.f, false}});
    EXPECT_EQ(Fact(3, 4).Progression(), wins == 1 ? .5f : 0);
    EXPECT_EQ(Fact(3, 4).ErrorProgressionFlag(), .5f);
    EXPECT_EQ(Fact(4, 3).Progression(), .5f);
  }
}

// ---------------------------------------------------------------- what a challenge asks

struct StagesTest : FactsTest {
  /// With as many mini-games as wanted.
  std::shared_ptr<core::Stage> Generate(int activities, int openFacts) {
    auto rewards = engine::Object::Make<core::RewardCollection>();
    auto& begin = *rewards->rewards.emplace_back(std::make_shared<core::Reward>());
    for (int i = 0; i < activities; i++) {
      auto item = engine::Object::Make<core::ActivityItem>();
      item->activity = engine::Object::Make<core::Activity>();
      item->activity->name = "Game" + std::to_string(i);
      begin.items.push_back(item);
    }
    engine::Container container(child->Profile());
    container.Bind(rewards);
    const auto controller = engine::Object::Make<ChallengeModeController>();
    container.Inject(*controller);
    const auto chapter = engine::Object::Make<core::Chapter>();
    for (int i = 1; i <= openFacts; i++) chapter->At({i, 3}).level = 3;
    return controller->GenerateStageForChallenge(*chapter);
  }
  static std::vector<core::ManualSubStage*> StepsOf(const core::Stage& stage) {
    std::vector<core::ManualSubStage*> steps;
    for (auto* step : stage.GetComponents<core::ManualSubStage>()) steps.push_back(step);
    return steps;
  }
};

TEST_F(StagesTest, AskEachOpenFactBeforeTheyAskOneTwice) {
  Need<ChallengeMode>().chapterCollection->maxActivityPerStage = 10;
  struct Case {
    int activities, openFacts, steps;
  };
  for (auto [activities, openFacts, count] :
       {Case{20, 3, 6}, Case{20, 7, 10}, Case{4, 5, 4}, Case{0, 5, 0}}) {
    SCOPED_TRACE(engine::Format("{0} games, {1} facts", activities, openFacts));
    const auto stage = Generate(activities, openFacts);
    const auto steps = StepsOf(*stage);
    ASSERT_EQ(steps.size(), count);
    std::set<core::Activity*> played;
    std::set<std::string> asked;
    for (int i = 0; i < count; i++) {
      played.insert(steps[i]->activities.at(0).get());
      asked.insert(steps[i]->multiplications.at(0).ToString());
      if (i >= openFacts)
        EXPECT_EQ(steps[i]->multiplications, steps[i - openFacts]->multiplications);
    }
    EXPECT_EQ(played.size(), count);
    EXPECT_EQ(asked.size(), std::min(count, openFacts));
  }
}

TEST_F(StagesTest, AreEasyInNewGamesAndSlowForNewFacts) {
  struct Case {
    int wins, level;
    core::ActivityDifficulty difficulty;
    core::ActivitySpeed speed;
  };
  using enum core::ActivityDifficulty;
  using enum core::ActivitySpeed;
  for (auto [wins, level, difficulty, speed] :
       {Case{5, 1, Easy, Infinite}, Case{6, 1, Medium, Infinite}, Case{6, 2, Medium, Normal}}) {
    const auto known = engine::Object::Make<core::Activity>();
    known->name = "Game0";
    Need<core::IActivityPlayInfoCollection>().GetActivityPlayInfo(*known)->playSuccessCount = wins;
    Fact(1, 3).SetLevel(level);
    const auto stage = Generate(1, 1);
    EXPECT_EQ(StepsOf(*stage)[0]->difficulty, difficulty);
    EXPECT_EQ(StepsOf(*stage)[0]->speed, speed);
  }
}

TEST_F(FactsTest, AllHaveThreeGamesAtTheStart) {
  const auto games = Need<core::RewardCollection>().GetActivitiesForBrainLevel(0);
  for (auto* fact : Need<core::IActivityMultiplicationTable>().Elements())
    EXPECT_GE(std::ranges::count_if(games, [&](auto* each) { return !fact->Excludes(*each); }), 3)
        << fact->Fact().ToString();
}

/// 8x2 belongs to the doubles; which numbers are multiples of 8 does not.
TEST_F(FactsTest, AskNoWholeTableBeforeItsChapter) {
  struct Case {
    int chapter, table;
    bool isAsked;
  };
  for (auto [chapter, table, isAsked] :
       {Case{0, 2, true}, Case{0, 8, false}, Case{7, 8, true}, Case{7, 7, false}}) {
    Challenges().SetChapterIndex(chapter);
    int times = 0;
    for (int challenge = 0; challenge < 50; challenge++) {
      const auto stage = Challenges().GenerateStageForChallenge(Challenges().Chapter());
      for (auto* step : stage->GetComponents<core::ManualSubStage>())
        times += step->multiplications.at(0).multiplier == table &&
                 step->activities.at(0)->GetComponent<core::ActivityFacts>()->asksTable;
    }
    EXPECT_EQ(times > 0, isAsked) << Challenges().Chapter().title << ", table " << table;
  }
}

// ---------------------------------------------------------------- chapters

TEST_F(FactsTest, LeadThroughTheChapters) {
  auto& challenges = Challenges();
  EXPECT_EQ(challenges.GetChapterProgression(), 0);
  for (int i = 1; i <= 10; i++)
    for (auto* fact : {&Fact(2, i), &Fact(i, 2)}) fact->SetLevel(i <= 5);
  Fact(2, 6).SetProgression(.5f);
  EXPECT_FLOAT_EQ(challenges.GetChapterProgression(), (9 + .5f) / 19);
  for (auto* fact : Learner().Elements()) fact->SetLevel(5);
  challenges.UpdateChapter();
  EXPECT_EQ(challenges.ChapterIndex(), 19) << "the last one has no end";
  EXPECT_EQ(challenges.GetChapterProgression(), 1);
  challenges.SetChapterIndex(99);  // stored when there were more
  EXPECT_EQ(challenges.ChapterIndex(), 19);
  EXPECT_EQ(challenges.Chapter().title, "All Together Now");
}

}  // namespace
}  // namespace modes::challenge
