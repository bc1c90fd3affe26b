#include "core/stages/step_player.h"

#include "engine/format.h"

namespace core {
using engine::Task;
using engine::Token;

namespace {

constexpr double afterLastGame = .4;  // seconds until the screen that covers it goes, too

Task<void> Wait(int milliseconds, Token cancellation) {
  return engine::Delay(milliseconds / 1000., cancellation);
}

void StopIfCancelled(const Token& cancellation) {
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
}

std::shared_ptr<app::AudioEvent> FadeInOf(const ManualSubStage& step) {
  const auto* audio =
      step.activities.empty() ? nullptr : step.activities[0]->GetComponent<ActivityAudioSettings>();
  return audio ? audio->fadeInSnapshot : nullptr;
}

}  // namespace

// ---------------------------------------------------------------- mini-games

Task<void> ActivityStagePlayer::Unload(std::string scene) {
  if (engine::Scene::Find(scene)) co_await sceneLoader->UnloadSceneAsync(scene);
}

Task<ActivityStagePlayer::Controller> ActivityStagePlayer::LoadActivity(
    std::shared_ptr<Activity> activity, std::shared_ptr<ActivityRoundSettings> round,
    Token cancellation) {
  StopIfCancelled(cancellation);
  const std::string scene = activity->GetScene().sceneName;
  co_await Unload(lastActivityScene);
  StopIfCancelled(cancellation);
  const auto loaded = co_await sceneLoader->LoadSceneAsync(
      scene, engine::LoadMode::Additive, app::LoadSceneRelationship::Child,
      [round, activity](engine::Container& container) {
        container.Install<MultiplicationActivityInstaller>(round, activity);
      });
  lastActivityScene = scene;
  co_return loaded->Context()->container.Need<IActivityController>();
}

Task<void> ActivityStagePlayer::ShowDescription(Activity& activity, Token cancellation) {
  co_await Wait(card.before, cancellation);
  activityPresenter->Present(activity);
  co_await Wait(card.after, cancellation);
}

Task<std::shared_ptr<ActivityState>> ActivityStagePlayer::PlayRound(IActivityController& controller,
                                                                    Token cancellation) {
  const auto round = controller.PlaySession(cancellation);
  const engine::CompletionSource<void> unwanted;
  const auto cut = cancellation.OnCancel([unwanted] { unwanted.Cancel(); });
  co_await engine::FirstOf(round, unwanted);
  co_return round.Get();
}

// ---------------------------------------------------------------- steps

void StepPlayer::Begin(std::shared_ptr<IStageResult> into, const Token& cancellation) {
  play = engine::CancellationSource(std::vector{cancellation});
  result = std::move(into);
  lives = result->lives;
  steps.clear();
  for (auto* step : stage->GetComponents<ManualSubStage>()) steps.push_back(step);
  screenDuration = rhythm.screen;
}

Task<bool> StepPlayer::TryStep(const ManualSubStage& step) {
  const auto outcome = co_await engine::Outcome(PlayStep(step));
  if (outcome.Succeeded()) co_return true;
  if (outcome.WasCancelled()) {
    engine::Log("The stage play was cancelled");
    outcome.Get();
  }
  const std::string activity = step.activities.empty() ? "" : step.activities[0]->name;
  engine::LogError(
      engine::Format("Error caught while playing state {0} activity {1}: skipping. \nError: {2}",
                     stage->name, activity, engine::ErrorText(outcome.result->error)));
  co_return false;
}

Task<void> StepPlayer::PlayStep(const ManualSubStage& step) {
  if (step.activities.empty() || step.multiplications.empty())
    throw engine::InvalidOperationException("A step needs a mini-game and a fact");
  const auto activity = step.activities[0];
  const size_t number = result->activityResults.size();
  std::shared_ptr<app::AudioEvent> fadeIn;
  if (number == 0) {
    fadeIn = FadeInOf(step);
    co_await PlayStepTransition(fadeIn);
  }
  if (number + 1 < steps.size()) fadeIn = FadeInOf(*steps[number + 1]);

  const auto round = std::make_shared<ActivityRoundSettings>(
      ActivityRoundSettings{.fact = ChooseFact(step),
                            .difficulty = step.difficulty,
                            .speed = step.speed,
                            .playDelay = card.Together(),
                            .displayBonusXp = DisplaysBonusXp(step)});
  if (activity->GetScene().sceneName == lastActivityScene)
    engine::Log(
        engine::Format("Unloading {0} with unloadSceneOptions {1}", lastActivityScene, "None"));
  const auto controller = co_await LoadActivity(activity, round, play);
  co_await ShowDescription(*activity, play);
  co_await Wait(card.before, play);
  co_await Unload(rhythm.screenScene);

  const auto state = co_await PlayRound(*controller, play);
  result->activityResults.push_back({state, activity});
  if (result->activityResults.size() == steps.size()) screenDuration = rhythm.lastScreen;
  co_await PlayStepTransition(fadeIn);
  if (state->state != ActivityState::State::Complete)
    lives = std::clamp(lives - 1, 0, std::max(0, result->lives));
}

Task<void> StepPlayer::PlayStepTransition(std::shared_ptr<app::AudioEvent> fadeIn) {
  StopIfCancelled(play);
  const auto* title = stage->GetComponent<StageTitle>();
  StageStepTransitionSettings settings{.initializeOnStart = true,
                                       .title = title ? title->text.Text() : "",
                                       .currentLives = lives,
                                       .totalSteps = int(steps.size()),
                                       .displayDuration = screenDuration,
                                       .fadeInMixerSnapshotOverride = std::move(fadeIn)};
  for (auto& played : result->activityResults)
    settings.progressTypes.push_back(played.activityState->state == ActivityState::State::Complete
                                         ? StageStepProgressType::Default
                                         : StageStepProgressType::Failed);
  settings.lostLives = !settings.progressTypes.empty() &&
                       settings.progressTypes.back() == StageStepProgressType::Failed;
  const auto told = settings.task;
  const auto cut = play.OnCancel([told] { told.Cancel(); });
  co_await Unload(rhythm.screenScene);  // an abandoned step leaves it behind
  const auto screen = co_await sceneLoader->LoadSceneAsync(
      rhythm.screenScene, engine::LoadMode::Additive, app::LoadSceneRelationship::Child,
      [this, settings](engine::Container& container) { BindScreen(container, settings); });
  // One that closes early tells no more. Not at once: the whole stage may be closing.
  const auto closed = engine::Until([=] { return told.Ended() || !screen; });
  co_await engine::FirstOf(told, closed);
}

Task<void> StepPlayer::StageComplete() {
  co_await Wait(screenDuration, play);
  co_await Unload(lastActivityScene);
  co_await engine::Delay(afterLastGame, play);
  co_await Unload(rhythm.screenScene);
}

}  // namespace core
