// The cup, the drops that fall into it, and what it says of each.
#pragma once

#include "engine/particle_effect.h"
#include "engine/physics.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::tea {

class TeaMain;

struct TeaBag : engine::Component {
  engine::Label* teaBagText = nullptr;  // set by the scene
  void Init(int number) { teaBagText->text = std::to_string(number); }
};

class TeaPopUpText : public engine::Component {
 public:
  engine::Label* popupText = nullptr;  // set by the scene
  /// It rises and is gone.
  void Init(int dropValue);
};

class TeaDrop : public engine::Component, public engine::ITrigger {
 public:
  void Start() override;
  void OnTriggerEnter(engine::Collider& other) override;

 private:
  engine::Tween dropTween;
};

class TeaCup : public engine::Component, public engine::ITrigger {
 public:
  engine::Event<> onTeaAdded;

  // ---- set by the scene
  engine::ParticleEffect* splashParticles = nullptr;
  TeaPopUpText& (*teaPopUpText)(engine::Node& parent) = nullptr;

  bool isServed = false;  // and takes no more
  int TeaInCup() const { return teaInCup; }
  /// From 0 to 1.
  float Fullness() const;
  void Init(TeaMain& game, int power) { teaMain = &game, dropPower = power; }
  /// A drop has arrived. A full cup takes no more.
  void AddTea();
  void OnAddTea(int dropValue);
  void OnTriggerEnter(engine::Collider& other) override;

 private:
  int teaInCup = 0, dropPower = 0;
  TeaMain* teaMain = nullptr;
};

}  // namespace minigames::tea
