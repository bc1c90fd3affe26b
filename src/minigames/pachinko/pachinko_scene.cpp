// A wall with a ball at its top and cups at its bottom.
#include "app/audio/audio_event_player.h"
#include "engine/painter.h"
#include "engine/tween.h"
#include "minigames/framework/round_set.h"
#include "minigames/pachinko/brush.h"
#include "minigames/pachinko/level_creator.h"
#include "minigames/pachinko/pachinko_game.h"
#include "minigames/pachinko/pachinko_sounds.h"

namespace minigames::pachinko {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Collider;
using engine::Node;
using engine::Vector3;

constexpr float halfHeight = 10;  // of what the camera sees
constexpr float perUnit = engine::Picture::perWorldUnit;
constexpr Size cup{4.4f, 2.4f};
// The links of the zigzag lie 2.1 and more apart: the ball must fall through.
constexpr float ballRadius = .8f, thickness = .35f;
constexpr float ballHeight = 7.6f;

/// What stands in front, from the back.
enum Order { CupBack = -9, Platforms, Robot, Rolling, CupFront, Walls, Stroke, Sparks };

template <class Draw>
engine::Drawing& AddDrawing(Node& node, int order, Draw draw) {
  auto& drawing = node.Add<engine::Drawing>(draw);
  drawing.order = order;
  return drawing;
}

// ---------------------------------------------------------------- the board

Platform& BuildPlatform(Node& parent, float length, bool isDrawn) {
  Node& node = parent.AddChild(isDrawn ? "Platform" : "Obstacle");
  node.Add<Collider>(Size{length, thickness}).bounce = .2f;
  AddDrawing(node, Platforms, [=, &node](Painter& paint) {
    const Size size{length * perUnit, thickness * perUnit};
    const bool isUpsideDown = (node.WorldRotation() * Vector3(0, 1)).y < 0;
    auto upright = paint.Place({0, 0}, isUpsideDown ? 180 : 0);
    paint.SoftBox({0, 10}, size, 13, 14, ink.Faded(.2f));
    paint.RoundBox({0, 0}, size, 13,
                   isDrawn ? Fill{0xFF9C86_rgb, coral, 0xC94A45_rgb, 7}
                           : Fill{0xB9C4F2_rgb, 0x93A1DE_rgb, 0x6474BD_rgb, 7});
  });
  return node.Add<Platform>();
}

/// `side` is 1 for the right one. A slope at its foot leads into the outer cup.
constexpr float slopeTop = -5.2f, slopeFoot = cup.height - halfHeight;

Node& AddWall(engine::Scene& scene, std::string name, float side, float slopeWidth) {
  constexpr float high = 60;
  Node& wall = scene.AddChild(std::move(name));
  wall.Add<Collider>(Size{2, high}, Vector2{side, 0}).bounce = .3f;
  AddDrawing(wall, Walls, [=](Painter& paint) {
    paint.Gradient({side * 300, 0}, {600, 1440}, {0x7F8FDB_rgb, 0x5C6CBE_rgb});
    paint.Gradient({side * 10, 0}, {20, 1440}, {0xB9C4F2_rgb, 0x93A1DE_rgb});
    if (slopeWidth == 0) return;
    paint.Line({side * 8, -slopeTop * perUnit + 14},
               {-side * slopeWidth * perUnit, -slopeFoot * perUnit + 14}, 24,
               {0xB9C4F2_rgb, 0x93A1DE_rgb, 0x6474BD_rgb, 6});
  });
  return wall;
}

void AddSlope(Node& slopes, float side, float wallX, float slopeWidth) {
  std::vector<Vector2> corners{{0, slopeFoot}, {0, slopeTop}, {-side * slopeWidth, slopeFoot}};
  if (side < 0) std::swap(corners[1], corners[2]);
  slopes.AddChild("Slope", {side * wallX, 0}).Add<Collider>(corners);
}

Receptacle& BuildReceptacle(Node& parent) {
  constexpr float rim = .3f;
  Node& node = parent.AddChild("Receptacle");
  auto& receptacle = node.Add<Receptacle>();
  node.Add<Collider>(Size{cup.width - 2 * rim, 1}, Vector2{0, .8f}).isTrigger = true;
  Node& shell = node.AddChild("Shell");
  for (float side : {-1.f, 1.f})
    shell.Add<Collider>(Size{rim, cup.height},
                        Vector2{side * (cup.width - rim) / 2, cup.height / 2});
  shell.Add<Collider>(Size{cup.width, rim}, Vector2{0, rim / 2});
  AddDrawing(shell, CupBack, [](Painter& paint) {
    paint.RoundBox({0, -cup.height * perUnit}, {cup.width * perUnit, 60}, 30, 0x5C6CBE_rgb);
  });
  AddDrawing(shell, CupFront, [](Painter& paint) {
    const Size size = cup * perUnit;
    paint.SoftBox({0, -size.height / 2 + 14}, size, 40, 20, ink.Faded(.22f));
    paint.RoundBox({0, -size.height / 2}, size, 40, {white, cream, creamLip, 10});
  });
  auto& label = node.AddChild("Value", {0, cup.height / 2}).Add<engine::Label>("", 130.f);
  label.maxWidth = cup.width * perUnit - 50;
  label.order = CupFront;
  receptacle.textValue = &label;
  return receptacle;
}

// ---------------------------------------------------------------- the ball

/// Its number can be read however it rolls.
struct StaysUpright : engine::Component {
  void LateUpdate() override { node.SetWorldRotation({}); }
};

void DrawBall(Painter& paint) {
  constexpr float size = 2 * ballRadius * perUnit;
  paint.Ellipse({0, 0}, {size, size}, {0xFFDB73_rgb, sun});
  for (int i = 0; i < 6; i++)
    paint.Arc({0, 0}, size / 2, 11, i * 60, 24, i % 2 ? 0xE58A12_rgb : coral);
}

Ball& AddBall(engine::Scene& scene) {
  Node& node = scene.AddChild("Ball", {0, ballHeight});
  auto& ball = node.Add<Ball>();
  ball.ballSupport = &node.AddChild("Support", {0, -ballRadius - .1f});
  ball.ballSupport->Add<Collider>(Size{2, .2f});

  Node& body = node.AddChild("BallBody");
  body.Add<engine::Body>();
  body.Add<Collider>(ballRadius).bounce = .35f;
  ball.inertiaController = &body.Add<BallInertiaController>();
  Node& look = body.AddChild("Look");
  look.Add<engine::SmoothMotion>();
  AddDrawing(look, Rolling, DrawBall);
  Node& value = look.AddChild("Value");
  value.Add<StaysUpright>();
  AddDrawing(value, Rolling, [](Painter& paint) { paint.Ellipse({0, 0}, {94, 94}, cream); });
  ball.valueText = &value.Add<engine::Label>("", 76.f);
  ball.valueText->maxWidth = 100;
  ball.valueText->order = Rolling;
  ball.ballAnimator = &look.Add<engine::Animator>();
  ball.ballAnimator->Add({.name = "Waiting"});
  ball.ballAnimator->Add({.name = "Rolling", .trigger = "Roll"});
  ball.ballAnimator->Add({.name = "Destroyed",
                          .seconds = .3f,
                          .trigger = "Destroy",
                          .moves = {{look.scale, {{0, {1, 1, 1}}, {.3f, {0, 0, 1}}}}}});

  Node& bubble = node.AddChild("Bubble");
  AddDrawing(bubble, Rolling, [](Painter& paint) {
    paint.Ellipse({0, 0}, {190, 190}, white.Faded(.3f));
    paint.Arc({0, 0}, 94, 7, 0, 359, white.Faded(.9f));
    paint.Arc({0, 0}, 76, 11, -45, 40, white.Faded(.9f));
  });
  ball.bubbleAnimator = &bubble.Add<engine::Animator>();
  ball.bubbleAnimator->Add({.name = "Hidden", .moves = {{bubble.scale, {{0, {0, 0, 1}}}}}});
  ball.bubbleAnimator->Add(
      {.name = "Shown",
       .seconds = .4f,
       .trigger = "Create",
       .moves = {{bubble.scale, {{0, {0, 0, 1}}, {.4f, {1, 1, 1}, engine::Ease::OutBack}}}}});
  ball.bubbleAnimator->Add({.name = "Burst",
                            .seconds = .15f,
                            .trigger = "Destroy",
                            .moves = {{bubble.scale, {{0, {1, 1, 1}}, {.15f, {0, 0, 1}}}}}});
  return ball;
}

Node& BuildRobot(Node& parent) {
  Node& robot = parent.AddChild("Robot");
  AddDrawing(robot, Robot, [](Painter& paint) {
    auto neck = paint.Place({0, -34});
    for (float side : {-1.f, 1.f}) {
      paint.Line({side * 80, 150}, {side * 140, 60}, 30, {aqua, deepAqua});
      paint.Ellipse({side * 142, 54}, {46, 46}, sun);
      paint.Superellipse({side * 40, 290}, {46, 80}, 2, {0xFFDB73_rgb, coral});
    }
    paint.Superellipse({0, 180}, {190, 190}, 3, {0x7FE0E8_rgb, aqua, deepAqua, 10});
    paint.Ellipse({0, 180}, {70, 70}, {white, paleAqua});
  });
  engine::Tween::Position(robot, {0, 11}, 1.6f).Eases(engine::Ease::InOutCubic);
  return robot;
}

}  // namespace

void BuildPachinko(engine::Scene& scene) {
  RoundSet round(scene, [](Painter&, float) {});
  auto& camera = scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  camera.halfHeight = halfHeight;

  Node& floor = scene.AddChild("Game", {0, -16});  // below the screen
  floor.Add<Collider>(Size{400, 2});
  auto& game = floor.Add<PachinkoGame>();
  game.camera = &camera;
  game.resultIndicator = &round.formula;
  game.receptaclePrefab = BuildReceptacle;
  const float ratio = camera.GetView().Aspect();
  const float besideTheTimer = ratio > 2 ? -.7f : 0;
  game.receptacleContainer = &scene.AddChild("Receptacles", {besideTheTimer, -halfHeight});

  auto& drawer = scene.AddChild("Drawer").Add<Drawer>();
  const std::vector colors{coral, sun, leaf, aqua, lilac};
  auto& brush = drawer.node.Add<Brush>();
  auto& sparks = drawer.node.Add<BrushSparks>();
  brush.drawer = sparks.drawer = &drawer;
  brush.colors = sparks.colors = colors;
  brush.order = Stroke;
  sparks.order = Sparks;
  for (auto** edge : {&drawer.edge1, &drawer.edge2}) {
    *edge = &drawer.node.AddChild("Edge");
    (*edge)->scale = {0, 0, 0};
    AddDrawing(**edge, Stroke, [](Painter& paint) { paint.Ellipse({0, 0}, {34, 34}, white); });
  }
  auto& platforms = scene.AddChild("Platforms").Add<PlatformCreator>();
  platforms.drawer = &drawer;
  platforms.platformPrefab = BuildPlatform;

  Ball& ball = AddBall(scene);
  game.ball = &ball;
  Node& target = ball.node.AddChild("TapTarget", {0, 0, -1});  // before all that is drawn there
  target.Add<Collider>(1.7f).isTrigger = true;
  auto& drop = target.Add<DropBallOnClick>();
  drop.ball = &ball;
  drop.platformCreator = &platforms;

  auto& help =
      scene.AddChild("Help", {0, cup.height - halfHeight - .5f}).Add<ReceptacleGameplayEnhancer>();
  help.node.Add<Collider>(Size{60, .5f}).isTrigger = true;
  auto& level = scene.AddChild("Level").Add<LevelCreator>();
  help.helpColliders = &level.node.AddChild("Slopes");
  level.platformCreator = &platforms;
  level.camera = &camera;
  level.ball = &ball;
  level.narrowestGap = 2 * ballRadius + thickness + .05f;
  const float wallX = halfHeight * ratio - level.decorationWidth;
  for (float side : {-1.f, 1.f}) {
    const float slopeWidth = 4.75f - cup.width / 2 - side * besideTheTimer;  // up to the outer cup
    auto*& wall = side > 0 ? level.rightWall : level.leftWall;
    wall = &AddWall(scene, side > 0 ? "RightWall" : "LeftWall", side,
                    ratio > help.activationScreenRatio ? slopeWidth : 0);
    AddSlope(*help.helpColliders, side, wallX, slopeWidth);
  }

  auto& feedback = scene.AddChild("Feedback").Add<PachinkoFeedback>();
  game.feedback = &feedback;
  feedback.camera = &camera;
  feedback.ball = &ball;
  feedback.drawer = &drawer;
  feedback.platformCreator = &platforms;
  feedback.robotBodyPrefab = BuildRobot;
  feedback.decor = &round.background.AddChild("Decor").Add<Decor>();
  feedback.decorAnimator = &feedback.decor->node.Add<engine::Animator>();
  feedback.duos = {
      {0x9CDDF5_rgb, 0xEAF8FA_rgb}, {0xB9E8C9_rgb, 0xF3FBEA_rgb}, {0xD3C6F5_rgb, 0xF8F1FB_rgb}};
  feedback.defeatDuos = {{0x6677C6_rgb, 0xE5B8D2_rgb}, {0x5A6DB0_rgb, 0xC9B5E3_rgb}};
  feedback.loseCurve = engine::Curve({{0, 0, 0, 0}, {1, 1, 2, 0}});
  feedback.winCurve = engine::Curve({{0, 0, 0, 0}, {1, 1.05f, 2, 0}});

  const auto& sounds = GetPachinkoSounds();
  feedback.collisionFx = sounds.touch;
  feedback.brushFx = sounds.brush;
  feedback.platformCreationFx = sounds.platform;
  feedback.winFx = sounds.right;
  feedback.loseFx = sounds.wrong;
  feedback.rocketLaunchFx = app::GetSounds().rocket;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.music).playOnAwake = true;
  round.Play(game);
}

}  // namespace minigames::pachinko
