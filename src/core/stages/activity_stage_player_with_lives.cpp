#include "core/stages/activity_stage_player_with_lives.h"

#include "engine/random.h"

namespace core {

engine::Task<std::shared_ptr<IStageResult>> ActivityStagePlayerWithLives::Play(
    engine::Token cancellation) {
  const auto stageResult = std::make_shared<StageResult>(settings->lives);
  Begin(stageResult, cancellation);
  for (auto* step : steps) {
    if (!co_await TryStep(*step)) stageResult->wasCutShort = true;
    if (stageResult->wasCutShort || lives == 0) break;
  }
  co_await StageComplete();
  onComplete();
  co_return stageResult;
}

Multiplication ActivityStagePlayerWithLives::ChooseFact(const ManualSubStage& step) const {
  return settings->useRandomSubstageMultiplication ? engine::random.Element(step.multiplications)
                                                   : StepPlayer::ChooseFact(step);
}

}  // namespace core
