// A log that reaches into the forest, and two beavers who saw pieces off its end.
#include "engine/scene.h"
#include "minigames/framework/depth.h"
#include "minigames/framework/round_set.h"
#include "minigames/lumberjack/beaver.h"
#include "minigames/lumberjack/forest.h"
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
constexpr float handle = 1.55f;               // from the middle of the saw

LumberjackStake& BuildStake(Node& parent) {
  constexpr float length = .7f, middle = -.07f;
  Node& node = parent.AddChild("Stake");
  node.Add<engine::Group>();
  node.Add<engine::SpaceBox>(Vector3(2 * logRadius, 2 * logRadius, length), Vector3(0, 0, middle));
  node.Add<engine::ThrownBody>().floor.reset();
  auto& stake = node.Add<LumberjackStake>();
  for (int i = 0; i < 13; i++) stake.stakes.push_back(i % 2 ? BuildLightPiece : BuildDarkPiece);
  stake.textValue = &node.AddChild("Value", {0, 0, middle - length / 2})
                         .Add<engine::Label>("", 76.f, 0x7A4208_rgb);
  stake.textValue->order = 1;
  return stake;
}

LumberjackSaw& AddSaw(Node& world) {
  // It moves within its place: what is nearer than that, as the piece that it cuts, hides it.
  Node& place = world.AddChild("SawPlace", {0, logHeight});
  place.Add<engine::Group>();
  Node& node = place.AddChild("Saw");
  auto& saw = node.Add<LumberjackSaw>();
  saw.startYPos = logRadius + .12f;
  saw.endYPos = -logRadius + .2f;
  node.Add<engine::Drawing>([](Painter& paint) {
    constexpr float reach = handle / unit;
    for (int i = -12; i <= 12; i++) paint.RoundBox({i * 8.f, -2}, {9, 9}, 1, 0x8D9CC6_rgb, 45);
    paint.RoundBox({0, -16}, {2 * reach, 28}, 6, {0xEEF3FB_rgb, 0xB9C4DE_rgb});
    for (float side : {-1.f, 1.f})
      paint.RoundBox({side * reach, -34}, {16, 66}, 8,
                     {0xFFB35C_rgb, 0xE58A12_rgb, 0xA85F0A_rgb, 3});
  });
  for (float side : {-1.f, 1.f}) {
    Node& hand = node.AddChild("Hand", {side * handle, 34 * unit});
    hand.Add<engine::Drawing>(DrawPaw).order = 1;
    saw.handsToHide.push_back(&hand);
  }
  const auto& sounds = GetLumberjackSounds();
  saw.audioHop0 = sounds.hop0;
  saw.audioHop1 = sounds.hop1;
  saw.audioSaw = sounds.saw;
  saw.audioCutWood = sounds.cutWood;
  return saw;
}

Lumberjack& AddLumberjack(Node& world, const Beaver::Look& look, const Node& hand) {
  Node& node = world.AddChild("Lumberjack", {look.side * 2.3f, 0, .4f});
  node.Add<engine::Group>();
  auto& beaver = node.Add<Beaver>(look, hand);
  auto& lumberjack = node.Add<Lumberjack>();
  auto& animator = node.Add<engine::Animator>();
  lumberjack.animator = &animator;
  animator.Add({.name = "Saw", .pose = [&](float) { beaver.lean = animator.Number("cutBlend"); }});
  const auto end = [&](std::string trigger, Beaver::Mood mood) {
    animator.Add(
        {.name = trigger, .seconds = 20, .trigger = trigger, .pose = [&, mood](float time) {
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

LumberjackSpeechBubble& AddBubble(Node& world, float side) {
  Node& node = world.AddChild("Bubble", {side * 1.9f, 3.8f});
  node.Add<engine::Group>().order = 1;
  node.Add<engine::Drawing>([](Painter& paint) { Panel(paint, {110, 90}, 34); });
  auto& bubble = node.Add<LumberjackSpeechBubble>();
  bubble.text = &node.AddChild("Count").Add<engine::Label>("", 72.f);
  return bubble;
}

LumberjackCutDirectionArrow& AddArrow(Node& world) {
  Node& node = world.AddChild("Arrow", {0, -.2f, -2});
  node.Add<engine::Group>().order = 1;
  auto& arrow = node.Add<LumberjackCutDirectionArrow>();
  Node& shape = node.AddChild("Shape");
  arrow.spriteRenderer = &shape.Add<engine::Drawing>([](Painter& paint) {
    paint.Line({-50, 0}, {60, 0}, 24, coral);
    for (float side : {-1.f, 1.f}) paint.Line({-60, 0}, {-26, side * 32}, 24, coral);
  });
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

  Node& rig = world.AddChild("CameraRig", {0, 6.6f, -12.6f});
  rig.rotation = engine::Quaternion::Euler(17, 0, 0);
  auto& camera = AddDepthCamera(rig, 32);
  auto& zoom = camera.node.Add<LumberjackCameraZoom>();
  zoom.sawField = 31.4f;
  zoom.resultField = 28;
  constexpr float far = 60;
  Node& forest = rig.AddChild("Forest", {0, 0, far});
  const float size = 2 * far * std::tan(16 * engine::radian) / 10;
  forest.scale = {size, size, 1};
  forest.Add<engine::Drawing>(DrawForest).order = -1;

  game.textQuestion = &round.AddSign();
  game.stakePrefab = BuildStake;
  game.stakeParent = &world.AddChild("Log", {0, logHeight});
  game.audioBackground = sounds.background;
  game.bubble0 = &AddBubble(world, -1);
  game.bubble1 = &AddBubble(world, 1);

  auto& saw = AddSaw(world);
  game.lumberjackSaw = &saw;
  saw.lumberjack0 =
      &AddLumberjack(world, {-1, coral, leaf, 0xF0A04B_rgb, 196}, *saw.handsToHide[0]);
  saw.lumberjack1 = &AddLumberjack(world, {1, aqua, coral, 0xF4ECE6_rgb, 172}, *saw.handsToHide[1]);
  saw.cutDirectionArrow = &AddArrow(world);
  saw.cameraZoom = &zoom;

  feedback.game = &game;
  feedback.light = round.background.FindBelow<Place>();
  feedback.light->tint = ink.Faded(0);
  feedback.darkColor = ink.Faded(.45f);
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
