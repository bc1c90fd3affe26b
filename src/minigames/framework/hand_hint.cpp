#include "minigames/framework/hand_hint.h"

#include "engine/ease.h"
#include "engine/painter.h"

namespace minigames::framework {

void HandHint::Draw(engine::Painter& paint) {
  constexpr float round = 2.4f, pull = 1.1f;
  const float time = std::fmod(float(engine::loop.time), round);
  const float part = engine::Eased(engine::Ease::InOutSine, std::min(1.f, time / pull));
  const float seen = std::clamp(std::min(time, round - .4f - time) * 5, 0.f, 1.f);
  if (seen > 0) paint.Emoji("👆", way * part, 104 * engine::Mix(.8f, 1, seen), -14);
}

}  // namespace minigames::framework
