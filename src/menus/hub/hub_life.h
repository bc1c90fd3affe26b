// What happens at the hub by itself. After a while without a touch all falls asleep: nothing moves,
// and the device can rest, too.
#pragma once

#include "menus/common/idle_clock.h"
#include "menus/hub/hub_hero.h"
#include "menus/hub/random_shake_object.h"

namespace menus::hub {

class HubLife : public engine::Component {
 public:
  // ---- set by the scene
  HubHero* hero = nullptr;
  engine::Node* whale = nullptr;
  std::vector<RandomShakeObject*> floating;
  std::vector<engine::Node*> flights;  // whatever flies is right below these
  common::IdleClock* clock = nullptr;

  void Start() override;
  void LateUpdate() override;

 private:
  engine::Task<void> Blink();
  engine::Task<void> LookAround();
  engine::Task<void> SendWhale();
  void SetAsleep(bool to);
  const engine::Node* Flying() const;
  /// Where it is, seen from the hero.
  engine::Vector2 Towards(engine::Vector2 world) const;
  /// What its eyes follow: a finger, or what flies.
  std::optional<engine::Vector2> Attraction() const;

  engine::Vector2 idleLook;
};

}  // namespace menus::hub
