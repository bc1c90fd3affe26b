#include "app/look/calculation.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/space_chicken/space_chicken_game.h"
#include "minigames/space_chicken/space_chicken_sounds.h"

namespace minigames::space_chicken {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;

// Everything stands on one canvas, around the middle of the screen.
constexpr float doors = -392, floor = -338, meadow = 22;

engine::Drawing& AddPicture(Node& parent, std::string name, Vector2 at, void (*draw)(Painter&)) {
  return parent.AddChild(std::move(name), at).Add<engine::Drawing>(draw);
}

SpaceChicken& BuildChicken(Node& parent) {
  Node& node = parent.AddChild("Chicken");
  auto& chicken = node.Add<SpaceChicken>();
  chicken.picture = &node.AddChild("Body").Add<ChickenPicture>();
  return chicken;
}

SpaceChickenRocketPlace& BuildRocketPlace(Node& parent) {
  Node& node = parent.AddChild("Place");
  auto& place = node.Add<SpaceChickenRocketPlace>();
  place.rocket = &node.AddChild("Rocket");
  place.picture = &place.rocket->AddChild("Shell").Add<RocketPicture>();
  place.rocketInside = &place.rocket->AddChild("Inside");
  place.rocketInside->scale = {.8f, .8f, 1};
  return place;
}

engine::Label& BuildColumnLabel(Node& parent) {
  return parent.AddChild("Column").Add<engine::Label>("", 34.f, palette::ink);
}

SpaceChickenBoard& AddBoard(Node& ground) {
  Node& yard = ground.AddChild("Yard", {doors, floor});
  Node& node = yard.AddChild("Board");
  auto& board = node.Add<SpaceChickenBoard>();
  board.picture = &node.Add<BoardPicture>();
  board.rocketPlacePrefab = BuildRocketPlace;
  board.gridTextPrefab = BuildColumnLabel;
  Node& handle = yard.AddChild("Handle");
  auto& grip = AddPicture(handle, "Grip", {34, 86}, DrawHandle);
  grip.size = {130, 230};
  grip.isTouchable = true;
  board.handle = &handle.Add<SpaceChickenBoardHandle>();
  return board;
}

SpaceChickenDigitScreen& AddDigitScreen(engine::Label& text) {
  auto& screen = text.node.Parent()->Add<SpaceChickenDigitScreen>();
  screen.text = &text;
  return screen;
}

/// Counts who has boarded, beside the fact: that takes the place of the question.
SpaceChickenDigitScreen& AddBoardedScreen(RoundSet& round) {
  auto& screen = AddDigitScreen(round.AddSign());
  screen.node.name = "Boarded";
  screen.node.Need<engine::Widget>().SetAnchoredPosition(signPlace + Vector2{358, 0});
  return screen;
}

}  // namespace

void BuildSpaceChicken(engine::Scene& scene) {
  RoundSet round(scene, DrawStars, {.hasFormula = false, .task = {.position = {0, -404}}});
  auto& music = scene.AddChild("Music").Add<app::AudioEventPlayer>(GetSpaceChickenSounds().music);
  music.playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<SpaceChickenGame>();

  Node& space = AddCanvas(scene, "Space", 0);
  Node& ground = space.AddChild("Ground");
  AddPicture(ground, "Moon", {}, DrawMoon);
  auto& board = AddBoard(ground);
  Node& flock = ground.AddChild("Flock");
  game.chickenBase = &flock.Add<SpaceChickenBase>();
  game.chickenBase->chickenPrefab = BuildChicken;
  game.chickenBase->chickenParent = &flock.AddChild("Rows", {0, meadow});
  game.chickenBase->digitScreenL = &AddDigitScreen(round.AddSign(300));
  game.chickenBase->digitScreenR = &AddBoardedScreen(round);
  game.board = game.chickenBase->board = &board;
  auto& arrows = AddPicture(board.handle->node, "Arrows", {84, 86}, DrawArrows);
  game.chickenBase->arrowFlash = &arrows;
  AddPicture(ground, "Hangar", {doors, floor - 10}, DrawHangar);

  auto& animation = scene.AddChild("Feedback").Add<SpaceChickenAnimation>();
  game.animation = &animation;
  animation.chickenBase = game.chickenBase;
  animation.board = game.board;
  animation.spaceBase = &ground;
  animation.veil = &AddPicture(space, "Veil", {}, [](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize(), palette::white);
  });
  animation.rocketParent = &space.AddChild("Leaving");
  animation.backgroundMusicPlayer = &music;
  animation.finalScreen = &AddPicture(space, "Final", {0, 0}, DrawFinal).node;
  animation.textFormula = &animation.finalScreen->AddChild("Formula").Add<Calculation>("", 74.f);
  animation.textFormula->size = {300, 300};
  auto& failed = AddPicture(space, "FormulaFailed", {}, DrawFormulaPanel).node;
  animation.textFormulaFailed = &failed.Add<Calculation>("", 74.f);
  animation.textFormulaFailed->size = {300, 300};

  board.handle->node.AddChild("Hint", {40, 80})
      .Add<FingerHint>(Vector2{190, 0})
      .Until(board.handle->onDrag);
  round.Play(game);
}

}  // namespace minigames::space_chicken
