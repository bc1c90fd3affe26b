#include "menus/stages/bonus_rocket.h"

#include "app/audio/screen_sounds.h"
#include "menus/stages/look.h"

namespace menus::stages {
using engine::Node;
using engine::ParticleEffect;
using namespace app::look;

namespace {

void DrawExplosion(Painter& paint, float seconds) {
  const float part = EaseOut(std::min(1.f, seconds / .6f));
  Sparks(paint, 14, 30 + 90 * part, 30 + 130 * part, 24 * (1 - part),
         {palette::coral, palette::sun, palette::white});
}

}  // namespace

StageResultRocket& BuildBonusRocket(Node& parent) {
  Node& node = parent.AddChild("Rocket");
  node.Add<engine::Group>().order = transitionOrder + 10;
  auto& rocket = node.Add<StageResultRocket>();
  rocket.rocketImage = &AddDrawing(node, "Image", {}, Rocket);
  rocket.reactor =
      &rocket.rocketImage->node.AddChild("Reactor").Add<ParticleEffect>(RocketTrail, 0.f, true);
  rocket.reactor->order = -1;  // behind it
  rocket.reactor->Play();
  rocket.explosion = &node.AddChild("Explosion").Add<ParticleEffect>(DrawExplosion, .6f);

  Node& wave = AddDrawing(node, "Wave", {}, [](Painter& paint) {
                 paint.Arc({0, 0}, 120, 30, 0, 360, palette::white);
               }).node;
  auto& picture = *wave.Find<engine::Drawing>();
  rocket.explosionAnimation = &wave.Add<engine::Animator>();
  rocket.explosionAnimation->Add({.name = "None", .moves = {{wave.scale, {{0, {0, 0, 1}}}}}});
  rocket.explosionAnimation->Add(
      {.name = "Explosion",
       .seconds = .5f,
       .next = "None",
       .moves = {{wave.scale, {{0, {.25f, .25f, 1}}, {.5f, {1, 1, 1}, engine::Ease::OutCubic}}},
                 {picture.tint.alpha, {{0, 1}, {.5f, 0}}}}});
  rocket.launchSfx = app::GetResultSounds().launchSfx;
  rocket.explosionSfx = app::GetResultSounds().explosionSfx;
  return rocket;
}

}  // namespace menus::stages
