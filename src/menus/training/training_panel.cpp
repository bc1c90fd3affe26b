// The panel with the challenges of a table.
#include "app/views/view_handlers.h"
#include "menus/training/training_parts.h"

namespace menus::training {
using engine::Node;
using engine::Widget;

namespace {

constexpr Color wonColor = 0x6FD69C_rgb;

/// What changes from one look of a challenge to the next.
struct Looks {
  TrainingModeChallengePanelButtonView& view;
  Lock& lock;
  Node &body, &tick, &halo;

  void Show(BrainMood mood, Node* sign = nullptr) const {
    for (auto* one : {&lock.node, &tick, &halo}) one->Switch(one == sign);
    view.submergedBrain->mood = mood;
  }
};

void Animate(engine::Animator& animator, const Looks& looks) {
  constexpr float shakes = .5833333f, opens = .2f, falls = .4f;
  constexpr Vector2 rest{0, -14};
  animator.Add({.name = "Still", .trigger = "MotionLess", .pose = [=](float) {
                  looks.Show(BrainMood::Calm);
                  looks.body.scale = {1, 1, 1};
                }});
  animator.Add({.name = "Locked", .trigger = "Locked", .pose = [=](float) {
                  looks.Show(BrainMood::Asleep, &looks.lock.node);
                  looks.lock.Pose(0, shakes, opens, falls, rest);
                }});
  animator.Add(looks.lock.Rattles(rest));
  animator.Add({.name = "Unlock",
                .seconds = shakes + opens + falls,
                .trigger = "Unlock",
                .pose = [=](float time) {
                  looks.Show(time < shakes ? BrainMood::Asleep : BrainMood::Happy,
                             &looks.lock.node);
                  looks.lock.Pose(time, shakes, opens, falls, rest);
                }});
  animator.Add({.name = "Enabled",
                .seconds = 1.4f,
                .trigger = "Enabled",
                .loops = true,
                .pose = [=](float time) {  // asks to be touched
                  looks.Show(BrainMood::Calm, &looks.halo);
                  const float up = Hop(std::min(1.f, std::fmod(time, 1.4f) / .5f));
                  looks.halo.scale = {1 + .1f * up, 1 + .1f * up, 1};
                  looks.body.scale = {1 + .07f * up, 1 + .07f * up, 1};
                }});
  animator.Add(
      {.name = "Completed", .seconds = .3f, .trigger = "Completed", .pose = [=](float time) {
         looks.Show(BrainMood::Happy, &looks.tick);
         const float size = engine::Eased(engine::Ease::OutBack, time / .3f);
         looks.tick.scale = {size, size, 1};
       }});
}

void RattleWhereLocked(engine::Button& button, engine::Animator& animator) {
  button.onRefused.Add(&animator, [&animator] { animator.SetTrigger("Rattle"); });
}

TrainingModeChallengePanelButtonViewController& AddChallenge(Node& row, int number) {
  Node& node = row.AddChild("Challenge" + std::to_string(number));
  node.Add<Widget>().sizeDelta = {ball, ball};
  node.Add<engine::TouchArea>();
  auto& controller = node.Add<TrainingModeChallengePanelButtonViewController>();
  controller.challengeNumber = number;
  controller.button = &node.Add<engine::Button>();
  auto& view = node.Add<TrainingModeChallengePanelButtonView>();
  controller.view = &view;
  view.lockedPreset = {.4f, 0xE4E8F6_rgb, 0xB4BCDE_rgb};
  view.enabledPreset = {.4f, 0xFFF6D6_rgb, palette::sun};
  view.completedPreset = {.4f, 0xE6F9EC_rgb, wonColor};
  view.transform = &node.AddChild("Floats");
  view.perlinAmplitude = 4;

  Node& halo = view.transform->AddChild("Halo");
  AddLayer(halo, Glows, [](Painter& paint) {
    paint.SoftSpot({0, 2}, {ball * 1.75f, ball * 1.75f}, (0xFFB020_rgb).Faded(.75f), .5f);
    paint.Ellipse({0, 2}, {ball + 24, ball + 26}, 0xFFE58A_rgb);
  });
  Node& body = view.transform->AddChild("Body");
  Node& glass = body.AddChild("Glass");
  glass.Add<Squeezes>();
  AddLayer(glass, Backs, [&view, button = controller.button](Painter& paint) {
    const auto& [ratio, upper, lower] = view.duoToneMask;
    BallBack(paint, upper, lower, ratio);
    TouchRing(paint, ball, float(button->SinceTouch() / .25));
  });
  view.submergedBrain = &glass.Add<SubmergedBrain>(ballInside);
  AddLayer(glass, Fronts, [](Painter& paint) {
    paint.Arc({0, 0}, ball / 2 - 15, 6, -42, 62, palette::white.Faded(.8f));
  });
  Node& tick = glass.AddChild("Tick", {36, -38});
  AddLayer(tick, InFront, [](Painter& paint) { Tick(paint, 40); });
  auto& lock = view.transform->AddChild("Lock").Add<Lock>();
  lock.largest = .72f;
  view.animator = &node.Add<engine::Animator>();
  Animate(*view.animator, {view, lock, body, tick, halo});
  RattleWhereLocked(*controller.button, *view.animator);
  return controller;
}

TrainingModeChallengePanelInfiniteButton& AddInfiniteButton(Node& row) {
  static constexpr float size = 124, face = size - 6;
  constexpr float shakes = .69f, opens = .31f, falls = .5f;
  constexpr Vector2 rest{0, 14};
  Node& node = row.AddChild("TableInfiniteMode");
  node.Add<Widget>().sizeDelta = {size, size};
  node.Add<engine::TouchArea>();
  auto& infinite = node.Add<TrainingModeChallengePanelInfiniteButton>();
  infinite.infiniteModeButton = &node.Add<engine::Button>();
  infinite.spawnOrigin = &node;
  Node& body = node.AddChild("Body");
  body.Add<Squeezes>();
  infinite.unlockedButton = &body.AddChild("Unlocked");
  AddLayer(*infinite.unlockedButton, Backs, [button = infinite.infiniteModeButton](Painter& paint) {
    DrawEndless(paint, face, *button);
  });
  infinite.lockedButton = &body.AddChild("Locked");
  AddLayer(*infinite.lockedButton, Backs, [](Painter& paint) {
    paint.Ellipse({0, 0}, {face, face}, {0xE4E8F6_rgb, 0xC3CAE6_rgb, 0x99A2CC_rgb, 8});
    Infinity(paint, size * .64f, 0x99A2CC_rgb);
  });
  for (int level = 0; level < 4; level++) {
    infinite.backgrounds.push_back(&body.AddChild("Stars", {0, 38}));
    AddLayer(*infinite.backgrounds.back(), InFront, [level](Painter& paint) {
      auto small = paint.Place({0, .58f * (jarTop - 15)}, 0, .58f);
      Stars(paint, level, true);
    });
  }
  Node& score = body.AddChild("Score", {0, -44});
  AddLayer(score, Plates, [](Painter& paint) {
    paint.RoundBox({0, 0}, {76, 46}, 20, {palette::white, palette::cream, 0xCDB48F_rgb, 4});
  });
  infinite.infiniteModeHighscore = &score.AddChild("Text", {0, 2}).Add<engine::Label>("", 38.f);
  infinite.infiniteModeHighscore->order = Numbers;

  auto& lock = node.AddChild("Lock").Add<Lock>();
  lock.largest = .72f;
  infinite.animator = &node.Add<engine::Animator>();
  infinite.animator->Add({.name = "Locked", .trigger = "Locked", .pose = [=, &lock](float) {
                            lock.node.Switch(true);
                            lock.Pose(0, shakes, opens, falls, rest);
                          }});
  infinite.animator->Add(lock.Rattles(rest));
  infinite.animator->Add(
      {.name = "Unlock",
       .seconds = shakes + opens + falls,
       .trigger = "Unlock",
       .next = "Enabled",
       .pose = [=, &lock](float time) { lock.Pose(time, shakes, opens, falls, rest); }});
  infinite.animator->Add({.name = "Enabled", .trigger = "Enabled", .pose = [&lock](float) {
                            lock.node.Switch(false);
                          }});
  RattleWhereLocked(*infinite.infiniteModeButton, *infinite.animator);
  return infinite;
}

/// Grows out of its middle. What leaves can't be touched any more.
void Animate(engine::Animator& animator, Node& content, engine::Group& group) {
  auto grow = [&content, &group](float size, bool isTouchable) {
    content.scale = {size, size, 1};
    group.alpha = std::clamp(size * 6 - 3.2f, 0.f, 1.f);
    group.isTouchable = isTouchable;
  };
  animator.Add({.name = "Hidden", .events = {{0, [&content] { content.Switch(false); }}}});
  animator.Add(
      {.name = "Shown", .seconds = .3f, .truth = "visible", .pose = [=, &content](float time) {
         content.Switch(true);
         grow(.6f + .4f * engine::Eased(engine::Ease::OutBack, time / .3f), true);
       }});
  animator.Add({.name = "Hiding",
                .seconds = .15f,
                .truth = "visible",
                .truthIs = false,
                .next = "Hidden",
                .pose = [=](float time) { grow(1 - .45f * time / .15f, false); }});
}

}  // namespace

TrainingModeChallengePanelViewController& AddPanel(Node& shelves, const ShelvesLayout& layout) {
  static constexpr ButtonStyle cross{
      0x9DAFF0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, palette::white,
      "M28 34 L34 28 L50 44 L66 28 L72 34 L56 50 L72 66 L66 72 L50 56 L34 72 L28 66 L44 50 Z"};
  Node& node = shelves.AddChild("ChallengePanel");
  node.Add<Widget>();
  auto& group = node.Add<engine::Group>();
  group.order = InFront + 1;
  auto& view = node.Add<TrainingModeChallengePanelViewController>();
  auto& place = node.Add<PanelPlace>();
  place.shelves = &layout;
  Node& content = node.AddChild("Content");
  place.content = &content;
  content.Add<Widget>();
  content.Add<engine::TouchArea>();
  AddLayer(content, Furniture, [&place](Painter& paint) { place.Draw(paint); });

  Node& number = content.AddChild("Number");
  place.number = &number;
  AddLayer(number, Glows, PlateShadow);
  AddLayer(number, Plates,
           [&place](Painter& paint) { Plate(paint, PlateOf(WaterOf(place.Table()))); });
  view.currentTable = &number.AddChild("Text", {0, 3}).Add<engine::Label>("", 62.f);
  view.currentTable->order = Numbers;

  Widget& row = engine::AddFilling(content, "Row");
  auto& arch = row.node.Add<Arch>();
  AddLayer(row.node, Furniture, [&arch, &view](Painter& paint) {
    arch.DrawPath(paint, std::ranges::count_if(view.challengeButtons, [](auto* one) {
                    return one->node.IsOn() && one->view->duoToneMask.color2 == wonColor;
                  }));
  });
  for (int i = 1; i <= 5; i++) view.challengeButtons.push_back(&AddChallenge(row.node, i));
  view.infiniteModeButton = &AddInfiniteButton(row.node);

  Node& close = content.AddChild("Close");
  place.close = &close;
  close.Add<ButtonFace>(cross, 88.f).order = InFront;
  node.Add<app::ViewOverlay>().overlay = &close.Add<engine::Button>();
  auto& animator = node.Add<engine::Animator>();
  node.Add<app::ViewAnimator>().animator = &animator;
  Animate(animator, content, group);
  return view;
}

}  // namespace menus::training
