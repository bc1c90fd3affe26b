#include "app/audio/audio_event_player.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/super_saiyan/super_saiyan_game.h"
#include "minigames/super_saiyan/super_saiyan_sounds.h"

namespace minigames::super_saiyan {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

void BuildSuperSaiyan(engine::Scene& scene) {
  RoundSet round(scene, DrawGrove, {.hasFormula = false, .fact = {{0, -190}}});
  round.applause.isHeard = true;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetGroveMusic()).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<SuperSaiyanMain>();

  Node& feast = round.background.AddChild("Feast");
  feast.Add<engine::Drawing>(DrawFeast);
  feast.Switch(false);

  // Low enough to be seen below the notice.
  Node& hero = scene.AddChild("Firefly", Vector3(-40, -142) * unit);
  auto& light = AddDrawing(hero, "Hair", {}, -1, DrawHair);
  light.tint.alpha = 0;
  auto& picture = hero.Add<Firefly>();
  auto& firefly = hero.Add<SuperSaiyan>();
  firefly.main = &game;
  firefly.hair = &light;
  firefly.firefly = &picture;
  firefly.feast = &feast;
  game.textPowerCount =
      &hero.AddChild("Count", Vector3(0, -12) * unit).Add<engine::Label>("", 84.f);
  game.textPowerCount->maxWidth = 144;

  game.powerBar = &scene.AddChild("PowerBar", Vector3(-300, -70) * unit).Add<PowerBar>();
  game.powerBar->size = {56, 320};

  scene.AddChild("Hint", Vector3(20, -190) * unit).Add<FingerHint>().Until(game.onAddForce);

  game.textQuestion = &round.AddSign(320);
  round.Play(game);
}

}  // namespace minigames::super_saiyan
