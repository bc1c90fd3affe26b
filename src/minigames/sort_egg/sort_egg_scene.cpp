#include "app/audio/audio_event_player.h"
#include "engine/particle_effect.h"
#include "minigames/framework/round_set.h"
#include "minigames/sort_egg/sort_egg_game.h"
#include "minigames/sort_egg/sort_egg_sounds.h"

namespace minigames::sort_egg {
namespace {
using namespace app::look;
using namespace framework;
using engine::Collider;
using engine::Node;
using engine::Vector3;

enum Order { Behind = -8, Plank, Rolling, Front, Above };

// From the screen's middle: beside the clock, and under its sign.
constexpr Vector2 pivot{-96, -118};
constexpr float ground = -318;

Egg& BuildEgg(Node& parent) {
  Node& node = parent.AddChild("Egg");
  node.Add<engine::Group>().order = Rolling;
  auto& egg = node.Add<Egg>();
  egg.rb = &node.Add<engine::Body>(engine::BodyKind::Kinematic);
  egg.rb->damping = 1;  // how hard it falls tips nothing
  egg.picture = &node.Add<EggPicture>();
  node.Add<Collider>(eggRadius * unit).friction = .6f;
  egg.textValue = &node.AddChild("Number").Add<engine::Label>("", 56.f);
  return egg;
}

/// Its board stands behind it, and no egg flies over that.
void AddNest(engine::Scene& scene, float side) {
  Node& node =
      scene.AddChild("Nest", Vector3(pivot.x + side * 282, ground + nestSize.height / 2) * unit);
  auto& basket = node.Add<SortEggBasket>();
  basket.isCorrectSide = side > 0;
  const Vector3 board(side * 10, 168);
  basket.correctSign = &AddDrawing(node, "Tick", board, Behind, DrawTick).node;
  basket.wrongSign = &AddDrawing(node, "Cross", board, Behind, DrawCross).node;
  AddDrawing(node, "Back", {}, Behind, DrawNestBack);
  AddDrawing(node, "Front", {}, Front, DrawNestFront);
  // Its floor goes on to the middle: wild shaking may throw an egg through the seesaw.
  node.Add<Collider>(Size{nestSize.width + 200, 30} * unit, Vector2{-side * 100, -45} * unit);
  node.Add<Collider>(Size{16, 74} * unit, Vector2{-side * 78, -22} * unit);
  node.Add<Collider>(Size{30, 900} * unit, Vector2{side * 74, 400} * unit);
}

Node& AddFeedback(engine::Scene& scene, std::string name, void (*draw)(Painter&, float)) {
  auto& effect = scene.AddChild(std::move(name)).Add<engine::ParticleEffect>(draw, 0.f, true);
  effect.order = Above;
  effect.Play();
  return effect.node;
}

}  // namespace

void BuildSortEgg(engine::Scene& scene) {
  RoundSet round(scene, DrawJungle, {.hasFormula = false, .task = {.position = {80, -318}}});
  scene.Physics().gravity = {0, -20};
  round.AddTilt({-330, 46}, true);
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetSortEggSounds().jungle).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<SortEggGame>();
  game.eggPrefab = BuildEgg;
  game.textTable = &round.AddSign();
  game.successFeedback = &AddFeedback(scene, "Hearts", DrawHearts);
  game.failedFeedback = &AddFeedback(scene, "Stars", DrawDizzyStars);

  auto& pterosaur = AddDrawing(scene.root, "Pterosaur", {pivot.x, 40}, Front, DrawPterosaur);
  game.spawnEggPoint = &pterosaur.node;
  AddDrawing(scene.root, "Tortoise", {pivot.x, pivot.y}, Behind, DrawTortoise);
  auto& seesaw = AddDrawing(scene.root, "Seesaw", {pivot.x, pivot.y}, Plank, DrawSeesaw);
  seesaw.node.Add<engine::Body>(engine::BodyKind::Kinematic);
  seesaw.node.Add<SortEggSeesaw>().angleRange = 30;
  for (float side : {-1.f, 1.f}) {
    Node& plank = seesaw.node.AddChild("Plank");
    plank.rotation = engine::Quaternion::Euler(0, 0, side * seesawHollow);
    const Size half{seesawSize.width / 2, seesawSize.height};
    plank.Add<Collider>(half * unit, Vector2{side * half.width / 2, 0} * unit).friction = .6f;
  }
  for (float side : {-1.f, 1.f}) AddNest(scene, side);
  round.Play(game);
}

}  // namespace minigames::sort_egg
