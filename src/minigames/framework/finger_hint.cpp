#include "minigames/framework/finger_hint.h"

#include "engine/ease.h"
#include "engine/painter.h"

namespace minigames::framework {

void DrawPointingHand(engine::Painter& paint, engine::Vector2 tip, float size) {
  constexpr float height = 200;
  constexpr engine::Vector2 fingertip{-24, -88};  // from the hand's middle
  paint.Emoji("👆", tip - fingertip * size, height * size, -14);
}

void FingerHint::Show(engine::Painter& paint, float seconds) {
  constexpr float size = .54f, round = 2, touch = .25f, swipe = .85f, letGo = 1.4f;
  if (way == engine::Vector2())
    return DrawPointingHand(paint, {0, 0}, size - .07f * std::max(0.f, std::sin(seconds * 8)));
  const float time = std::fmod(seconds, round);
  const float seen = std::clamp(std::min(time, letGo + touch - time) * 8, 0.f, 1.f);
  if (seen == 0) return;
  const float part = std::clamp((time - touch) / swipe, 0.f, 1.f);
  const auto faded = paint.Tint(engine::Color{1, 1, 1}.Faded(seen));
  DrawPointingHand(paint, way * engine::Eased(engine::Ease::InOutSine, part), size);
}

}  // namespace minigames::framework
