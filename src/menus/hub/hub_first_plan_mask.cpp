#include "menus/hub/hub_first_plan_mask.h"

#include "app/look/kit.h"
#include "engine/tween.h"

namespace menus::hub {
using engine::Tween;
namespace palette = app::look::palette;

constexpr float wideOpen = 15;  // beyond the edges of any screen

void HubFirstPlanMask::Show(bool show) {
  if (show) {
    unmaskFilter->scale = {wideOpen, wideOpen, wideOpen};
    node.Switch(true);
    Tween::Scale(*unmaskFilter, 1, .25f);
  } else {
    Tween::Scale(*unmaskFilter, wideOpen, .4f).OnComplete([this] { node.Switch(false); });
  }
}

engine::Vector2 HubFirstPlanMask::Hole() const {
  const engine::Vector2 at = unmaskFilter->position.Flat() - node.position.Flat();
  return {at.x, -at.y};
}

void HubFirstPlanMask::Draw(engine::Painter& paint) {
  const float since = std::min(1.f, float(engine::loop.time - missed) / .6f);
  const float breath = .16f * std::abs(std::sin(since * 360 * engine::radian));
  const float hole = diameter * unmaskFilter->scale.x * (1 + breath);
  constexpr float beyond = 2000;  // a ring so wide that it covers the rest of any screen
  paint.Arc(Hole(), (hole + beyond) / 2, beyond, 0, 360, palette::ink.Faded(.62f));
  paint.Arc(Hole(), hole / 2 + 5, 10, 0, 360, palette::white.Faded(.9f));
}

bool HubFirstPlanMask::Covers(engine::Vector2 point) const {
  return (point - Hole()).Length() > diameter / 2 * unmaskFilter->scale.x;
}

}  // namespace menus::hub
