// A corridor in perspective, with flat panels before it.
#include "app/audio/audio_event_player.h"
#include "engine/scene.h"
#include "minigames/framework/depth.h"
#include "minigames/framework/round_set.h"
#include "minigames/go_to_wc/bunny.h"
#include "minigames/go_to_wc/corridor.h"
#include "minigames/go_to_wc/go_to_wc_game.h"
#include "minigames/go_to_wc/go_to_wc_sounds.h"

namespace minigames::go_to_wc {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Node;
using engine::Quaternion;
using engine::Vector3;

constexpr float puffSeconds = 1.8f;

/// A cloud that smells of flowers.
void DrawPuff(Painter& paint, float seconds) {
  constexpr Color colors[] = {0xD8F5CB_rgb, 0xFFF0C9_rgb, 0xF6DDF3_rgb};
  const float part = seconds / puffSeconds, flight = EaseOut(std::min(1.f, part * 1.6f));
  for (int i = 0; i < 16; i++) {
    const float turn = i * 2.4f, far = (40 + i * 4) * flight;
    paint.SoftSpot({far * std::cos(turn), far * std::sin(turn) * .8f - 40 * part},
                   Size{64, 64} * (1 + .5f * flight),
                   colors[i % 3].Faded(std::clamp(1.3f - 3.4f * part, 0.f, .8f)), .35f);
  }
  const char* flowers[] = {"🌸", "🌼", "🌷"};
  for (int i = 0; i < 9; i++) {
    const float turn = i * .7f + .3f, far = (90 + i * 5 % 4 * 14) * flight;
    paint.Emoji(flowers[i % 3],
                {far * std::cos(turn), far * std::sin(turn) * .8f - 40 * part + 60 * part * part},
                26 * std::min(1.f, 3 * (1 - part)), 200 * part);
  }
}

/// Lies on the floor below the walker.
struct WalkerShadow : engine::Component {
  const engine::SpaceBox* walker = nullptr;
  void LateUpdate() override {
    const Vector3 at = walker->WorldMiddle();
    node.SetWorldPosition({at.x, .01f, at.z});
    node.SetWorldRotation(Quaternion::Euler(90, 0, 0));
  }
};

WCPlayer& AddWalker(Node& world) {
  Node& node = world.AddChild("Walker");
  auto& walker = node.Add<WCPlayer>();
  auto& box = node.Add<engine::SpaceBox>(Vector3(.9f, 1, .4f), Vector3(0, .5f, 0));
  node.Add<engine::ThrownBody>();
  Node& figure = node.AddChild("Bunny");
  figure.scale = {.7f, .7f, .7f};
  figure.Add<engine::Group>().order = Walker;
  figure.Add<BunnySide>(walker, false);
  Node& face = figure.AddChild("Face");
  face.rotation = Quaternion::Euler(0, 180, 0);
  face.Add<BunnySide>(walker, true);
  Node& shadow = node.AddChild("Shadow");
  shadow.Add<WalkerShadow>().walker = &box;
  shadow.Add<engine::Drawing>([](Painter& paint) {
          GroundShadow(paint, {0, 0}, {90, 60});
        })
      .order = Shadow;

  walker.cameraRig = &node.AddChild("CameraRig", {0, 2.5f, -4.7f});
  walker.cameraRig->rotation = Quaternion::Euler(9, 0, 0);
  walker.camera = &AddDepthCamera(*walker.cameraRig, 42);

  Node& puff = world.AddChild("Puff");
  puff.scale = {1.3f, 1.3f, 1.3f};
  walker.fxFart = &puff.Add<engine::ParticleEffect>(DrawPuff, puffSeconds);
  walker.fxFart->order = Puff;
  walker.audioWalk = GetGoToWCSounds().walk;
  walker.audioFartLose = GetGoToWCSounds().fartLose;
  walker.audioFartWin = GetGoToWCSounds().fartWin;
  return walker;
}

}  // namespace

void BuildGoToWC(engine::Scene& scene) {
  RoundSet round(scene, Room,
                 {.hasFormula = false, .task = {.position = {0, -34}}});  // the walls ask,
  round.background.Switch(false);  // and the corridor is the place
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetGoToWCSounds().music).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<GotoWCGame>();
  game.eachAnswerTime = 4.5f;

  Node& world = AddDepth(scene);
  game.player = &AddWalker(world);
  game.map = &world.AddChild("Map").Add<WCMap>();
  game.map->player = game.player;
  game.map->walkQuestionPrefab = BuildWalkQuestion;
  game.map->walkDeadEndPrefab = BuildDeadEnd;
  game.map->finalWalkPrefab = BuildFinalWalk;
  game.map->directionSigns = &world.AddChild("DirectionSigns");
  for (bool isRight : {true, false}) {
    Node& sign = game.map->directionSigns->AddChild(isRight ? "CorrectSign" : "WrongSign");
    sign.AddChild("", {isRight ? 2.f : -2.f, 0}).Add<engine::Drawing>([=](Painter& paint) {
      DrawSign(paint, isRight);
    });
    (isRight ? game.map->correctSign : game.map->wrongSign) = &sign;
  }
  round.Play(game);
}

}  // namespace minigames::go_to_wc
