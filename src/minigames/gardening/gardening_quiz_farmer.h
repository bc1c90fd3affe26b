// He pumps and waters, and says in the end how much was needed.
#pragma once

#include "engine/particle_effect.h"
#include "minigames/gardening/gardening_farmer.h"
#include "minigames/gardening/gardening_water_bar.h"

namespace minigames::gardening {

class GardeningQuizFarmer : public GardeningFarmer {
 public:
  // ---- set by the scene; the animator knows "pump" and "watering", too
  GardeningWaterBar* waterBar = nullptr;
  engine::Node* speech = nullptr;
  engine::Label* speechText = nullptr;
  engine::ParticleEffect* vfxSweat = nullptr;

  /// He sweats when it is too much.
  void Watering(bool correct);
  void ShowResult(bool success, const std::string& txt) override;

  void Awake() override;

 private:
  void OnPump() { animator->SetTrigger("pump"); }
};

}  // namespace minigames::gardening
