#include "menus/stages/bonus_rocket.h"

#include "app/audio/screen_sounds.h"
#include "menus/stages/look.h"

namespace menus::stages {
using engine::Node;
using engine::ParticleEffect;
using namespace app::look;

namespace {

/// Flames, which turn into smoke.
void DrawExhaust(Painter& paint, float seconds) {
  const float length = std::min(1.f, seconds * 4);
  for (float far = length; far > -.01f; far -= .1f)
    paint.SoftSpot(
        {7 * std::sin(far * 9 - seconds * 30), 66 + 130 * far}, Size{1, 1} * (34 + 44 * far),
        engine::Mix(0xFF8A3C_rgb, palette::white, std::min(1.f, far * 3)).Faded(.95f - .9f * far),
        .35f);
}

void DrawSparks(Painter& paint, float seconds) {
  constexpr Color colors[] = {palette::coral, palette::sun, palette::white};
  const float part = EaseOut(std::min(1.f, seconds / .6f));
  for (int i = 0; i < 14; i++) {
    auto ray = paint.Place({0, 0}, i * 25.7f);
    paint.Ellipse({0, -30 - (i % 2 ? 130 : 90) * part}, Size{24, 24} * (1 - part), colors[i % 3]);
  }
}

}  // namespace

StageResultRocket& BuildBonusRocket(Node& parent) {
  Node& node = parent.AddChild("Rocket");
  node.Add<engine::Group>().order = transitionOrder + 10;
  auto& rocket = node.Add<StageResultRocket>();
  rocket.rocketImage = &AddDrawing(node, "Image", {}, [](Painter& paint) {
    auto upright = paint.Place({0, 0}, -45);
    Rocket(paint);
  });
  rocket.reactor =
      &rocket.rocketImage->node.AddChild("Reactor").Add<ParticleEffect>(DrawExhaust, 0.f, true);
  rocket.reactor->order = -1;  // behind it
  rocket.reactor->Play();
  rocket.explosion = &node.AddChild("Explosion").Add<ParticleEffect>(DrawSparks, .6f);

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
