// A garden at night: the stories hang on a line with lights, and the critters listen.
#pragma once

#include "menus/common/idle_clock.h"
#include "menus/storyline/storyline_view.h"

namespace menus::storyline {
using engine::Painter;

/// With a blanket.
void StoryGarden(Painter& paint, float width);
/// The height of the line that all cards hang on, seen from the top middle of the screen.
float LineAt(float x);
void LightedLine(Painter& paint, float width, float seconds);
void Peg(Painter& paint);

/// Critters on the blanket. Their eyes follow the cards, and they jump for a new story.
class Audience : public engine::Picture {
 public:
  StorylineView* view = nullptr;  // set by the scene

  void Start() override;
  void LateUpdate() override;
  void Draw(Painter& paint) override;

 private:
  app::look::Face FaceOf(int value, float side) const;

  engine::Inject<common::IdleClock> clock;
  double cheered = -9, moved = -9;
  float offset = 0, direction = 0;
  float aside = 0;  // from 0 to 1: they make room for an open card
};

}  // namespace menus::storyline
