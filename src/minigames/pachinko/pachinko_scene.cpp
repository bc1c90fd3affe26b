// A workshop. A robot's head lies at the top of the board and thinks of a number; at the bottom
// bodies wait for it.
#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "engine/layout.h"
#include "engine/painter.h"
#include "engine/tween.h"
#include "minigames/framework/round_set.h"
#include "minigames/pachinko/brush_sparks.h"
#include "minigames/pachinko/hint.h"
#include "minigames/pachinko/level_creator.h"
#include "minigames/pachinko/pachinko_sounds.h"
#include "minigames/pachinko/test_assistant.h"
#include "minigames/pachinko/workshop.h"

namespace minigames::pachinko {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Collider;
using engine::Node;
using engine::Vector3;

constexpr float halfHeight = 10;  // of what the camera sees
constexpr Size robot = robotSize * unit;
// The links of the zigzag lie 2.1 and more apart: the ball must fall through.
constexpr float ballRadius = .8f, thickness = .35f;
constexpr float ballHeight = 8.1f;

/// What stands in front, from the back. The confetti is at -1.
enum Order {
  Platforms = -9,
  Necks,
  Flames,
  Rolling,
  Robots,
  Arms,
  Shelves,
  Stroke,
  Sparks,
  Thoughts
};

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
    const bool isUpsideDown = (node.WorldRotation() * Vector3(0, 1)).y < 0;
    auto upright = paint.Place({0, 0}, isUpsideDown ? 180 : 0);
    DrawPlatform(paint, Size{length, thickness} * engine::Picture::perWorldUnit, isDrawn);
  });
  return node.Add<Platform>();
}

/// The timer stands before the right shelf, further in on long screens.
float ShelfWidth(Node& panels) {
  constexpr float timer = 196;
  panels.Need<engine::Layout>().Arrange();
  const float whole = engine::Canvas::GetSize().width;
  const float margin = (whole - panels.Need<engine::Widget>().GetSize().width) / 2;
  return (margin + timer) * 2 * halfHeight / engine::Canvas::height;
}

/// `side` is 1 for the right one.
Node& AddShelf(engine::Scene& scene, std::string name, float side) {
  Node& shelf = scene.AddChild(std::move(name));
  shelf.Add<Collider>(Size{2, 60}, Vector2{side, 0}).bounce = .3f;
  AddDrawing(shelf, Shelves, [=](Painter& paint) {
    auto corner = paint.Place({side > 0 ? 0 : -shelfSize.width, shelfSize.height / -2});
    paint.Cached(side > 0 ? "right shelf" : "left shelf", shelfSize,
                 [&] { DrawShelf(paint, side); });
  });
  return shelf;
}

// ---------------------------------------------------------------- the robots

/// Held out to catch the ball. Neighbours hold hands, however far apart they are.
void AddArms(Node& arms, const Coat& coat, float gap) {
  const float reach = std::max(0.f, gap / 2);
  for (float side : {-1.f, 1.f}) {
    const Vector2 shoulder{side * (robot.width / 2 - .1f), robot.height - thickness / 2};
    const Vector2 hand = shoulder + Vector2{side * (reach + .1f), .25f + .2f * reach};
    const Vector2 along = (hand - shoulder) * side;
    Node& arm = arms.AddChild("Arm", Mix(shoulder, hand, .5f));
    arm.rotation = engine::Quaternion::Euler(0, 0, std::atan2(along.y, along.x) / engine::radian);
    const float length = along.Length();
    arm.Add<Collider>(Size{length, thickness});
    AddDrawing(arm, Arms, [=, &coat](Painter& paint) {
      const float end = length / 2 / unit;
      paint.Line({-end + 14, 0}, {end - 14, 0}, thickness / unit,
                 {coat.light, coat.body, coat.rim, 5});
      paint.Ellipse({side * (end - 12), 0}, {40, 40}, {white, 0xC3CCF2_rgb, 0x7F8FDB_rgb, 4});
    });
  }
}

Receptacle& BuildReceptacle(Node& parent, float spacing) {
  constexpr float rim = .3f, depth = 1.3f;
  constexpr int coats[] = {Tumble, Bram, Flop};
  const int kind = coats[parent.Children().size() % std::size(coats)];
  const Coat& coat = CoatOf(kind);

  Node& node = parent.AddChild("Receptacle");
  auto& receptacle = node.Add<Receptacle>();
  node.Add<Collider>(Size{robot.width - 2 * rim, .6f}, Vector2{0, robot.height - .9f}).isTrigger =
      true;
  Node& body = node.AddChild("Body");
  for (float side : {-1.f, 1.f})
    body.Add<Collider>(Size{rim, robot.height},
                       Vector2{side * (robot.width - rim) / 2, robot.height / 2});
  const float floor = robot.height - depth;
  body.Add<Collider>(Size{robot.width, floor}, Vector2{0, floor / 2});
  AddDrawing(body, Necks, [&coat](Painter& paint) { DrawNeck(paint, coat); });
  AddDrawing(body, Robots, [&coat, kind](Painter& paint) {
    auto middle = paint.Place({0, robotSize.height / -2});
    paint.Figure("robot " + std::to_string(kind), robotSize, [&] {
      auto feet = paint.Place({0, robotSize.height / 2});
      DrawRobot(paint, coat);
    });
  });
  auto& label = body.AddChild("Value", {0, robot.height / 2 + .24f}).Add<Calculation>("", 176.f);
  label.maxWidth = robotSize.width - 52;
  label.order = Robots;
  receptacle.textValue = &label;
  receptacle.neck = &body.AddChild("Neck", {0, robot.height + .7f});

  auto& help = node.Add<ReceptacleGameplayEnhancer>();
  help.helpColliders = &node.AddChild("Arms");
  AddArms(*help.helpColliders, coat, spacing - robot.width);

  Node& raised = body.AddChild("RaisedArms");
  AddDrawing(raised, Flames, [&coat](Painter& paint) { DrawRaisedArms(paint, coat); });
  raised.scale = {1, 0, 1};
  receptacle.animator = &node.Add<engine::Animator>();
  receptacle.animator->Add({.name = "Waiting"});
  const std::vector<engine::Move> cheers{
      {help.helpColliders->scale, {{0, {0, 0, 1}}}},
      {raised.scale, {{0, {1, 0, 1}}, {.2f, {1, 1, 1}, engine::Ease::OutBack}}}};
  receptacle.animator->Add({.name = "Winning", .seconds = .2f, .trigger = "win", .moves = cheers});
  receptacle.animator->Add(
      {.name = "Raising", .seconds = .2f, .trigger = "call", .next = "Calling", .moves = cheers});
  receptacle.animator->Add(
      {.name = "Calling", .seconds = .5f, .loops = true, .pose = [&body](float time) {
         body.position.y = .5f * Hop(std::min(1.f, time / .4f));
       }});
  return receptacle;
}

/// What makes a robot fly that has got its head.
Node& BuildRobot(Node& receptacle) {
  Node& flight = receptacle.AddChild("Flight");
  AddDrawing(flight, Flames, [](Painter& paint) { DrawFlames(paint, engine::loop.time); });
  engine::Tween::WorldPosition(receptacle, {0, -4}, 1.2f).Eases(engine::Ease::InOutCubic);
  return flight;
}

// ---------------------------------------------------------------- the ball

/// The number that the head thinks of, beside it.
class Thought : public engine::Picture {
 public:
  const Node* head = nullptr;
  engine::Label* number = nullptr;

  void Start() override { node.position = Wanted(); }
  void LateUpdate() override {
    node.position = Mix(node.position, Vector3(Wanted()), 1 - std::exp(-12 * engine::loop.delta));
  }
  void Draw(Painter& paint) override {
    const Vector2 from = ToPaint((head->WorldPosition() - node.position).Flat());
    for (auto [part, size] : {std::pair{.3f, 22.f}, {.46f, 34.f}})
      paint.Ellipse(from * (1 - part), {size, size}, {white, cream, creamLip, 4});
    const Size size{Painter::TextWidth(number->text, number->height) + 64, 156};
    paint.SoftBox({0, 10}, size, 70, 20, ink.Faded(.2f));
    paint.RoundBox({0, 0}, size, 70, {white, cream, creamLip, 8});
  }

 private:
  /// Above it; at the top of the screen beside it, towards the middle.
  Vector2 Wanted() {
    constexpr float above = 2.5f, beside = 3.4f;
    const Vector2 at = head->WorldPosition().Flat();
    if (std::abs(at.x) > 1.5f) side = at.x > 0 ? -1 : 1;
    const float up = std::min(above, halfHeight - 1.4f - at.y), part = up / above;
    return at + Vector2{side * beside * std::sqrt(1 - part * part), up};
  }
  float side = 1;
};

void AnimateHead(engine::Animator& animator, Head& head) {
  const auto wears = [&head](Face face) { return [&head, face](float) { head.face = face; }; };
  animator.Add({.name = "Waiting", .seconds = 3, .loops = true, .pose = [&head](float time) {
                  head.face = time < 1.2f   ? Face::Ahead
                              : time < 1.3f ? Face::Blink
                              : time < 2.2f ? Face::Left
                                            : Face::Right;
                }});
  animator.Add({.name = "Rolling", .trigger = "Roll", .pose = wears(Face::Call)});
  animator.Add({.name = "Cheering", .trigger = "Cheer", .pose = wears(Face::Joy)});
  // It hops out of where it doesn't belong and tumbles away.
  animator.Add(
      {.name = "Destroyed", .seconds = 2, .trigger = "Destroy", .pose = [&head](float time) {
         head.face = Face::Oops;
         head.node.SetWorldPosition(head.node.Parent()->WorldPosition() +
                                    Vector3(2.4f * time, 10 * time - 15 * time * time));
         head.node.SetWorldRotation(engine::Quaternion::Euler(0, 0, -300 * time));
       }});
}

Ball& AddBall(engine::Scene& scene) {
  Node& node = scene.AddChild("Ball", {0, ballHeight});
  auto& ball = node.Add<Ball>();
  ball.ballSupport = &node.AddChild("Support", {0, -ballRadius - .1f});
  ball.ballSupport->Add<Collider>(Size{2, .2f});

  Node& body = node.AddChild("BallBody");
  body.Add<engine::Body>().damping = 1;  // it falls where a slope ends, and not far beyond
  body.Add<Collider>(ballRadius).bounce = .35f;
  ball.inertiaController = &body.Add<BallInertiaController>();
  Node& look = body.AddChild("Look");
  look.Add<engine::SmoothMotion>();
  auto& head = look.AddChild("Head").Add<Head>();
  head.order = Rolling;
  ball.ballAnimator = &head.node.Add<engine::Animator>();
  AnimateHead(*ball.ballAnimator, head);

  auto& thought = scene.AddChild("Thought").Add<Thought>();
  thought.head = &head.node;
  thought.number = ball.valueText = &thought.node.AddChild("Value").Add<engine::Label>("", 164.f);
  thought.order = ball.valueText->order = Thoughts;

  Node& magnet = node.AddChild("Magnet");
  AddDrawing(magnet, Rolling, DrawMagnet);
  ball.bubbleAnimator = &magnet.Add<engine::Animator>();
  ball.bubbleAnimator->Add({.name = "Away", .moves = {{magnet.position, {{0, {0, 4}}}}}});
  ball.bubbleAnimator->Add({.name = "Holding",
                            .seconds = .4f,
                            .trigger = "Create",
                            .moves = {{magnet.position, {{0, {0, 4}}, {.4f, {0, 0}}}}}});
  ball.bubbleAnimator->Add({.name = "Leaving",
                            .seconds = .3f,
                            .trigger = "Destroy",
                            .moves = {{magnet.position, {{0, {0, 0}}, {.3f, {0, 4}}}}}});
  return ball;
}

// ---------------------------------------------------------------- the end of a round

void AddFeedback(engine::Scene& scene, RoundSet& round, PachinkoFeedback& feedback) {
  feedback.robotBodyPrefab = BuildRobot;
  feedback.decor = &round.background.AddChild("Decor").Add<Decor>();
  feedback.duos = {
      {0x9CDDF5_rgb, 0xEAF8FA_rgb}, {0xB9E8C9_rgb, 0xF3FBEA_rgb}, {0xFFE3B8_rgb, 0xFFF6E8_rgb}};
  feedback.defeatDuos = {{0x6677C6_rgb, 0xE5B8D2_rgb}, {0x5A6DB0_rgb, 0xC9B5E3_rgb}};
  feedback.loseCurve = engine::Curve({{0, 0, 0, 0}, {1, 1, 2, 0}});
  feedback.winCurve = engine::Curve({{0, 0, 0, 0}, {1, 1.05f, 2, 0}});

  auto& word = AddWidget(round.panels, "Word", {.5f, 1}, {0, -206}, {}).node.Add<PraiseText>();
  word.node.scale = {0, 0, 1};
  feedback.decorAnimator = &word.node.Add<engine::Animator>();
  feedback.decorAnimator->Add({.name = "Playing"});
  using Keys = std::vector<engine::Move::Key<Vector3>>;
  const auto say = [&](const char* name, std::string trigger, Color rim, Keys then) {
    Keys sizes{{0, {0, 0, 1}}, {.3f, {1, 1, 1}, engine::Ease::OutBack}};
    sizes.insert(sizes.end(), then.begin(), then.end());
    feedback.decorAnimator->Add(
        {.name = name,
         .seconds = 1,
         .trigger = std::move(trigger),
         .moves = {{word.node.scale, sizes}},
         .events = {{0, [=, &word] {
                       word.text = engine::LocalizedText{"MiniGames", name}.Text();
                       word.rim = rim;
                     }}}});
  };
  say("Right", "Win", deepLeaf, {});
  say("Wrong", "Lose", leaveButton.lip,
      {{.8f, {1, 1, 1}}, {1, {0, 0, 1}}});  // then comes the notice

  const auto& sounds = GetPachinkoSounds();
  feedback.collisionFx = sounds.touch;
  feedback.brushFx = sounds.brush;
  feedback.platformCreationFx = sounds.platform;
  feedback.winFx = sounds.right;
  feedback.loseFx = sounds.wrong;
  feedback.rocketLaunchFx = app::GetSounds().rocket;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.music).playOnAwake = true;
}

}  // namespace

void BuildPachinko(engine::Scene& scene) {
  RoundSet round(scene, [](Painter&, float) {}, {.hasFormula = false});  // the decor is the place
  auto& camera = scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  camera.halfHeight = halfHeight;

  Node& floor = scene.AddChild("Game", {0, -16});  // below the screen
  floor.Add<Collider>(Size{400, 2});
  auto& game = floor.Add<PachinkoGame>();
  floor.Add<PachinkoTestAssistant>().pachinkoGame = &game;
  game.camera = &camera;
  game.gravityIntensity = 30;
  game.resultIndicator = &round.formula;
  game.receptaclePrefab = [&game](Node& parent) -> Receptacle& {
    return BuildReceptacle(parent, game.Spacing());
  };
  // The outer robots stand beside the shelves.
  const float shelfWidth = ShelfWidth(round.panels);
  const float width = 2 * halfHeight * camera.GetView().Aspect();
  Node& row = scene.AddChild("Receptacles", {0, -halfHeight});
  const float size = (width - 2 * shelfWidth) / (width - PachinkoGame::margin + robot.width);
  row.scale = {size, size, 1};
  game.receptacleContainer = &row;

  auto& drawer = scene.AddChild("Drawer").Add<Drawer>();
  auto& brush = drawer.node.Add<framework::Brush>();
  auto& sparks = drawer.node.Add<BrushSparks>();
  brush.points = &drawer.Points();
  sparks.drawer = &drawer;
  brush.colors = sparks.colors = {coral, sun, leaf, aqua, lilac};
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
  game.platformCreator = &platforms;
  Node& target = ball.node.AddChild("TapTarget", {0, 0, -1});  // before all that is drawn there
  target.Add<Collider>(1.7f).isTrigger = true;
  auto& drop = target.Add<DropBallOnClick>();
  drop.ball = &ball;
  drop.platformCreator = &platforms;

  auto& level = scene.AddChild("Level").Add<LevelCreator>();
  level.platformCreator = &platforms;
  level.camera = &camera;
  level.ball = &ball;
  level.decorationWidth = shelfWidth;
  level.narrowestGap = 2 * ballRadius + thickness + .05f;
  level.maxVerticalObstacleNumber = level.maxHorizontalObstacleNumber = 1;
  level.lowest = -2.8f;  // below it, there is room for a line and for the ball on it
  level.rightWall = &AddShelf(scene, "RightShelf", 1);
  level.leftWall = &AddShelf(scene, "LeftShelf", -1);

  auto& hint = scene.AddChild("Hint").Add<Hint>();
  hint.drawer = &drawer;
  hint.platformCreator = &platforms;
  hint.ball = &ball;
  hint.reach = width / 2 - shelfWidth;
  hint.order = Thoughts;

  auto& feedback = scene.AddChild("Feedback").Add<PachinkoFeedback>();
  game.feedback = &feedback;
  feedback.camera = &camera;
  feedback.ball = &ball;
  feedback.drawer = &drawer;
  feedback.platformCreator = &platforms;
  AddFeedback(scene, round, feedback);
  round.Play(game);
}

}  // namespace minigames::pachinko
