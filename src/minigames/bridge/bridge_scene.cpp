// Two cameras follow the goat, one of them faster: what is near the eye passes by. A third one
// stands still and sees the panels.
#include "app/audio/audio_event_player.h"
#include "engine/scene.h"
#include "minigames/bridge/bridge_sounds.h"
#include "minigames/bridge/generators.h"
#include "minigames/bridge/goat.h"
#include "minigames/bridge/gorge.h"
#include "minigames/bridge/test_assistant.h"
#include "minigames/framework/round_set.h"

namespace minigames::bridge {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;

enum Layer { Panels, River, Foreground };

engine::Camera& AddCamera(engine::Scene& scene, std::string name, Layer layer) {
  auto& camera = scene.AddChild(std::move(name), {0, -1, -10}).Add<engine::Camera>();
  camera.layers = 1 << layer;
  camera.order = layer - 10;
  camera.isMain = false;
  return camera;
}

void AddGoat(Node& river, BridgeFeedback& feedback) {
  feedback.character = &river.AddChild("Character", {-2, 2});
  feedback.characterSprite = &feedback.character->AddChild("Sprite");
  feedback.characterSprite->rotation = engine::Quaternion::Euler(0, 0, 4);
  feedback.characterSprite->Add<engine::Group>().order = 10;
  Node& body = feedback.characterSprite->AddChild("Goat");
  auto& goat = body.Add<Goat>();
  feedback.characterAnimator = &feedback.character->Add<engine::Animator>();
  feedback.characterAnimator->Add({.name = "Stands"});
  feedback.characterAnimator->Add(
      {.name = "Falls", .seconds = .5f, .trigger = "Fall", .pose = [&](float time) {
         goat.mood = Goat::Mood::Afraid;
         body.position = {0, -40 * time * time};
       }});
}

}  // namespace

void BuildBridge(engine::Scene& scene) {
  RoundSet round(scene, DrawGorge, {.hasFormula = false});
  round.background.Switch(false);
  scene.root.FindBelow<InputController2D>(true)->node.Switch(false);  // planks are pressed
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetBridgeSounds().music).playOnAwake = true;
  scene.AddChild("Eye", {0, 0, -10}).Add<engine::Camera>().layers = 1 << Panels;
  auto& game = scene.AddChild("Game").Add<BridgeGame>();
  game.node.Add<BridgeTestAssistant>().game = &game;
  auto& feedback = scene.AddChild("Feedback").Add<BridgeFeedback>();
  game.feedback = &feedback;
  feedback.camera = &AddCamera(scene, "Camera", River);
  feedback.foregroundCamera = &AddCamera(scene, "ForegroundCamera", Foreground);

  Node& river = scene.AddChild("River");
  river.layer = River;
  feedback.camera->node.layer = River;
  Node& sky = feedback.camera->node.AddChild("Gorge", {0, 0, 50});
  sky.Add<engine::Drawing>([&camera = *feedback.camera](Painter& paint) {
       const Size screen = engine::Canvas::GetSize();
       const auto whole = paint.Place({0, 0}, 0, camera.halfHeight / 5);
       const auto corner = paint.Place({screen.width / -2, screen.height / -2});
       paint.Cached("gorge", screen, [&] { DrawGorge(paint, screen.width); });
     })
      .order = RoundSet::behind;

  Node& behind = river.AddChild("Behind");
  behind.Add<engine::Group>().order = -10;
  game.firstPlankValue = &BuildStart(river);
  game.plankContainer = &river.AddChild("Planks");
  game.plankPrefabs = {BuildPlank<108>, BuildPlank<130>, BuildPlank<150>};
  game.plankGoal = &BuildGoal(*game.plankContainer);
  game.bridgeName = &round.AddSign(330);
  AddGoat(river, feedback);
  feedback.plankContainer = game.plankContainer;
  feedback.goalPlank = game.plankGoal;
  feedback.winScreen = &river.AddChild("WinScreen");
  feedback.loseScreen = &river.AddChild("LoseScreen", {0, -5});
  feedback.loseScreen->Add<engine::Drawing>(DrawHippo).order = 20;
  for (auto* end : {feedback.winScreen, feedback.loseScreen}) end->Switch(false);

  auto& background = scene.AddChild("BackgroundGenerator").Add<BackgroundGenerator>();
  background.game = &game;
  background.character = feedback.character;
  background.container = &behind;
  background.prefabs = {BuildRock, BuildPine};
  background.yPos = -2.4f;
  background.yAmplitude = .3f;
  background.frequenceRange = {4, 9};
  Node& front = scene.AddChild("Foreground", {0, -9});
  front.layer = Foreground;
  auto& foreground = scene.AddChild("ForegroundGenerator").Add<ForegroundGenerator>();
  foreground.game = &game;
  foreground.container = &front;
  foreground.prefabs = {{BuildReeds, 7}, {BuildLily, 5}};
  round.Play(game);
}

}  // namespace minigames::bridge
