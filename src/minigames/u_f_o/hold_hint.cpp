#include "minigames/u_f_o/hold_hint.h"

#include "minigames/u_f_o/saucer.h"

namespace minigames::u_f_o {
using namespace app::look;
using engine::Ease;
using engine::Eased;

void HoldHint::Awake() {
  shown = engine::loop.time;
  controller->onPointerDown.Add(this, &HoldHint::OnPointerDown);
  controller->onPointerUp.Add(this, &HoldHint::OnPointerUp);
}

void HoldHint::OnPointerDown(Vector2) {
  pressed = engine::loop.time;
  SetEnabled(false);
}

void HoldHint::OnPointerUp(Vector2) {
  constexpr double tap = .5;  // seconds
  shown = engine::loop.time;
  SetEnabled(shown - pressed < tap);
}

void HoldHint::Draw(Painter& paint) {
  constexpr float round = 3.2f, touch = .4f, letGo = 2.4f, ground = 440;
  const float time = std::fmod(float(engine::loop.time - shown), round);
  const float held = std::clamp((time - touch) / (letGo - touch), 0.f, 1.f);
  const bool isHeld = held > 0 && held < 1;
  if (isHeld) {
    auto faint = paint.Tint(palette::white.Faded(.5f));
    DrawBeam(paint);
  }
  const float seen = std::clamp(std::min(time, round - .2f - time) * 6, 0.f, 1.f);
  const float size = isHeld ? 150 : 172;
  if (isHeld) paint.Arc({0, ground}, 46, 10, 180 * held, 360 * held, palette::white);
  if (seen > 0) paint.Emoji("👆", {18, ground + 62}, size * Eased(Ease::OutBack, seen), -14);
}

}  // namespace minigames::u_f_o
