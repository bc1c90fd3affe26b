#include "menus/activities/stage_launcher.h"

#include "app/scene_context_loader_extensions.h"
#include "core/stages/stage_installers.h"

namespace menus::activities {

/// The menu goes: below a game it would still hear touches.
engine::Task<void> PlayStage(app::ISceneContextLoader& menu, std::shared_ptr<core::Stage> stage,
                             std::string player, std::string comeback) {
  using Player = core::ActivityStagePlayerWithLives;
  using app::LoadSceneRelationship;
  co_await engine::OutliveScene();
  auto& profile = app::GetLoaderOfAncestor(menu, "Profile");
  co_await profile.LoadSceneAsync(
      player, engine::LoadMode::Single, LoadSceneRelationship::Child,
      [=](engine::Container& container) {
        container.Bind<core::IStage>(stage);
        container.Bind(
            std::make_shared<Player::Settings>(Player::Settings{.playOnInitialization = true}));
        container.Bind(app::WayBack(comeback));
      },
      [=, &profile](engine::Container& container) {
        container.Install<core::StageOnCompleteInstaller>([=, &profile] {
          profile.LoadSceneAsync(comeback, engine::LoadMode::Single, LoadSceneRelationship::Child);
        });
      });
}

void StageLauncher::OnStageActioned(std::shared_ptr<core::Stage> stage) {
  if (Enabled()) PlayStage(*sceneLoader, std::move(stage), stagePlayerScene, node.Home().Name());
}

}  // namespace menus::activities
