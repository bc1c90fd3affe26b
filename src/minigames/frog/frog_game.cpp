#include "minigames/frog/frog_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::frog {
using engine::random;
using engine::Task;
using engine::Vector2;
using framework::AnswerGenerator;

void SlingshotGame::Start() {
  MultiplicationActivityController::Start();
  shooter->onHitTargets.Add(this, &SlingshotGame::OnHitTargets);
}

// ---------------------------------------------------------------- the swarm

int SlingshotGame::GenerateRandomMultiple() const {
  return AnswerGenerator::GetRandomOperand(MinPotentialMultiplicand(), MaxPotentialMultiplicand()) *
         Target().multiplier;
}

/// Between two multiples.
int SlingshotGame::GenerateRandomIntruder() const {
  const int table = Target().multiplier;
  return AnswerGenerator::GetRandomOperand(MinPotentialMultiplicand(),
                                           MaxPotentialMultiplicand() + 1) *
             table -
         random.Integer(1, table);
}

/// So far from the middle, on any side.
void SlingshotGame::AddTarget(bool isIntruder, int value, Vector2 from, Vector2 to) {
  const auto draw = [](float near, float far) {
    const float side = random.Chance(.5f) ? -1 : 1;
    return side * random.Float(near, far);
  };
  const float x = draw(from.x, to.x), y = draw(from.y, to.y);
  auto& target = engine::Instantiate(targetPrefab, *targetContainer);
  target.node.name = (isIntruder ? "IntruderTarget" : "MultipleTarget") + std::to_string(value);
  target.Initialize(isIntruder, value, {x, y});
  targets.emplace_back(target);
}

Task<bool> SlingshotGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  currentTableIndicator->text = engine::Format("x{0}", Target().multiplier);
  const auto view = engine::Camera::MainView();
  for (auto* old : targetContainer->Children()) Destroy(*old);
  for (int i = 0; i < numberOfMultiples; i++)
    AddTarget(false, GenerateRandomMultiple(), {4, 4},
              {view.halfHeight * view.Aspect(), view.halfHeight});
  if (Target().multiplier != 1)
    for (int i = 0; i < numberOfIntruders; i++)
      AddTarget(true, GenerateRandomIntruder(), {2, 2}, {10, 10});
  return playTaskCompletionSource;
}

// ---------------------------------------------------------------- what the tongue brings

std::vector<Target*> SlingshotGame::Flying() const {
  std::vector<frog::Target*> flying;
  for (auto& target : targets)
    if (target && target->isActive) flying.push_back(target.Get());
  return flying;
}

void SlingshotGame::OnHitTargets(const Shooter::Targets& hit, const HitInfo&) {
  if (isGameComplete) return;
  swallowed = hit;
  for (auto* target : hit) {
    AddQuestionResult(target->IsIntruder(), target->Value());
    if (target->IsIntruder()) {
      isCorrect = false;
      playTaskCompletionSource.Complete(false);
      return;
    }
    correctAnswerCount++;
  }
  if (correctAnswerCount < numberOfMultiples) return;
  isCorrect = true;
  playTaskCompletionSource.Complete(true);
}

/// A wrong one tells of all multiples that were there to take.
void SlingshotGame::AddQuestionResult(bool isIntruder, int value) {
  const int table = Target().multiplier;
  const auto flying = Flying();
  const auto intruders = std::ranges::count(flying, true, &frog::Target::IsIntruder);
  const float share = float(flying.size() - intruders) / std::max<size_t>(1, flying.size());
  const float chance = std::clamp(share, .05f, .95f);
  if (!isIntruder) {
    activityQuestionResults.push_back({{table, value / table}, chance, true});
    return;
  }
  std::vector<int> missed;
  for (auto* target : flying)
    if (!target->IsIntruder() && !std::ranges::count(missed, target->Value()))
      missed.push_back(target->Value());
  for (int multiple : missed)
    activityQuestionResults.push_back({{table, multiple / table}, chance, false});
}

// ---------------------------------------------------------------- its end

Task<void> SlingshotGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                       std::shared_ptr<PlayFeedbackFlowPatch>) {
  FeedbackCoroutine(isAnswerCorrect);
  co_return;
}

Task<void> SlingshotGame::FeedbackCoroutine(bool isAnswerCorrect) {
  if (std::exchange(isGameComplete, true)) co_return;
  co_await (isAnswerCorrect ? feedback->WinAnimation() : feedback->LoseAnimation());
  if (!timer->IsPlaying()) AddQuestionResult(true, 0);
}

std::string SlingshotGame::GetExplanationMessage() {
  for (auto* target : Flying())
    if (!target->IsIntruder() && !std::ranges::count(swallowed, target))
      return engine::Format("{0}x{1}={2}", Target().multiplier,
                            target->Value() / Target().multiplier, target->Value());
  return MultiplicationActivityController::GetExplanationMessage();
}

Task<void> SlingshotFeedback::Show(engine::Node& screen, std::string name) {
  engine::Log(name);
  frog->Switch(false);
  screen.Switch(true);
  co_await engine::Delay(.1);
}

}  // namespace minigames::frog
