#include "core/stages/activity_stage_infinite_player.h"

namespace core {
namespace {

constexpr int shownSteps = 17;
constexpr int mostFailures = 3;  // steps in a row that an error ended: then so does the run

}  // namespace

engine::Task<std::shared_ptr<IStageResult>> ActivityStageInfinitePlayer::Play(
    engine::Token cancellation) {
  Begin(std::make_shared<InfiniteModeStageResult>(settings->lives), cancellation);
  int failures = 0;
  do {
    const auto step =
        trainingModeController->CreateSubStage(settings->table, !settings->table.has_value());
    failures = co_await TryStep(*step) ? 0 : failures + 1;
    if (failures) co_await engine::NextFrame(play);
  } while (lives > 0 && failures < mostFailures);
  co_await StageComplete();
  onComplete();
  co_return result;
}

void ActivityStageInfinitePlayer::BindScreen(engine::Container& container,
                                             const StageStepTransitionSettings& told) const {
  auto screen = std::make_shared<StageStepInfiniteModeTransitionSettings>(
      StageStepInfiniteModeTransitionSettings{told, settings->stepBetweenTiers});
  screen->totalSteps = shownSteps;
  container.Bind(std::move(screen));
}

}  // namespace core
