#include "app/audio/audio_event_player.h"
#include "minigames/feed_kids/feed_kids_game.h"
#include "minigames/feed_kids/feed_kids_sounds.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"

namespace minigames::feed_kids {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Birds = -6, Twigs, Branch, Dishes, Bubbles };

// Above the screen's middle, and a little to the left of it, where the timer isn't.
constexpr float places[] = {-318, -78, 162};
constexpr float heads = 8, nest = -118, branch = -150, dishes = -212;

void AddKid(Node& tree, FeedKidsMain& game, int place) {
  Node& node = tree.AddChild("Kid", Vector3(places[place], heads) * unit);
  auto& kid = node.Add<FeedKidsKid>();
  kid.nestling = &node.Add<Nestling>();
  kid.nestling->kind = place;
  kid.nestling->order = Birds;
  Node& bubble = AddDrawing(node, "Bubble", {0, 158}, Bubbles, DrawBubble).node;
  kid.textDialog = &bubble.AddChild("Text").Add<engine::Label>("", 68.f);
  kid.textDialog->order = Bubbles;
  kid.textDialog->maxWidth = 120;
  game.kids.push_back(&kid);
}

void AddDish(Node& tree, FeedKidsMain& game, int place) {
  Node& node = tree.AddChild("Dish", Vector3(places[place], dishes) * unit);
  node.Add<engine::Group>().order = Dishes;
  node.Add<engine::Collider>(Size{220, 170} * unit).isTrigger = true;
  auto& cover = node.Add<FeedKidsFoodCover>();
  cover.dish = &node.Add<Dish>();
  node.AddChild("Number", Vector3(0, -10) * unit).Add<engine::Label>("", 58.f).maxWidth = 118;
  game.foodCoverScripts.push_back(&cover);
}

}  // namespace

void BuildFeedKids(engine::Scene& scene) {
  RoundSet round(scene, DrawTreetop, {.hasFormula = false, .task = {{1, 1}, {-180, -77}, 300}});
  round.applause.isHeard = true;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetNestMusic()).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<FeedKidsMain>();

  // Three times as much of the world, with larger things in it: a child's swipe is fast enough.
  scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>().halfHeight = 15;
  Node& tree = scene.AddChild("Tree");
  tree.scale = {3, 3, 1};
  for (int place = 0; place < 3; place++) AddKid(tree, game, place);
  AddDrawing(tree, "Nest", {places[1], nest}, Twigs, DrawNest);
  AddDrawing(tree, "Branch", {0, branch}, Branch,
             [](Painter& paint) { DrawBranch(paint, engine::Canvas::GetSize().width); });
  for (int place = 0; place < 3; place++) AddDish(tree, game, place);
  tree.AddChild("Hint", Vector3(places[0], dishes - 36) * unit)
      .Add<FingerHint>(Vector2{240, 0}, true)
      .Until(game.onSwap);

  game.tableText = &round.AddSign();
  round.Play(game);
}

}  // namespace minigames::feed_kids
