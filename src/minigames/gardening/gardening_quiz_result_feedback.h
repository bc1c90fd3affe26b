// The tank is poured out over the plants, row by row.
#pragma once

#include "minigames/gardening/gardening_board.h"
#include "minigames/gardening/gardening_quiz_farmer.h"

namespace minigames::gardening {

class GardeningWaterDrop : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* dropTransform = nullptr;
  engine::ParticleEffect* dropPop = nullptr;

  /// Ends when it has reached its plant.
  engine::Task<void> Init(GardeningPlant& target, float delay);
};

class GardeningQuizResultFeedback : public engine::Component {
 public:
  // ---- set by the scene
  GardeningBoard* board = nullptr;
  GardeningQuizFarmer* farmer = nullptr;
  GardeningWaterDrop& (*dropPrefab)(engine::Node& parent) = nullptr;
  GardeningWaterBar* waterBar = nullptr;
  std::shared_ptr<app::AudioEvent> audioWaterDrop, audioWin, audioLose;

  /// What was needed, and what the tank holds.
  engine::Task<void> ShowResult(int correctValue, int totalValue);
  /// How long it pours for so many rows.
  static float Seconds(int rows, int columns);

 private:
  engine::Task<void> Water(GardeningPlant& plant, PlantStatus becomes, float delay);

  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::gardening
