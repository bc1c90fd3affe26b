#include "core/stages/activity_stage_single_player.h"

namespace core {

void ActivityStageSinglePlayer::Initialize() {
  if (stage->Activities().size() > 1)
    throw engine::ArgumentException("Stage contains more than one activity");
  if (settings->playOnInitialization) Play({});
}

engine::Task<std::shared_ptr<IStageResult>> ActivityStageSinglePlayer::Play(
    engine::Token cancellation) {
  play = engine::CancellationSource(std::vector{cancellation});
  const engine::Token wanted = play;
  const auto result = std::make_shared<StageResult>(3);
  const auto* step = stage->GetComponent<ManualSubStage>();
  if (!step || step->activities.empty())
    throw engine::InvalidOperationException("The stage " + stage->name + " has no mini-game");
  const auto activity = step->activities[0];
  do {
    if (wanted.Requested()) std::rethrow_exception(engine::cancelled);
    co_await app::Transition(
        *transitioner, [=, this](engine::Token token) { return LoadNext(activity, *step, token); },
        wanted);
    const auto round = PlayRound(*controller, wanted);
    co_await ShowDescription(*activity, wanted);
    result->activityResults.push_back({co_await round, activity});
  } while (settings->mode == ActivityCompletionMode::Loop && !wanted.Requested());
  onComplete();
  co_return result;
}

engine::Task<void> ActivityStageSinglePlayer::LoadNext(std::shared_ptr<Activity> activity,
                                                       const ManualSubStage& step,
                                                       engine::Token cancellation) {
  const auto round = std::make_shared<ActivityRoundSettings>(ActivityRoundSettings{
      .fact = activityTable->GetRandomMultiplication(*activity, settings->range),
      .difficulty = step.difficulty,
      .speed = step.speed,
      .playDelay = card.Together(),
      .displayBonusXp = true});
  controller = co_await LoadActivity(activity, round, cancellation);
}

}  // namespace core
