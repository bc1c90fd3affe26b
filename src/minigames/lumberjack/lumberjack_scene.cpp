// A log that reaches into the forest, and two beavers who saw pieces off its end.
#include "engine/scene.h"
#include "minigames/framework/depth.h"
#include "minigames/framework/round_set.h"
#include "minigames/lumberjack/beaver.h"
#include "minigames/lumberjack/forest.h"
#include "minigames/lumberjack/log_piece.h"
#include "minigames/lumberjack/lumberjack_feedback.h"
#include "minigames/lumberjack/lumberjack_sounds.h"

namespace minigames::lumberjack {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Node;
using engine::Vector3;

constexpr float logHeight = logRadius + .1f;  // of its middle
constexpr float handle = 1.4f;                // from the middle of the saw
constexpr float pitch = 17;                   // the camera looks down by so many degrees
constexpr float field = 32, distance = 14;    // what it sees at once, and how far from the log

LumberjackStake& BuildStake(Node& parent) {
  Node& node = parent.AddChild("Stake");
  node.Add<engine::Group>();
  node.Add<engine::SpaceBox>(Vector3(2 * logRadius, 2 * logRadius, stakeLength),
                             Vector3(0, 0, stakeMiddle));
  node.Add<engine::ThrownBody>().floor.reset();
  auto& stake = node.Add<LumberjackStake>();
  for (int i = 0; i < 13; i++) stake.stakes.push_back(i % 2 ? BuildLightPiece : BuildDarkPiece);
  stake.textValue = &node.AddChild("Value", {0, 0, stakeMiddle - stakeLength / 2})
                         .Add<engine::Label>("", 76.f, 0x7A4208_rgb);
  stake.textValue->order = 1;
  stake.textValue->maxWidth = 74;
  return stake;
}

/// Falls as long as the saw cuts.
struct Sawdust : engine::Component {
  const LumberjackSaw* saw = nullptr;
  engine::ParticleEffect* dust = nullptr;
  float cut = 0;
  void LateUpdate() override {
    const float before = std::exchange(cut, saw->SawProgress());
    if (cut <= before || dust->IsPlaying()) return;
    dust->node.position.y = saw->node.position.y;
    dust->Play();
  }
};

LumberjackSaw& AddSaw(Node& world) {
  // It moves within its place: what is nearer than that, as the piece that it cuts, hides it.
  Node& place = world.AddChild("SawPlace", {0, logHeight});
  place.Add<engine::Group>();
  Node& node = place.AddChild("Saw");
  auto& saw = node.Add<LumberjackSaw>();
  saw.startYPos = logRadius + .08f;
  saw.endYPos = -logRadius + .2f;
  node.Add<engine::Drawing>([](Painter& paint) {
    constexpr float reach = handle / unit;
    for (int i = -12; i <= 12; i++) paint.RoundBox({i * 8.f, -2}, {9, 9}, 1, 0x8D9CC6_rgb, 45);
    paint.RoundBox({0, -16}, {2 * reach, 28}, 6, {0xEEF3FB_rgb, 0xB9C4DE_rgb});
    for (float side : {-1.f, 1.f})
      paint.RoundBox({side * reach, -20}, {16, 56}, 8,
                     {0xFFB35C_rgb, 0xE58A12_rgb, 0xA85F0A_rgb, 3});
  });
  for (float side : {-1.f, 1.f}) {
    Node& hand = node.AddChild("Hand", {side * handle, 13 * unit});
    hand.Add<engine::Drawing>(DrawPaw).order = 1;
    saw.handsToHide.push_back(&hand);
  }
  auto& sawdust = place.Add<Sawdust>();
  sawdust.saw = &saw;
  sawdust.dust = &place.AddChild("Dust").Add<engine::ParticleEffect>(DrawSawdust, .5f);
  const auto& sounds = GetLumberjackSounds();
  saw.audioHop0 = sounds.hop0;
  saw.audioHop1 = sounds.hop1;
  saw.audioSaw = sounds.saw;
  saw.audioCutWood = sounds.cutWood;
  return saw;
}

Lumberjack& AddLumberjack(Node& world, const Beaver::Look& look, const Node& hand) {
  Node& node = world.AddChild("Lumberjack", {look.side * 2.22f, 0, .4f});
  node.rotation = engine::Quaternion::Euler(pitch, 0, 0);
  auto& group = node.Add<engine::Group>();
  auto& beaver = node.Add<Beaver>(look, hand);
  auto& lumberjack = node.Add<Lumberjack>();
  auto& animator = node.Add<engine::Animator>();
  lumberjack.animator = &animator;
  animator.Add({.name = "Saw", .pose = [&](float) { beaver.lean = animator.Number("cutBlend"); }});
  const auto end = [&](std::string trigger, Beaver::Mood mood) {
    animator.Add(
        {.name = trigger, .seconds = 20, .trigger = trigger, .pose = [&, mood](float time) {
           group.order = 1;  // before the saw
           beaver.mood = mood;
           beaver.time = time;
         }});
  };
  end("win", Beaver::Glad);
  end("lose", Beaver::Wet);
  lumberjack.fxSweat =
      &node.AddChild("Sweat", {0, look.height * unit}).Add<engine::ParticleEffect>(DrawSweat, .5f);
  return lumberjack;
}

LumberjackSpeechBubble& AddBubble(Node& view, float side) {
  Node& node = view.AddChild("Bubble", {side * 1.75f, 1.75f, distance});
  node.Add<engine::Group>().order = 1;
  node.Add<engine::Drawing>([=](Painter& paint) {
    paint.RoundBox({side * 18, 44}, {34, 34}, 6, creamLip, 45);  // points at who speaks
    Panel(paint, {112, 92}, 36);
  });
  auto& bubble = node.Add<LumberjackSpeechBubble>();
  bubble.text = &node.AddChild("Count").Add<engine::Label>("", 72.f);
  return bubble;
}

/// With a finger that follows it.
void DrawArrow(Painter& paint) {
  constexpr float reach = 120;
  for (const auto& [color, width] : {std::pair{white, 40.f}, {coral, 24.f}}) {
    paint.Line({-reach, 0}, {reach, 0}, width, color);
    for (float side : {-1.f, 1.f}) paint.Line({-reach, 0}, {34 - reach, side * 34}, width, color);
  }
  const float part = std::min(1.f, std::fmod(float(engine::loop.time), 1.2f));
  paint.Emoji("👆", {engine::Mix(reach, -reach, engine::Eased(engine::Ease::InOutSine, part)), 22},
              84);
}

LumberjackCutDirectionArrow& AddArrow(Node& view) {
  Node& node = view.AddChild("Arrow", {0, -3.2f, distance});
  node.Add<engine::Group>().order = 1;
  auto& arrow = node.Add<LumberjackCutDirectionArrow>();
  Node& shape = node.AddChild("Shape");
  arrow.spriteRenderer = &shape.Add<engine::Drawing>(DrawArrow);
  arrow.animator = &shape.Add<engine::Animator>();
  arrow.animator->Add({.name = "Shown"});
  arrow.animator->Add({.name = "Hidden",
                       .seconds = .2f,
                       .trigger = "hide",
                       .moves = {{shape.scale, {{0, {1, 1, 1}}, {.2f, {}}}}}});
  return arrow;
}

/// The light over the forest, while it isn't day.
void Shade(Painter& paint, float width) { paint.Gradient({width / 2, 360}, {width, 720}, white); }

}  // namespace

void BuildLumberjack(engine::Scene& scene) {
  RoundSet round(scene, Shade, {.hasFormula = false});
  const auto& sounds = GetLumberjackSounds();
  auto& game = scene.AddChild("Game").Add<LumberjackGame>();
  auto& feedback = game.node.Add<LumberjackFeedback>();
  Node& world = AddDepth(scene);

  Node& view = world.AddChild("View", {0, 6.5f, -12.6f});
  view.rotation = engine::Quaternion::Euler(pitch, 0, 0);
  auto& zoom = AddDepthCamera(view, field).node.Add<LumberjackCameraZoom>();
  zoom.sawField = field - .6f;
  zoom.resultField = field - 2.5f;
  Node& forest = view.AddChild("Forest", {0, 0, 60});
  const float size = 2 * forest.position.z * std::tan(field / 2 * engine::radian) / 10;
  forest.scale = {size, size, 1};
  forest.Add<engine::Drawing>(DrawForest).order = -1;

  game.textQuestion = &round.AddSign();
  game.stakePrefab = BuildStake;
  game.stakeParent = &world.AddChild("Log", {0, logHeight});
  game.audioBackground = sounds.background;
  game.bubble0 = &AddBubble(view, -1);
  game.bubble1 = &AddBubble(view, 1);

  auto& saw = AddSaw(world);
  game.lumberjackSaw = &saw;
  saw.lumberjack0 =
      &AddLumberjack(world, {-1, coral, leaf, 0xF0A04B_rgb, 254}, *saw.handsToHide[0]);
  saw.lumberjack1 = &AddLumberjack(world, {1, aqua, coral, 0xF4ECE6_rgb, 236}, *saw.handsToHide[1]);
  saw.cutDirectionArrow = &AddArrow(view);
  saw.cameraZoom = &zoom;

  feedback.game = &game;
  feedback.light = round.background.FindBelow<Place>();
  feedback.light->tint = ink.Faded(0);
  feedback.darkColor = (0x38489A_rgb).Faded(.36f);
  feedback.fxRain = &scene.AddChild("Rain").Add<engine::ParticleEffect>(DrawRain, 12.f);
  feedback.cameraZoom = &zoom;
  feedback.lumberjacks = {saw.lumberjack0, saw.lumberjack1};
  feedback.saw = &saw;
  feedback.audioWin = sounds.win;
  feedback.audioLose = sounds.lose;
  feedback.backgroundMusicPlayer =
      &scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.music);
  feedback.backgroundMusicPlayer->playOnAwake = true;
  round.Play(game);
}

}  // namespace minigames::lumberjack
