// An app on the wheel of the hub. It turns with its entry in the list that a finger pulls, and only
// in front it has a name and can be played.
#pragma once

#include "engine/widgets.h"
#include "family/apps/apps.h"

namespace family::apps {

class RadialCarouselItem : public engine::Picture {
 public:
  // ---- the wheel, below the screen
  static constexpr float ground = 92, radius = 3900;

  // ---- set by the scene
  const LaunchpadAppItem* app = nullptr;
  const engine::Button* linearCarouselReferenceItem = nullptr;
  // How things change with each unit of the world that the entry is away from the middle.
  float logoYMovement = 400, logoScaleOverDistanceRatio = 2, playButtonScaleOverDistanceRatio = 2,
        itemXPosToAngleRatio = 1.3f;

  void Awake() override;
  void Draw(app::look::Painter& paint) override;

 private:
  bool isAppInstalled = false;  // otherwise it is a present
};

}  // namespace family::apps
