#include "minigames/bouncer/swipe_hint.h"

namespace minigames::bouncer {
using namespace app::look;

void SwipeHint::Start() {
  controller->onDragStart.Add(this, [this](Vector2 pos) { start = pos; });
  controller->onDrag.Add(this, [this](Vector2 pos) { Lean(pos.x - start.x); });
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

void SwipeHint::Draw(Painter& paint) {
  using Stroke = std::pair<Vector2, Vector2>;
  constexpr Stroke tick[] = {{{-16, 1}, {-5, 13}}, {{-5, 13}, {17, -13}}};
  constexpr Stroke cross[] = {{{-13, -13}, {13, 13}}, {{-13, 13}, {13, -13}}};
  constexpr float seconds = 1.4f, reach = 214;
  if (!isNeeded || !game->IsAsking() || controller->IsInputDown()) return;
  const float time = std::fmod(float(engine::loop.time), 2 * seconds);
  const float part = std::fmod(time, seconds) / seconds;
  const bool isYes = time < seconds;
  const Color color = isYes ? palette::leaf : palette::coral;
  const Vector2 end{isYes ? reach : -reach, 0}, finger = end * EaseOut(std::min(1.f, 2 * part));

  const auto faded = paint.Tint(palette::white.Faded(std::min(1.f, 8 * std::min(part, 1 - part))));
  const Painter::Knot trace[] = {{{0, 0}, 10, color.Faded(0)}, {finger * .9f, 34, color}};
  paint.Polyline(trace);
  paint.Ellipse(end, {70, 70}, color);
  for (auto [from, to] : isYes ? tick : cross) paint.Line(end + from, end + to, 10, palette::white);
  paint.Emoji("👆", finger * .7f + Vector2{8, 46}, 96, -14);
}

}  // namespace minigames::bouncer
