#include "minigames/splat_things/splat_things_game.h"

#include <numeric>

#include "engine/random.h"

namespace minigames::splat_things {
using engine::Delay;
using engine::random;
using engine::Task;

void SplatThingsGame::Awake() { camera->sortsByHeight = true; }

// ---------------------------------------------------------------- the board

/// Intruders and multiples together.
static int MinionsAt(core::ActivityDifficulty difficulty) { return 4 + 2 * int(difficulty); }

float SplatThingsGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         (1 + .5f * (int(speed) - 1)) * additionalTimePerMinion * MinionsAt(difficulty);
}

void SplatThingsGame::SetupDifficulty() {
  using enum core::ActivityDifficulty;
  const auto difficulty = Setting().difficulty;
  numberOfIntruders = random.Integer(1, difficulty == Easy ? 3 : difficulty == Medium ? 4 : 5);
  numberOfMultiples = MinionsAt(difficulty) - numberOfIntruders;
}

int SplatThingsGame::GetRandomMultiplier(bool mayRepeat) {
  if (mayRepeat) return random.Integer(MinPotentialMultiplicand(), MaxPotentialMultiplicand() + 1);
  const auto drawn = multipliers.begin() + random.Integer(0, int(multipliers.size()));
  const int multiplier = *drawn;
  multipliers.erase(drawn);
  return multiplier;
}

Minion& SplatThingsGame::AddMinion(int value, bool isIntruder) {
  auto& minion = engine::Instantiate(minionPrefab, *content);
  minions.push_back(&minion);
  minion.Initialize(value, isIntruder);
  minion.onMinionSelect.Add(this, &SplatThingsGame::OnMinionSelect);
  minion.onSplat.Add(this, &SplatThingsGame::CameraShake);
  return minion;
}

/// None is a multiple. The first one lies beside the answer.
void SplatThingsGame::AddIntruders() {
  const auto [table, multiplicand] = Target();
  for (int i = 0; i < numberOfIntruders; i++) {
    const int beside = random.Integer(1, table);
    const bool isAbove = i == 0 && multiplicand != 10 && random.Integer(0, 2) == 1;
    const int near = i == 0 ? multiplicand : GetRandomMultiplier(true);
    intruderMinions.push_back(&AddMinion(near * table + (isAbove ? beside : -beside), true));
  }
}

Task<bool> SplatThingsGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  SetupDifficulty();
  const int table = Target().multiplier;
  const int min = MinPotentialMultiplicand(), max = MaxPotentialMultiplicand();
  currentTableIndication->text = engine::Format("x{0}", table);
  if (!enableDuplicates) numberOfMultiples = std::min(numberOfMultiples, max - min);
  multipliers.resize(max - min + 1);
  std::iota(multipliers.begin(), multipliers.end(), min);
  if (testAnimations) {
    for (int i = 0; i < 10; i++) minions.push_back(&engine::Instantiate(minionPrefab, *content));
    return playTaskCompletionSource;
  }
  for (int i = 0; i < numberOfMultiples; i++) {
    const int multiplier = GetRandomMultiplier(enableDuplicates);
    AddMinion(multiplier * table, false);
    if (!std::ranges::count(multiples, multiplier)) multiples.push_back(multiplier);
  }
  if (table != 1) AddIntruders();
  isCorrect = intruderMinions.empty();
  CountTheLiving();
  return playTaskCompletionSource;
}

void SplatThingsGame::CameraShake() {
  const float strength = 20 / engine::Picture::perWorldUnit;
  engine::Tween::ShakePosition(*content, {strength, strength}, .17f, {.vibrato = 400});
}

// ---------------------------------------------------------------- taps

void SplatThingsGame::OnMinionSelect(bool isIntruder, int minionValue) {
  if (isGameComplete) return;
  AddQuestionResult(isIntruder, minionValue);
  if (!isIntruder)
    LoseSequence();
  else if (currentIntruders == 0)
    WinSequence();
}

void SplatThingsGame::CountTheLiving() {
  currentMinions = int(std::ranges::count(minions, false, &Minion::IsDead));
  currentIntruders = int(std::ranges::count(intruderMinions, false, &Minion::IsDead));
}

void SplatThingsGame::AddQuestionResult(bool isIntruder, int minionValue) {
  CountTheLiving();
  // Of a random tap just before this one. Certainty would teach nothing.
  const float chance =
      std::clamp(float(currentIntruders + isIntruder) / (currentMinions + 1), .05f, .95f);
  const int table = Target().multiplier;
  if (!isIntruder)
    activityQuestionResults.push_back({{table, minionValue / table}, chance, false});
  else
    for (int multiple : multiples)
      activityQuestionResults.push_back({{table, multiple}, chance, true});
}

Task<void> SplatThingsGame::LoseSequence() {
  isCorrect = false;
  for (auto* minion : minions) minion->EnableCollider(false);
  co_await Delay(.55);
  PlayTaskComplete();
}

/// Until its end, a multiple can still be splatted.
Task<void> SplatThingsGame::WinSequence() {
  isCorrect = true;
  if (!automaticCompletion) co_return;
  co_await Delay(durationBeforeValidation);
  if (isCorrect) PlayTaskComplete();
}

void SplatThingsGame::PlayTaskComplete() {
  if (std::exchange(isGameComplete, true)) return;
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

void SplatThingsGame::TestComplete(bool isRight) {
  isCorrect = isRight;
  PlayTaskComplete();
}

// ---------------------------------------------------------------- its end

Task<void> SplatThingsGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                         std::shared_ptr<PlayFeedbackFlowPatch>) {
  isGameComplete = true;  // also when the time has decided
  return isAnswerCorrect ? feedback->WinAnimation(minions) : feedback->LoseAnimation(minions);
}

SplatThingsGame::QuestionResults SplatThingsGame::GetResults(bool isAnswerCorrect) {
  // Whoever left no intruder had nothing more to guess.
  if (currentIntruders > 0)
    for (int multiple : multiples)
      activityQuestionResults.push_back({{Target().multiplier, multiple},
                                         float(currentIntruders) / currentMinions,
                                         isAnswerCorrect});
  return activityQuestionResults;
}

std::string SplatThingsGame::GetExplanationMessage() {
  if (intruderMinions.empty())
    return engine::LocalizedText{"MultiplicationLocalization", "activity.no_intruders"}.Text();
  std::string values;
  for (auto* intruder : intruderMinions)
    values += (values.empty() ? "" : "-") + std::to_string(intruder->Value());
  return values;
}

}  // namespace minigames::splat_things
