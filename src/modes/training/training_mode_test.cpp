// Training as a child plays it, from the table's sheet to the menu.
#include <gmock/gmock.h>

#include <numeric>

#include "core/stages/stage_result_settings.h"
#include "engine/errors_test.h"
#include "engine/files_test.h"
#include "engine/input.h"
#include "main/screen_rehearsal.h"
#include "modes/training/training_menu_settings.h"
#include "modes/training/training_mode_triggers.h"

namespace modes::training {
namespace {
using engine::Scene;

class TrainingTest : public engine::FilesTest {
 protected:
  std::optional<ScreenRehearsal> child;
  std::vector<std::string> heard;

  void Open() {
    child.reset();
    child.emplace("ScHub");
    Trainer().onTrainingModeSequenceComplete.Add(
        &Trainer(), [this](int brains, int challenge, bool isInfinite) {
          heard.push_back(engine::Format("{0} brains, challenge {1}, {2}", brains, challenge,
                                         isInfinite ? "endless" : "once"));
        });
  }
  template <class T>
  T& Need() {
    return child->Profile().Need<T>();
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
      ASSERT_TRUE(child->Until([] {
        const auto* timer = Scene::Active()->container.Find<minigames::framework::Timer>();
        return !IsThere("ScTableSheet") && timer && timer->IsPlaying() &&
               !IsThere("ScStageStepTransition") && !IsThere("ScStageInfiniteModeTransition");
      }));
      EXPECT_EQ(child->Answer(answer == '+'), answer == '+');
      child->End();
    }
  }
  static void PressBack() {
    engine::input.PressKey(engine::Key::Back);
    engine::input.ReleaseKey(engine::Key::Back);
  }
};

TEST_F(TrainingTest, AChallengeIsPaidOnce) {
  Open();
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
  Open();
  Trainer().PlayInfiniteMode(4);
  Play("++--+-");
  ASSERT_TRUE(Comes("ScStageResultMenuInfiniteMode"));
  const auto shown =
      *Scene::Find("ScStageResultMenuInfiniteMode")->container.Find<core::StageResultSettings>();
  EXPECT_EQ(shown.title, "5");
  EXPECT_EQ(shown.brains, 30);
  const int brains = std::reduce(shown.bonusXp.begin(), shown.bonusXp.end(), shown.brains);
  const auto kept = folder.string() + "-kept";
  std::filesystem::copy(folder, kept, std::filesystem::copy_options::recursive);

  const auto wantsOn = [] { return IsThere("ScTrainingMode"); };
  while (!child->Until(wantsOn, 1))
    child->Tap(
        *Scene::Find("ScStageResultMenuInfiniteMode")->root.FindChild("Landing/Safe/Continue"));
  child->Seconds(.2);
  EXPECT_THAT(heard, testing::ElementsAre("5 brains, challenge 0, endless"));

  child.reset();
  std::filesystem::remove_all(folder);
  std::filesystem::rename(kept, folder);
  Open();
  EXPECT_EQ(Progression().GetTable(4).InfiniteModeHighScore(), 5);
  EXPECT_EQ(Brain().count, brains);
}

TEST_F(TrainingTest, LeftInTheMiddleItChangesNothing) {
  Open();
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
      PressBack();
      PressBack();
      ASSERT_TRUE(Comes("ScTrainingMode"));
      child->Seconds(2);
      EXPECT_TRUE(play.WasCancelled());
      EXPECT_EQ(Scene::All().size(), 2);
      EXPECT_EQ(Brain().count, 0);
    }
  EXPECT_EQ(Progression().GetChallenge(5, 2).Completed(), false);
}

TEST_F(TrainingTest, AnErrorOpensTheMenu) {
  Open();
  const auto play = Trainer().PlayChallenge(11, 1);
  ASSERT_TRUE(Comes("ScTrainingMode"));
  child->Seconds(1);
  EXPECT_THAT(engine::ErrorOf([&] { play.Get(); }), testing::StartsWith("Table 11 does not exist"));
}

}  // namespace
}  // namespace modes::training
