#include "minigames/pachinko/hint.h"

#include "app/look/kit.h"

namespace minigames::pachinko {
using engine::Vector2;
using framework::DrawPointingHand;

void Hint::FindPlace() {
  constexpr float wide = 2;  // enough for the ball
  constexpr Vector2 half{2, -.6f};
  // There the ball leaves the first slope.
  const auto& obstacles = platformCreator->InitialPlatforms();
  const PlatformPosition& slope = obstacles.front();
  const Vector2 exit =
      slope.endPoint + Vector2{slope.endPoint.x > slope.startPoint.x ? 2.f : -2.f, -2};
  const float most = reach - wide - half.x;
  float least = INFINITY;
  for (float y = exit.y; y > -2.5f; y -= .5f)
    for (float x = -most; x <= most; x += .5f)
      for (float side : {-1.f, 1.f}) {
        const Vector2 middle{x, y}, along{half.x * side, half.y};
        const PlatformPosition place{middle - along, middle + along};
        float room = wide;
        for (auto& other : obstacles) room = std::min(room, place.Distance(other));
        const float cost = (middle - exit).Length() + 100 * (wide - room);
        if (room > 0 && cost < least) least = cost, stroke = place;
      }
}

bool Hint::IsNeeded() {
  if (drawer->IsDrawing()) lastStroke = engine::loop.time;
  return !ball->IsDropped() && engine::loop.time - lastStroke >= 1;
}

void Hint::Show(engine::Painter& paint, float seconds) {
  platformCreator->PlatformCount() ? DrawTap(paint, seconds) : DrawStroke(paint, seconds);
}

void Hint::DrawStroke(engine::Painter& paint, float seconds) const {
  constexpr float round = 2.2f, pull = 1.2f;
  const float time = std::fmod(seconds, round);
  const float part = engine::Eased(engine::Ease::InOutSine, std::min(1.f, time / pull));
  const float seen = std::clamp(std::min(time, round - .3f - time) * 6, 0.f, 1.f);
  if (seen == 0) return;
  const Vector2 from = ToPaint(stroke.startPoint), to = ToPaint(stroke.endPoint);
  const Vector2 tip = Mix(from, to, part);
  paint.Line(from, tip, 25, app::look::palette::coral.Faded(.6f * seen));
  DrawPointingHand(paint, tip, engine::Mix(.8f, 1, seen));
}

void Hint::DrawTap(engine::Painter& paint, float seconds) const {
  const auto place = paint.Place(ToPaint(ball->Position()));
  framework::DrawPulse(paint, 90, seconds);
}

}  // namespace minigames::pachinko
