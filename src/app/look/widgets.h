// The kit as pictures that scenes put on their nodes.
#pragma once

#include "app/look/kit.h"
#include "engine/canvas.h"
#include "engine/widgets.h"

namespace app::look {

/// A node with a picture, on a canvas.
template <class Draw>
engine::Drawing& AddDrawing(engine::Node& parent, std::string name, Vector2 at, Draw draw) {
  return parent.AddChild(std::move(name), at).Add<engine::Drawing>(std::move(draw));
}

/// A panel as large as its widget.
struct PanelPicture : engine::Picture {
  float radius;
  explicit PanelPicture(float radius = 34) : radius(radius) {}
  void Draw(Painter& paint) override { Panel(paint, GetSize(), radius); }
};

/// As wide as its parent, along the upper edge of that.
engine::Node& AddTopStrip(engine::Node& parent, std::string name, float height);

/// Darkens what lies behind it, and keeps touches from it.
engine::Node& AddDim(engine::Node& canvas);

/// A panel that can be pressed. What stands on it is added to its face, which sinks under a finger.
struct Card {
  engine::Button& button;
  engine::Node& face;
};
Card AddCard(engine::Node& parent, std::string name, Size size);

/// How much there is of something, as long as its widget.
struct FillBar : engine::Picture {
  float fillAmount = 0;  // from 0 to 1
  Fill fill;
  explicit FillBar(Fill fill = palette::aqua) : fill(fill) {}
  void Draw(Painter& paint) override;
};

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

/// The face of a button with a text on it, as wide as its size says.
class WideButton : public engine::Picture {
 public:
  std::string text;
  const ButtonStyle* style = &confirmButton;
  explicit WideButton(Size size) { this->size = size, isTouchable = true; }
  void Draw(Painter& paint) override;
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

/// What is painted 720 high and so wide, from its upper left corner, fills a screen of any shape:
/// one that shows more is filled by a larger one. Kept as a picture of that name.
void PaintScreen(Painter& paint, const std::string& name,
                 const std::function<void(float width)>& draw);

/// A background that fills the screen at any shape.
class Place : public engine::Picture {
 public:
  using DrawPlace = void (*)(Painter& paint, float width);
  DrawPlace draw;
  explicit Place(DrawPlace draw) : draw(draw) {}
  void Draw(Painter& paint) override;
};

}  // namespace app::look
