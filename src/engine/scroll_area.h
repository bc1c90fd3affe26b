// A window onto something larger, which a finger pulls along, or the mouse's wheel:
//
//   auto& games = AddScrollArea<Grid>(AddFilling(canvas, "Games"));
//   games.cell = {200, 240};
//   for (auto& game : all) AddGame(games.node, game);  // each a widget
#pragma once

#include "engine/event.h"
#include "engine/layout.h"
#include "engine/wheel.h"

namespace engine {

/// Glides on when the finger lets go, and comes back where it was pulled too far.
class ScrollArea : public Component, public IPointerDrag, public IPointerWheel {
 public:
  bool snaps = false;  // an item always comes to rest in the middle
  /// Then this tells which one is nearest to it.
  Event<int> onCurrentItemChanged;

  ScrollArea(Widget& content, bool isSideways) : content(content), isSideways(isSideways) {}

  /// From 0 at the top or the left.
  float Offset() const { return Along(content.AnchoredPosition()); }
  void SetOffset(float to) {
    content.SetAnchoredPosition(isSideways ? Vector2{-to, 0} : Vector2{0, to});
  }
  /// In units a second.
  float Speed() const { return speed; }
  /// Brings an item to the middle, or as near as it can come: at once, or in so many seconds.
  void GoTo(int item, float seconds = 0);
  /// -1 while there is none.
  int CurrentItem() const { return current; }

  void OnDragAwaited(const PointerEvent& event) override;
  void OnDragBegin(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnDragEnd(const PointerEvent& event) override;
  /// A list that lies sideways also follows a wheel that only turns up and down.
  void OnWheel(const Wheel& wheel) override;
  void LateUpdate() override;

 private:
  /// What goes across is meant for the list around this one, if there is any.
  ScrollArea* Around(Vector2 way) const;
  float Along(Vector2 way) const { return isSideways ? -way.x : way.y; }
  float Units(Vector2 pixels) const;
  float Length(const Widget& widget) const;
  std::vector<float> Stops() const;
  int Nearest(float offset) const;
  float Within(float offset) const;
  /// Than it can show at once.
  bool HasMore() const;
  float Rest() const;
  void Pull(float way);
  void Glide(float seconds);

  Widget& content;
  const bool isSideways;
  ScrollArea* around = nullptr;  // gets what the finger does
  bool isHeld = false;
  double pressed = 0;  // when
  Vector2 finger;
  float pulled = 0;  // in this frame
  float behind = 0;  // the finger, since the drag began late, or the wheel
  float speed = 0;
  int current = -1, target = 0;
  float secondsLeft = 0;  // of the way to the target
};

/// What a window shows, below it.
Widget& AddScrolledContent(Widget& window, bool isSideways);

/// Makes the widget a window onto a column, a grid or, sideways, a row. Its things can be pressed.
template <std::derived_from<Layout> Arrangement>
Arrangement& AddScrollArea(Widget& window) {
  constexpr bool isSideways = std::same_as<Arrangement, Row>;
  return AddScrolledContent(window, isSideways).node.template Add<Arrangement>();
}

}  // namespace engine
