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

enum Order { Body = -3, Lanterns, Arms, Head };

// From the screen's middle, upwards: beside the clock, and its face below the notice.
constexpr Vector2 hero{-83, -48};
constexpr float shoulder = 70, reach = 250;

/// Around a shoulder. On Easy there are the first two of them, then three, then all.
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
    number.numberText->maxWidth = 1.7f * lanternRadius;
    game.numberCircles[side].push_back(&number);
  }
}

void AddArm(engine::Scene& scene, PointyFingersMain& game, int side) {
  const float outwards = side ? 1 : -1;
  const Vector2 place = hero + Vector2{outwards * shoulder, 0};
  Node& node = scene.AddChild(side ? "RightArm" : "LeftArm", Vector3(place) * unit);
  node.rotation = engine::Quaternion::Euler(0, 0, 180);
  node.Add<ArmPicture>(side).order = Arms;
  const Vector2 fingertip = Vector2{0, -armLength} * unit;
  node.Add<Collider>(6 * unit, fingertip).isTrigger = true;
  auto& arm = node.Add<PointyFingersArm>();
  arm.rotationalClamp = {0, 110};
  arm.negativeRotation = !side;
  arm.handTransform = &node.AddChild("Hand", fingertip);
  node.AddChild("Handle")
      .Add<Collider>(std::vector{Vector2(), fingertip}, 46 * unit)
      .isTrigger = true;
  const Vector2 way = Vector2{outwards * std::sin(.96f), std::cos(.96f) - 1} * armLength;
  scene.AddChild("Hint", Vector3(place + Vector2{0, -armLength}) * unit)
      .Add<FingerHint>(way)
      .Until(arm.onGrab);
  game.arms[side] = &arm;
  game.feedbackController->arms[side] = &node;
}

void AddWeather(engine::Scene& scene, Node& sky, FeedbackController& feedback) {
  feedback.happyColors = 0xFFD46B_rgb;
  feedback.sadColors = (0x5E6FA8_rgb).Faded(.45f);
  feedback.gameCamera = &scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  feedback.gameCamera->background = feedback.happyColors.Faded(0);
  sky.AddChild("Light").Add<engine::Drawing>([&color = feedback.gameCamera->background](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize(), {*color, Mix(*color, palette::cream, .6f)});
  });
  feedback.sun = &AddWidget(sky, "Sun", {.5f, .5f}, {hero.x, -170}, {210, 210});
  feedback.sun->node.Add<engine::Drawing>(DrawSun);
  sky.AddChild("Peaks").Add<engine::Drawing>([](Painter& paint) {
    const Size screen = engine::Canvas::GetSize();
    const auto corner = paint.Place({screen.width / -2, screen.height / -2});
    paint.Cached("peaks", screen, [&] { DrawPeaks(paint, screen.width); });
  });
  feedback.colorOverlay = &sky.AddChild("Mood").Add<engine::Drawing>(
      [](Painter& paint) { paint.Gradient({0, 0}, engine::Canvas::GetSize(), palette::white); });
  feedback.colorOverlay->tint = palette::white.Faded(0);
  feedback.rainFX = &scene.AddChild("Rain").Add<engine::ParticleEffect>(DrawRain, 0.f, true);
  feedback.rainFX->order = Head;
}

}  // namespace

void BuildPointyFingers(engine::Scene& scene) {
  RoundSet round(scene, DrawDawn, {.hasFormula = false});
  auto& game = scene.AddChild("Game").Add<PointyFingersMain>();
  game.feedbackController = &scene.AddChild("Feedback").Add<FeedbackController>();
  AddWeather(scene, round.background, *game.feedbackController);

  AddDrawing(scene.root, "Body", hero, Body, DrawBody);
  for (int side : {0, 1}) AddNumbers(scene, game, side);
  for (int side : {0, 1}) AddArm(scene, game, side);
  Node& head = scene.AddChild("Head", Vector3(hero) * unit);
  game.gameCharacter = &head.Add<PointyFingersCharacter>();
  game.gameCharacter->characterHead = &head.Add<engine::SpriteRenderer>();
  game.gameCharacter->characterHead->order = Head;
  for (const auto& image : heads) game.gameCharacter->headImages.push_back(&image);

  game.taskText = &round.AddSign();
  game.taskFace = &game.taskText->node.AddChild("Face").Add<engine::SpriteRenderer>();
  for (int i : {0, 1}) game.taskFaces[i] = &signFaces[i];
  round.Play(game);
}

}  // namespace minigames::pointy_fingers
