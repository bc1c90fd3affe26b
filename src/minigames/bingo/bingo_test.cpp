#include <gtest/gtest.h>

#include "minigames/bingo/bingo_helper.h"
#include "minigames/bingo/bingo_main.h"
#include "minigames/bingo/bingo_sounds.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::bingo {
using enum core::ActivityDifficulty;
using enum BingoMain::AutoValidateOption;
using framework::RoundRehearsal;

class BingoTest : public testing::Test {
 protected:
  void Open(core::ActivityRoundSettings settings) {
    round.reset();
    round.emplace("Bingo", settings);
    round->Begin();
  }
  BingoMain& Game() { return round->Get<BingoMain>(); }
  void Tap(std::initializer_list<int> numbers) {
    for (int number : numbers) round->Tap(Game().bingoCard->Numbers().at(number - 1)->node);
  }
  std::string Circled() {
    std::string circled;
    for (auto* number : Game().bingoCard->Numbers())
      if (number->IsSelected()) circled += std::to_string(number->CurrentValue()) + " ";
    return circled;
  }
  std::string Crosses() {
    std::string crosses;
    for (auto* cross : Game().bingoSelected->SelectedCrosses())
      crosses += cross->IsSelected() ? 'x' : '.';
    return crosses;
  }
  bool IsDecided() { return Game().bingoCard->touches->isInteractable == false; }
  /// What was recorded for which multiplicand, "+5 -3", when the round is over.
  std::string Records() {
    std::string records;
    for (const auto& question : round->End().questions)
      records += (question.success ? "+" : "-") +
                 std::to_string(question.multiplication.multiplicand) + " ";
    return records;
  }

  std::optional<RoundRehearsal> round;
};

TEST_F(BingoTest, TheCardEndsWithTheFactOrLater) {
  const struct {
    core::Multiplication fact;
    core::ActivityDifficulty difficulty;
    const char *circled, *explanation, *records;
    float time;
  } cases[] = {
      {{3, 7}, Easy, "3 6 9 12 ", "3-6-9-12-15-18-21", "+7 +6 +5 ", 26.625f},
      {{3, 4}, Easy, "3 6 ", "3-6-9-12-15", "+5 +4 +3 ", 26.625f},
      {{7, 8}, Medium, "7 14 21 ", "7-14-21-28-35-42-49-56", "+8 +7 +6 +5 +4 ", 36.375f},
      {{10, 3}, Hard, "10 20 ", "10-20-30-40-50-60-70-80-90-100", "+10 +9 +8 +7 +6 +5 +4 +3 ", 51},
  };
  for (const auto& [fact, difficulty, circled, explanation, records, time] : cases) {
    SCOPED_TRACE(explanation);
    Open({.fact = fact, .difficulty = difficulty, .speed = core::ActivitySpeed::Normal});
    EXPECT_EQ(Circled(), circled);
    EXPECT_FLOAT_EQ(round->Game().State()->time, time);
    EXPECT_FALSE(round->PressTimer());
    round->Seconds(6);
    EXPECT_EQ(round->Get<framework::NoticeView>().content->text, explanation);

    Open({.fact = fact, .difficulty = difficulty});
    EXPECT_TRUE(round->Answer(true));
    EXPECT_EQ(Records(), records);
  }
}

TEST_F(BingoTest, CirclesComeAndGoUntilTheVerdict) {
  Open({.fact = {3, 4}, .difficulty = Easy});
  Tap({3, 4, 4, 9});  // the first one stays as it is, and so does one that was just circled
  EXPECT_EQ(Circled(), "3 4 6 9 ");
  EXPECT_EQ(Crosses(), "xxxx.");
  round->Seconds(.4);
  Tap({4});
  EXPECT_EQ(Crosses(), "xxx..");
  Tap({12});
  EXPECT_FALSE(IsDecided());
  Tap({15});
  EXPECT_TRUE(IsDecided());
  Tap({15, 1});
  EXPECT_EQ(Circled(), "3 6 9 12 15 ");
  EXPECT_EQ(Game().CorrectNumbers(), (std::vector{3, 6, 9, 12, 15}));
  EXPECT_TRUE(round->End().success);
}

TEST_F(BingoTest, AFullCardEndsTheRoundWhereItMay) {
  const struct {
    BingoMain::AutoValidateOption option;
    bool whenWrong, whenRight;
  } cases[] = {{Disable, false, false}, {EnableOnCorrectAnswer, false, true}, {Enable, true, true}};
  for (const auto& [option, whenWrong, whenRight] : cases)
    for (const bool isRight : {false, true}) {
      Open({.fact = {3, 4}, .difficulty = Easy});
      Game().autoValidate = option;
      Tap({9, 12, isRight ? 15 : 14});
      EXPECT_EQ(IsDecided(), isRight ? whenRight : whenWrong);
      Tap({1});  // there is no cross left for it
      EXPECT_EQ(Circled(), isRight ? "3 6 9 12 15 " : "3 6 9 12 14 ");
      if (!IsDecided()) EXPECT_EQ(round->PressTimer(), isRight);
    }
}

TEST_F(BingoTest, AWrongNumberStandsForItsNeighbours) {
  const struct {
    std::initializer_list<int> taps;
    const char* records;
  } cases[] = {
      {{9, 13, 14}, "+3 -4 -5 "},    // both lie between the same two
      {{1, 9, 12}, "+3 +4 -1 -5 "},  // before the ones that were circled already
      {{4, 9, 10}, "+3 -1 -2 -3 -4 -5 "},
      {{}, "-3 -4 -5 "},
  };
  for (const auto& [taps, records] : cases) {
    Open({.fact = {3, 4}, .difficulty = Easy});
    Tap(taps);
    if (!IsDecided()) round->PressTimer();
    EXPECT_EQ(Records(), records);
  }
}

/// A semitone for each that is found, and four down for the one that isn't.
TEST_F(BingoTest, NotesRiseUntilOneIsMissing) {
  const auto pitch = [] {
    return GetBingoSounds().numberAppear->GetComponent<app::AudioSourceSettings>()->pitch;
  };
  const auto semitones = [](int count) { return std::pow(2.f, count / 12.f); };
  const struct {
    std::initializer_list<int> taps;
    int semitones;
  } cases[] = {{{9, 12, 15}, 5}, {{1, 9, 15}, 3 - 4}, {{10, 12, 15}, 2 - 4}};
  for (const auto& [taps, count] : cases) {
    Open({.fact = {3, 4}, .difficulty = Easy});
    Tap(taps);
    round->Seconds(3);
    EXPECT_NEAR(pitch(), semitones(count), .001f);
  }
  round.reset();
  EXPECT_EQ(pitch(), 1);
}

TEST(BingoHelperTest, NumbersDarkenWithTheirPlaceOnTheCard) {
  const auto color = [](int value) { return BingoHelper::NumberColor(value / 20.f); };
  for (const auto [value, expected] : {std::pair{1, 0},
                                       {3, 0},
                                       {4, 1},
                                       {5, 1},
                                       {10, 2},
                                       {13, 3},
                                       {15, 4},
                                       {17, 5},
                                       {18, 6},
                                       {20, 6}})
    EXPECT_EQ(color(value), BingoHelper::numberColors[expected]) << value;
}

}  // namespace minigames::bingo
