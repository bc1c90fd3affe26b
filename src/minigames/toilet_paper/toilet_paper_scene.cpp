#include "app/audio/audio_event_player.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/toilet_paper/toilet_paper_game.h"
#include "minigames/toilet_paper/toilet_paper_sounds.h"

namespace minigames::toilet_paper {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Hero = -8, Paper, Roll, Arm, Kids };

constexpr float stripX = 70, rollHeight = 116, readingHeight = -96;  // from the screen's middle

ToiletPaper& BuildSheet(Node& parent) {
  Node& node = parent.AddChild("Sheet");
  auto& paper = node.Add<ToiletPaper>();
  paper.image = &node.Add<SheetPicture>();
  paper.image->order = Paper;
  paper.image->roll = parent.Parent()->FindChild("Roll");
  auto& number = node.AddChild("Number").Add<engine::Label>("", 72.f);
  number.order = Paper;
  paper.textValue = &number;
  return paper;
}

ToiletPaperRollSlider& AddRoll(Node& screen) {
  Node& strip = screen.AddChild("Strip", Vector3(stripX, readingHeight) * unit);
  auto& slider = strip.Add<ToiletPaperRollSlider>();
  auto& roll =
      strip.AddChild("Roll", Vector3(0, rollHeight - readingHeight) * unit).Add<RollPicture>();
  roll.order = Roll;
  slider.toiletPaperPrefab = BuildSheet;
  slider.paperParent = &strip.AddChild("Paper");
  slider.dragCollider = &strip.AddChild("Grip").Add<engine::Collider>(Size{300, 640} * unit);
  slider.currentPaperCheckPoint = &AddDrawing(strip, "Pointers", {}, Arm, DrawPointers).node;
  slider.audioRoll = GetToiletPaperSounds().roll;

  AddDrawing(screen, "Panda", {-270, -120}, Hero, DrawPanda);
  auto& pictures = strip.Add<ToiletPaperRoll>();
  pictures.slider = &slider;
  pictures.picture = &roll;
  pictures.hand = &AddDrawing(screen, "Arm", {-206, -150}, Arm, DrawPandaArm).node;
  return slider;
}

ToiletPaperKid& BuildKid(Node& parent) {
  Node& node = parent.AddChild("Kid");
  auto& kid = node.Add<ToiletPaperKid>();
  kid.cub = &node.AddChild("Cub").Add<Cub>();
  kid.cub->order = Kids;
  kid.cub->node.Add<engine::Group>().order = Kids;
  kid.textValue =
      &kid.cub->node.AddChild("Share", Vector3(0, -18) * unit).Add<engine::Label>("", 54.f);
  kid.textValue->maxWidth = 66;
  const auto addFx = [&](std::string name, std::initializer_list<Color> colors, float far) {
    auto& fx = node.AddChild(std::move(name))
                   .Add<engine::ParticleEffect>(
                       [colors = std::vector(colors), far](Painter& paint, float seconds) {
                         const float part = EaseOut(std::min(1.f, seconds / .6f));
                         Sparks(paint, 8, 60 + far * part, 70 + far * part,
                                16 * (1 - seconds / .6f), {colors[0], colors[1]});
                       },
                       .6f);
    fx.order = Kids + 1;
    return &fx;
  };
  kid.appearGoodFx = addFx("Stars", {palette::sun, palette::white}, 30);
  kid.appearBadFx = addFx("Tears", {0x7FD3FF_rgb, palette::softInk}, 20);
  kid.successFx = addFx("Joy", {palette::coral, palette::sun}, 70);
  return kid;
}

ToiletPaperResultScreen& AddResult(engine::Scene& scene, Node& gameScreen) {
  Node& node = scene.AddChild("Result");
  auto& result = node.Add<ToiletPaperResultScreen>();
  result.gameScreen = &gameScreen;
  result.resultScreen = &node.AddChild("Queue", Vector3(-95, -262) * unit);  // the floor
  result.kidPrefab = BuildKid;
  result.kidParent = &result.resultScreen->AddChild("Kids", Vector3(0, 90) * unit);
  result.eachKidDistance = 136 * unit;
  auto& left = AddDrawing(*result.resultScreen, "PaperLeft", {0, 266}, Kids, DrawPaperLeft);
  left.node.Add<engine::Group>().order = Kids;
  result.textPaperCount = &left.node.AddChild("Count").Add<engine::Label>("", 62.f);
  result.audioWin = GetToiletPaperSounds().win;
  result.audioLose = GetToiletPaperSounds().lose;
  return result;
}

}  // namespace

void BuildToiletPaper(engine::Scene& scene) {
  RoundSet round(scene, DrawBathroom, {.hasFormula = false});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetToiletPaperSounds().music).playOnAwake =
      true;
  auto& game = scene.AddChild("Game").Add<ToiletPaperMain>();
  Node& screen = scene.AddChild("Board");
  game.slider = &AddRoll(screen);
  game.resultScreen = &AddResult(scene, screen);
  game.textQuestion = &round.AddSign(320);
  scene.AddChild("Hint", Vector3(stripX + 20, 76) * unit)
      .Add<FingerHint>(Vector2{0, 190})
      .Until(game.slider->onSlidePaperForce);
  round.Play(game);
}

}  // namespace minigames::toilet_paper
