// The frog as a slingshot: pull back anywhere, let go, and its tongue flies the other way.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/frog/target.h"

namespace minigames::frog {

/// What is pulled long: from the frog to `end`, as it sees that.
struct Band : engine::Picture {
  engine::Vector2 end;
  float startWidth = 1.4f, endWidth = 1;
  engine::Color startColor, endColor, rimColor;
  void Draw(engine::Painter& paint) override;
};

class TongueAnimator : public engine::Component {
 public:
  // ---- set by the scene
  engine::Picture* spriteRenderer = nullptr;  // from the frog upwards, as long as its height
  engine::Picture* lineRenderer = nullptr;    // for those who test it: where the tongue's tip is
  bool showLineRenderer = false;

  void PlayShootAnimation(engine::Vector2 aimPoint) { ShootAnimation(aimPoint); }

  void Awake() override;

 private:
  engine::Task<void> ShootAnimation(engine::Vector2 aimPoint);
  engine::Vector3 origin;
};

class Shooter : public engine::Component {
 public:
  using Targets = std::vector<Target*>;
  engine::Event<> onShoot;
  engine::Event<const Targets&, const HitInfo&> onHitTargets;  // the nearest first

  // ---- set by the scene
  Band* lineRenderer = nullptr;
  float maxLength = 6;
  TongueAnimator* tongueAnimator = nullptr;
  engine::Node* frog = nullptr;

  /// The pull as it is, or as it last was.
  engine::Vector2 SweepVector() const { return sweepVector; }

  void Awake() override;

 private:
  /// Of the last touch: a mere tap has none.
  engine::Vector2 Pull() const;
  void OnShootPrep(engine::Vector2);
  void OnShootRelease(engine::Vector2, engine::Vector2, float);
  Targets Shoot(engine::Vector2 aimPoint) const;
  void HitTargets(const Targets& targets, engine::Vector2 aimPoint);
  engine::Task<void> ShootReleaseAnimation(engine::Vector2 aimPoint);

  engine::Inject<framework::InputController2D> controller;
  engine::Vector2 sweepVector, origin;
  engine::Color lineRendererColor;
};

/// Brings what was hit into the frog's mouth.
class Tongue : public engine::Component {
 public:
  float swallowingDuration = .2f;  // seconds
  float tongueTipCircleRadius = .5f;

  void Awake() override;

 private:
  void Swallow(const Shooter::Targets& targets, const HitInfo& hitInfo);
  engine::Task<void> SwallowOne(Target& target, engine::Vector3 origin, engine::Vector3 aimedPoint);
  Shooter* shooter = nullptr;
};

/// Brings a new target where one was hit. It belongs to nobody's count.
class Resurectioner : public engine::Component {
 public:
  // ---- set by the scene
  Shooter* shooter = nullptr;
  Target& (*targetPrefab)(engine::Node& parent) = nullptr;
  engine::Node* container = nullptr;
  bool useResurectioner = true;

  void Start() override;

 private:
  void Resurect(const Shooter::Targets& targets, const HitInfo&);
  engine::Task<void> ResurectAt(engine::Vector3 position);
};

}  // namespace minigames::frog
