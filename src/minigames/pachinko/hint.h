// A hand that shows what to do next, as long as the child does nothing: draw, then tap.
#pragma once

#include "minigames/pachinko/ball.h"

namespace minigames::pachinko {

class Hint : public engine::Picture {
 public:
  // ---- set by the scene
  Drawer* drawer = nullptr;
  PlatformCreator* platformCreator = nullptr;
  Ball* ball = nullptr;
  float reach = 0;  // of the board, from its middle

  void Start() override { FindPlace(); }
  void Draw(engine::Painter& paint) override;
  const PlatformPosition& Stroke() const { return stroke; }

 private:
  /// Near the ball's way, where a stroke crosses nothing.
  void FindPlace();
  void DrawStroke(engine::Painter& paint) const;
  void DrawTap(engine::Painter& paint) const;

  PlatformPosition stroke;
  double lastStroke = 0;
};

}  // namespace minigames::pachinko
