#include "app/audio/audio_event_player.h"
#include "engine/particle_effect.h"
#include "minigames/framework/round_set.h"
#include "minigames/scrub_back/scrub_back_game.h"
#include "minigames/scrub_back/scrub_back_sounds.h"

namespace minigames::scrub_back {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Hero = -6, Foam, Towel, Tub, Water };

constexpr Vector2 back{-56, -12};  // from the screen's middle

Node& AddFeedback(engine::Scene& scene, std::string name, Vector2 at,
                  void (*draw)(Painter&, float)) {
  auto& effect = scene.AddChild(std::move(name), Vector3(at) * unit)
                     .Add<engine::ParticleEffect>(draw, 0.f, true);
  effect.order = Water;
  effect.Play();
  return effect.node;
}

}  // namespace

void BuildScrubBack(engine::Scene& scene) {
  RoundSet round(scene, DrawPond, {.hasFormula = false});
  round.AddTilt({352, 80});  // under the task
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetScrubBackSounds().bath).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<ScrubBackGame>();
  game.textQuestion = &round.AddSign(470);
  game.successFeedback = &AddFeedback(scene, "Shower", {back.x - 362, back.y + 20}, DrawShower);
  game.failedFeedback = &AddFeedback(scene, "Itch", {back.x + 30, back.y}, DrawItch);

  game.elephant = &scene.AddChild("Elephant", Vector3(back) * unit).Add<Elephant>();
  game.elephant->order = Hero;
  Node& way = scene.AddChild("Back", Vector3(back.x + 30, back.y + 22) * unit);
  game.towel = &AddDrawing(way, "Towel", {}, Towel, DrawTowel).node.Add<ScrubBackTowel>();
  game.towel->scrubTargetPosition = Vector2{92, -22} * unit;
  game.towel->scrubAngle = 25;  // small hands needn't lean further

  auto& tub = AddDrawing(scene.root, "Tub", {back.x, -246}, Tub, DrawTub);
  game.textScrubCount =
      &tub.node.AddChild("Count", Vector3(0, -12) * unit).Add<engine::Label>("", 52.f);
  game.textScrubCount->maxWidth = 270;
  game.textScrubCount->order = Tub;
  round.Play(game);
}

}  // namespace minigames::scrub_back
