// A hand that shows what to do next, as long as the child does nothing: draw, then tap.
#pragma once

#include "minigames/framework/finger_hint.h"
#include "minigames/pachinko/ball.h"

namespace minigames::pachinko {

class Hint : public framework::Demonstration {
 public:
  // ---- set by the scene
  Drawer* drawer = nullptr;
  PlatformCreator* platformCreator = nullptr;
  Ball* ball = nullptr;
  float reach = 0;  // of the board, from its middle

  void Start() override { FindPlace(); }
  const PlatformPosition& Stroke() const { return stroke; }

 protected:
  bool IsNeeded() override;
  void Show(engine::Painter& paint, float seconds) override;

 private:
  /// Near the ball's way, where a stroke crosses nothing.
  void FindPlace();
  void DrawStroke(engine::Painter& paint, float seconds) const;
  void DrawTap(engine::Painter& paint, float seconds) const;

  PlatformPosition stroke;
  double lastStroke = -1;
};

}  // namespace minigames::pachinko
