#include "app/audio/audio_event_player.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/gumball_machine/gumball_machine_game.h"
#include "minigames/gumball_machine/gumball_machine_sounds.h"

namespace minigames::gumball_machine {
namespace {
using namespace app::look;
using namespace framework;
using engine::Collider;
using engine::Node;
using engine::Vector3;

enum Order { Back = -8, Inside, Front, Crank, Eater, Outside };

constexpr float ground = -306;  // from the screen's middle

Gumball& BuildGumball(Node& parent) {
  Node& node = parent.AddChild("Gumball");
  node.Add<engine::Group>().order = Inside;
  auto& gumball = node.Add<Gumball>();
  gumball.image = &node.Add<GumballPicture>();
  gumball.rb = &node.Add<engine::Body>();
  gumball.collider = &node.Add<Collider>(gumballSize / 2 * unit);
  gumball.collider->bounce = .3f;
  gumball.textValue = &node.AddChild("Number").Add<engine::Label>("", 46.f);
  return gumball;
}

void AddMachine(engine::Scene& scene, GumballMachineGame& game) {
  Node& node = scene.AddChild("Machine", Vector3(66, 38) * unit);
  AddDrawing(node, "Back", {}, Back, DrawMachineBack);
  AddDrawing(node, "Front", {}, Front, DrawMachineFront);
  auto& machine = node.Add<GumballMachine>();
  game.gumballMachine = &machine;
  machine.gumballPrefab = BuildGumball;
  machine.gumballMachineParent = &node.AddChild("Glass");
  machine.gumballOutPoint = &node.AddChild("Out", Vector3(-176, -250) * unit);
  machine.gumballOutsideParent = &scene.AddChild("Outside");
  machine.gumballOutsideParent->Add<engine::Group>().order = Outside;
  constexpr int panes = 20;
  for (int i = 0; i < panes; i++) {
    Node& pane = node.AddChild("Pane");
    pane.rotation = engine::Quaternion::Euler(0, 0, i * 360.f / panes);
    machine.machineColliders.push_back(
        &pane.Add<Collider>(Size{80, 40} * unit, Vector2{0, domeRadius + 20} * unit));
  }
  machine.machineColliders.push_back(
      &node.Add<Collider>(Size{300, 40} * unit, Vector2{0, -136} * unit));  // above the rim
  game.textTable = &node.AddChild("Table", Vector3(-128, -139) * unit)
                        .Add<engine::Label>("", 40.f, 0x7A4208_rgb);
  game.textTable->order = Crank;

  auto& crank = AddDrawing(node, "Crank", {0, -236}, Crank, DrawCrank);
  game.machineSwitch = &crank.node.Add<GumballMachineSwitch>();
  game.machineSwitch->gumballMachine = &machine;
  crank.node.Add<Collider>(126 * unit).isTrigger = true;
}

/// They stay where a finger can get them.
void AddGround(engine::Scene& scene, GumballMachineGame& game) {
  constexpr float left = -480, right = 280, top = 360, wall = 40, radius = gumballSize / 2;
  Node& node = scene.AddChild("Ground");
  node.Add<Collider>(Size{1400, 100} * unit, Vector2{0, ground - 50} * unit);
  for (float x : {left - wall / 2, right + wall / 2})
    node.Add<Collider>(Size{wall, 1400} * unit, Vector2{x, 300} * unit);
  game.lowest = Vector2{left + radius, ground + radius} * unit;
  game.highest = Vector2{right - radius, top - radius} * unit;
}

}  // namespace

void BuildGumballMachine(engine::Scene& scene) {
  RoundSet round(scene, DrawFair, {.hasFormula = false, .fact = {{0, -190}}});
  scene.Physics().gravity = {0, -35};
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetGumballMachineSounds().fair).playOnAwake =
      true;
  auto& game = scene.AddChild("Game").Add<GumballMachineGame>();
  AddMachine(scene, game);
  AddGround(scene, game);

  Node& dragon = scene.AddChild("Dragon", Vector3(-330, -150) * unit);
  game.dragon = &dragon.Add<Dragon>();
  game.dragon->order = Eater;
  game.kid = &dragon.Add<GumballMachineKid>();
  dragon.Add<Collider>(Size{230, 330} * unit).isTrigger = true;

  game.textQuestion = &round.AddSign(320);
  scene.AddChild("Hint", game.machineSwitch->node.WorldPosition() + Vector3(0, 60) * unit)
      .Add<FingerHint>(Vector2{90, 70})
      .Until(game.machineSwitch->onTurn);
  round.Play(game);
}

}  // namespace minigames::gumball_machine
