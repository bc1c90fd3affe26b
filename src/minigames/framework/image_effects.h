// Effects on pictures and on the whole screen.
#pragma once

#include "engine/picture.h"

namespace minigames::framework {

/// A sprite in two colours: a part of it in the first one, from below, and the rest in the second.
class DuoTone : public engine::SpriteRenderer {
 public:
  float ratio = .5f;
  engine::Color color1, color2;

  using SpriteRenderer::SpriteRenderer;
  void Draw(engine::Painter& paint) override;
};

/// Darkens the rim of the screen, on a canvas in front of what it darkens. Both radii count in
/// parts of the screen: it ends at .5.
class VignetteAdvance : public engine::Picture {
 public:
  float radiusMax = .6f, radiusMin = .3f;  // fully dark, and not yet
  float roundness = 1;                     // 0 follows the screen's edges

  void Draw(engine::Painter& paint) override;
};

}  // namespace minigames::framework
