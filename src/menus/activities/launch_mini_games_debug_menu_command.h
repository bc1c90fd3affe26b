// Opens the menu with all mini-games, also those that the child doesn't own, for those who test
// them.
#pragma once

#include "app/commands/command.h"
#include "app/scene_context_loader.h"
#include "core/progression/rewards.h"

namespace menus::activities {

class LaunchMiniGamesDebugMenuCommand : public engine::Object, public app::ICommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;

 private:
  engine::Inject<app::ISceneContextLoader> sceneLoader;
  engine::Inject<core::ActivityCollection> activityCollection;
  engine::Inject<core::RewardCollection> rewardCollection;
};

class LaunchMiniGamesDebugMenuCommandScriptableObject
    : public app::CommandAsset<LaunchMiniGamesDebugMenuCommand>,
      public app::ICommandParametersProvider {
 public:
  std::shared_ptr<core::ActivityCollection> activityCollection;
  void BindParameters(engine::Container& container) override { container.Bind(activityCollection); }
};

}  // namespace menus::activities
