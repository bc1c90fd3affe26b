// The kit as pictures that scenes put on their nodes.
#pragma once

#include "app/look/kit.h"
#include "engine/canvas.h"
#include "engine/widgets.h"

namespace app::look {

/// A canvas that is drawn as a whole.
engine::Node& AddCanvas(engine::Scene& scene, std::string name, int order);
/// An anchored rectangle; the anchor counts in parts of the one above, the position from there.
engine::Widget& AddWidget(engine::Node& parent, std::string name, Vector2 anchor, Vector2 position,
                          Size size);

/// What a finger holds and pulls.
struct IHandle {
  virtual bool IsDragging() const = 0;
};

/// What is left of the time.
struct TimerBar : engine::Picture {
  float fillAmount = 1;
  void Draw(Painter& paint) override { TimerRing(paint, fillAmount); }
};

/// Shows a button or a handle, and how deep a finger pushes it.
class ButtonFace : public engine::Picture {
 public:
  const ButtonStyle* style;

  ButtonFace(const ButtonStyle& style, float diameter, bool floats = true);
  void Awake() override;
  void Draw(Painter& paint) override;
  bool Covers(Vector2 point) const override { return point.Length() < size.width / 2; }

 private:
  float Pressed() const;
  bool floats;  // with a shadow of its own
};

struct TimerCharacter : engine::Picture {
  Mood mood = Mood::Calm;
  void Draw(Painter& paint) override { Character(paint, mood); }
};

/// The question, and its answer once it is known.
struct FormulaView : engine::Picture {
  std::string text, answer;
  void Draw(Painter& paint) override { FormulaPanel(paint, text, answer); }
};

struct PraiseText : engine::Picture {
  std::string text;
  Color rim = palette::deepLeaf;
  void Draw(Painter& paint) override { Praise(paint, text, rim); }
};

struct PillText : engine::Picture {
  std::string text;
  void Draw(Painter& paint) override { Pill(paint, text); }
};

/// A background that fills the screen at any shape.
class Place : public engine::Picture {
 public:
  using DrawPlace = void (*)(Painter& paint, float width);
  DrawPlace draw;
  explicit Place(DrawPlace draw) : draw(draw) {}
  void Draw(Painter& paint) override;
};

}  // namespace app::look
