#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/gardening/garden_bed.h"
#include "minigames/gardening/gardening_quiz.h"
#include "minigames/gardening/gardening_sounds.h"
#include "minigames/gardening/summer_garden.h"

namespace minigames::gardening {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Farmer = -1, Garden, Water, Front };

// Places from the screen's middle, upwards.
constexpr Vector2 bed{-222, -140}, tankFoot{141, -330}, mole{364, -2};
constexpr float tankHeight = 380;

// ---------------------------------------------------------------- the tank

struct TankWater : FillBar {
  void Draw(Painter& paint) override {
    const float high = size.height * fillAmount;
    if (high < 3) return;
    const float radius = std::min(14.f, high / 2);
    paint.RoundBox({0, (size.height - high) / 2}, {size.width, high}, radius,
                   {0x8CDDF8_rgb, 0x4CBDEC_rgb});
  }
};

GardeningWaterScale& BuildMark(Node& parent) {
  Node& node = parent.AddChild("Mark");
  node.Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {122, 3}, 1, palette::softInk.Faded(.35f));
  });
  auto& mark = node.Add<GardeningWaterScale>();
  mark.text = &node.AddChild("Value", Vector3(0, -19) * unit).Add<engine::Label>("", 38.f);
  return mark;
}

GardeningWaterBar& AddTank(Node& world) {
  Node& node = world.AddChild("Tank", Vector3(tankFoot) * unit);
  node.Add<engine::Group>().order = Water;
  node.Add<engine::Drawing>([](Painter& paint) { DrawTank(paint, tankHeight); });
  auto& bar = node.Add<GardeningWaterBar>();
  auto& water = node.AddChild("Water", Vector3(0, tankHeight / 2) * unit).Add<TankWater>();
  water.size = {122, tankHeight};
  bar.waterFill = &water;
  bar.waterProgressLine = &node.AddChild("Level");
  bar.waterProgressLine->Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {142, 7}, 3, {palette::white, palette::white, 0x2596D6_rgb, 3});
  });
  bar.waterScaleParent = &node.AddChild("Marks");
  bar.waterScalePrefab = BuildMark;
  bar.progressLineDrop = &bar.waterProgressLine->AddChild("Drop", Vector3(78, 6) * unit);
  bar.progressLineDrop->Add<engine::Drawing>(DrawDrop);
  bar.audioPump = GetGardeningSounds().pump;
  return bar;
}

GardeningWaterDrop& BuildDrop(Node& parent) {
  Node& node = parent.AddChild("Drop");
  auto& drop = node.Add<GardeningWaterDrop>();
  drop.dropTransform = &node.AddChild("Picture");
  drop.dropTransform->Add<engine::Drawing>(DrawDrop);
  drop.dropPop = &node.Add<engine::ParticleEffect>(
      [](Painter& paint, float seconds) {
        const float far = 20 + 500 * seconds;
        Sparks(paint, 6, far, far, 16, {0x8CDDF8_rgb});
      },
      .1f);
  return drop;
}

// ---------------------------------------------------------------- the mole

void Animate(engine::Animator& animator, MolePicture& picture) {
  const auto pump = [&picture](float time) {
    picture.mood = MolePicture::Calm;
    picture.pull = Hop(std::min(1.f, time / .3f));
  };
  animator.Add({.name = "Idle", .seconds = 3, .loops = true, .pose = [&picture](float time) {
                  picture.pull = .06f + .06f * std::sin(time / 3 * 360 * engine::radian);
                }});
  animator.Add({.name = "Pump", .seconds = .3f, .trigger = "pump", .next = "Idle", .pose = pump});
  animator.Add({.name = "Water",
                .seconds = .3f,
                .trigger = "watering",
                .pose = [=, &animator, &picture](float time) {
                  pump(time);
                  if (!animator.Truth("success")) picture.mood = MolePicture::Flooded;
                }});
  animator.Add({.name = "Result",
                .seconds = .5f,
                .trigger = "result",
                .loops = true,
                .pose = [&animator, &picture](float time) {
                  picture.pull = 0;
                  if (animator.Truth("success")) {
                    picture.mood = MolePicture::Glad;
                    picture.jump = 28 * Hop(time / .5f);
                  } else if (picture.mood != MolePicture::Flooded) {
                    picture.mood = MolePicture::Sad;
                  }
                }});
}

GardeningQuizFarmer& AddMole(Node& world, GardeningWaterBar& bar) {
  Node& node = world.AddChild("Mole", Vector3(mole) * unit);
  node.Add<engine::Group>().order = Farmer;
  auto& picture = node.Add<MolePicture>();
  auto& farmer = node.Add<GardeningQuizFarmer>();
  farmer.waterBar = &bar;
  farmer.animator = &node.Add<engine::Animator>();
  Animate(*farmer.animator, picture);
  farmer.vfxSweat =
      &node.AddChild("Sweat", Vector3(0, 150) * unit)
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) {
                 for (int i = 0; i < 6; i++) {
                   const float time = std::fmod(seconds + i * .13f, .8f);
                   const float way = (i % 2 ? 1 : -1) * (60 + 70 * time);
                   const auto place =
                       paint.Place({way, -70 * time + 190 * time * time}, 0, .5f * Hop(time / .8f));
                   DrawDrop(paint);
                 }
               },
               0.f, true);
  farmer.speech = &node.AddChild("Speech", Vector3(24, 274) * unit);
  farmer.speech->Add<engine::Drawing>([](Painter& paint) {
    paint.Ellipse({-8, 44}, {22, 30}, {palette::cream, palette::cream, palette::creamLip, 4});
    Panel(paint, {136, 84}, 34);
  });
  farmer.speechText = &farmer.speech->AddChild("Text").Add<engine::Label>("", 64.f);
  return farmer;
}

}  // namespace

void BuildGardeningQuiz(engine::Scene& scene) {
  RoundSet round(scene, DrawSummer);
  const auto& sounds = GetGardeningSounds();
  auto& game = scene.AddChild("Game").Add<GardeningQuiz>();
  game.formula = &round.formula;
  game.applause = &round.applause;
  round.applause.comesAtOnce = false;
  game.backgroundAudio = sounds.summer;

  Node& world = scene.AddChild("Garden");
  game.gardeningBoard = &AddBoard(world, bed,
                                  {.width = 470,
                                   .soil = {0xB07A4C_rgb, 0x93603A_rgb},
                                   .frame = {0xE9BE82_rgb, 0xD6A264_rgb, 0xA9743E_rgb, 10},
                                   .line = (0x6E4328_rgb).Faded(.55f),
                                   .fineLine = (0x6E4328_rgb).Faded(.16f),
                                   .plant = DrawBud,
                                   .dry = DrawWiltedBud,
                                   .wet = DrawDivingBud,
                                   .fruit = DrawBlossom,
                                   .obstacles = summerObstacles,
                                   .grow = sounds.grow});
  game.waterBar = &AddTank(world);
  auto& farmer = AddMole(world, *game.waterBar);
  auto& hint = world.AddChild("Pump", Vector3(mole.x - 122, mole.y + 60) * unit).Add<FingerHint>();
  hint.order = Front;
  hint.Until(game.waterBar->onPump);

  auto& feedback = scene.AddChild("Feedback").Add<GardeningQuizResultFeedback>();
  game.resultFeedback = &feedback;
  feedback.board = game.gardeningBoard;
  feedback.farmer = &farmer;
  feedback.dropPrefab = BuildDrop;
  feedback.waterBar = game.waterBar;
  feedback.audioWaterDrop = sounds.waterDrop;
  feedback.audioWin = sounds.bloom;
  feedback.audioLose = sounds.thirst;
  round.Play(game);
}

}  // namespace minigames::gardening
