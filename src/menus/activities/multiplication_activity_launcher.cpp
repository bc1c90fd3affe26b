#include "menus/activities/multiplication_activity_launcher.h"

#include "app/scene_context_loader_extensions.h"
#include "core/stages/crescendo_stage_generator.h"

namespace menus::activities {
using core::ActivityGameplayMode;
using engine::Task;

namespace {

std::shared_ptr<core::Stage> MakeStage(std::shared_ptr<core::Activity> activity,
                                       std::vector<core::Multiplication> facts,
                                       core::ActivitySpeed speed,
                                       core::ActivityDifficulty difficulty) {
  auto stage = engine::Object::Make<core::Stage>();
  auto& step = stage->AddComponent<core::ManualSubStage>();
  step.activities = {std::move(activity)};
  step.multiplications = std::move(facts);
  step.speed = speed;
  step.difficulty = difficulty;
  return stage;
}

std::shared_ptr<core::Stage> MakeStage(std::shared_ptr<core::Activity> activity,
                                       ActivityGameplayMode mode,
                                       const core::MultiplicationTableRange& range,
                                       core::ActivitySpeed speed,
                                       core::ActivityDifficulty difficulty) {
  switch (mode) {
    case ActivityGameplayMode::Normal:
      return MakeStage(activity, range.Multiplications(), speed, difficulty);
    case ActivityGameplayMode::Practice:
      return MakeStage(activity, {range.GetRandomMultiplication()}, core::ActivitySpeed::Infinite,
                       core::ActivityDifficulty::Easy);
    case ActivityGameplayMode::Crescendo:
      return std::dynamic_pointer_cast<core::Stage>(
          core::CrescendoStageGenerator(activity, nullptr).Generate());
  }
  throw engine::ArgumentOutOfRangeException("mode " + std::to_string(int(mode)));
}

}  // namespace

void MultiplicationActivityLauncher::Start() {
  audioEventManager->Play(*musicMenuFadeInSnapshot);
  viewer->onActivityActioned.Add(this, &MultiplicationActivityLauncher::OnActivityActioned);
}

void MultiplicationActivityLauncher::OnActivityActioned(std::shared_ptr<core::Activity> activity) {
  if (!Enabled() || isLaunching) return;
  if (!settings->parameterMenuEnabled || !parameterView) {
    LaunchActivity(activity, settings->singleActivityGameplayMode, {}, core::ActivitySpeed::Normal,
                   core::ActivityDifficulty::Medium);
    return;
  }
  parameterView->opensFrom = viewer->GetView(*activity)->room->day->WorldPosition();
  parameterView->Show(*activity);
  parameterView->onLaunch.Clear();
  parameterView->onLaunch.Add(this, [this, activity] { OnLaunch(activity); });
}

void MultiplicationActivityLauncher::OnLaunch(std::shared_ptr<core::Activity> activity) {
  audioEventManager->Play(*musicMenuFadeOutSnapshot);
  parameterView->onLaunch.Clear();
  LaunchActivity(std::move(activity), parameterView->GameplayMode(), parameterView->Range(),
                 parameterView->Speed(), parameterView->Difficulty());
}

Task<void> MultiplicationActivityLauncher::LaunchActivity(std::shared_ptr<core::Activity> activity,
                                                          ActivityGameplayMode mode,
                                                          core::MultiplicationTableRange range,
                                                          core::ActivitySpeed speed,
                                                          core::ActivityDifficulty difficulty) {
  co_await engine::OutliveScene();
  if (std::exchange(isLaunching, true)) co_return;
  engine::Finally goesOn([this] {  // if it couldn't open, this menu is still here
    isLaunching = false;
    if (!Alive()) return;
    audioEventManager->Play(*musicMenuFadeInSnapshot);
    if (parameterView) parameterView->SetVisible(false);
  });
  const std::string menu = node.Home().Name();
  const Bindings choice = BindChoice();
  if (mode == ActivityGameplayMode::Practice) audioEventManager->Play(*gameFadeInSnapshot);
  const auto stage = MakeStage(activity, mode, range, speed, difficulty);
  const auto game = co_await sceneLoader->LoadSceneAsync("StagePlayer", engine::LoadMode::Single,
                                                         app::LoadSceneRelationship::Sibling,
                                                         Bind(stage, mode, range, choice));

  const auto run =
      co_await engine::Outcome(game->Context()->container.Need<core::IStagePlayer>().Play());
  engine::Log(std::string("stage player was ") + (run.WasCancelled() ? "" : "not ") + "cancelled");
  if (run.WasCancelled() || engine::Scene::IsLoaded(menu)) co_return;
  if (!run.Succeeded()) engine::LogException(run.result->error);
  co_await app::Transition(*transitioner,
                           [=, this](engine::Token) { return ComeBack(*game, menu, choice); });
}

/// Through the game's loader: the menu's own has gone with it.
Task<void> MultiplicationActivityLauncher::ComeBack(app::ISceneContextLoader& game,
                                                    std::string menu, Bindings choice) {
  co_await engine::OutliveScene();
  co_await game.LoadSceneAsync(menu, engine::LoadMode::Single, app::LoadSceneRelationship::Sibling,
                               choice);
}

MultiplicationActivityLauncher::Bindings MultiplicationActivityLauncher::BindChoice() const {
  if (!parameterView) return [](engine::Container&) {};
  const auto choice = std::make_shared<LaunchChoice>(parameterView->Choice());
  return [choice](engine::Container& menu) { menu.Bind(choice); };
}

/// Who leaves the game finds the same menu again.
MultiplicationActivityLauncher::Bindings MultiplicationActivityLauncher::Bind(
    std::shared_ptr<core::Stage> stage, ActivityGameplayMode mode,
    const core::MultiplicationTableRange& range, Bindings choice) const {
  using Player = core::ActivityStageSinglePlayer;
  const auto list = std::make_shared<ActivityViewDatas>(*activityViewDataList);
  const auto options = std::make_shared<Settings>(*settings);
  const auto leave = app::WayBack(node.Home().Name(), [=](engine::Container& menu) {
    menu.Bind(list);
    menu.Bind(options);
    choice(menu);
  });
  return [=](engine::Container& container) {
    if (mode != ActivityGameplayMode::Crescendo) {
      container.BindNew<Player, core::IStagePlayer, engine::IInitialize, engine::IDispose>();
      container.Bind(std::make_shared<Player::Settings>(
          Player::Settings{.mode = options->singleActivityCompletionMode, .range = range}));
    }
    container.Bind<core::IStage>(stage);
    container.Bind(leave);
  };
}

}  // namespace menus::activities
