// A meadow at which a UFO has arrived, and critters with numbers.
#include "app/audio/audio_event_player.h"
#include "app/look/critters.h"
#include "minigames/framework/round_set.h"
#include "minigames/u_f_o/u_f_o_game.h"
#include "minigames/u_f_o/u_f_o_sounds.h"

namespace minigames::u_f_o {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;

UFOKid& BuildKid(engine::Node& parent) {
  auto& node = parent.AddChild("Kid");
  auto& kid = node.Add<UFOKid>();
  node.Add<engine::Group>().order = 2;
  AddDrawing(node, "Body", {}, 2, [&kid](Painter& paint) {
    GroundShadow(paint, {0, 0}, {90, 20});
    {
      auto place = paint.Place({0, -50});
      CritterFigure(paint, 1 + kid.currentValue % 9, kid.canMove ? Face::Ahead : Face::Oops);
    }
    paint.RoundBox({0, -134}, {104, 64}, 18, {white, cream, creamLip, 5});
  });
  auto& number = node.AddChild("Number", {0, 134 * unit}).Add<engine::Label>("", 56.f, ink);
  number.order = 3;
  kid.textValue = &number;
  return kid;
}

void DrawUfo(Painter& paint) {
  paint.Ellipse({0, -44}, {130, 120}, {0xE6FBFF_rgb, 0x9ADDEB_rgb});
  {
    auto place = paint.Place({0, -52}, 0, .8f);
    CritterFigure(paint, Moss, Face::Joy);
  }
  paint.Ellipse({0, 0}, {270, 78}, {0xC9B5F7_rgb, lilac, 0x7458B8_rgb, 8});
  for (int i = -2; i <= 2; i++) paint.Ellipse({i * 48.f, 6 - i * i * 2.f}, {20, 16}, sun);
}

}  // namespace

void BuildUFO(engine::Scene& scene) {
  RoundSet round(scene, Meadow, {.hasFormula = false});
  auto& game = scene.AddChild("Game").Add<UFOGame>();
  scene.AddChild("Idle").Add<app::AudioEventPlayer>(GetUFOSounds().idle).playOnAwake = true;
  game.buildKid = BuildKid;
  game.ufo = &scene.AddChild("Ufo", {0, 1.6f});
  game.laser = &AddDrawing(*game.ufo, "Laser", {0, -20}, 1, [](Painter& paint) {
                  paint.RoundBox({0, 350}, {80, 700}, 30, {sun.Faded(.7f), sun.Faded(.25f)});
                }).node;
  game.laser->scale = {0, 1, 1};
  AddDrawing(*game.ufo, "Saucer", {}, 4, DrawUfo);
  game.cow = &AddDrawing(scene.root, "Cow", {-410, -250}, 0, [](Painter& paint) {
                GroundShadow(paint, {0, 0}, {110, 20});
                paint.Emoji("🐄", {0, -44}, 100);
              }).node;
  auto& bubble = AddDrawing(scene.root, "Bubble", {0, 284}, 5, [](Painter& paint) {
                   Panel(paint, {310, 104}, 40);
                 }).node;
  game.bubble = &bubble.AddChild("Question").Add<engine::Label>("", 84.f, ink);
  game.bubble->order = 6;
  round.Play(game);
}

}  // namespace minigames::u_f_o
