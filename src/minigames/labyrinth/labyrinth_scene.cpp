#include "app/audio/audio_event_player.h"
#include "engine/particle_effect.h"
#include "minigames/framework/round_set.h"
#include "minigames/labyrinth/labyrinth_game.h"
#include "minigames/labyrinth/labyrinth_sounds.h"

namespace minigames::labyrinth {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Castle = -8, Treasure, Gates, Hero, Gold };

// From the screen's middle: the gates turn beside the clock, and the crab stands outside of them.
constexpr Vector2 castle{-60, -268};
constexpr float crabHeight = 92;

LabyrinthPassage& BuildPassage(Node& parent) {
  Node& node = parent.AddChild("Passage");
  node.Add<engine::Group>().order = Gates;
  node.Add<engine::Drawing>(DrawGate);
  node.Add<engine::Collider>(gateSize * unit).isTrigger = true;
  auto& passage = node.Add<LabyrinthPassage>();
  passage.textValue = &node.AddChild("Number").Add<engine::Label>("", 54.f);
  return passage;
}

}  // namespace

void BuildLabyrinth(engine::Scene& scene) {
  RoundSet round(scene, DrawBeach, {.hasFormula = false});
  round.AddTilt({-350, 84});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetLabyrinthSounds().beach).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<LabyrinthGame>();
  game.textQuestion = &round.AddSign(400);

  auto& ground = AddDrawing(scene.root, "Castle", castle, Castle, DrawCastle);
  game.turnTable = &ground.node.Add<LabyrinthTurnTable>();
  game.turnTable->passagePrefab = BuildPassage;
  game.turnTable->passageParent = &ground.node;
  game.turnTable->radius = castleRadius * unit;

  Node& crab = scene.AddChild("Crab", Vector3(castle.x, crabHeight) * unit);
  crab.Add<engine::Group>().order = Hero;
  game.explorer = game.turnTable->explorer = &crab.Add<LabyrinthExplorer>();
  game.explorer->crab = &crab.Add<Crab>();
  game.explorer->explodeFeedback = &AddDrawing(crab, "Bucket", {}, 1, DrawBucket).node;
  auto& treasure =
      AddDrawing(scene.root, "Treasure", {castle.x, castle.y - 14}, Treasure, DrawTreasure);
  game.explorer->treasure = &treasure.node;
  crab.Add<engine::Body>(engine::BodyKind::Kinematic);
  crab.Add<engine::Collider>(30 * unit);

  auto& coins = scene.AddChild("Coins", Vector3(castle) * unit)
                    .Add<engine::ParticleEffect>(DrawCoins, 0.f, true);
  coins.order = Gold;
  coins.Play();
  game.successFeedback = &coins.node;
  round.Play(game);
}

}  // namespace minigames::labyrinth
