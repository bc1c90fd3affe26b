#include "menus/rewards/look.h"

#include "app/look/rewards.h"

namespace menus::rewards {
using namespace app::look;

void Rays(Painter& paint, float radius, Color color) {
  constexpr int count = 14;
  for (int i = 0; i < count; i++) {
    const float turn = i * 360.f / count * engine::radian;
    const Vector2 end = Vector2{std::sin(turn), -std::cos(turn)} * radius;
    const float width = radius * (i % 2 ? .17f : .25f);
    paint.Polyline(std::array<Painter::Knot, 2>{{{{}, 6, color}, {end, width, color.Faded(0)}}});
  }
}

void Spark(Painter& paint, Vector2 at, float size, float degrees) {
  auto place = paint.Place(at, degrees, size / 110);
  paint.Figure("spark", {110, 110}, [&] { Star(paint); });
}

}  // namespace menus::rewards
