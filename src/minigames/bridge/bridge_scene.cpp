// Two cameras follow the goat, one of them faster: what is near the eye passes by. A third one
// stands still and sees the panels.
#include "app/audio/audio_event_player.h"
#include "engine/particle_effect.h"
#include "engine/scene.h"
#include "minigames/bridge/bridge_sounds.h"
#include "minigames/bridge/generators.h"
#include "minigames/bridge/goat.h"
#include "minigames/bridge/gorge.h"
#include "minigames/bridge/hippo.h"
#include "minigames/bridge/test_assistant.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"

namespace minigames::bridge {
namespace {
using namespace app::look;
using namespace framework;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Quaternion;

enum Layer { Panels, River, Foreground };
enum Order { Behind = -10, Walker = 10, Bathing = 20, Hint = 30 };
constexpr float surface = -5.8f;  // of the water, where things fall into it

engine::Camera& AddCamera(engine::Scene& scene, std::string name, Layer layer) {
  auto& camera = scene.AddChild(std::move(name), {0, -.6f, -10}).Add<engine::Camera>();
  camera.node.layer = layer;
  camera.layers = 1 << layer;
  camera.order = layer - 10;
  camera.isMain = false;
  return camera;
}

/// Goes with the camera, however much that sees.
void AddGorge(engine::Camera& camera) {
  Node& node = camera.node.AddChild("Gorge", {0, 0, 50});
  node.Add<engine::Drawing>([&camera](Painter& paint) {
        const auto whole = paint.Place({0, 0}, 0, camera.halfHeight / 5);
        PaintScreen(paint, "gorge", [&](float width) { DrawGorge(paint, width); });
      })
      .order = RoundSet::behind;
}

/// Comes up from the water when it is switched on.
Node& AddHippo(Node& river, std::string name, HippoFace face, float after) {
  Node& node = river.AddChild(std::move(name), {0, surface});
  Node& hippo = node.AddChild("Hippo");
  hippo.scale = {};
  hippo.Add<engine::Group>().order = Bathing;
  hippo.Add<engine::Drawing>([face](Painter& paint) { DrawHippo(paint, face); });
  node.Add<engine::Animator>().Add(
      {.name = "Rises", .seconds = after + .5f, .pose = [&hippo, after](float time) {
         const float part = std::clamp((time - after) / .5f, 0.f, 1.f);
         hippo.scale = {.6f + .16f * EaseOut(part), .76f * Eased(Ease::OutBack, part), 1};
       }});
  node.Switch(false);
  return node;
}

void AddGoat(Node& river, BridgeFeedback& feedback) {
  feedback.character = &river.AddChild("Character", {-2, 2});
  feedback.characterSprite = &feedback.character->AddChild("Sprite");
  feedback.characterSprite->rotation = Quaternion::Euler(0, 0, 4);
  Node& body = feedback.characterSprite->AddChild("Goat");
  auto& goat = body.Add<Goat>();
  goat.order = Walker;

  // Whoever falls comes up again on a hippo. If nobody did, it brings the time.
  Node& head = *feedback.loseScreen->FindChild("Hippo");
  Node& passenger = head.AddChild("Passenger", {0, 3.7f});
  passenger.Add<Goat>(Goat::Mood::Wet);
  passenger.Switch(false);
  Node& clock = AddDrawing(head, "Clock", {0, 250}, 0, [](Painter& paint) {
                  paint.Emoji("⏰", {0, 0}, 130, 5 * std::sin(float(engine::loop.time) * 30));
                }).node;
  auto& splash = river.AddChild("Splash").Add<engine::ParticleEffect>(DrawSplash, 1.f);
  splash.order = Bathing - 1;

  auto& animator = feedback.character->Add<engine::Animator>();
  feedback.characterAnimator = &animator;
  animator.Add({.name = "Stands"});
  animator.Add(
      {.name = "Eats", .trigger = "Win", .pose = [&](float) { goat.mood = Goat::Mood::Eating; }});
  constexpr float waits = .15f, falls = .5f;  // seconds
  animator.Add({.name = "Falls",
                .seconds = waits + falls,
                .trigger = "Fall",
                .pose =
                    [&](float time) {
                      goat.mood = Goat::Mood::Afraid;
                      const float part = std::max(0.f, time - waits) / falls;
                      body.position.y = -8 * part * part;
                      body.rotation = Quaternion::Euler(0, 0, -30 * part);
                    },
                .events = {{waits + falls * .9f, [&] {
                              body.scale = {};
                              passenger.Switch(true);
                              clock.Switch(false);
                              splash.node.position = {feedback.character->position.x, surface};
                              splash.Play();
                            }}}});
}

void AddScenery(engine::Scene& scene, BridgeGame& game, Node& river) {
  auto& background = scene.AddChild("BackgroundGenerator").Add<BackgroundGenerator>();
  background.game = &game;
  background.character = game.feedback->character;
  background.container = &river.AddChild("Behind");
  background.container->Add<engine::Group>().order = Behind;
  background.prefabs = {BuildIsland, BuildRock};
  background.yPos = -2.45f;
  background.yAmplitude = .25f;
  background.frequenceRange = {5, 11};

  auto& foreground = scene.AddChild("ForegroundGenerator").Add<ForegroundGenerator>();
  foreground.game = &game;
  foreground.container = &scene.AddChild("Foreground", {0, -11.5f});
  foreground.container->layer = Foreground;
  foreground.prefabs = {{BuildReeds, 9}, {BuildLilies, 8}};
}

/// Around each plank, until the goat steps on one.
struct PlankRings : Demonstration {
  const Node* planks = nullptr;
  void Show(Painter& paint, float seconds) override {
    for (const auto* plank : planks->FindAllBelow<Plank>()) {
      const engine::Vector3 place = plank->plankValueText->node.WorldPosition();
      const auto ring = paint.Place({place.x / unit, -place.y / unit});
      DrawPulse(paint, 170, seconds);
    }
  }
};

}  // namespace

void BuildBridge(engine::Scene& scene) {
  const auto& sounds = GetBridgeSounds();
  RoundSet round(scene, DrawGorge,
                 {.hasFormula = false,
                  .bonusWay = {{-7.2f, -2.6f}, {-6.6f, 1}, {-5.6f, 2.3f}, {-3.6f, 2.6f}}});
  // The river has the place and the touches.
  round.background.Switch(false);
  scene.root.FindBelow<InputController2D>()->node.Switch(false);
  scene.AddChild("Eye", {0, 0, -10}).Add<engine::Camera>().layers = 1 << Panels;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.music).playOnAwake = true;

  auto& game = scene.AddChild("Game").Add<BridgeGame>();
  game.node.Add<BridgeTestAssistant>().game = &game;
  auto& feedback = scene.AddChild("Feedback").Add<BridgeFeedback>();
  game.feedback = &feedback;
  feedback.camera = &AddCamera(scene, "Camera", River);
  feedback.foregroundCamera = &AddCamera(scene, "ForegroundCamera", Foreground);
  AddGorge(*feedback.camera);

  Node& river = scene.AddChild("River");
  river.layer = River;
  game.bridgeName = &round.AddSign(330);
  game.firstPlankValue = &BuildStart(river);
  game.plankContainer = feedback.plankContainer = &river.AddChild("Planks");
  for (float length : {118.f, 130.f, 144.f})
    game.plankPrefabs.push_back([=](Node& bridge) -> Plank& { return BuildPlank(bridge, length); });
  game.plankGoal = &BuildGoal(*game.plankContainer);
  feedback.goalPlank = game.plankGoal;
  feedback.winScreen = &AddHippo(river, "WinScreen", HippoFace::Shocked, .4f);
  feedback.loseScreen = &AddHippo(river, "LoseScreen", HippoFace::Kind, .5f);
  AddGoat(river, feedback);
  feedback.hint = &river.AddChild("Hint");
  auto& rings = feedback.hint->Add<PlankRings>();
  rings.planks = feedback.plankContainer;
  rings.order = Hint;
  feedback.stepSound = sounds.step;
  feedback.fallSound = sounds.fall;
  feedback.winSound = sounds.win;
  feedback.loseSound = app::GetSounds().wrong;
  AddScenery(scene, game, river);
  round.Play(game);
}

}  // namespace minigames::bridge
