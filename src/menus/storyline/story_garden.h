// A garden at night: the stories hang on a line with lights, and the critters listen.
#pragma once

#include "menus/storyline/storyline_view.h"

namespace menus::storyline {
using engine::Painter;

/// For what moves by itself here. It slows down and stops when nobody has touched anything for a
/// while: whoever reads has peace, and the device a rest.
class GardenClock : public engine::Component {
 public:
  float Seconds() const { return seconds; }
  bool IsAwake() const { return engine::loop.time - lastTouch < secondsAwake; }
  void Start() override { lastTouch = engine::loop.time; }
  void LateUpdate() override;

 private:
  static constexpr double secondsAwake = 20, slowing = 2;
  double lastTouch = 0;
  float seconds = 0;
};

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

  engine::Inject<GardenClock> clock;
  double cheered = -9, moved = -9;
  float offset = 0, direction = 0;
  float aside = 0;  // from 0 to 1: they make room for an open card
};

}  // namespace menus::storyline
