#include "minigames/framework/finger_hint.h"

#include "engine/ease.h"
#include "engine/painter.h"

namespace minigames::framework {

void FingerHint::Draw(engine::Painter& paint) {
  constexpr float size = 104, tilt = -14;
  if (!timer->IsPlaying()) return;
  const float time = float(engine::loop.time);
  if (way == engine::Vector2()) {
    const float press = std::max(0.f, std::sin(time * 9));
    return paint.Emoji("👆", {0, 0}, size - 16 * press, tilt);
  }
  const float part = std::fmod(time, 2.4f) / .75f;
  if (part > 1) return;
  const float seen = std::min(1.f, 20 * part * (1 - part));
  const auto faded = paint.Tint(engine::Color{1, 1, 1}.Faded(seen));
  paint.Emoji("👆", way * engine::Eased(engine::Ease::OutCubic, part), size, tilt);
}

}  // namespace minigames::framework
