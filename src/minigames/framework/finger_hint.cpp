#include "minigames/framework/finger_hint.h"

#include "app/look/kit.h"
#include "engine/ease.h"
#include "engine/painter.h"

namespace minigames::framework {

void DrawPointingHand(engine::Painter& paint, engine::Vector2 tip, float size) {
  constexpr float height = 200;
  constexpr engine::Vector2 fingertip{-24, -88};  // from the hand's middle
  paint.Emoji("👆", tip - fingertip * size, height * size, -14);
}

float ThereAndBack(float part) { return .5f - .5f * std::cos(part * 360 * engine::radian); }

engine::Vector2 FingerHint::Tip(float seconds) const {
  constexpr float swipe = .85f;
  const float time = std::fmod(seconds, round) - touch;
  if (comesBack) return way * ThereAndBack(std::clamp(time / (letGo - touch), 0.f, 1.f));
  return way * engine::Eased(engine::Ease::InOutSine, std::clamp(time / swipe, 0.f, 1.f));
}

void FingerHint::Show(engine::Painter& paint, float seconds) {
  constexpr float size = .54f, fades = .25f;
  if (way == engine::Vector2())
    return DrawPointingHand(paint, {0, 0}, size - .07f * std::max(0.f, std::sin(seconds * 8)));
  const float time = std::fmod(seconds, round);
  const float seen = std::clamp(std::min(time, letGo + fades - time) * 8, 0.f, 1.f);
  if (seen == 0) return;
  const auto faded = paint.Tint(engine::Color{1, 1, 1}.Faded(seen));
  DrawPointingHand(paint, Tip(seconds), size);
}

void DrawPulse(engine::Painter& paint, float diameter, float seconds) {
  const float part = std::fmod(seconds, 1.2f) / 1.2f;
  paint.Arc({0, 0}, diameter / 2 + 20 * part, 14 * (1 - part), 0, 360, app::look::palette::aqua);
}

}  // namespace minigames::framework
