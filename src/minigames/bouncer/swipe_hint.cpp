#include "minigames/bouncer/swipe_hint.h"

namespace minigames::bouncer {
using namespace app::look;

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

void SwipeHint::Show(Painter& paint, float seconds) {
  constexpr float each = 1.4f;
  // Both signs show all the time: it is a choice, not the answer.
  struct Choice {
    Vector2 end;  // above the heads of those who wait
    Color color;
    std::pair<Vector2, Vector2> sign[2];
  };
  constexpr Choice choices[] = {
      {{214, -64}, palette::leaf, {{{-16, 1}, {-5, 13}}, {{-5, 13}, {17, -13}}}},
      {{-214, -64}, palette::coral, {{{-13, -13}, {13, 13}}, {{-13, 13}, {13, -13}}}}};
  for (const auto& [end, color, sign] : choices) {
    paint.Ellipse(end, {70, 70}, color);
    for (auto [from, to] : sign) paint.Line(end + from, end + to, 10, palette::white);
  }

  const float time = std::fmod(seconds, 2 * each);
  const float part = std::fmod(time, each) / each;
  const auto& [end, color, sign] = choices[time < each ? 0 : 1];
  const Vector2 finger = end * EaseOut(std::min(1.f, 2 * part));
  const auto faded = paint.Tint(palette::white.Faded(std::min(1.f, 8 * std::min(part, 1 - part))));
  const Painter::Knot trace[] = {{{0, 0}, 10, color.Faded(0)}, {finger * .9f, 34, color}};
  paint.Polyline(trace);
  framework::DrawPointingHand(paint, finger * .7f, .5f);
}

}  // namespace minigames::bouncer
