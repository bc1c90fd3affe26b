// The menu of all mini-games.
#include "app/look/choices.h"
#include "app/look/emoji_icon.h"
#include "app/look/menu_set.h"
#include "menus/activities/activity_launcher.h"

namespace menus::activities {
using namespace app::look;
using engine::Node;
using engine::Widget;

namespace {

constexpr Size card{200, 240};

// ---------------------------------------------------------------- what it lists where nobody says

std::shared_ptr<core::Activity> Sample(std::string name, const std::string& emoji, Color color) {
  auto activity = engine::Object::Make<core::Activity>();
  activity->name = std::move(name);
  auto& icon = activity->AddComponent<core::ActivityIcon>();
  icon.icon = EmojiIcon(emoji);
  icon.color = color;
  activity->AddComponent<core::ActivityScene>().scene.sceneName = "WearMask";
  auto& description = activity->AddComponent<core::ActivityDescriptor>().localizedDescription;
  description = {"WearMask", "Line"};
  if (activity->name == "Dentist") description = {"Activities", "Dentist"};
  return activity;
}

ActivityViewDatas Samples() {
  constexpr const char* all[][2] = {{"Faster Food", "🍟"},
                                    {"Eraser", "🧽"},
                                    {"Dentist", "🦷"},
                                    {"Crossy Ramen", "🍜"},
                                    {"Calendar", "📅"},
                                    {"Cable Link", "🔌"},
                                    {"Burger Shop", "🍔"},
                                    {"Bridge", "🌉"},
                                    {"Bouncer", "🕶️"},
                                    {"Bingo", "🎱"},
                                    {"Wear Mask", "😷"},
                                    {"Warrior Adventure", "🗡️"},
                                    {"Vault", "🔐"},
                                    {"UFO", "🛸"},
                                    {"Train", "🚂"},
                                    {"Toilet Paper", "🧻"},
                                    {"Tea", "🍵"},
                                    {"Splat Things", "🎨"},
                                    {"Space Chicken", "🐔"},
                                    {"Poker", "🃏"},
                                    {"Pointy Fingers", "👉"},
                                    {"Mad Scientist Lab", "🧪"},
                                    {"Gameshow Quiz", "🎤"},
                                    {"Go To WC", "🚽"},
                                    {"Gardening", "🌻"},
                                    {"Sort Egg", "🥚"},
                                    {"Scrub Back", "🛁"},
                                    {"Milk Factory", "🥛"},
                                    {"Labyrinth", "🧭"},
                                    {"Identify Suspect", "🕵️"},
                                    {"Hamburger", "🥪"},
                                    {"Gumball Machine", "🍬"},
                                    {"Feed Kids", "🍽️"},
                                    {"Pachinko", "🎰"},
                                    {"Kick Football", "⚽"},
                                    {"Frog", "🐸"},
                                    {"Lumberjack", "🪓"},
                                    {"Hot Dog Dog", "🌭"}};
  constexpr Color colors[] = {0xFFD98A_rgb, 0xBDE8F2_rgb, 0xCDEFB8_rgb, 0xF9C6C0_rgb, 0xDCCBFA_rgb};
  ActivityViewDatas list;
  for (auto& [name, emoji] : all)
    list.push_back({Sample(name, emoji, colors[list.size() % 5]), list.size() % 7 == 3});
  return list;
}

// ---------------------------------------------------------------- the list

ActivityView& BuildCard(Node& parent) {
  auto [button, face] = AddCard(parent, "Card", card);
  auto& view = button.node.Add<ActivityView>();
  view.button = &button;
  auto& ground = face.AddChild("Ground", {0, 34}).Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {176, 148}, 22, palette::white);
  });
  view.colored = {&ground};
  view.icon = &face.AddChild("Icon", {0, 34}).Add<engine::SpriteRenderer>();
  view.name =
      &AddWidget(face, "Name", {.5f, 0}, {0, 41}, {176, 72}).node.Add<engine::Label>("", 36);
  view.selected = &face.AddChild("Selected");
  view.selected->Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, card, 34, palette::leaf.Faded(.3f));
  });
  view.selected->Switch(false);
  view.disabled = {&face.AddChild("Disabled")};
  view.disabled[0]->Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, card, 34, (0xE8EAF4_rgb).Faded(.78f));
    paint.Emoji("🔒", {0, -34}, 64);
  });
  return view;
}

ActivityViewer& AddViewer(MenuSet& menu) {
  auto& list = menu.AddList<engine::Grid>();
  list.cell = card;
  list.gap = {24, 28};
  auto& viewer = list.node.Add<ActivityViewer>();
  viewer.activityViewContainer = &list.node;
  viewer.activityViewTemplate = BuildCard;
  *viewer.activities = Samples();
  return viewer;
}

// ---------------------------------------------------------------- how to play

constexpr Size choice{386, 84};

/// Room for a choice, below its title.
Node& AddChoice(Node& choices, std::string title) {
  Node& node = AddWidget(choices, title, {}).node;
  AddWidget(node, "Title", {.5f, 1}, {0, -20}, {choice.width - 48, 40})
      .node.Add<engine::Label>("", 36.f, palette::softInk)
      .Say({"Menus", title});
  return AddWidget(node, "Choice", {.5f, 0}, {0, choice.height / 2}, choice).node;
}

void AddChoices(LaunchParameterView& view, Node& panel) {
  Widget& choices = AddWidget(panel, "Choices", {.5f, 1}, {0, -206}, {800, 0});
  choices.pivot = {.5f, 1};
  auto& grid = choices.node.Add<engine::Grid>();
  grid.columns = 2;
  grid.cell = {choice.width, choice.height + 40};
  grid.gap = {28, 8};
  view.controlContainer = &choices.node;
  view.modeDropdown = &AddDropdown(AddChoice(choices.node, "GameplayModeTitle"), "Mode", choice);
  view.speedDropdown = &AddDropdown(AddChoice(choices.node, "SpeedTitle"), "Speed", choice);
  view.multiplierRangeSlider =
      &AddRangeSlider(AddChoice(choices.node, "Tables"), "Multiplier", choice);
  view.difficultyDropdown =
      &AddDropdown(AddChoice(choices.node, "DifficultyTitle"), "Difficulty", choice);
  view.multiplicandRangeSlider =
      &AddRangeSlider(AddChoice(choices.node, "Times"), "Multiplicand", choice);
}

void Animate(engine::Animator& animator, engine::Group& group, Node& panel) {
  auto touchable = [&group](bool to) { return [&group, to] { group.isTouchable = to; }; };
  animator.Add(
      {.name = "Hidden", .moves = {{group.alpha, {{0, 0}}}}, .events = {{0, touchable(false)}}});
  animator.Add(
      {.name = "Shown",
       .seconds = .3f,
       .truth = "visible",
       .moves = {{group.alpha, {{0, 0}, {.15f, 1}}},
                 {panel.scale, {{0, {.7f, .7f, 1}}, {.3f, {1, 1, 1}, engine::Ease::OutBack}}}},
       .events = {{0, touchable(true)}}});
  animator.Add({.name = "Hiding",
                .seconds = .15f,
                .truth = "visible",
                .truthIs = false,
                .moves = {{group.alpha, {{0, 1}, {.15f, 0}}}},
                .events = {{0, touchable(false)}}});
}

LaunchParameterView& AddLaunchPanel(Node& canvas) {
  Node& node = AddFilling(canvas, "LaunchParameters").node;
  auto& group = node.Add<engine::Group>();
  auto& view = node.Add<LaunchParameterView>();
  view.invisibleOnStart = true;
  node.Add<app::ViewOverlay>().overlay = &AddDim(node).Add<engine::Button>();

  Node& panel = AddWidget(node, "Panel", {860, 650}).node;
  panel.Add<PanelPicture>(48.f);
  panel.Add<engine::TouchArea>();
  view.icon = &panel.AddChild("Icon", {-320, 226}).Add<engine::SpriteRenderer>();
  auto addText = [&](std::string name, float y, Size size, float height, Color color) {
    auto& text = AddWidget(panel, std::move(name), {.5f, 1}, {80, y}, size)
                     .node.Add<engine::Label>("", height, color);
    text.align = {0, .5f};
    return &text;
  };
  view.title = addText("Title", -64, {620, 70}, 60, palette::ink);
  view.description = addText("Description", -144, {620, 96}, 40, palette::softInk);
  AddChoices(view, panel);
  Node& launch = AddWidget(panel, "Launch", {.75f, 0}, {0, 94}, {120, 120}).node;
  view.launchButton = &launch.Add<engine::Button>();
  launch.Add<ButtonFace>(skipButton, 120.f);

  auto& animator = node.Add<engine::Animator>();
  node.Add<app::ViewAnimator>().animator = &animator;
  Animate(animator, group, panel);
  return view;
}

}  // namespace

void BuildScMiniGames(engine::Scene& scene) {
  MenuSet menu(scene, {"Menus", "MiniGames"}, Meadow);
  auto& launcher = scene.AddChild("Launcher").Add<ActivityLauncher>();
  launcher.viewer = &AddViewer(menu);
  launcher.parameterView = &AddLaunchPanel(AddCanvas(scene, "PopUps", MenuSet::popUps));
}

}  // namespace menus::activities
