#include <gtest/gtest.h>

#include "minigames/bumwa/bumwa_game.h"
#include "minigames/bumwa/bumwa_visuals.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::bumwa {
using framework::RoundRehearsal;

void BuildBumwa(engine::Scene& scene);

const BumwaButton& Find(const BumwaGame& game, bool isRight) {
  return **std::ranges::find(game.answerButtons, isRight, &BumwaButton::IsCorrect);
}

TEST(BumwaTest, AsksWithThreeNumbersAndAJoke) {
  std::set<long> rightOnes;
  std::set<std::string> jokes;
  for (int seed = 1; seed <= 60; seed++) {
    SCOPED_TRACE(seed);
    RoundRehearsal round("Bumwa", {.fact = {2, 3}}, seed);
    const auto& game = round.Get<BumwaGame>();
    round.Begin();
    EXPECT_EQ(game.questionText->text, "What is 2 x 3?");
    int numbers = 0;
    for (auto* button : game.answerButtons) {
      const std::string& text = button->buttonText->text;
      EXPECT_EQ(button->IsCorrect(), text == "6");
      if (!std::isdigit(text[0])) {
        jokes.insert(text);
        continue;
      }
      numbers++;
      EXPECT_TRUE(std::stoi(text) >= 2 && std::stoi(text) <= 20) << text;
    }
    EXPECT_EQ(numbers, 3);
    const auto right = std::ranges::count(game.answerButtons, true, &BumwaButton::IsCorrect);
    rightOnes.insert(right);
    EXPECT_TRUE(round.Answer(true));
    EXPECT_FLOAT_EQ(round.End().questions.at(0).probability, right / 4.f);
  }
  EXPECT_TRUE(rightOnes.contains(2));  // another number may happen to be right, too
  EXPECT_EQ(jokes.size(), 9);
}

TEST(BumwaTest, TheFirstTapDecides) {
  for (const bool isRight : {true, false}) {
    RoundRehearsal round("Bumwa", {.playDelay = 1000});
    const auto& game = round.Get<BumwaGame>();
    round.Seconds(.2);  // the timer doesn't run yet
    round.Tap(Find(game, isRight).node);
    round.Tap(Find(game, !isRight).node);
    const auto& state = round.End();
    EXPECT_EQ(state.success, isRight);
    EXPECT_EQ(state.questions.at(0).success, isRight);
    EXPECT_EQ(game.feedbackText->text, isRight ? "A WINNER IS YOU" : "No!!!");
  }
}

TEST(BumwaTest, ATapAfterTheEndOfTheTimeIsTooLate) {
  RoundRehearsal round("Bumwa");
  const auto& game = round.Get<BumwaGame>();
  EXPECT_FALSE(round.Wait());
  round.Tap(Find(game, true).node);
  const auto& state = round.End();
  EXPECT_EQ(state.state, core::ActivityState::State::Timeout);
  EXPECT_FALSE(state.questions.at(0).success);
  EXPECT_EQ(game.feedbackText->text, "No!!!");
}

TEST(BumwaTest, OthersAnswerOnlyWhileNobodyPlays) {
  const auto build = [](engine::Scene& scene) {
    BuildBumwa(scene);
    scene.root.FindBelow<BumwaGame>(true)->settings->playOnStart = false;
  };
  RoundRehearsal round(engine::SceneSetup{.name = "Bumwa", .build = build});
  const std::string& count = round.Get<BumwaVisuals>().participantsText->text;
  round.Seconds(1);
  EXPECT_EQ(count, "0");
  round.Seconds(4);
  const std::string before = count;
  EXPECT_GE(std::stoi(before), 2);
  round.Game().PlaySession();
  round.Answer(false);
  round.Seconds(5);
  EXPECT_EQ(count, before);
  round.End();
  round.Seconds(3);
  EXPECT_GT(std::stoi(count), std::stoi(before));
}

}  // namespace minigames::bumwa
