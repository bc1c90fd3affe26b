#include "menus/stages/landing.h"

#include "app/audio/screen_sounds.h"
#include "app/look/rewards.h"
#include "engine/layout.h"
#include "menus/stages/bonus_rocket.h"
#include "menus/stages/landing_heroes.h"
#include "menus/stages/look.h"

namespace menus::stages {
using engine::Animator;
using engine::Ease;
using engine::Node;
using engine::ParticleEffect;
using namespace app::look;

namespace {

constexpr Size podium{700, 172};
constexpr float podiumY = -100;

// ---------------------------------------------------------------- the place

/// A run that was lost ends at dusk.
class Scenery : public Place {
 public:
  const StageResultMenuController* screen = nullptr;
  Scenery() : Place(Meadow) {}
  void Start() override {
    if (!screen->settings->success) draw = Evening;
  }
};

void AddScenery(engine::Scene& scene, const StageResultMenuController& screen) {
  Node& node = AddCanvas(scene, "Place", transitionOrder).AddChild("Scenery");
  auto& place = node.Add<Scenery>();
  place.screen = &screen;
  node.Add<Animator>().Add(
      {.name = "Appears", .seconds = .25f, .moves = {{place.tint.alpha, {{0, 0}, {.25f, 1}}}}});
  node.Add<engine::TouchArea>();  // nobody shall press what it hides
  scene.AddChild("BackgroundCamera").Add<common::BackgroundCamera>().scenery = &node;
}

// ---------------------------------------------------------------- what was earned

/// Big numbers that can be read on both grounds. They begin at their node and get smaller rather
/// than longer than there is room.
class Figures : public engine::Label {
 public:
  explicit Figures(float room) : Label("0", 98, palette::white), room(room) {}
  void Draw(Painter& paint) override {
    const bool isWon = node.FindAbove<StageResultScoreBarView>()->Success();
    const Color rim = isWon ? 0x9A4B06_rgb : colors::lilacLip;
    const float full = paint.TextWidth(text, height), part = std::min(1.f, room / full);
    auto place = paint.Place({full * part / 2, 0}, 0, part);
    paint.Text(text, {0, 7}, height, rim, 7);
    paint.Text(text, {0, 0}, height, rim, 7);
    paint.Text(text, {0, 0}, height, color);
  }

 private:
  float room;
};

void DrawSparks(Painter& paint, float seconds) {
  const float part = EaseOut(seconds / .35f), far = 46 + 40 * part;
  auto turned = paint.Place({0, 0}, 20);
  Sparks(paint, 8, far, far, 15 * (1 - part), {palette::coral, palette::sun});
}

ScoreCounterView& AddCounter(Node& bar, std::string name, float x, float room,
                             void (*icon)(Painter&)) {
  Node& place = bar.AddChild(name + "Place", {x, 0});
  AddDrawing(place, "Disc", {}, [](Painter& paint) {  // stays while the counter jumps
    paint.Ellipse({0, 0}, {126, 126}, {palette::white.Faded(.85f), palette::white.Faded(.5f)});
  });
  Node& node = place.AddChild(std::move(name));
  auto& counter = node.Add<ScoreCounterView>();
  counter.fxAdd = &node.AddChild("Sparks").Add<ParticleEffect>(DrawSparks, .35f);
  AddDrawing(node, "Icon", {}, [icon](Painter& paint) {
    paint.SoftSpot({0, 44}, {84, 20}, palette::ink.Faded(.2f));
    icon(paint);
  });
  counter.text = &node.AddChild("Text", {80, 2}).Add<Figures>(room);
  return counter;
}

StageResultScoreBarView& AddScoreBar(Node& canvas) {
  static const engine::Sprite gold{"gold", podium,
                                   [](Painter& paint) { Podium(paint, podium, true); }};
  static const engine::Sprite pillow{"pillow", podium,
                                     [](Painter& paint) { Podium(paint, podium, false); }};
  static constexpr Size stoolSize{300, podium.height};
  static const engine::Sprite stool{"stool", stoolSize,
                                    [](Painter& paint) { Podium(paint, stoolSize, true); }};
  Node& node = canvas.AddChild("ScoreBar", {0, -720});
  auto& bar = node.Add<StageResultScoreBarView>();
  bar.successBackground = &gold;
  bar.failedBackground = &pillow;
  bar.emptyBackground = &stool;
  bar.background = &node.AddChild("Background").Add<engine::SpriteRenderer>();
  bar.brainCounterView =
      &AddCounter(node, "Brains", -252, 225, [](Painter& paint) { Brain(paint); });
  bar.starCounterView = &AddCounter(node, "Stars", 128, 112, [](Painter& paint) { Star(paint); });
  bar.animator = &node.Add<Animator>();
  float& y = node.position.y;
  bar.animator->Add({.name = "Hidden", .moves = {{y, {{0, -620}}}}});
  bar.animator->Add(
      {.name = "Shown",
       .seconds = .4f,
       .trigger = "show",
       .moves = {
           {y,
            {{0, -620}, {.28f, podiumY + 18, Ease::OutCubic}, {.4f, podiumY, Ease::InOutSine}}}}});
  bar.animator->Add({.name = "Hiding",
                     .seconds = .3f,
                     .trigger = "hide",
                     .moves = {{y, {{0, podiumY}, {.3f, -620, Ease::InBack}}}}});
  return bar;
}

// ---------------------------------------------------------------- what is pressed

StageResultButtonView& AddContinue(Node& safeArea) {
  Node& node = AddWidget(safeArea, "Continue", {.5f, 0}, {0, 84}, {400, 108}).node;
  auto& view = node.Add<StageResultButtonView>();
  node.Add<engine::Button>().isInteractable = false;
  Node& face = node.AddChild("Face");
  view.text = &face.Add<WideButton>(Size{400, 108}).text;
  view.animator = &node.Add<Animator>();
  view.animator->Add({.name = "Hidden", .moves = {{face.scale, {{0, {0, 0, 1}}}}}});
  view.animator->Add({.name = "Shown",
                      .seconds = .4f,
                      .trigger = "show",
                      .moves = {{face.scale, {{0, {0, 0, 1}}, {.4f, {1, 1, 1}, Ease::OutBack}}}}});
  view.animator->Add({.name = "Hiding",
                      .seconds = .2f,
                      .trigger = "hide",
                      .moves = {{face.scale, {{0, {1, 1, 1}}, {.2f, {0, 0, 1}, Ease::InBack}}}}});
  return view;
}

/// While it is counted, a tap anywhere shows the sum.
engine::Button& AddPass(Node& canvas) {
  Node& node = canvas.AddChild("Pass");
  node.Add<engine::TouchArea>();
  return node.Add<engine::Button>();
}

void SetSounds(StageResultMenuView& view) {
  const app::ResultSounds& sounds = app::GetResultSounds();
  view.musicMenuFadeInSnapshot = app::GetFades().musicMenuFadeInSnapshot;
  view.winMusic = sounds.winMusic;
  view.loseMusic = sounds.loseMusic;
  view.characterWinSFX = sounds.characterWinSFX;
  view.characterLoseSFX = sounds.characterLoseSFX;
  view.countBrainLoopSFX = sounds.countBrainLoopSFX;
  view.countStarSFX = sounds.countStarSFX;
  view.countDoneButtonPopSFX = sounds.countDoneButtonPopSFX;
  view.countDoneButtonClickSFX = sounds.countDoneButtonClickSFX;
  view.transitionSFX = sounds.transitionSFX;
}

}  // namespace

StageResultMenuController& BuildLanding(engine::Scene& scene) {
  auto& view = scene.AddChild("Menu").Add<StageResultMenuView>();
  auto& controller = scene.AddChild("Controller").Add<StageResultMenuController>();
  controller.stageResultMenu = &view;
  AddScenery(scene, controller);

  Node& canvas = AddCanvas(scene, "Landing", transitionOrder + 1);
  Node& content = canvas.AddChild("Content");
  view.canvasAnimator = &canvas.Add<Animator>();
  view.canvasAnimator->Add({.name = "Still"});
  view.canvasAnimator->Add(
      {.name = "Shaken", .seconds = .3f, .trigger = "Shake", .pose = [&content](float time) {
         content.position.y = -12 * (1 - time / .3f) * std::cos(time * 50);
       }});
  view.scoreBarView = &AddScoreBar(content);
  view.brainCounter = view.scoreBarView->brainCounterView->node.FindChild("Icon");
  Node& stand = content.AddChild("Stand", {0, podiumY + podium.height / 2});
  view.characterWinAnimator = &AddWinner(stand);
  view.characterLoseAnimator = &AddLoser(stand);
  view.characterCalmAnimator = &AddSmiler(stand);

  Node& safe = engine::AddSafeArea(canvas).node;
  view.titleBarView = &AddTitleBar(safe, {});
  view.titleBarView->showOnStart = false;
  view.buttonView = &AddContinue(safe);
  view.buttonPassAddScore = &AddPass(canvas);
  view.rocketPrefab = BuildBonusRocket;
  view.delayBetweenRocketLaunchLimiter = engine::Curve({{0, 1}, {1, .2f}});
  view.nextButtonLocalizedString = {"MultiplicationLocalization", "result.next_button"};
  SetSounds(view);
  return controller;
}

}  // namespace menus::stages
