#include "minigames/frog/shooter.h"

#include "engine/painter.h"
#include "engine/random.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace minigames::frog {
using engine::Delay;
using engine::EndOfFrame;
using engine::Task;
using engine::Vector2;
using engine::Vector3;

namespace {

Vector2 Direction(Vector2 way) {
  const float length = way.Length();
  return length > 1e-5f ? way / length : Vector2();
}

/// From straight up, in degrees.
float AngleFromUp(Vector2 way) {
  return way.Length() < 1e-15f ? 0 : std::atan2(-way.x, way.y) / engine::radian;
}

}  // namespace

void Band::Draw(engine::Painter& paint) {
  const Vector2 to = Vector2{end.x, -end.y} * perWorldUnit;
  if (to.Length() < 1) return;
  const auto draw = [&](float rim, engine::Color from, engine::Color till) {
    const engine::Painter::Knot knots[] = {{{0, 0}, startWidth * perWorldUnit + rim, from},
                                           {to, endWidth * perWorldUnit + rim, till}};
    paint.Polyline(knots);
  };
  draw(12, rimColor, rimColor);
  draw(0, startColor, endColor);
}

// ---------------------------------------------------------------- the pull

void Shooter::Awake() {
  origin = node.WorldPosition().Flat();
  lineRendererColor = lineRenderer->startColor;
  controller->onDrag.Add(this, &Shooter::OnShootPrep);
  controller->onDragEnd.Add(this, &Shooter::OnShootRelease);
}

Vector2 Shooter::Pull() const {
  const Vector2 way = controller->Way();
  const float length = way.Length();
  return length > maxLength ? way * (maxLength / length) : way;
}

void Shooter::OnShootPrep(Vector2) {
  sweepVector = Pull();
  lineRenderer->end = sweepVector;
  lineRenderer->endWidth = 1 / (sweepVector.Length() + 1);
  if (sweepVector.Length() > .2f)
    frog->SetWorldRotation(
        engine::Quaternion::Euler(0, 0, AngleFromUp(origin + sweepVector) + 180));
}

// ---------------------------------------------------------------- the shot

void Shooter::OnShootRelease(Vector2, Vector2, float) {
  const Vector2 aimPoint = origin - Pull();
  if (controller->EndedByItself()) {
    ShootReleaseAnimation(aimPoint);
    return;
  }
  onShoot();
  const Targets hits = Shoot(aimPoint);
  tongueAnimator->PlayShootAnimation(aimPoint);
  ShootReleaseAnimation(aimPoint);
  if (!hits.empty()) HitTargets(hits, aimPoint);
}

Shooter::Targets Shooter::Shoot(Vector2 aimPoint) const {
  const Vector2 way = aimPoint - origin;
  Targets hits;
  if (way.Length() <= 1e-5f) return hits;
  for (auto& hit : Home().Physics().Cast(origin, way, way.Length()))
    if (auto* target = hit.collider->node.Find<Target>()) hits.push_back(target);
  return hits;
}

void Shooter::HitTargets(const Targets& targets, Vector2 aimPoint) {
  const HitInfo info(origin, aimPoint, (aimPoint - origin).Length() / maxLength);
  onHitTargets(targets, info);
  for (auto* target : targets) target->OnHit(info);
}

Task<void> Shooter::ShootReleaseAnimation(Vector2 aimPoint) {
  co_await Delay(.02);
  lineRenderer->startColor = lineRenderer->endColor = lineRendererColor;
  lineRenderer->startWidth = 1.4f;
  lineRenderer->end = Direction(aimPoint) * -.7f;
}

void TongueAnimator::Awake() {
  origin = node.WorldPosition();
  lineRenderer->SetEnabled(showLineRenderer);
}

Task<void> TongueAnimator::ShootAnimation(Vector2 aimPoint) {
  constexpr float duration = .15f;
  const Vector2 way = aimPoint - origin.Flat();
  const float length = way.Length() * engine::Picture::perWorldUnit;
  spriteRenderer->node.SetWorldRotation(engine::Quaternion::Euler(0, 0, AngleFromUp(way)));
  spriteRenderer->size.height = length;
  co_await EndOfFrame();
  for (float time = 0; time < duration; time += float(engine::loop.delta)) {
    const float left = 1 - time / duration;
    spriteRenderer->size.height = length * left;
    lineRenderer->node.SetWorldPosition(origin + way * left);
    co_await EndOfFrame();
  }
  spriteRenderer->size.height = 0;
}

// ---------------------------------------------------------------- what was hit

void Tongue::Awake() {
  shooter = &node.Need<Shooter>();
  shooter->onHitTargets.Add(this, &Tongue::Swallow);
}

void Tongue::Swallow(const Shooter::Targets& targets, const HitInfo& hitInfo) {
  for (auto* target : targets) SwallowOne(*target, hitInfo.Origin(), hitInfo.AimedPoint());
}

Task<void> Tongue::SwallowOne(Target& target, Vector3 origin, Vector3 aimedPoint) {
  co_await EndOfFrame();
  target.isActive = false;
  target.EnableCollider(false);
  target.node.SetWorldPosition(aimedPoint + engine::random.InDisc(tongueTipCircleRadius));
  engine::Tween::WorldPosition(target.node, origin, swallowingDuration)
      .Eases(engine::Ease::Linear)
      .OnComplete([&target] { Destroy(target.node); });
}

// ---------------------------------------------------------------- new ones

void Resurectioner::Start() {
  if (useResurectioner) shooter->onHitTargets.Add(this, &Resurectioner::Resurect);
}

void Resurectioner::Resurect(const Shooter::Targets& targets, const HitInfo&) {
  for (auto* target : targets) ResurectAt(target->node.WorldPosition());
}

Task<void> Resurectioner::ResurectAt(Vector3 position) {
  co_await Delay(1);
  auto& target = engine::Instantiate(targetPrefab, *container);
  target.node.SetWorldPosition(position);
  target.SetValue(engine::random.Integer(0, 100));
}

}  // namespace minigames::frog
