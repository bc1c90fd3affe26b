// A sheet of squared paper on an easel in the children's room, and an eraser that likes its work.
#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "minigames/eraser/eraser_game.h"
#include "minigames/eraser/eraser_sounds.h"
#include "minigames/framework/debug_panels.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/number_sprite.h"
#include "minigames/framework/round_set.h"

namespace minigames::eraser {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Ease;
using engine::Eased;
using engine::Node;

constexpr Color crayon = 0x2F4FA8_rgb;
constexpr Size sheet{900, 500};

/// A place on the screen, from its middle.
engine::Vector3 At(float x, float y) { return {x * unit, -y * unit}; }

enum Order { Easel, Writing, Marks, Dust, Hero, Banner };

/// A wall with flags and pictures, which the sheet hides in part until the end.
void PlayRoom(Painter& paint, float width) {
  constexpr Color flags[] = {coral, sun, leaf, aqua, lilac};
  const float middle = width / 2;
  paint.Gradient({middle, 250}, {width, 500}, {0xDDF3EE_rgb, 0xF4FBF3_rgb});
  for (float x = 20; x < width; x += 80) paint.RoundBox({x, 250}, {34, 500}, 0, white.Faded(.35f));
  const auto sag = [&](float x) { return 30 + 60 * (1 - std::pow(x / middle - 1, 2.f)); };
  for (int i = 0; i * 80 < width; i++) {
    const float x = i * 80 + 40;
    paint.Line({x - 40, sag(x - 40)}, {x + 40, sag(x + 40)}, 4, 0xB9C9D6_rgb);
    paint.Svg(
        "<svg viewBox='0 0 50 56'><path fill='#fff' stroke='#fff' stroke-width='6' "
        "stroke-linejoin='round' d='M5 4 H45 L25 50 Z'/></svg>",
        {x, sag(x) + 26}, {50, 56}, Mix(flags[i % 5], white, .35f));
  }
  for (float side : {-1.f, 1.f}) {
    auto picture = paint.Place({middle + side * (middle - 96), 300}, side * 4);
    paint.RoundBox({0, 0}, {140, 160}, 8, {white, cream, creamLip, 4});
    paint.Emoji(side < 0 ? "🏡" : "🐌", {0, 4}, 96);
    paint.Ellipse({0, -70}, {16, 16}, {coral, coral, 0xC94A45_rgb, 2});
  }
  paint.Gradient({middle, 610}, {width, 230}, {0xE6B184_rgb, 0xC98D5E_rgb});
  paint.RoundBox({middle, 500}, {width + 10, 22}, 0, white);
  for (int i = -8; i <= 8; i++)
    paint.Line({middle + i * 110, 512}, {middle + i * 190, 730}, 3, (0xB97C4E_rgb).Faded(.35f));
}

void DrawSheet(Painter& paint) {
  constexpr float right = sheet.width / 2, low = sheet.height / 2;
  for (float side : {-1.f, 1.f})
    paint.Line({side * 250, low - 20}, {side * 300, low + 74}, 22,
               {0xD9A06C_rgb, 0xD9A06C_rgb, 0xA9713F_rgb, 5});
  paint.SoftBox({0, 12}, sheet, 16, 16, ink.Faded(.22f));
  paint.RoundBox({0, 0}, sheet, 14, {white, cream, creamLip, 6});
  for (float x = 40 - right; x < right; x += 40)
    paint.Gradient({x, 0}, {2, sheet.height - 12}, (0x8FC7E8_rgb).Faded(.4f));
  for (float y = 50 - low; y < low; y += 40)
    paint.Gradient({0, y}, {sheet.width - 8, 2}, (0x8FC7E8_rgb).Faded(.4f));
  paint.RoundBox({0, -low + 2}, {240, 26}, 9, {0xF3C98F_rgb, 0xD9A06C_rgb, 0xA9713F_rgb, 4});
}

void StillSheet(Painter& paint) {
  constexpr Size all{sheet.width + 60, sheet.height + 180};
  auto corner = paint.Place({all.width / -2, all.height / -2});
  paint.Cached("eraser's sheet", all, [&] {
    auto middle = paint.Place({all.width / 2, all.height / 2});
    DrawSheet(paint);
  });
}

/// The pen draws as much of it as `part` says.
struct Mark : engine::Picture {
  bool isTick = true;
  float part = 0;
  void Draw(Painter& paint) override;
};

void Mark::Draw(Painter& paint) {
  std::vector<Painter::Knot> line;
  constexpr int knots = 96;
  for (int i = 0; i <= knots * part; i++) {
    const float at = float(i) / knots;
    const Vector2 tick = at < .35f ? Mix(Vector2{-44, 4}, Vector2{-14, 40}, at / .35f)
                                   : Mix(Vector2{-14, 40}, Vector2{56, -52}, (at - .35f) / .65f);
    const Vector2 wave{-550 + 600 * at, -74 + 9 * std::sin(at * 50)};
    line.push_back({isTick ? tick : wave, isTick ? 17.f : 9.f, isTick ? deepLeaf : coral});
  }
  if (part > 0) paint.Polyline(line);
}

/// A wrong answer brings the evening.
struct Dusk : engine::Picture {
  float part = 0;
  void Draw(Painter& paint) override {
    if (part > 0)
      paint.Gradient({0, 0}, engine::Canvas::GetSize(), (0x4A56A8_rgb).Faded(.42f * part));
  }
};

Erasable& BuildErasable(Node& parent, char character) {
  Node& node = parent.AddChild(std::string("SpriteErasable_") + character);
  const auto written = character == '*'
                           ? engine::Bitmap::Letters(Written("*"), int(84 * Erasable::detail))
                           : WriteDigit(NumberSpriteUtils::GetSpriteName(character - '0'),
                                        int(200 * Erasable::detail));
  auto& erasable = node.Add<Erasable>(written, std::string(1, character), crayon);
  erasable.order = Writing;
  return erasable;
}

void AddSheet(engine::Scene& scene, EraserGame& game, EraserFeedback& feedback) {
  Node& board = scene.AddChild("Sheet", At(0, 36));
  board.Add<engine::Drawing>(StillSheet).order = Easel;
  game.erasableContainer = &board.AddChild("Erasables", At(0, -90));
  game.erasablePrefab = BuildErasable;
  game.widest = 830 * unit;
  game.resultText = &board.AddChild("Result", At(0, 142)).Add<Calculation>("", 130.f, crayon);
  game.resultText->order = Writing;
  feedback.sheetAnimator = &board.Add<engine::Animator>();
  feedback.sheetAnimator->Add({.name = "Large"});
  feedback.sheetAnimator->Add({.name = "Small",
                               .seconds = .6f,
                               .trigger = "Reveal",
                               .moves = {{board.position, {{0, At(0, 36)}, {.6f, At(0, 172)}}},
                                         {board.scale, {{0, {1, 1, 1}}, {.6f, {.62f, .62f, 1}}}}}});

  auto& mark = board.AddChild("Mark", At(250, 142)).Add<Mark>();
  mark.order = Marks;
  feedback.evaluationAnimator = &mark.node.Add<engine::Animator>();
  feedback.evaluationAnimator->Add({.name = "Unmarked"});
  for (bool isRight : {true, false})
    feedback.evaluationAnimator->Add({.name = isRight ? "Tick" : "Wave",
                                      .seconds = .35f,
                                      .trigger = isRight ? "Win" : "Lose",
                                      .pose = [&mark, isRight](float time) {
                                        mark.isTick = isRight;
                                        mark.part = time / .35f;
                                      }});
}

void AddRoom(engine::Scene& scene, Node& background, EraserFeedback& feedback) {
  auto& dusk = background.AddChild("Dusk").Add<Dusk>();
  Node& praise = scene.AddChild("Praise", At(0, -120));
  praise.scale = {0, 0, 1};
  auto& text = praise.Add<PraiseText>();
  text.text = engine::LocalizedText{"Eraser", "Right"}.Text();
  text.order = Banner;
  feedback.backgroundAnimator = &dusk.node.Add<engine::Animator>();
  feedback.backgroundAnimator->Add({.name = "Day"});
  feedback.backgroundAnimator->Add(
      {.name = "Praise", .seconds = .5f, .trigger = "Win", .pose = [&praise](float time) {
         const float size = Eased(Ease::OutBack, time / .5f);
         praise.scale = {size, size, 1};
       }});
  feedback.backgroundAnimator->Add(
      {.name = "Evening", .seconds = .8f, .trigger = "Lose", .pose = [&dusk](float time) {
         dusk.part = time / .8f;
       }});
}

void AddEraser(engine::Scene& scene, EraserGame& game, EraserFeedback& feedback) {
  auto& dust = scene.AddChild("Crumbs").Add<Crumbs>();
  dust.order = Dust;
  dust.colors = {0xF08BA6_rgb, 0xD9607F_rgb, Mix(crayon, 0xD9607F_rgb, .35f)};
  Node& node = scene.AddChild("Eraser", At(-366, 274));
  auto& eraser = node.Add<Eraser>();
  eraser.picture = &node.AddChild("Picture", At(0, -56)).Add<EraserPicture>();
  eraser.picture->order = Hero;
  eraser.particleSystem = &dust;
  eraser.drawer = &game.erasableContainer->Add<SpriteDrawer>();
  const auto& sounds = GetEraserSounds();
  eraser.eraserFX1 = sounds.rub;
  eraser.eraserFX2 = sounds.rubBack;
  feedback.eraser = &eraser;
  feedback.writeFX = sounds.write;
  feedback.winFX = app::GetSounds().right;
  feedback.loseFX = app::GetSounds().wrong;
}

}  // namespace

void BuildEraser(engine::Scene& scene) {
  RoundSet round(scene, PlayRoom, {.hasFormula = false, .fact = {}});  // the sheet asks
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetEraserSounds().playRoom).playOnAwake = true;
  scene.AddChild("TestAssistant").Add<TestAssistant>();
  auto& game = scene.AddChild("Game").Add<EraserGame>();
  auto& feedback = scene.AddChild("Feedback").Add<EraserFeedback>();
  game.feedback = &feedback;
  AddSheet(scene, game, feedback);
  AddRoom(scene, round.background, feedback);
  AddEraser(scene, game, feedback);
  scene.AddChild("Hint", At(-366, 226))
      .Add<FingerHint>(Vector2{240, -140})
      .Until(scene.root.FindBelow<InputController2D>()->onDragStart);
  round.Play(game);
}

}  // namespace minigames::eraser
