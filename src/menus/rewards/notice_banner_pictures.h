// What the banner is drawn from: a ribbon that two critters hold up, with a medal above it.
#pragma once

#include "app/look/widgets.h"

namespace menus::rewards {

/// How far each part has come, from 0 to 1.
struct BannerPose {
  float rays = 0, ribbon = 0, medal = 0, critters = 0;
  float seconds = 0;  // since it began to come, or to leave
  bool leaves = false;
};

namespace banner {
inline constexpr app::look::Size ribbon{700, 116};
inline constexpr float ribbonAt = -74, medalAt = 102;  // above the middle of the screen
}  // namespace banner

/// Dims the screen, and shines behind the medal.
struct BannerRays : engine::Picture {
  const BannerPose* pose = nullptr;
  void Draw(app::look::Painter& paint) override;
};
/// They look after the picture when it leaves.
struct BannerHolders : engine::Picture {
  const BannerPose* pose = nullptr;
  void Draw(app::look::Painter& paint) override;
};
/// In front of the ribbon.
struct BannerPaws : engine::Picture {
  const BannerPose* pose = nullptr;
  void Draw(app::look::Painter& paint) override;
};
void BannerMedal(app::look::Painter& paint);
void BannerRibbon(app::look::Painter& paint);

}  // namespace menus::rewards
