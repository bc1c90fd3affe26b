#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/tea/pavilion.h"
#include "minigames/tea/tea_game.h"
#include "minigames/tea/tea_sounds.h"

namespace minigames::tea {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Majesty = -4, Cloth, China, Falling, Pot, Front };

// Places from the screen's middle, upwards.
constexpr float tableEdge = -222, rulerBottom = -224, markDistance = 33;
constexpr Vector2 cup{-210, -178}, pot{-50, 92}, queen{186, -74};

// ---------------------------------------------------------------- the cup and its ruler

TeaPopUpText& BuildPopUpText(Node& parent) {
  Node& node = parent.AddChild("PopUp");
  node.Add<engine::Group>().order = Front;
  auto& popUp = node.Add<TeaPopUpText>();
  popUp.popupText =
      &node.AddChild("Text", {0, 84 * unit}).Add<engine::Label>("", 84.f, 0x8A4516_rgb);
  return popUp;
}

void AddCup(Node& world, TeaMain& game) {
  Node& holder = world.AddChild("CupHolder", Vector3(cup) * unit);
  holder.Add<engine::Group>().order = China;
  Node& node = holder.AddChild("Cup");
  auto& teaCup = node.Add<TeaCup>();
  game.teaCup = &teaCup;
  node.Add<engine::Drawing>([&teaCup](Painter& paint) { DrawCup(paint, teaCup.Fullness()); });
  node.AddChild("Steam").Add<engine::ParticleEffect>(DrawSteam, 0.f, true).Play();
  teaCup.splashParticles =
      &node.AddChild("Splash", {0, 62 * unit})
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) {
                 for (float way : {-1.3f, -.5f, .4f, 1.2f})
                   paint.Ellipse({way * 190 * seconds, -420 * seconds + 1300 * seconds * seconds},
                                 {17, 20}, teaColor);
               },
               .4f);
  teaCup.teaPopUpText = BuildPopUpText;
  node.Add<engine::Collider>(Size{190, 60} * unit, Vector2{0, 10 * unit}).isTrigger = true;

  Node& tag = holder.AddChild("TeaBag", Vector3(128, 6) * unit);
  tag.Add<engine::Drawing>(DrawTag);
  game.teaBag = &tag.Add<TeaBag>();
  game.teaBag->teaBagText =
      &tag.AddChild("Number", Vector3(0, -14) * unit).Add<engine::Label>("", 64.f);
  game.teaBag->teaBagText->maxWidth = 108;
}

/// A strip that fills up from below.
struct TeaColumn : FillBar {
  void Draw(Painter& paint) override {
    paint.RoundBox({0, 0}, {size.width, size.height}, 11, 0xF1E2D2_rgb);
    const float high = size.height * fillAmount;
    if (high > 4)
      paint.RoundBox({0, (size.height - high) / 2}, {size.width, high},
                     std::min(size.width, high) / 2, {0xE7A052_rgb, teaColor});
  }
};

void AddRuler(Node& world, TeaMain& game) {
  constexpr int marks = 12;
  constexpr float height = marks * markDistance;
  Node& node = world.AddChild("Ruler", Vector3(-408, rulerBottom) * unit);
  node.Add<engine::Group>().order = China;
  auto& ruler = node.Add<TeaRuler>();
  game.teaRuler = &ruler;
  ruler.teaCup = game.teaCup;
  node.AddChild("Board", Vector3(0, height / 2 + 6) * unit)
      .Add<engine::Drawing>([](Painter& paint) {
        Panel(paint, {134, height + 40}, 26);
      });
  auto& line = node.AddChild("TargetLine").Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {140, 38}, 12, {0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 3});
  });
  ruler.targetLine = &line;
  auto& column = node.AddChild("Fill", Vector3(44, height / 2) * unit).Add<TeaColumn>();
  column.size = {22, height};
  ruler.rulerFill = &column;
  for (int i = 1; i <= marks; i++) {
    Node& mark = node.AddChild("Mark", Vector3(0, i * markDistance) * unit);
    auto& target = mark.Add<TeaRulerTarget>();
    target.rulerLine =
        &mark.AddChild("Line", Vector3(24, 0) * unit).Add<engine::Drawing>([](Painter& paint) {
          paint.RoundBox({0, 0}, {16, 4}, 2, palette::softInk.Faded(.6f));
        });
    target.valueText = &mark.AddChild("Value", Vector3(-22, 0) * unit)
                            .Add<engine::Label>("", 36.f, palette::softInk);
    target.valueText->maxWidth = 76;
    target.numberColor = 0x7A4208_rgb;
    ruler.rulerTarget.push_back(&target);
  }
}

// ---------------------------------------------------------------- the pot

TeaDrop& BuildDrop(Node& parent) {
  Node& node = parent.AddChild("Drop");
  node.Add<engine::Body>().gravityScale = 2.5f;
  node.Add<engine::Collider>(14 * unit);
  node.Add<engine::Drawing>(DrawDrop).order = Falling;
  return node.Add<TeaDrop>();
}

void AddPot(engine::Scene& scene, Node& world, TeaMain& game) {
  Node& node = world.AddChild("Pot", Vector3(pot) * unit);
  node.Add<engine::Group>().order = Pot;
  auto& teaPot = node.Add<TeaPot>();
  game.teaPot = &teaPot;
  node.Add<engine::Collider>(Size{330, 240} * unit).isTrigger = true;  // for small fingers
  Node& body = node.AddChild("Body");
  body.Add<engine::Drawing>([](Painter& paint) {
    const float time = float(engine::loop.time);
    const auto floats = paint.Place({0, 5 * std::sin(time * 3)});
    DrawPot(paint, .5f + .5f * std::sin(time * 9));
  });
  teaPot.teapotText = &body.AddChild("Number").Add<engine::Label>("", 88.f, 0x3F59AE_rgb);
  teaPot.teapotText->maxWidth = 92;
  teaPot.potRotation = 26;
  teaPot.potMouth = &node.AddChild("Mouth", Vector3(-160, 44) * unit);
  teaPot.dropParent = &scene.AddChild("Drops");
  teaPot.teaDropPrefab = BuildDrop;
  teaPot.audioEvent = GetTeaSounds().pour;
  teaPot.pourFX = &teaPot.potMouth->Add<engine::ParticleEffect>(
      [](Painter& paint, float seconds) {
        for (int i = 0; i < 15; i++) {
          const float time = seconds - i * .01f;
          if (time > 0)
            paint.Ellipse({-8 + i * 37 % 17 + 40 * time, 560 * time * time}, {9, 12}, teaColor);
        }
      },
      .3f);
}

// ---------------------------------------------------------------- the queen

void AddQueen(Node& world, TeaMain& game) {
  Node& node = world.AddChild("Queen", Vector3(queen) * unit);
  node.Add<engine::Group>().order = Majesty;
  auto& picture = node.Add<QueenPicture>();
  auto& majesty = node.Add<TeaQueen>();
  game.queen = &majesty;
  const auto addEffect = [&](std::string name, void (*draw)(Painter&, float), float seconds) {
    return &node.AddChild(std::move(name)).Add<engine::ParticleEffect>(draw, seconds, seconds == 0);
  };
  majesty.queenfetti = addEffect("Petals", DrawPetals, 4);
  majesty.spillFX = addEffect("Spill", DrawFountain, 2);
  majesty.sleepFX = addEffect("Sleep", DrawSleep, 0);
  auto& animator = node.Add<engine::Animator>();
  animator.Add({.name = "Queen_Idle", .seconds = 6, .loops = true, .pose = [&picture](float time) {
                  picture.look = time < 2.5f   ? Vector2{-8, 4}
                                 : time < 4.5f ? Vector2{-9, -6}
                                               : Vector2{0, 2};
                }});
  animator.Add({.name = "Queen_Win", .seconds = .6f, .pose = [&picture](float time) {
                  picture.mood = QueenPicture::Glad;
                  picture.puff = Eased(engine::Ease::OutBack, time / .6f);
                }});
  // Who gets no tea at all falls asleep over it.
  const auto isCupEmpty = [&game] { return game.teaCup->TeaInCup() == 0; };
  animator.Add({.name = "Queen_Lose",
                .seconds = 2.5f,
                .pose =
                    [=, &picture](float) {
                      picture.mood = isCupEmpty() ? QueenPicture::Asleep : QueenPicture::Wet;
                      picture.look = {0, 6};
                    },
                .events = {{.05f, [=, &majesty] {
                              isCupEmpty() ? majesty.PlaySleepFX() : majesty.PlayTeaSpill();
                            }}}});
}

}  // namespace

void BuildTea(engine::Scene& scene) {
  RoundSet round(scene, DrawPavilion);
  const auto& sounds = GetTeaSounds();
  auto& game = scene.AddChild("Game").Add<TeaMain>();
  game.formula = &round.formula;
  game.applause = &round.applause;
  round.applause.comesAtOnce = false;
  game.audioEvents = {sounds.drumroll, sounds.right, sounds.wrong};
  Node& music = scene.AddChild("Music");
  game.audioEventPlayer = &music.Add<app::AudioEventPlayer>(sounds.minuet);
  game.audioEventPlayer->audioSource = music.Add<engine::AudioSource>();
  game.audioEventPlayer->playOnAwake = true;
  game.backgroundImage = round.background.FindBelow<Place>();

  Node& world = scene.AddChild("TeaTime");
  game.gameRect = &world;
  AddQueen(world, game);
  AddDrawing(world, "Table", {0, tableEdge}, Cloth,
             [](Painter& paint) { DrawTeaTable(paint, engine::Canvas::GetSize().width); });
  AddCup(world, game);
  AddRuler(world, game);
  AddPot(scene, world, game);

  auto& flash = AddCanvas(scene, "Flash", RoundSet::inFront - 1)
                    .Add<engine::Drawing>([&cup = *game.teaCup](Painter& paint) {
                      DrawCloseUp(paint, cup.Fullness());
                    });
  flash.tint.alpha = 0;
  game.flashOverlay = &flash;
  scene.AddChild("Hint", game.teaPot->node.WorldPosition() + Vector3(0, -30) * unit)
      .Add<FingerHint>()
      .Until(game.teaCup->onTeaAdded);
  round.Play(game);
}

}  // namespace minigames::tea
