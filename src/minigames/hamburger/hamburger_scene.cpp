#include "app/audio/audio_event_player.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/hamburger/hamburger_game.h"
#include "minigames/hamburger/hamburger_sounds.h"

namespace minigames::hamburger {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Behind = -8, Table, Bottom, Bees, Top, Fillings };

constexpr float bunHeight = 184, plateHeight = -286;  // above the screen's middle

DragHamburgerIngredient& BuildIngredient(Node& parent) {
  Node& node = parent.AddChild("Ingredient", Vector3(0, 96) * unit);
  node.Add<engine::Group>().order = Fillings;
  auto& ingredient = node.Add<DragHamburgerIngredient>();
  ingredient.imageIngredient = &node.Add<FillingPicture>();
  ingredient.rb = &node.Add<engine::Body>();
  ingredient.rb->freezesX = ingredient.rb->freezesRotation = true;
  ingredient.rb->gravityScale = 2;
  ingredient.rb->SetVelocity({0, -9});  // out of the way of the next one
  ingredient.myCol = &node.Add<engine::Collider>(fillingSize * unit);
  ingredient.textValue =
      &node.AddChild("Number", Vector3(0, 3) * unit).Add<engine::Label>("", 50.f);
  return ingredient;
}

void AddBun(engine::Scene& scene, DragHamburgerMain& game) {
  Node& bottom = scene.AddChild("Bun", Vector3(0, plateHeight) * unit);
  AddDrawing(bottom, "Plate", {}, Bottom, DrawPlate);
  game.burgerBottom = &AddDrawing(bottom, "Picture", {}, Bottom, DrawBunBottom).node;
  bottom.Add<engine::Collider>(Size{900, 40} * unit);

  Node& place = scene.AddChild("Air", Vector3(0, bunHeight) * unit);
  AddDrawing(place, "Bees", {}, Bees, DrawBees);
  auto& top = AddDrawing(place, "Top", {}, Top, DrawBunTop);
  game.burgerTop = &top.node.Add<DragHamburgerTop>();
  game.burgerTop->rb = &top.node.Add<engine::Body>(engine::BodyKind::Kinematic);
  game.burgerTop->rb->freezesX = game.burgerTop->rb->freezesRotation = true;
  game.burgerTop->rb->gravityScale = 2;
  game.burgerTop->collider = &top.node.Add<engine::Collider>(bunSize * unit);
}

void DrawTable(Painter& paint) {
  const float width = engine::Canvas::GetSize().width + 20, tile = 66;
  const Size whole{width, 240};
  const auto corner = paint.Place({width / -2, -40});
  paint.Cached("picnic table", whole, [&] {
    const auto edge = paint.Place({width / 2, 40});
    paint.SoftBox({0, -4}, {width, 30}, 10, 16, palette::ink.Faded(.25f));
    paint.Gradient({0, 100}, {width, 200}, {0xFFFFFF_rgb, 0xF2EAF2_rgb});
    const int columns = int(width / tile / 2) + 1;
    for (int x = -columns; x <= columns; x++)
      paint.Gradient({x * tile, 100}, {tile / 2, 200}, (0xFF7F73_rgb).Faded(.5f));
    for (int y = 0; y < 3; y++)
      paint.Gradient({0, 20 + y * tile}, {width, tile / 2}, (0xFF7F73_rgb).Faded(.5f));
  });
}

}  // namespace

void BuildHamburger(engine::Scene& scene) {
  RoundSet round(scene, DrawPicnic, {.hasFormula = false, .fact = {{0, -190}}});
  round.applause.isHeard = true;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetHamburgerSounds().picnic).playOnAwake =
      true;
  auto& game = scene.AddChild("Game").Add<DragHamburgerMain>();
  game.ingredientPrefab = BuildIngredient;
  game.textResult = &round.AddSign(280);

  game.hippo = &scene.AddChild("Hippo", Vector3(0, 10) * unit).Add<Hippo>();
  game.hippo->order = Behind;
  AddDrawing(scene.root, "Table", {0, -268}, Table, DrawTable);
  AddBun(scene, game);

  scene.AddChild("Hint", Vector3(20, -84) * unit)
      .Add<FingerHint>(Vector2{230, 0}, true)
      .Until(game.onGrab);
  round.Play(game);
}

}  // namespace minigames::hamburger
