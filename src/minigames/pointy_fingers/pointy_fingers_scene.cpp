#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/pointy_fingers/mountaintop.h"
#include "minigames/pointy_fingers/pointy_fingers_main.h"

namespace minigames::pointy_fingers {
namespace {
using namespace app::look;
using namespace framework;
using engine::Collider;
using engine::Node;
using engine::Vector3;

enum Order { Rock = -5, Body, Lanterns, Arms, Head, Rain };

// From the screen's middle, upwards: beside the clock, and with the eyes below the notice.
constexpr Vector2 hero{-83, -48};
constexpr float shoulder = 70, reach = 250;  // to the middle of a number

/// Its elbow trails behind when it swings.
struct ArmPicture : engine::Picture {
  const int side;
  float angle = 180, lag = 0;
  explicit ArmPicture(int side) : side(side) { order = Arms; }
  void LateUpdate() override {
    const float before = std::exchange(angle, node.rotation.EulerAngles().z);
    const float bend = std::clamp(6 * std::remainder(before - angle, 360.f), -56.f, 56.f);
    lag += (bend - lag) * std::min(1.f, float(engine::loop.delta) * 10);
  }
  void Draw(Painter& paint) override { DrawArm(paint, side, lag); }
};

/// A stone that shows which numbers the arms hold together.
struct Pair : engine::Picture {
  const PointyFingersMain* game = nullptr;
  void Draw(Painter& paint) override {
    DrawRock(paint);
    for (int side : {0, 1}) {
      const int value = game->arms[side]->Value();
      paint.Text(value < 0 ? "?" : std::to_string(value), {side ? 50.f : -50.f, 46}, 48, sides[side]);
    }
    paint.Text("x", {0, 46}, 44, palette::ink);
  }
};

/// Around a shoulder. Easy takes the first two of them, Medium three.
void AddNumbers(engine::Scene& scene, PointyFingersMain& game, int side) {
  const float outwards = side ? 1 : -1;
  for (float degrees : {55.f, 95.f, 15.f, 35.f, 75.f}) {
    const float turn = degrees * engine::radian;
    const Vector2 place = hero + Vector2{outwards * (shoulder + reach * std::sin(turn)),
                                         -reach * std::cos(turn)};
    Node& node = scene.AddChild("Number", Vector3(place) * unit);
    node.Add<engine::Group>().order = Lanterns;
    node.Add<Collider>(lanternRadius * unit).isTrigger = true;
    auto& number = node.Add<PointyFingersNumber>();
    number.circle = &node.Add<engine::SpriteRenderer>();
    for (int i : {0, 1}) number.circles[i] = &lanterns[side][i];
    number.chosenColor = palette::white;
    number.numberText = &node.AddChild("Text").Add<engine::Label>("", 54.f, Color());
    number.numberText->maxWidth = 60;
    game.numberCircles[side].push_back(&number);
  }
}

void AddArm(Node& body, PointyFingersMain& game, int side) {
  const float outwards = side ? 1 : -1;
  const Vector2 fingertip = Vector2{0, -armLength} * unit;
  Node& node = body.AddChild("Arm", Vector3(outwards * shoulder, 0) * unit);
  node.rotation = engine::Quaternion::Euler(0, 0, 180);  // it stretches until the round begins
  node.Add<ArmPicture>(side);
  node.Add<Collider>(6 * unit, fingertip).isTrigger = true;
  auto& arm = node.Add<PointyFingersArm>();
  arm.rotationalClamp = {0, 110};
  arm.negativeRotation = !side;
  arm.handTransform = &node.AddChild("Hand", fingertip);
  // Newer than the numbers: a finger on both means the arm.
  auto& handle = node.AddChild("Handle");
  handle.Add<Collider>(Size{96, armLength} * unit, fingertip * .65f).isTrigger = true;
  game.arms[side] = &arm;
  game.feedbackController->arms[side] = &node;

  const Vector2 way = Vector2{outwards * .82f, -.43f} * armLength;  // to the first number
  body.AddChild("Hint", Vector3(outwards * shoulder, -armLength) * unit)
      .Add<FingerHint>(way)
      .Until(arm.onGrab);
}

void AddHero(engine::Scene& scene, PointyFingersMain& game) {
  Node& node = scene.AddChild("Hero", Vector3(hero) * unit);
  game.feedbackController->hero = &node;
  node.Add<engine::Drawing>(DrawBody).order = Body;
  for (int side : {0, 1}) AddArm(node, game, side);
  game.gameCharacter = &node.Add<PointyFingersCharacter>();
  game.gameCharacter->characterHead = &node.AddChild("Head").Add<engine::SpriteRenderer>();
  game.gameCharacter->characterHead->order = Head;
  for (const auto& image : heads) game.gameCharacter->headImages.push_back(&image);
}

void AddWeather(engine::Scene& scene, Node& sky, FeedbackController& feedback) {
  feedback.happyColors = 0xFFCB5C_rgb;
  feedback.sadColors = 0x2F3F86_rgb;
  feedback.gameCamera = &scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  feedback.gameCamera->background = feedback.happyColors.Faded(0);  // the dawn shows through
  static constexpr Color thin = palette::white.Faded(.3f);
  const auto addFilling = [&sky](std::string name, const auto& color) -> engine::Picture& {
    return sky.AddChild(std::move(name)).Add<engine::Drawing>([&color](Painter& paint) {
      paint.Gradient({0, 0}, engine::Canvas::GetSize(), color);
    });
  };
  addFilling("Light", *feedback.gameCamera->background);
  feedback.sun = &AddWidget(sky, "Sun", {.5f, .5f}, {hero.x, -240}, {400, 400});
  feedback.sun->node.Add<engine::Drawing>(DrawSun);
  sky.AddChild("Peaks").Add<engine::Drawing>([](Painter& paint) {
    const Size screen = engine::Canvas::GetSize();
    const auto corner = paint.Place({screen.width / -2, screen.height / -2});
    paint.Cached("peaks", screen, [&] { DrawPeaks(paint, screen.width); });
  });
  feedback.colorOverlay = &addFilling("Mood", thin);
  feedback.colorOverlay->tint.alpha = 0;
  feedback.rainFX = &scene.AddChild("Rain").Add<engine::ParticleEffect>(DrawRain, 0.f, true);
  feedback.rainFX->order = Rain;
}

}  // namespace

void BuildPointyFingers(engine::Scene& scene) {
  RoundSet round(scene, DrawDawn, {.hasFormula = false});
  auto& game = scene.AddChild("Game").Add<PointyFingersMain>();
  game.feedbackController = &scene.AddChild("Feedback").Add<FeedbackController>();
  AddWeather(scene, round.background, *game.feedbackController);
  auto& rock = scene.AddChild("Rock", Vector3(hero.x, hero.y - 236) * unit).Add<Pair>();
  rock.order = Rock;
  rock.game = &game;
  for (int side : {0, 1}) AddNumbers(scene, game, side);
  AddHero(scene, game);

  game.taskText = &round.AddSign();
  game.taskFace = &game.taskText->node.AddChild("Face").Add<engine::SpriteRenderer>();
  for (int i : {0, 1}) game.taskFaces[i] = &signFaces[i];
  round.Play(game);
}

}  // namespace minigames::pointy_fingers
