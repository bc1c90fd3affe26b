#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/poker/poker_game.h"

namespace minigames::poker {
using enum core::ActivityDifficulty;
using framework::RoundRehearsal;

void BuildPoker(engine::Scene& scene);

std::vector<int> Values(const std::vector<Card*>& cards) {
  std::vector<int> values;
  for (auto* card : cards) values.push_back(card->Value());
  return values;
}

/// As they lie there, from the left.
std::vector<int> Line(const PokerGame& game) {
  std::vector<Card*> cards = game.board->FindAllBelow<Card>();
  std::ranges::sort(cards, {}, [](auto* card) { return card->node.position.x; });
  return Values(cards);
}

TEST(PokerTest, CountsToTheEnd) {
  const struct {
    core::ActivityDifficulty difficulty;
    int table, turns, cards;
    std::vector<float> chances;
    const char* explanation;
  } cases[] = {
      {Easy, 7, 3, 4, {1 / 4.f, 1 / 3.f, 1 / 2.f}, "0-7-14-21-28-35-42"},
      {Medium, 3, 4, 6, {1 / 6.f, 1 / 5.f, 1 / 4.f, 1 / 3.f}, "0-3-6-9-12-15-18-21-24"},
      {Hard, 10, 4, 7, {1 / 7.f, 1 / 6.f, 1 / 5.f, 1 / 4.f}, "0-10-20-30-40-50-60-70-80"},
      {Easy, 1, 3, 3, {1 / 3.f, 1 / 2.f, .75f}, "0-1-2-3-4-5-6"},  // nothing else is left
  };
  for (const auto& [difficulty, table, turns, cards, chances, explanation] : cases) {
    SCOPED_TRACE(explanation);
    RoundRehearsal round("Poker", {.fact = {table, 4}, .difficulty = difficulty});
    const auto& game = round.Get<PokerGame>();
    EXPECT_TRUE(round.Answer(true));
    EXPECT_EQ(game.playerHand.size(), cards);
    round.Seconds(1);
    std::string line;
    for (int value : Line(game)) line += (line.empty() ? "" : "-") + std::to_string(value);
    EXPECT_EQ(line, explanation);

    const auto& questions = round.End().questions;
    ASSERT_EQ(questions.size(), 2 * turns);
    for (int i = 0; i < 2 * turns; i++) {
      EXPECT_EQ(questions[i].multiplication, core::Multiplication(table, i % 2 ? i : i + 2));
      EXPECT_FLOAT_EQ(questions[i].probability, chances[i / 2]);
      EXPECT_TRUE(questions[i].success);
    }
  }
}

TEST(PokerTest, AMultipleThatIsNotNextIsWrong) {
  RoundRehearsal round("Poker", {.fact = {6, 4}, .difficulty = Easy});
  const auto& game = round.Get<PokerGame>();
  round.Begin();
  round.Seconds(1);
  round.Tap(game.playerHand[0]->node);
  round.Seconds(1);
  round.Tap(game.playerHand[2]->node);
  for (auto* card : game.playerHand) round.Tap(card->node);  // too late
  const auto& questions = round.End().questions;
  ASSERT_EQ(questions.size(), 4);
  EXPECT_EQ(questions[2].multiplication, core::Multiplication(6, 4));
  EXPECT_EQ(questions[3].multiplication, core::Multiplication(6, 3));
  EXPECT_TRUE(questions[1].success);
  EXPECT_FALSE(questions[2].success || questions[3].success);
  EXPECT_EQ(Line(game), (std::vector{0, 6, 12, 18, 36}));
  EXPECT_EQ(round.Get<framework::NoticeView>().content->text, "0-6-12-18-24-30-36");
}

TEST(PokerTest, AFastChildNeedNotWaitForTheOpponent) {
  RoundRehearsal round("Poker", {.fact = {3, 4}, .difficulty = Easy});
  const auto& game = round.Get<PokerGame>();
  round.Begin();
  round.Seconds(1);
  for (int turn = 0; turn < 3; turn++) {
    round.Tap(game.playerHand[turn]->node);
    round.Seconds(.25);
  }
  EXPECT_TRUE(round.End().success);
  EXPECT_EQ(Line(game), (std::vector{0, 3, 6, 9, 12, 15, 18}));
}

TEST(PokerTest, TapsThatComeTwiceLayOneCard) {
  RoundRehearsal round("Poker", {.fact = {3, 4}, .difficulty = Hard});
  const auto& game = round.Get<PokerGame>();
  round.Begin();
  for (int turn = 0; turn < 4; turn++) {
    round.Seconds(1);
    const auto at = round.PixelOf(game.playerHand[turn]->node);
    round.Tap(at);
    round.Seconds(.1);
    round.Tap(at);
  }
  EXPECT_TRUE(round.End().success);
}

TEST(PokerTest, ACardAfterTheEndOfTheTimeIsLaidButNotJudged) {
  RoundRehearsal round("Poker", {.fact = {3, 4}, .difficulty = Easy});
  const auto& game = round.Get<PokerGame>();
  round.Begin();
  round.Seconds(1);
  EXPECT_FALSE(round.PressTimer());
  round.Tap(game.playerHand[0]->node);
  EXPECT_TRUE(game.playerHand[0]->IsPlayed());
  const auto& state = round.End();
  EXPECT_EQ(state.state, core::ActivityState::State::Timeout);
  EXPECT_TRUE(state.questions.empty());
}

TEST(PokerTest, AHeapStaysAroundTheMiddleOfTheBoard) {
  RoundRehearsal round("Poker", {.fact = {3, 4}, .difficulty = Easy});
  round.Begin();
  for (auto* card : round.Get<PokerGame>().playerHand) {
    card->PlayCardHeapAnimation();
    round.Seconds(1);
    EXPECT_LE(std::abs(card->node.position.x), 50);
    EXPECT_LE(std::abs(card->node.position.y), 25);
  }
}

TEST(PokerTest, BeginsAnywhereInTheTableWhereItIsNotEasy) {
  const auto build = [](engine::Scene& scene) {
    BuildPoker(scene);
    auto& game = *scene.root.FindBelow<PokerGame>(true);
    game.easyMode = false;
    game.settings->fact = {5, 4};
  };
  std::set<int> firsts;
  for (int seed = 1; seed < 20; seed++) {
    engine::Rehearsal round({.name = "Poker", .build = build}, seed);
    round.Frames(1);
    const auto& game = round.Get<PokerGame>();
    const int first = game.opponentHand.front()->Value() / 5;
    firsts.insert(first);
    EXPECT_EQ(game.playerHand[3]->Value(), (first + 7) * 5);
    for (int intruder : {4, 5}) EXPECT_NE(game.playerHand[intruder]->Value() % 5, 0);
  }
  EXPECT_EQ(firsts, (std::set{1, 2, 3}));
}

}  // namespace minigames::poker
