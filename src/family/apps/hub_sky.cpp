#include "family/apps/hub_sky.h"

#include "engine/canvas.h"
#include "engine/random.h"
#include "family/apps/radial_carousel_item.h"
#include "menus/stages/look.h"

namespace family::apps {
using engine::randomScenery;

void LinearCloud::Update() {
  const float off = engine::Canvas::GetSize().width / 2 + 160 * larger;
  x -= float(engine::loop.delta) *
       (directionalScrollSnap->Speed() * scrollVelocityRatio + idleMovementSpeed * clock->Pace());
  if (x <= -off) x = off;
  x = std::min(x, off);
}

void LinearCloud::Draw(engine::Painter& paint) {
  auto place = paint.Place({x, 0}, 0, larger);
  menus::stages::PassingCloud(paint);
}

void RadialCloud::Update() {
  angle += float(engine::loop.delta) *
           (angularSpeed * clock->Pace() - directionalScrollSnap->Speed() * scrollVelocityRatio);
  if (std::abs(angle) > offscreenAngle) angle = angle > 0 ? -offscreenAngle : offscreenAngle;
}

void RadialCloud::Draw(engine::Painter& paint) {
  constexpr float radius = RadialCarouselItem::radius;
  auto wheel = paint.Place({0, RadialCarouselItem::ground + radius}, angle);
  auto place = paint.Place({0, -radius - height});
  menus::stages::PassingCloud(paint);
}

void SmallStar::Start() {
  (randomScenery.Chance(.5f) ? node.scale.x : node.scale.y) = randomScenery.Float(.75f, 1.25f);
  node.scale = node.scale * randomScenery.Float(.5f, 2);
  node.rotation = engine::Quaternion::Euler(0, 0, randomScenery.Integer(0, 360));
  tint.alpha = randomScenery.Float(.5f, .75f);
  Twinkle();
}

void SmallStar::Twinkle() {
  const float chance = randomScenery.Float();
  targetAlpha = chance > .65f ? 1 : chance < .35f ? 0 : randomScenery.Float(.25f, .75f);
  incrementSpeed = randomScenery.Float(.1f, .3f);
  next = clock->Seconds() + randomScenery.Integer(1, 5);
}

void SmallStar::Update() {
  if (clock->Seconds() >= next) Twinkle();
  const float step = incrementSpeed * clock->Pace() * float(engine::loop.delta);
  tint.alpha += std::clamp(targetAlpha - tint.alpha, -step, step);
}

void SmallStar::Draw(engine::Painter& paint) {
  constexpr engine::Color white{1, 1, 1};
  paint.SoftSpot({0, 0}, {22, 22}, white.Faded(.5f));
  for (const engine::Size ray : {engine::Size{20, 3.4f}, engine::Size{3.4f, 20}})
    paint.Ellipse({0, 0}, ray, white);
}

}  // namespace family::apps
