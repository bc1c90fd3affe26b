#include <gtest/gtest.h>

#include "minigames/dentist/dentist_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::dentist {
using enum core::ActivityDifficulty;

struct DentistTest : testing::Test {
  /// With so many bad teeth.
  void Open(core::ActivityDifficulty difficulty, size_t bad) {
    for (int seed = 1; seed == 1 || Teeth(true).size() != bad; seed++) {
      round.emplace("Dentist",
                    core::ActivityRoundSettings{.fact = {6, 4}, .difficulty = difficulty}, seed);
      game = &round->Get<DentistGame>();
      round->Begin();
    }
  }
  std::vector<DentistTooth*> Teeth(bool areBad) const {
    std::vector<DentistTooth*> teeth;
    for (auto* gum : game->mouth->Gums())
      if (gum->Tooth() && gum->HasBadTooth() == areBad) teeth.push_back(gum->Tooth());
    return teeth;
  }
  void Swipe(const DentistTooth& tooth, engine::Vector2 way, double seconds = .1) {
    const engine::Vector2 from = round->PixelOf(tooth.node);
    round->Drag(from, from + way, seconds);
    round->Frames(2);
  }
  static constexpr engine::Vector2 down{0, -200};
  std::optional<framework::RoundRehearsal> round;
  DentistGame* game = nullptr;
};

TEST_F(DentistTest, AllBadTeethMustComeOut) {
  Open(Hard, 2);
  EXPECT_EQ(Teeth(false).size(), 2);
  for (auto* tooth : Teeth(true)) {
    EXPECT_NE(tooth->CurrentValue() % 6, 0);
    Swipe(*tooth, down, .75);  // as the finger shows it
  }
  const auto& state = round->End();
  EXPECT_TRUE(state.success);
  ASSERT_EQ(state.questions.size(), 4);  // both good ones, twice
  EXPECT_FLOAT_EQ(state.questions[0].probability, 1 / 2.f);
  EXPECT_FLOAT_EQ(state.questions[3].probability, 1 / 3.f);
}

TEST_F(DentistTest, AGoodToothEndsTheRound) {
  Open(Medium, 1);
  const int value = Teeth(false)[0]->CurrentValue(), bad = Teeth(true)[0]->CurrentValue();
  Swipe(*Teeth(false)[0], down);
  const auto& questions = round->End().questions;
  ASSERT_EQ(questions.size(), 1);
  EXPECT_EQ(questions[0].multiplication, core::Multiplication(6, value / 6));
  EXPECT_FALSE(questions[0].success);
  EXPECT_EQ(round->Get<framework::NoticeView>().content->text, std::to_string(bad));
}

TEST_F(DentistTest, ThereIsAlwaysABadTooth) {
  for (const auto difficulty : {Easy, Medium, Hard})
    for (int seed = 1; seed < 12; seed++) {
      round.emplace("Dentist", core::ActivityRoundSettings{.difficulty = difficulty}, seed);
      game = &round->Get<DentistGame>();
      round->Begin();
      EXPECT_FALSE(Teeth(true).empty());
    }
}

TEST_F(DentistTest, NoToothComesOutOnceTheTimeIsOver) {
  Open(Easy, 1);
  const engine::Vector2 tooth = round->PixelOf(Teeth(true)[0]->node);
  engine::input.Press(tooth);
  round->Frames(2);
  engine::input.Move(tooth + down);
  round->Frames(2);
  round->Get<framework::Timer>().StopTimer();
  round->Seconds(.3);
  engine::input.Release(tooth + down);
  EXPECT_FALSE(round->End().success);
  EXPECT_TRUE(round->End().questions.empty());
}

TEST_F(DentistTest, OnlyAQuickSwipeDownPulls) {
  Open(Hard, 2);
  for (auto* gum : game->mouth->decoGums) Swipe(*gum->Tooth(), down);  // without a number
  Swipe(*Teeth(true)[0], -down);
  Swipe(*Teeth(true)[0], {0, -4});
  EXPECT_EQ(Teeth(true).size(), 2);
  EXPECT_FALSE(round->PressTimer());
  EXPECT_TRUE(round->End().questions.empty());
}

}  // namespace minigames::dentist
