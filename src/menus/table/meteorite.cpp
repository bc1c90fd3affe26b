#include "menus/table/meteorite.h"

#include "engine/random.h"
#include "engine/tween.h"
#include "menus/table/treasure.h"

namespace menus::table {
using engine::Task;
using engine::Token;
using engine::Tween;
using engine::Vector3;
using minigames::framework::FlyingItem;
using namespace app::look;

Task<void> MeteoriteAnimation::SetVisible(bool visible, Token cancellationToken) {
  if (std::exchange(isVisible, visible) == visible) co_return;
  Tween::KillAll(templateParent);
  const engine::CancellationSource token({cancellationToken, Gone()});
  if (visible) {
    templateParent->scale = {0, 0, 1};
    co_await engine::Delay(.01, token);
    if (fxShow) fxShow->Play();
    Tween::Turn(*templateParent, {0, 0, float(engine::random.Integer(-360, 360))}, 1).Until(token);
    co_await Tween::Scale(*templateParent, 1, .1f).Until(token);
  } else {
    co_await Tween::Scale(*templateParent, 0, .05f).Until(token);
    if (fxHide) fxHide->Play();
  }
}

void MeteoriteTrailScale::LateUpdate() {
  constexpr double seconds = .34;
  const Vector3 at = node.WorldPosition();
  if (places.empty() || !(places.back().second == at)) places.emplace_back(engine::loop.time, at);
  while (!places.empty() && places.front().first < engine::loop.time - seconds) places.pop_front();
}

void MeteoriteTrailScale::Draw(Painter& paint) {
  constexpr Color colors[] = {0xFFF6C8_rgb,
                              0xFFD23F_rgb,
                              0xFF9A4D_rgb,
                              (0xFF6F91_rgb).Faded(.8f),
                              (0xC86BE0_rgb).Faded(.45f),
                              (0xA98BEB_rgb).Faded(0)};
  const float scale = flyItem->templateParent->scale.x;
  if (places.size() < 2 || scale <= 0) return;
  const Vector3 head = node.WorldPosition();
  const float length = (places.front().second - head).Length() * perWorldUnit;
  const float thickness = defaultSize * scale * std::min(1.f, length / 140);
  std::vector<Painter::Knot> knots;
  for (size_t i = 0; i < places.size(); i++) {
    const float part = 1 - float(i) / (places.size() - 1);  // 0 at the head
    const float step = part * (std::size(colors) - 1);
    const size_t from = std::min(size_t(step), std::size(colors) - 2);
    const Vector3 way = (places[i].second - head) * perWorldUnit;
    knots.push_back({{way.x, -way.y},
                     thickness * (1 - .9f * part),
                     Mix(colors[from], colors[from + 1], step - from)});
  }
  paint.Polyline(knots);
}

namespace {

void Crash(Painter& paint, float seconds) {
  const float part = seconds / .6f, out = EaseOut(part), fade = 1 - part;
  paint.SoftSpot({0, 0}, Size{1, 1} * (130 + 90 * out), (0xFFF1B0_rgb).Faded(fade * fade), .25f);
  paint.Arc({0, 0}, 30 + 62 * out, 13 * fade, 0, 360, (0xFFE28A_rgb).Faded(fade));
  for (int i = 0; i < 12; i++) {
    const float turn = i * 30.f * engine::radian, far = (46 + i % 3 * 24) * out;
    const Vector2 at{far * 1.2f * std::cos(turn),
                     far * std::sin(turn) - 26 * out + 90 * part * part};
    paint.Ellipse(at, Size{1, 1} * ((11 + i % 3 * 4) * fade), i % 2 ? 0xFFD23F_rgb : 0xFF8A5C_rgb);
  }
}

}  // namespace

FlyingItem& BuildMeteorite(engine::Node& parent) {
  engine::Node& node = parent.AddChild("Meteorite");
  auto& item = node.Add<FlyingItem>();
  // Far above the table it seems large and slow, then it drops.
  item.scaleCurve = engine::Curve({{0, 1.7f, 0, -.5f}, {1, .75f, -1.4f, 0}});
  item.speedCurve = engine::Curve({{0, .5f, 0, 2.4f}, {1, 2.1f, .8f, 0}});
  item.destroyDelay = .7f;
  node.Add<MeteoriteTrailScale>().flyItem = &item;
  item.templateParent = &node.AddChild("Look");
  item.templateParent->Add<engine::Drawing>([](Painter& paint) {
    paint.SoftSpot({0, 0}, {150, 150}, (0xFFE28A_rgb).Faded(.55f), .1f);
    Meteorite(paint, 74);
  });
  item.animation = &node.Add<MeteoriteAnimation>();
  item.animation->fxHide = &node.AddChild("Crash").Add<engine::ParticleEffect>(Crash, .6f);
  return item;
}

}  // namespace menus::table
