#include "menus/common/beater.h"

#include "engine/random.h"

namespace menus::common {

engine::Task<void> Beater::Beat() {
  using engine::random;
  while (true) {
    node.scale = {1, 1, 1};
    const float seconds = random.Float(durationVariationMin, durationVariationMax);
    co_await engine::Outcome(engine::Tween::PunchScale(node, scale, seconds, {.vibrato = 2}));
    co_await engine::Delay(random.Integer(pauseVariationMin, pauseVariationMax) / 1000.);
  }
}

}  // namespace menus::common
