#include "menus/commands/play_commands.h"

#include "app/scene_context_loader_extensions.h"
#include "core/stages/activity_stage_player_with_lives.h"

namespace menus::commands {
using engine::LoadMode;

constexpr auto child = app::LoadSceneRelationship::Child;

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
  auto& loader = app::GetLoaderOfAncestor(*sceneContextLoader, "Profile");
  const auto run = co_await loader.LoadSceneAsync(
      "StagePlayer", LoadMode::Single, child, [stage](engine::Container& container) {
        using Settings = core::ActivityStagePlayerWithLives::Settings;
        container.Bind<core::IStage>(stage);
        container.Bind(std::make_shared<Settings>(Settings{.lives = 10}));
        container.Bind(app::WayBack("ScHub"));
      });
  co_await run->Context()->container.Need<core::IStagePlayer>().Play();
  co_await loader.LoadSceneAsync("ScHub", LoadMode::Single, child);
}

engine::Task<void> PlayInfiniteTrainingModeCommand::Execute(engine::Token, Progress) {
  trainingModeController->PlayInfiniteMode();
  co_return;
}

}  // namespace menus::commands
