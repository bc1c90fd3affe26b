// The menu of all mini-games.
#include <deque>

#include "app/look/widgets.h"
#include "app/scene_context_mono_loader.h"
#include "engine/layout.h"
#include "engine/screen.h"
#include "menus/activities/activity_launcher.h"
#include "minigames/framework/round_set.h"

namespace menus::activities {
using namespace app::look;
using namespace minigames::framework;
using engine::Node;
using engine::Widget;

namespace {

enum Order { Behind = -100, List = 0, Bars = 100, PopUps = 200 };
constexpr Size card{200, 226};
constexpr float barHeight = 124;

// ---------------------------------------------------------------- what it lists where nobody says

std::shared_ptr<core::Activity> Sample(std::string name, std::string emoji, Color color) {
  static std::deque<engine::Sprite> icons;
  auto activity = engine::Object::Make<core::Activity>();
  activity->name = std::move(name);
  auto& icon = activity->AddComponent<core::ActivityIcon>();
  icon.icon =
      &icons.emplace_back(engine::Sprite{activity->name, {110, 110}, [emoji](Painter& paint) {
                                           paint.Emoji(emoji, {0, 0}, 104);
                                         }});
  icon.color = color;
  activity->AddComponent<core::ActivityScene>().scene.sceneName = "WearMask";
  auto& description = activity->AddComponent<core::ActivityDescriptor>().localizedDescription;
  description = {"WearMask", "Line"};
  if (activity->name == "Dentist") description = {"Activities", "Dentist"};
  return activity;
}

ActivityViewDatas Samples() {
  constexpr const char* all[][2] = {{"FasterFood", "🍟"},
                                    {"Eraser", "🧽"},
                                    {"Dentist", "🦷"},
                                    {"CrossyRamen", "🍜"},
                                    {"Calendar", "📅"},
                                    {"CableLink", "🔌"},
                                    {"BurgerShop", "🍔"},
                                    {"Bridge", "🌉"},
                                    {"Bouncer", "🕶️"},
                                    {"Bingo", "🎱"},
                                    {"WearMask", "😷"},
                                    {"WarriorAdventure", "🗡️"},
                                    {"Vault", "🔐"},
                                    {"UFO", "🛸"},
                                    {"Train", "🚂"},
                                    {"ToiletPaper", "🧻"},
                                    {"Tea", "🍵"},
                                    {"SplatThings", "🎨"},
                                    {"SpaceChicken", "🐔"},
                                    {"Poker", "🃏"},
                                    {"PointyFingers", "👉"},
                                    {"MadScientistLab", "🧪"},
                                    {"GameshowQuiz", "🎤"},
                                    {"GoToWC", "🚽"},
                                    {"Gardening", "🌻"},
                                    {"SortEgg", "🥚"},
                                    {"ScrubBack", "🛁"},
                                    {"MilkFactory", "🥛"},
                                    {"Labyrinth", "🧭"},
                                    {"IdentifySuspect", "🕵️"},
                                    {"Hamburger", "🥪"},
                                    {"GumballMachine", "🍬"},
                                    {"FeedKids", "🍽️"},
                                    {"Pachinko", "🎰"},
                                    {"KickFootball", "⚽"},
                                    {"Frog", "🐸"},
                                    {"Lumberjack", "🪓"},
                                    {"HotDogDog", "🌭"}};
  constexpr Color colors[] = {0xFFD98A_rgb, 0xBDE8F2_rgb, 0xCDEFB8_rgb, 0xF9C6C0_rgb, 0xDCCBFA_rgb};
  ActivityViewDatas list;
  for (auto& [name, emoji] : all)
    list.push_back({Sample(name, emoji, colors[list.size() % 5]), list.size() % 7 == 3});
  return list;
}

// ---------------------------------------------------------------- parts

/// What lies between round corners and cameras.
class SafeArea : public engine::Component {
 public:
  void Awake() override { LateUpdate(); }
  void LateUpdate() override {
    const bool isLong = engine::screen.pixels.width > engine::screen.pixels.height * 1500 / 720;
    node.Find<Widget>()->sizeDelta.width = isLong ? -88 : 0;
  }
};

Widget& Fill(Widget& widget) {
  widget.anchorMin = {0, 0};
  widget.anchorMax = {1, 1};
  return widget;
}

/// A panel as large as its widget.
struct PanelPicture : engine::Picture {
  float radius = 34;
  void Draw(Painter& paint) override { Panel(paint, node.Find<Widget>()->GetSize(), radius); }
};

/// Sinks while it is pressed.
struct Sinks : engine::Component {
  void LateUpdate() override {
    node.position.y = -6 * EaseOut(node.FindAbove<engine::Button>()->Pressed());
  }
};

template <class Draw>
engine::Drawing& AddDrawing(Node& parent, std::string name, Vector2 at, Draw draw) {
  return parent.AddChild(std::move(name), at).Add<engine::Drawing>(draw);
}

ActivityView& BuildCard(Node& parent) {
  Node& node = parent.AddChild("Card");
  node.Add<Widget>().sizeDelta = card;
  auto& touch = node.Add<engine::TouchArea>();
  touch.size = card;
  auto& view = node.Add<ActivityView>();
  view.button = &node.Add<engine::Button>();
  Node& face = node.AddChild("Face");
  face.Add<Sinks>();
  face.Add<engine::Drawing>([](Painter& paint) { Panel(paint, card, 30); });
  view.colored = {&AddDrawing(face, "Ground", {0, 26}, [](Painter& paint) {
    paint.RoundBox({0, 0}, {176, 150}, 22, palette::white);
  })};
  view.icon = &face.AddChild("Icon", {0, 26}).Add<engine::SpriteRenderer>();
  view.name = &face.AddChild("Name", {0, -80}).Add<engine::Label>("", 36.f);
  view.name->maxWidth = 176;
  view.selected = &AddDrawing(face, "Selected", {0, 0}, [](Painter& paint) {
                     paint.RoundBox({0, 0}, card, 30, palette::leaf.Faded(.3f));
                   }).node;
  view.selected->Switch(false);
  view.disabled = {&AddDrawing(face, "Disabled", {0, 0}, [](Painter& paint) {
                      paint.RoundBox({0, 0}, card, 30, (0xE8EAF4_rgb).Faded(.78f));
                      paint.Emoji("🔒", {0, -26}, 64);
                    }).node};
  return view;
}

ActivityViewer& AddList(Node& safe) {
  Widget& area = Fill(AddWidget(safe, "List", {}, {}, {}));
  area.sizeDelta.height = -barHeight;
  area.pivot = {.5f, 0};
  area.node.Add<engine::Group>().clips = true;
  area.node.Add<engine::TouchArea>();
  auto& scroll = area.node.Add<engine::ScrollArea>();
  Widget& content = AddWidget(area.node, "Content", {}, {}, {-48, 0});
  content.anchorMin = {0, 1};
  content.anchorMax = {1, 1};
  content.pivot = {.5f, 1};
  scroll.content = &content;
  auto& grid = content.node.Add<engine::Grid>();
  grid.cell = card;
  grid.gap = {24, 28};
  grid.above = grid.below = 40;
  auto& viewer = area.node.Add<ActivityViewer>();
  viewer.activityViewContainer = &content.node;
  viewer.activityViewTemplate = BuildCard;
  *viewer.activities = Samples();
  return viewer;
}

void AddBar(engine::Scene& scene, Node& canvas, Node& safe) {
  Widget& bar = AddWidget(canvas, "Bar", {}, {}, {60, barHeight + 30});
  bar.anchorMin = {0, 1};
  bar.anchorMax = {1, 1};
  bar.pivot = {.5f, 0};
  bar.SetAnchoredPosition({0, -barHeight});
  bar.node.Add<PanelPicture>();
  bar.node.Add<engine::TouchArea>().size = {3000, barHeight + 30};
  AddWidget(safe, "Title", {.5f, 1}, {0, -62}, {})
      .node.Add<engine::Label>(engine::LocalizedText{"Menus", "MiniGames"}.Text(), 72.f);
  Node& leave = AddWidget(safe, "Leave", {0, 1}, {66, -62}, {88, 88}).node;
  leave.Add<engine::Button>();
  leave.Add<ButtonFace>(leaveButton, 88.f);
  scene.container.Bind(leave.Add<app::SceneContextMonoLoader>());
}

Node& AddRow(Node& rows, std::string key) {
  Node& row = AddWidget(rows, key, {}, {}, {}).node;
  auto& label =
      row.AddChild("Title", {-230, 0})
          .Add<engine::Label>(engine::LocalizedText{"Menus", key}.Text(), 40.f, palette::softInk);
  label.maxWidth = 230;
  return row;
}

/// One of the choices in an open list.
struct Option : engine::Component {
  engine::Dropdown* dropdown = nullptr;
  int value = 0;
  void Start() override { node.Find<engine::Button>()->onClick.Add(this, &Option::Choose); }
  void Choose() {
    dropdown->SetValue(value);
    dropdown->list->Switch(false);
  }
};

engine::Dropdown& AddDropdown(Node& row) {
  static constexpr Size size{440, 60};
  Node& node = AddWidget(row, row.name + "Choice", {.5f, .5f}, {130, 0}, size).node;
  auto& dropdown = node.Add<engine::Dropdown>();
  auto& face = node.Add<engine::Drawing>([&dropdown](Painter& paint) {
    paint.RoundBox({0, 0}, size, 22, {palette::white, palette::cream, palette::creamLip, 5});
    paint.Text(dropdown.Text(), {-16, 0}, 40, palette::ink);
    paint.Svg("<svg viewBox='0 0 20 20'><path d='M3 6 L10 14 L17 6 Z' fill='#5a5c8c'/></svg>",
              {190, 0}, {24, 24});
  });
  face.size = size;
  face.isTouchable = true;
  dropdown.list = &node.AddChild("List");
  dropdown.list->Add<engine::Group>().order = 1;  // in front of the rows below
  dropdown.list->Add<engine::TouchArea>();
  dropdown.list->Add<engine::Button>();
  for (int i = 0; i < 4; i++) {
    Node& option = dropdown.list->AddChild(row.name + std::to_string(i), {0, 99.f - 66 * i});
    auto& picture = option.Add<engine::Drawing>([&dropdown, i](Painter& paint) {
      if (i >= int(dropdown.options.size())) return;
      paint.RoundBox({0, 0}, {size.width, 66}, 0,
                     i == dropdown.Value() ? palette::paleAqua : palette::white);
      paint.Text(dropdown.options[i], {0, 0}, 40, palette::ink);
    });
    picture.size = {size.width, 66};
    picture.isTouchable = true;
    option.Add<engine::Button>();
    auto& choice = option.Add<Option>();
    choice.dropdown = &dropdown;
    choice.value = i;
  }
  dropdown.list->Switch(false);
  return dropdown;
}

engine::RangeSlider& AddSlider(Node& row) {
  static constexpr Size size{340, 60};
  Node& node = AddWidget(row, "Range", {.5f, .5f}, {130, 0}, size).node;
  auto& slider = node.Add<engine::RangeSlider>();
  auto& face = node.Add<engine::Drawing>([&slider](Painter& paint) {
    auto place = [&](float value) {
      return size.width * ((value - slider.from) / (slider.to - slider.from) - .5f);
    };
    paint.RoundBox({0, 0}, {size.width, 14}, 7, palette::creamLip);
    paint.Line({place(slider.low), 0}, {place(slider.high), 0}, 14, palette::aqua);
    for (float value : {slider.low, slider.high}) {
      paint.Ellipse({place(value), 0}, {56, 56},
                    {palette::white, palette::cream, palette::deepAqua, 4});
      paint.Text(std::to_string(int(value)), {place(value), -1}, 36, palette::ink);
    }
  });
  face.size = {size.width + 80, size.height};
  face.isTouchable = true;
  return slider;
}

LaunchParameterView& AddPopUp(Node& canvas) {
  Node& node = Fill(AddWidget(canvas, "LaunchParameters", {}, {}, {})).node;
  auto& group = node.Add<engine::Group>();
  auto& view = node.Add<LaunchParameterView>();
  view.invisibleOnStart = true;
  auto& animator = node.Add<engine::Animator>();
  node.Add<app::ViewAnimator>().animator = &animator;
  Node& dim = node.AddChild("Dim");
  dim.Add<engine::Drawing>([](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize(), palette::ink.Faded(.6f));
  });
  dim.Add<engine::TouchArea>();
  node.Add<app::ViewOverlay>().overlay = &dim.Add<engine::Button>();

  Node& panel = AddWidget(node, "Panel", {.5f, .5f}, {}, {800, 680}).node;
  panel.Add<PanelPicture>().radius = 48;
  panel.Add<engine::TouchArea>().size = {800, 680};
  view.icon = &panel.AddChild("Icon", {-300, 250}).Add<engine::SpriteRenderer>();
  view.title = &panel.AddChild("Title", {70, 290}).Add<engine::Label>("", 60.f);
  view.title->maxWidth = 520;
  view.description =
      &panel.AddChild("Description", {70, 202}).Add<engine::Label>("", 40.f, palette::softInk);
  view.description->box = {560, 96};

  Widget& rows = AddWidget(panel, "Rows", {.5f, 1}, {0, -190}, {720, 0});
  rows.pivot = {.5f, 1};
  auto& column = rows.node.Add<engine::Grid>();
  column.cell = {720, 68};
  column.columns = 1;
  view.controlContainer = &rows.node;
  view.modeDropdown = &AddDropdown(AddRow(rows.node, "GameplayModeTitle"));
  view.multiplierRangeSlider = &AddSlider(AddRow(rows.node, "Tables"));
  view.multiplicandRangeSlider = &AddSlider(AddRow(rows.node, "Times"));
  view.speedDropdown = &AddDropdown(AddRow(rows.node, "SpeedTitle"));
  view.difficultyDropdown = &AddDropdown(AddRow(rows.node, "DifficultyTitle"));

  Node& launch = panel.AddChild("Launch", {0, -268});
  view.launchButton = &launch.Add<engine::Button>();
  launch.Add<ButtonFace>(skipButton, 112.f);

  animator.Add({.name = "Hidden",
                .moves = {{group.alpha, {{0, 0}}}},
                .events = {{0, [&group] { group.isTouchable = false; }}}});
  animator.Add(
      {.name = "Shown",
       .seconds = .3f,
       .truth = "visible",
       .moves = {{group.alpha, {{0, 0}, {.15f, 1}}},
                 {panel.scale, {{0, {.7f, .7f, 1}}, {.3f, {1, 1, 1}, engine::Ease::OutBack}}}},
       .events = {{0, [&group] { group.isTouchable = true; }}}});
  animator.Add({.name = "Hiding",
                .seconds = .15f,
                .truth = "visible",
                .truthIs = false,
                .moves = {{group.alpha, {{0, 1}, {.15f, 0}}}},
                .events = {{0, [&group] { group.isTouchable = false; }}}});
  return view;
}

}  // namespace

void BuildScMiniGames(engine::Scene& scene) {
  AddCanvas(scene, "Background", Behind).AddChild("Place").Add<Place>(Meadow);
  Node& list = AddCanvas(scene, "Menu", List);
  Node& listSafe = Fill(AddWidget(list, "Safe", {}, {}, {})).node;
  listSafe.Add<SafeArea>();
  auto& viewer = AddList(listSafe);
  Node& bars = AddCanvas(scene, "Bars", Bars);
  Node& bar = Fill(AddWidget(bars, "Full", {}, {}, {})).node;
  Node& safe = Fill(AddWidget(bars, "Safe", {}, {}, {})).node;
  safe.Add<SafeArea>();
  AddBar(scene, bar, safe);
  auto& popUp = AddPopUp(AddCanvas(scene, "PopUps", PopUps));
  auto& launcher = scene.AddChild("Launcher").Add<ActivityLauncher>();
  launcher.viewer = &viewer;
  launcher.parameterView = &popUp;
}

}  // namespace menus::activities
