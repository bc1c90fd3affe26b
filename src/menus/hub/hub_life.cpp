#include "menus/hub/hub_life.h"

#include "engine/canvas.h"
#include "engine/input.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "engine/tween.h"

namespace menus::hub {
using engine::Delay;
using engine::loop;
using engine::Task;
using engine::Tween;

constexpr double whaleSeconds = 16;

void HubLife::Start() {
  Blink();
  LookAround();
  SendWhale();
}

void HubLife::LateUpdate() {
  if (Flying()) clock->Wake();
  SetAsleep(!clock->IsAwake());
  hero->isAmazed = Flying();
  const Vector2 to = Attraction().value_or(idleLook), way = to - hero->look;
  const float step = std::min(1., loop.delta * 10);
  hero->look = way.Length() < .01f ? to : hero->look + way * step;
}

void HubLife::SetAsleep(bool to) {
  if (std::exchange(hero->isAsleep, to) == to) return;
  for (auto* thing : floating) thing->Hold(to);
}

const engine::Node* HubLife::Flying() const {
  for (auto* flight : flights)
    if (!flight->Children().empty()) return flight->Children().front();
  return nullptr;
}

Vector2 HubLife::Towards(Vector2 world) const {
  const Vector2 way = world - hero->node.WorldPosition().Flat();
  return way / std::max(3.f, way.Length());
}

std::optional<Vector2> HubLife::Attraction() const {
  if (hero->stare) return hero->stare;
  if (const auto& touches = engine::input.Touches(); !touches.empty()) {
    const auto [width, height] = engine::screen.pixels;
    return Towards((touches[0].position - Vector2{width, height} / 2) * (10 / height));
  }
  if (const auto* flying = Flying()) return Towards(flying->WorldPosition().Flat());
  return {};
}

Task<void> HubLife::Blink() {
  while (true) {
    co_await Delay(engine::random.Float(1.5f, 5));
    for (int i = engine::random.Chance(.25f) ? 2 : 1; i > 0; i--) {
      co_await Tween::Value(*hero, hero->open, .1f, .06f);
      co_await Tween::Value(*hero, hero->open, 1, .1f);
    }
  }
}

Task<void> HubLife::LookAround() {
  while (true) {
    co_await Delay(engine::random.Float(2, 5));
    idleLook = engine::random.Chance(.5f) ? Vector2() : engine::random.InDisc(.9f);
  }
}

/// Only if it can be gone before all fall asleep.
Task<void> HubLife::SendWhale() {
  while (true) {
    co_await Delay(engine::random.Float(4, 9));
    co_await engine::Until([this] { return clock->SecondsLeft() > whaleSeconds; });
    const float edge = engine::Canvas::GetSize().width / 2 + 200;
    const Vector2 from{edge, engine::random.Float(130, 230)}, to{-edge, from.y + 40};
    whale->position = from;
    whale->Switch(true);
    const double begun = loop.time;
    for (double part = 0; part < 1; part = (loop.time - begun) / whaleSeconds) {
      whale->position = from + (to - from) * float(part);
      co_await Delay(.03);  // it is slow enough for half the frames
    }
    whale->Switch(false);
    co_await Delay(engine::random.Float(15, 40));
  }
}

}  // namespace menus::hub
