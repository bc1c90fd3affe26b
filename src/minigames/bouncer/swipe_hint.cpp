#include "minigames/bouncer/swipe_hint.h"

namespace minigames::bouncer {
using namespace app::look;
using engine::Vector2;

void SwipeHint::Start() {
  controller->onDrag.Add(this, [this](Vector2) { Lean(controller->Way().x); });
  controller->onDragEnd.Add(this, [this](Vector2, Vector2, float) {
    isNeeded = game->IsAsking();  // it has heard of the gesture already
    Lean(0);
  });
}

void SwipeHint::Lean(float way) {
  if (game->IsAsking())
    game->queue->CurrentPlayer()->defaultSprite->node.rotation =
        engine::Quaternion::Euler(0, 0, std::clamp(-14 * way, -28.f, 28.f));
}

bool SwipeHint::IsNeeded() { return isNeeded && game->IsAsking() && !controller->IsInputDown(); }

Vector2 SwipeHint::Tip(float seconds) const {
  const Vector2 tip = FingerHint::Tip(seconds);
  return {tip.x * Side(seconds), tip.y};
}

void SwipeHint::Show(Painter& paint, float seconds) {
  // Both signs show all the time: it is a choice, not the answer.
  const auto draw = [&](float side, Color color, auto... lines) {
    const Vector2 end{side * 214, -64};  // above the heads of those who wait
    if (Side(seconds) == side) {
      const Painter::Knot trace[] = {{{0, 0}, 10, color.Faded(0)}, {Tip(seconds), 34, color}};
      paint.Polyline(trace);
    }
    paint.Ellipse(end, {70, 70}, color);
    (paint.Line(end + lines.first, end + lines.second, 10, palette::white), ...);
  };
  using Line = std::pair<Vector2, Vector2>;
  draw(1, palette::leaf, Line{{-16, 1}, {-5, 13}}, Line{{-5, 13}, {17, -13}});
  draw(-1, palette::coral, Line{{-13, -13}, {13, 13}}, Line{{-13, 13}, {13, -13}});
  FingerHint::Show(paint, seconds);
}

}  // namespace minigames::bouncer
