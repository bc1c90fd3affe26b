// Pictures: whatever can be seen or touched.
#pragma once

#include "engine/material.h"
#include "engine/node.h"

namespace engine {

class Painter;

/// Drawn around its node, in units of which a screen has 720, whose y grows downwards. In the world
/// 72 of them make 1; on a canvas they are its own.
class Picture : public Component {
 public:
  static constexpr float perWorldUnit = 72;

  /// What touches land on and what `WorldSize` tells, around the node.
  Size size;
  /// That, or without one the size of its widget.
  Size GetSize() const;
  Color tint{1, 1, 1};  // multiplies all that it draws
  /// Within its group the lowest is drawn first, then from far to near, then as in the tree.
  int order = 0;
  bool isTouchable = false;
  bool isOneSided = false;  // nobody sees it from behind

  /// What it is drawn through. Most have none, until somebody asks for one: it starts as `from`.
  Material& OwnMaterial(const Material& from = {});
  const Material* GetMaterial() const { return material.get(); }

  virtual void Draw(Painter& paint) = 0;
  /// A point as it draws.
  virtual bool Covers(Vector2 point) const;
  /// What it takes up in the world where it isn't turned.
  Size WorldSize() const;

 private:
  std::shared_ptr<Material> material;
};

/// A picture that several things may show, compared by identity.
struct Sprite {
  std::string name;
  Size size;
  std::function<void(Painter&)> draw;
};

class SpriteRenderer : public Picture {
 public:
  Vector2 textureOffset;    // in sprites
  Size textureScale{1, 1};  // more than one repeats it like tiles
  bool castsShadow = false;

  explicit SpriteRenderer(const Sprite* sprite = nullptr) { SetSprite(sprite); }
  const Sprite* GetSprite() const { return sprite; }
  void SetSprite(const Sprite* to);
  void Draw(Painter& paint) override;

 private:
  const Sprite* sprite = nullptr;
};

/// Draws with a function, for scenery that nobody asks anything: `node.Add<Drawing>(Meadow);`
class Drawing : public Picture {
 public:
  explicit Drawing(std::function<void(Painter&)> draw)
      : draw([draw = std::move(draw)](Painter& paint, Size) { draw(paint); }) {}
  /// This one is told how large it is.
  explicit Drawing(std::function<void(Painter&, Size)> draw) : draw(std::move(draw)) {}
  void Draw(Painter& paint) override { draw(paint, GetSize()); }

 private:
  std::function<void(Painter&, Size)> draw;
};

/// Catches touches and shows nothing. Without a size, its own or its widget's, it takes all that
/// nothing in front of it takes.
class TouchArea : public Picture {
 public:
  TouchArea() { isTouchable = true; }
  void Draw(Painter&) override {}
  bool Covers(Vector2 point) const override {
    return GetSize() == Size() || Picture::Covers(point);
  }
};

/// All that is at its node and below is one thing among the others: nothing comes between, and it
/// fades as one.
class Group : public Component {
 public:
  int order = 0;  // as a picture's
  float alpha = 1;
  bool isInteractable = true;  // what is below hears of touches
  bool isTouchable = true;     // touches land on what is below, and not behind it
  bool clips = false;          // nothing below is seen or touched outside of its widget
};

}  // namespace engine
