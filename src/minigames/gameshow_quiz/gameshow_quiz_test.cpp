#include <gtest/gtest.h>

#include "engine/screen.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/gameshow_quiz/gameshow_quiz_main.h"
#include "minigames/gameshow_quiz/lightbeam_controller.h"
#include "minigames/gameshow_quiz/scale_sprite_relative_to_screen.h"

namespace minigames::gameshow_quiz {
using enum core::ActivityDifficulty;
using framework::RoundRehearsal;

TEST(GameshowQuizTest, SomeAnswersAreJokes) {
  for (const auto [difficulty, numbers, chance] :
       {std::tuple{Easy, 2, 1 / 2.f}, {Medium, 3, 1 / 3.f}, {Hard, 4, 1 / 4.f}})
    for (int seed = 1; seed < 15; seed++) {
      SCOPED_TRACE(numbers);
      RoundRehearsal round("GameshowQuiz", {.fact = {3, 4}, .difficulty = difficulty}, seed);
      round.Begin();
      const auto& game = round.Get<GameshowQuizMain>();
      EXPECT_EQ(game.questionText->text, "3 x 4?");
      std::set<std::string> texts;
      int found = 0;
      for (auto* button : game.answerButtons) {
        texts.insert(button->buttonText->text);
        const int number = std::atoi(button->buttonText->text.c_str());
        if (number == 0) continue;
        found++;
        EXPECT_TRUE(number >= 3 && number <= 30) << number;
      }
      EXPECT_EQ(texts.size(), 4);
      EXPECT_EQ(found, numbers);
      EXPECT_TRUE(texts.contains("12"));
      if (seed > 1) continue;
      EXPECT_TRUE(round.Answer(true));
      const auto [fact, probability, success, generated] = round.End().questions.at(0);
      EXPECT_EQ(fact, core::Multiplication(3, 4));
      EXPECT_EQ(probability, chance);
      EXPECT_TRUE(success);
    }
}

/// Which buttons show that they were tapped.
std::vector<const engine::Sprite*> Tapped(const GameshowQuizMain& game) {
  std::vector<const engine::Sprite*> tapped;
  for (auto* button : game.answerButtons)
    for (auto* sprite : button->buttonSprites)
      if (button->image->GetSprite() == sprite) tapped.push_back(sprite);
  return tapped;
}

TEST(GameshowQuizTest, OnlyTheFirstTapCounts) {
  for (const bool isRight : {true, false}) {
    RoundRehearsal round("GameshowQuiz", {.fact = {7, 8}});
    const auto& game = round.Get<GameshowQuizMain>();
    EXPECT_EQ(round.Answer(isRight), isRight);
    for (auto* button : game.answerButtons) round.Tap(button->node);
    EXPECT_EQ(Tapped(game), std::vector{game.answerButtons[0]->buttonSprites[isRight ? 0 : 1]});
    EXPECT_EQ(round.End().questions.at(0).success, isRight);
  }
}

TEST(GameshowQuizTest, NoTapCountsAfterTheTime) {
  RoundRehearsal round("GameshowQuiz", {.fact = {7, 8}});
  const auto& game = round.Get<GameshowQuizMain>();
  EXPECT_FALSE(round.Wait());
  for (auto* button : game.answerButtons) round.Tap(button->node);
  EXPECT_TRUE(Tapped(game).empty());
  for (auto* button : game.answerButtons) EXPECT_EQ(button->image->GetSprite(), button->idleSprite);
  EXPECT_FALSE(round.End().questions.at(0).success);
}

TEST(GameshowQuizTest, TheWholeStudioFeelsWithTheChild) {
  for (const bool isRight : {true, false}) {
    RoundRehearsal round("GameshowQuiz");
    const auto& feedback = round.Get<EnviromentalFeedback>();
    const auto& host = *feedback.characterAnimators.front();
    round.Answer(isRight);
    round.Seconds(1);
    EXPECT_TRUE(host.characterAnimator->Truth("AnswerGiven"));
    EXPECT_TRUE(host.sweatFX->IsPlaying());
    EXPECT_EQ(feedback.speechBubble->scale.x, 1);
    round.Seconds(1.7);
    EXPECT_FALSE(host.sweatFX->IsPlaying());
    EXPECT_EQ(feedback.speechBubble->scale.x, 0);
    EXPECT_EQ(feedback.moneyFX->IsPlaying(), isRight);
    EXPECT_EQ(feedback.backgroundOverlay->tint, feedback.overlayColors[isRight ? 0 : 1]);
    for (auto* character : feedback.characterAnimators) {
      EXPECT_EQ(character->characterAnimator->Truth("CorrectAnswer"), isRight);
      EXPECT_EQ(character->characterAnimator->Truth("WrongAnswer"), !isRight);
    }
  }
}

TEST(GameshowQuizTest, BeamsSwingWithoutEnd) {
  const auto build = [](engine::Scene& scene) {
    auto& lights = scene.AddChild("Lights").Add<LightbeamController>();
    for (float degrees : {20.f, -20.f}) {
      lights.beamRenderers.push_back(&scene.AddChild("Beam").Add<engine::TouchArea>());
      lights.rotationalModifier.push_back(degrees);
    }
  };
  engine::Rehearsal rehearsal({.build = build});
  const auto& beams = rehearsal.Get<LightbeamController>().beamRenderers;
  for (float degrees : {20, 0, 20, 0}) {
    rehearsal.Seconds(1.5);
    EXPECT_NEAR(beams[0]->node.rotation.EulerAngles().z, degrees, .2);
    EXPECT_NEAR((beams[1]->node.rotation.Inverse()).EulerAngles().z, degrees, .2);
  }
}

TEST(GameshowQuizTest, GlitterIsAsFineOnAnyScreen) {
  const auto build = [](engine::Scene& scene) {
    auto& glitter = scene.AddChild("Glitter", {2, 4}).Add<ScaleSpriteRelativeToScreen>();
    glitter.sprite = &glitter.node;
  };
  engine::Finally restore([before = engine::screen.pixels] { engine::screen.pixels = before; });
  for (const float part : {.5f, 1.f, 2.f}) {
    engine::screen.pixels = engine::Size{1920, 1080} * part;
    engine::Rehearsal rehearsal({.build = build});
    rehearsal.Frames(1);
    const auto& glitter = rehearsal.Find("Glitter");
    EXPECT_EQ(glitter.scale, engine::Vector3(1 / part, 1 / part, 1));
    EXPECT_EQ(glitter.position, engine::Vector3(2 / part, 4 / part));
  }
}

}  // namespace minigames::gameshow_quiz
