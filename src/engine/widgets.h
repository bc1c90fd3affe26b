// Rectangles on a canvas, and what people press and read there.
#pragma once

#include "engine/event.h"
#include "engine/geometry.h"
#include "engine/picture.h"
#include "engine/pointers.h"
#include "engine/texts.h"
#include "engine/typesetting.h"

namespace engine {

/// A rectangle that is tied to the one above it, at any shape of the screen. Its node sits at its
/// pivot; parts count from the lower left corner.
class Widget : public Component {
 public:
  Vector2 anchorMin{.5f, .5f}, anchorMax{.5f, .5f};  // of the rectangle above
  Vector2 pivot{.5f, .5f};                           // of this one
  Size sizeDelta;                                    // what it adds to the size between its anchors

  /// Where the pivot is, seen from the anchors.
  Vector2 AnchoredPosition() const { return node.position.Flat() - anchor; }
  void SetAnchoredPosition(Vector2 to);
  Size GetSize() const;
  /// However it is tied.
  void SetWidth(float to) { sizeDelta.width += to - GetSize().width; }
  void SetHeight(float to) { sizeDelta.height += to - GetSize().height; }
  /// Its middle, as its node sees it.
  Vector2 Middle() const;
  /// Where a pixel of the screen lies on it, in parts of it from its lower left corner.
  Vector2 PartAt(Vector2 pixel) const;

  void Awake() override { Place(); }
  void Place();

 private:
  Vector2 anchor;
};

/// Its anchor counts in parts of the one above, the position from there.
Widget& AddWidget(Node& parent, std::string name, Vector2 anchor, Vector2 position, Size size);

/// In the middle of the one above, or where that one's layout puts it.
Widget& AddWidget(Node& parent, std::string name, Size size);

struct Margins {
  float left = 0, right = 0, top = 0, bottom = 0;
};
/// As large as the one above, but for its margins.
Widget& AddFilling(Node& parent, std::string name, Margins margins = {});

/// Breaks into lines and gets smaller until it fits its size, or that of its widget. Without either
/// it is one line, as long as it needs.
class Label : public Picture {
 public:
  std::string text;
  float height = 44;  // of its letters
  Color color;
  Vector2 align{.5f, .5f};  // 0 at the left or the top, 1 at the right or the bottom
  float smallest = 1;       // rather than that, it sticks out
  float maxWidth = 0;       // for one line, whatever its size

  explicit Label(std::string text = "", float height = 44, Color color = 0x2A2B5A_rgb)
      : text(std::move(text)), height(height), color(color) {}
  /// Shows this in the selected language, and in the next one when that changes.
  Label& Say(LocalizedText what);
  void Draw(Painter& paint) override;

 private:
  void Translate();
  LocalizedText said;
  std::string translated;
  std::tuple<std::string, float, float, Vector2, Size> set;  // what `lines` were made from
  TextBlock lines;
};

/// Sits beside or above whatever shows it and catches the touches.
class Button : public Component, public IPointerDown, public IPointerUp, public IPointerClick {
 public:
  Event<> onClick;
  Event<> onPress;    // at once, for what can't wait until the finger leaves
  Event<> onRefused;  // the same while it takes no touch: what is locked answers, too
  bool isInteractable = true;

  /// How deep it is pushed, from 0 to 1: a finger must see it in the next frame.
  float Pressed() const { return pressed; }
  /// Seconds since the last touch began.
  double SinceTouch() const { return loop.unscaledTime - touched; }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent& event) override;
  void Update() override;
  void OnDisable() override { pressed = 0; }

 private:
  std::optional<int> finger;  // the last one on it
  float pressed = 0;
  double touched = -1e9;
};

/// On or off. Whoever changes it, the handlers hear of a change, and only of a change.
class Toggle : public Component, public IPointerClick {
 public:
  Event<bool> onValueChanged;
  bool Value() const { return value; }
  void SetValue(bool to) {
    if (std::exchange(value, to) != to) onValueChanged(to);
  }
  void OnPointerClick(const PointerEvent&) override { SetValue(!value); }

 private:
  bool value = false;
};

}  // namespace engine
