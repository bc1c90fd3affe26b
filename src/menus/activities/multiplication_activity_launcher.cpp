#include "menus/activities/multiplication_activity_launcher.h"

#include "core/stages/crescendo_stage_generator.h"
#include "modes/play_stage.h"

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
  // First: the panel may change while the game opens.
  const Bindings again = BindAgain();
  if (mode == ActivityGameplayMode::Practice) audioEventManager->Play(*gameFadeInSnapshot);
  const auto stage = MakeStage(activity, mode, range, speed, difficulty);
  co_await modes::PlayStageFrom(*sceneLoader, node.Home().Name(), stage, BindPlayer(mode, range),
                                again);
}

/// Two of the three ways to play go on and on with one game.
MultiplicationActivityLauncher::Bindings MultiplicationActivityLauncher::BindPlayer(
    ActivityGameplayMode mode, const core::MultiplicationTableRange& range) const {
  using Player = core::ActivityStageSinglePlayer;
  if (mode == ActivityGameplayMode::Crescendo) return nullptr;
  const Player::Settings options{.mode = settings->singleActivityCompletionMode, .range = range};
  return [options](engine::Container& container) {
    container.BindNew<Player, core::IStagePlayer, engine::IInitialize, engine::IDispose>();
    container.Bind(std::make_shared<Player::Settings>(options));
  };
}

MultiplicationActivityLauncher::Bindings MultiplicationActivityLauncher::BindAgain() const {
  const auto list = std::make_shared<ActivityViewDatas>(*activityViewDataList);
  const auto options = std::make_shared<Settings>(*settings);
  const auto choice =
      parameterView ? std::make_shared<LaunchChoice>(parameterView->Choice()) : nullptr;
  return [=](engine::Container& menu) {
    menu.Bind(list);
    menu.Bind(options);
    if (choice) menu.Bind(choice);
  };
}

}  // namespace menus::activities
