#include "minigames/space_chicken/space_chicken_game.h"

#include "engine/random.h"
#include "minigames/space_chicken/space_chicken_sounds.h"

namespace minigames::space_chicken {
using engine::Delay;
using engine::Format;
using engine::random;
using engine::Task;
using engine::Tween;
using engine::Vector3;

Task<bool> SpaceChickenGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  audioManager->Play(*GetSpaceChickenSounds().bg, {}, Gone());
  board->Init(Target().multiplicand);
  return playTaskCompletionSource;
}

Task<void> SpaceChickenGame::PlayBeforeTimer(engine::Token) {
  return chickenBase->InitCoroutine(Target().multiplier, Target().multiplicand,
                                    Setting().difficulty == core::ActivityDifficulty::Hard);
}

Task<void> SpaceChickenGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                          std::shared_ptr<PlayFeedbackFlowPatch>) {
  audioManager->StopAndDispose(*GetSpaceChickenSounds().bg);
  const auto [table, multiplicand] = Target();
  return isAnswerCorrect ? animation->SuccessFeedback(table, multiplicand)
                         : animation->FailedFeedback(table, multiplicand);
}

SpaceChickenGame::QuestionResults SpaceChickenGame::GetResults(bool isCorrect) {
  return {{Target(), Chances().defaultProbability, isCorrect}};
}

// ---------------------------------------------------------------- what comes of it

void SpaceChickenAnimation::Start() {
  finalScreen->Switch(false);
  textFormulaFailed->node.Switch(false);
  veil->tint.alpha = 0;
}

void SpaceChickenAnimation::Darken(engine::Color color, float alpha) {
  veil->tint = color.Faded(veil->tint.alpha);
  Tween::Value(*veil, veil->tint.alpha, alpha, .5f);
}

namespace {

std::string TurnedRound(int table, int multiplier) {
  return Format("{0} x {1}\n=\n{2} x {3}", multiplier, table, table, multiplier);
}

}  // namespace

/// Harder and harder.
Task<void> SpaceChickenAnimation::ShakeBase(float duration) {
  backgroundMusicPlayer->Stop();
  Darken(app::look::palette::ink, .35f);
  for (float strength = 1; strength <= 4; strength++) {
    ShakeBase(strength, .2f);
    co_await Delay(.2);
  }
  ShakeBase(5, 2 * duration);
  co_await Delay(duration);
}

void SpaceChickenAnimation::ShakeBase(float strength, float duration) {
  for (auto* shaken : {&chickenBase->node, board->node.Parent()}) {
    Tween::RewindAll(shaken);
    Tween::ShakePosition(*shaken, {strength, strength, 0}, duration,
                         {.vibrato = 40, .fadesOut = false});
  }
}

Task<void> SpaceChickenAnimation::SuccessFeedback(int table, int multiplier) {
  textFormula->text = TurnedRound(table, multiplier);
  co_await chickenBase->MoveToRocket();
  co_await ShakeBase(1);
  const auto sound = co_await audioManager->Play(*GetSpaceChickenSounds().success);
  ShakeBase(10, 2);
  for (auto* place : board->ActiveRocketPlaces()) {
    place->rocket->SetParent(*rocketParent);
    place->LaunchRocket();
  }
  Darken(app::look::palette::ink, 0);
  Tween::Position(*spaceBase, spaceBase->position - Vector3(0, 760), 1).Eases(engine::Ease::InQuad);
  co_await Delay(1);
  Tween::Scale(*rocketParent, 0, 2).Eases(engine::Ease::OutSine);
  co_await Delay(.3);
  spaceBase->Switch(false);
  finalScreen->Switch(true);
  co_await Delay(1.5);
  if (sound) sound->Dispose();
}

Task<void> SpaceChickenAnimation::FailedFeedback(int table, int multiplier) {
  const int wrong = board->NowValue();
  const bool isOverload = wrong < table;
  co_await chickenBase->MoveToRocket();
  audioManager->Play(
      *(isOverload ? GetSpaceChickenSounds().failedOverload : GetSpaceChickenSounds().failed));
  co_await ShakeBase(1);
  ShakeBase(1, .1f);
  if (isOverload) {
    Darken(0x5A3A7A_rgb, .45f);
    for (auto* chicken : chickenBase->Chickens()) {
      const auto view = engine::Camera::MainView();
      chicken->Failed(*rocketParent,
                      view.ViewportToWorld({random.Float(.2f, .8f), random.Float(.3f, .7f)}));
    }
  } else {
    for (auto* place : board->ActiveRocketPlaces()) {
      place->rocket->SetParent(*rocketParent);
      place->LaunchRocketFailed();
    }
  }
  co_await Delay(.5);
  textFormulaFailed->text = Format("{0} x {1}\n≠\n{2} x {3}", multiplier, table, wrong, multiplier);
  engine::Node& formula = textFormulaFailed->node;
  formula.Switch(true);
  formula.scale = {2, 2, 1};
  Tween::Sequence(formula)
      .Append(Tween::Scale(formula, 1, .06f))
      .Append(Tween::ShakePosition(formula, {10, 10, 0}, .5f, {.vibrato = 80}));
  co_await Delay(1.5);
  textFormulaFailed->text = TurnedRound(table, multiplier);
  Tween::PunchScale(formula, {.1f, .1f, 0}, .3f, {});
}

}  // namespace minigames::space_chicken
