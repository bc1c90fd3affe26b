#include "menus/commands/play_commands.h"

#include "core/stages/activity_stage_player_with_lives.h"
#include "modes/play_stage.h"

namespace menus::commands {

engine::Task<void> TestAllGamesCommand::Execute(engine::Token, Progress) {
  TestAllGames();
  co_return;
}

engine::Task<void> TestAllGamesCommand::TestAllGames() {
  co_await engine::OutliveScene();
  StopAndDisposeAllInstances(*audioEventManager);
  const auto stage = engine::Object::Make<core::Stage>();
  for (auto* activity : rewardCollection->Activities()) {
    auto& step = stage->AddComponent<core::ManualSubStage>();
    step.activities = {core::Share(*activity)};
    step.multiplications = {{3, 4}};
  }
  co_await modes::PlayStageFrom(*sceneContextLoader, "ScHub", stage,
                                [](engine::Container& container) {
                                  using Settings = core::ActivityStagePlayerWithLives::Settings;
                                  container.Bind(std::make_shared<Settings>(Settings{.lives = 10}));
                                });
}

engine::Task<void> PlayInfiniteTrainingModeCommand::Execute(engine::Token, Progress) {
  trainingModeController->PlayInfiniteMode();
  co_return;
}

}  // namespace menus::commands
