// Written characters that a finger rubs out, and the brush that does it.
#pragma once

#include <deque>

#include "engine/bitmap.h"
#include "engine/event.h"
#include "engine/picture.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::eraser {

/// The board is written for a sheet that is 110 of these high. A brush's points are finer.
constexpr float sheetUnit = 10 / 110.f, brushPoint = 1.5f;

/// Counts as erased, once, when little of it is left.
class Erasable : public engine::Picture {
 public:
  static constexpr float detail = 1.5f;  // points of what is written for one unit of the screen

  engine::Event<std::string> onErased;
  float threshold = .4f;  // of what there was
  engine::Color color;

  /// Looks like that and is read as `value`.
  Erasable(const engine::Bitmap& written, std::string value, engine::Color color);

  const std::string& Value() const { return value; }
  bool IsErased() const { return isErased; }
  /// What is left of it.
  float ErasureRatio() const { return float(bitmap.Sum() / initialSum); }
  /// Rubs the part of a way through the world that lies on it. Each point of that way keeps
  /// `factor` of what is under the pen, whose size is in points of the brush.
  void Rub(engine::Vector2 from, engine::Vector2 to, engine::Size pen, float factor);
  bool IsAt(engine::Vector2 place) const { return Covers(ToPicture(place)); }
  void Draw(engine::Painter& paint) override;

 private:
  engine::Vector2 ToPicture(engine::Vector2 place) const;

  std::string value;
  engine::Bitmap bitmap;
  double initialSum;
  bool isErased = false;
};

/// Rubs whatever characters are under its node. The faster the finger, the more goes.
class SpriteDrawer : public engine::Component {
 public:
  float initialEraserFactor = .921f, maxEraserFactorBonus = .2f;
  float maxDragSpeed = 500 * sheetUnit;  // a second
  engine::Size penThickness{47, 13};     // in points of the brush
  float inertiaDeltaTime = .03f;

  void Awake() override;
  /// The character there.
  Erasable* At(engine::Vector2 place) const;

 private:
  void DrawStart(engine::Vector2 place);
  void Draw(engine::Vector2 place);
  float EraserFactor(engine::Vector2 place);

  engine::Inject<framework::InputController2D> controller;
  std::deque<engine::Vector2> dragPositions;
  engine::Vector2 lastDragPosition, last;
  double dragTime = 0;
};

}  // namespace minigames::eraser
