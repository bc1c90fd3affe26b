#include "app/look/calculation.h"
#include "engine/physics.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/gardening/garden_bed.h"
#include "minigames/gardening/gardening_sandbox.h"
#include "minigames/gardening/gardening_sounds.h"
#include "minigames/gardening/snow_garden.h"

namespace minigames::gardening {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Behind = -1, Garden, Farmer, Front };

// Places from the screen's middle, upwards.
constexpr float bedWidth = 590;
constexpr Vector2 bed{-156, -104}, snowman{352, -50}, bubble{96, 284}, secondBubble{-142, 284};

// ---------------------------------------------------------------- the snowman

void Animate(engine::Animator& animator, SnowmanPicture& snowman, SnowFamilyPicture& family) {
  animator.Add({.name = "Idle", .seconds = 4, .loops = true, .pose = [&snowman](float time) {
                  snowman.lean = 2 * std::sin(time * 90 * engine::radian);
                }});
  animator.Add({.name = "Result",
                .seconds = 60,
                .trigger = "result",
                .pose = [&animator, &snowman, &family](float time) {
                  const bool isGlad = animator.Truth("success");
                  snowman.mood = isGlad ? SnowmanPicture::Glad : SnowmanPicture::Sad;
                  family.isSad = !isGlad;
                  snowman.lean = isGlad ? 0 : 5;
                  if (!isGlad) return;
                  snowman.nose = Eased(engine::Ease::OutBack, std::min(1.f, time / .3f));
                  snowman.jump = 34 * Hop(std::fmod(time, .5f) / .5f);
                  family.noses = 9 * time;
                }});
}

GardeningSandboxFarmer& AddSnowman(Node& world) {
  Node& edge =
      world.AddChild("Family", Vector3(bed + Vector2{0, bedWidth * slant / 2 + 20}) * unit);
  auto& family = edge.Add<SnowFamilyPicture>();
  family.order = Behind;
  Node& node = world.AddChild("Snowman", Vector3(snowman) * unit);
  node.Add<engine::Group>().order = Farmer;
  auto& picture = node.Add<SnowmanPicture>();
  auto& farmer = node.Add<GardeningSandboxFarmer>();
  farmer.animator = &node.Add<engine::Animator>();
  Animate(*farmer.animator, picture, family);

  Node& wish = AddDrawing(world, "Wish", bubble, 0, [](Painter& paint) {
                 const Painter::Knot tail[] = {{{70, 14}, 40, palette::cream},
                                               {{138, 26}, 4, palette::cream}};
                 paint.Polyline(tail);
                 Panel(paint, {190, 108}, 42);
               }).node;
  wish.Add<engine::Group>().order = Front;
  farmer.speechText = &wish.AddChild("Number").Add<engine::Label>("", 84.f);
  farmer.speech2 = &AddDrawing(world, "Answer", secondBubble, 0, [](Painter& paint) {
                      Panel(paint, {210, 92}, 38);
                      paint.Text("=", {124, 0}, 64, palette::ink);
                    }).node;
  farmer.speech2->Add<engine::Group>().order = Front;
  farmer.speech2Text = &farmer.speech2->AddChild("Fact").Add<Calculation>("", 68.f);
  farmer.speech2Text->maxWidth = 180;
  return farmer;
}

/// A hand that pulls a rectangle open, as long as nothing is planted.
struct PlantHint : Demonstration {
  GardeningSandbox* game = nullptr;
  bool IsNeeded() override { return !game->NowDimension(); }
  void Show(Painter& paint, float seconds) override {
    constexpr float round = 2.4f;
    constexpr Vector2 from{-110, -80}, way{200, 130};
    const float time = std::fmod(seconds, round);
    const float part = Eased(engine::Ease::InOutSine, std::clamp((time - .3f) / 1.1f, 0.f, 1.f));
    const float seen = std::clamp(std::min(time, round - .2f - time) * 5, 0.f, 1.f);
    if (seen <= 0) return;
    const Vector2 end = from + way * part;
    paint.RoundBox((from + end) / 2, {way.x * part + 16, way.y * part + 16}, 8,
                   palette::white.Faded(.45f * seen));
    DrawPointingHand(paint, end, .52f * seen);
  }
};

}  // namespace

void BuildGardeningSandbox(engine::Scene& scene) {
  RoundSet round(scene, DrawWinter, {.hasFormula = false, .fact = {}});
  const auto& sounds = GetGardeningSounds();
  auto& game = scene.AddChild("Game").Add<GardeningSandbox>();
  game.backgroundAudio = sounds.winter;

  Node& world = scene.AddChild("Garden");
  game.gardeningBoard = &AddBoard(world, bed,
                                  {.width = bedWidth,
                                   .soil = {0x8A6A62_rgb, 0x6E5150_rgb},
                                   .frame = {0xFFFFFF_rgb, 0xE3ECFB_rgb, 0xA9BEE6_rgb, 10},
                                   .line = (0xC9B4B4_rgb).Faded(.45f),
                                   .fineLine = (0x4A3238_rgb).Faded(.14f),
                                   .plant = DrawCarrotLeaves,
                                   .dry = DrawFrozenLeaves,
                                   .fruit = DrawCarrot,
                                   .obstacles = winterObstacles,
                                   .grow = sounds.grow});
  constexpr float around = 34;  // who wants the first cell may begin beside it
  const float touched = (bedWidth + 2 * around) * unit;
  game.gardeningBoard->node.Add<engine::Collider>(Size{touched, touched}).isTrigger = true;
  game.farmer = &AddSnowman(world);
  auto& hint = world.AddChild("Hint", Vector3(bed) * unit).Add<PlantHint>();
  hint.order = Front;
  hint.game = &game;

  auto& feedback = scene.AddChild("Feedback").Add<GardeningSandboxResultFeedback>();
  game.resultFeedback = &feedback;
  feedback.board = game.gardeningBoard;
  feedback.winAudio = sounds.noses;
  feedback.loseAudio = sounds.sniff;
  round.Play(game);
}

}  // namespace minigames::gardening
