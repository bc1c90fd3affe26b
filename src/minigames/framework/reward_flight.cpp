#include "minigames/framework/reward_flight.h"

#include "app/audio/screen_sounds.h"
#include "app/look/widgets.h"
#include "minigames/framework/round_set.h"

namespace minigames::framework {
using namespace app::look;
using engine::Node;

namespace {

/// A ring that opens: here somebody appears.
void Puff(Painter& paint, float seconds) {
  const float part = seconds / .3f;
  paint.Arc({0, 0}, 34 + 40 * EaseOut(part), 12 * (1 - part), 0, 360, palette::white.Faded(.9f));
}

/// Where it has landed.
void Landing(Painter& paint, float seconds) {
  const float part = seconds / .4f, far = 44 + 52 * EaseOut(part);
  auto turned = paint.Place({0, 0}, 90);
  Sparks(paint, 7, far, far, 15 * (1 - part), {palette::white, palette::sun});
}

FlyingItem& BuildReward(Node& parent) {
  Node& node = parent.AddChild("FlyingItem");
  auto& item = node.Add<FlyingItem>();
  item.animation = &node.Add<FlyingItemAnimation>();
  item.animation->fxShow = &node.Add<engine::ParticleEffect>(Puff, .3f);
  item.animation->fxHide = &node.Add<engine::ParticleEffect>(Landing, .4f);
  item.templateParent = &node.AddChild("Body");
  // It has weight: it gathers speed, swells on its way and gets small where it goes.
  item.speedCurve = engine::Curve({{0, .2f, 0, .8f}, {.35f, .9f, 2, 2}, {1, 1.7f}});
  item.scaleCurve = engine::Curve({{0, 1}, {.4f, 1.2f}, {1, .6f, -1.2f}});
  return item;
}

}  // namespace

FlyingItemSpawner& AddRewardFlight(engine::Scene& scene, std::string name,
                                   std::function<void(Painter&)> draw, float scale) {
  auto& spawner = scene.AddChild(name).Add<FlyingItemSpawner>();
  spawner.flyingItemTemplate = BuildReward;
  spawner.picture = [=](Node& parent) -> Node& {
    Node& node = parent.AddChild("Reward");
    auto& picture = node.Add<engine::Drawing>([=](Painter& paint) {
      auto place = paint.Place({0, 0}, 0, scale);
      paint.Figure("flying " + name, {150, 150}, [&] { draw(paint); });
    });
    picture.size = {130, 130};  // more than is seen: it hovers, and fingers are thick
    picture.isTouchable = true;
    return node;
  };
  spawner.parent = &AddCanvas(scene, name + "Flight", RoundSet::inFront + 1);
  spawner.flyingItemAppearSFX = app::GetFlyingItemSounds().flyingItemAppearSFX;
  spawner.flyingItemArriveSFX = app::GetFlyingItemSounds().flyingItemArriveSFX;
  return spawner;
}

}  // namespace minigames::framework
