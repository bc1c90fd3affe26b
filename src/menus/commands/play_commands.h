// Starts play, for those who test the game.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/commands/command.h"
#include "app/scene_context_loader.h"
#include "core/progression/rewards.h"
#include "modes/training/training_mode_controller.h"

namespace menus::commands {

/// Every mini-game once, with 3 x 4 and ten lives. What comes of it counts nothing.
class TestAllGamesCommand : public engine::Object, public app::ICommand {
 public:
  /// Doesn't wait for the run.
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;
  engine::Task<void> TestAllGames();

 private:
  engine::Inject<core::RewardCollection> rewardCollection;
  engine::Inject<app::ISceneContextLoader> sceneContextLoader;
  engine::Inject<app::IAudioEventManager> audioEventManager;
};

/// The endless run over all tables.
class PlayInfiniteTrainingModeCommand : public engine::Object, public app::ICommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;

 private:
  engine::Inject<modes::training::TrainingModeController> trainingModeController;
};

using TestAllGamesCommandScriptableObject = app::CommandAsset<TestAllGamesCommand>;
using PlayInfiniteTrainingModeCommandScriptableObject =
    app::CommandAsset<PlayInfiniteTrainingModeCommand>;

}  // namespace menus::commands
