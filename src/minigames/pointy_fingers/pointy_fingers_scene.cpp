#include "app/look/calculation.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/pointy_fingers/pointy_fingers_main.h"

namespace minigames::pointy_fingers {
namespace {
using namespace app::look;
using namespace framework;
using engine::Collider;
using engine::Node;
using engine::Vector3;

enum Order { Rock, Body, Lanterns, Arms, Face, Rain };

// From the screen's middle, upwards: beside the clock, and with the eyes below the notice.
constexpr Vector2 hero{sunPlace.x, -48};
constexpr float shoulder = 70, reach = 250;  // to the middle of a number

/// Shows which numbers the arms have found.
struct PairStone : engine::Picture {
  const PointyFingersMain* game = nullptr;
  void Draw(Painter& paint) override {
    DrawRock(paint);
    paint.Text(Written("x"), {0, 46}, 44, palette::ink);
    for (int side : {0, 1}) {
      const int value = game->arms[side]->Value();
      paint.Text(value > 0 ? std::to_string(value) : "?", {side * 100.f - 50, 46}, 48, sides[side]);
    }
  }
};

/// Around a shoulder. Easy takes the first two of them, Medium three.
void AddNumbers(engine::Scene& scene, PointyFingersMain& game, int side) {
  for (float degrees : {35.f, 75.f, 55.f, 15.f, 95.f}) {
    const float turn = degrees * engine::radian, away = shoulder + reach * std::sin(turn);
    const Vector2 place = hero + Vector2{side ? away : -away, -reach * std::cos(turn)};
    Node& node = scene.AddChild("Number", Vector3(place) * unit);
    node.Add<engine::Group>().order = Lanterns;
    node.Add<Collider>(Lantern::radius * unit).isTrigger = true;
    auto& number = node.Add<PointyFingersNumber>();
    number.circle = &node.Add<Lantern>(side);
    number.textValue = &node.AddChild("Text").Add<engine::Label>("", 54.f, Color());
    number.textValue->maxWidth = 60;
    game.numberCircles[side].push_back(&number);
  }
}

void AddArm(Node& body, PointyFingersMain& game, int side) {
  const float outwards = side ? 1 : -1;
  const Vector2 fingertip = Vector2{0, -LongArm::length} * unit;
  Node& node = body.AddChild("Arm", Vector3(outwards * shoulder, 0) * unit);
  node.rotation = engine::Quaternion::Euler(0, 0, 180);  // it stretches until the round begins
  node.Add<LongArm>(side).order = Arms;
  node.Add<Collider>(6 * unit, fingertip).isTrigger = true;
  auto& arm = node.Add<PointyFingersArm>();
  arm.rotationalClamp = {0, 110};
  arm.negativeRotation = !side;
  arm.handTransform = &node.AddChild("Hand", fingertip);
  // Newer than the numbers: a finger on both means the arm.
  auto& handle = node.AddChild("Handle", fingertip * .65f);
  handle.Add<Collider>(Size{96, LongArm::length} * unit).isTrigger = true;
  game.arms[side] = &arm;
  game.feedbackController->arms[side] = &node;

  body.AddChild("Hint", node.position + fingertip)
      .Add<FingerHint>(Vector2{outwards * 215, -164}, true)
      .Until(arm.onGrab);
}

void AddHero(engine::Scene& scene, PointyFingersMain& game) {
  Node& node = scene.AddChild("Hero", Vector3(hero) * unit);
  game.feedbackController->hero = &node;
  node.Add<engine::Drawing>(DrawBody).order = Body;
  for (int side : {0, 1}) AddArm(node, game, side);
  game.characterHead = &node.AddChild("Head").Add<Head>();
  game.characterHead->order = Face;
  auto& stone = scene.AddChild("Stone", Vector3(hero.x, hero.y - 236) * unit).Add<PairStone>();
  stone.order = Rock;
  stone.game = &game;
}

void AddWeather(engine::Scene& scene, Node& sky, FeedbackController& feedback) {
  feedback.happyColors = 0xFFCB5C_rgb;
  feedback.sadColors = 0x2F3F86_rgb;
  feedback.gameCamera = &scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  feedback.gameCamera->background = feedback.happyColors.Faded(0);  // the dawn shows through
  Node& sunrise = sky.AddChild("Sunrise");
  feedback.sunrise = &sunrise;
  sunrise.Switch(false);
  sunrise.AddChild("Light").Add<engine::Drawing>(
      [&color = *feedback.gameCamera->background](Painter& paint) {
        paint.Gradient({0, 0}, engine::Canvas::GetSize(), color);
      });
  feedback.sun = &AddWidget(sunrise, "Sun", {.5f, .5f}, sunPlace, {400, 400});
  feedback.sun->node.Add<engine::Drawing>(DrawSun);
  sunrise.AddChild("Peaks").Add<engine::Drawing>([](Painter& paint) {
    const Size screen = engine::Canvas::GetSize();
    const auto corner = paint.Place({screen.width / -2, screen.height / -2});
    paint.Cached("peaks", screen, [&] { DrawPeaks(paint, screen.width); });
  });
  feedback.colorOverlay = &sky.AddChild("Mood").Add<engine::Drawing>([](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize(), palette::white.Faded(.3f));
  });
  feedback.colorOverlay->tint.alpha = 0;
  feedback.rainFX = &scene.AddChild("Rain").Add<engine::ParticleEffect>(DrawRain, 0.f, true);
  feedback.rainFX->order = Rain;
}

}  // namespace

void BuildPointyFingers(engine::Scene& scene) {
  RoundSet round(scene, DrawDawn, {.hasFormula = false, .fact = {{0, -190}}});
  auto& game = scene.AddChild("Game").Add<PointyFingersMain>();
  game.feedbackController = &scene.AddChild("Feedback").Add<FeedbackController>();
  game.taskText = &round.AddSign();
  game.taskFace = &game.taskText->node.AddChild("Face").Add<SignFace>();
  AddWeather(scene, round.background, *game.feedbackController);
  for (int side : {0, 1}) AddNumbers(scene, game, side);
  AddHero(scene, game);
  round.Play(game);
}

}  // namespace minigames::pointy_fingers
