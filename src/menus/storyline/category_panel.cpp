#include "menus/storyline/category_panel.h"

#include "app/audio/sounds.h"
#include "app/look/padlock.h"
#include "app/look/widgets.h"
#include "core/stories/story_cards.h"
#include "engine/layout.h"

namespace menus::storyline {
using namespace app::look;
using engine::Node;

namespace {

const engine::Sprite book =
    core::stories::StorySign("book",
                             "M46 28 C36 20 22 20 12 22 V74 C24 72 36 74 46 80 Z "
                             "M54 28 C64 20 78 20 88 22 V74 C76 72 64 74 54 80 Z");

std::shared_ptr<core::StoryType> AllStories() {
  auto all = engine::Object::Make<core::StoryType>();
  all->name = "AllStories";
  all->category = {"StoryCategories", "AllStories"};
  all->icon = &book;
  all->color = 0x8799EA_rgb;
  return all;
}

constexpr Size entry{168, 290};

StorylineCategoryItemView& BuildEntry(Node& parent) {
  Node& node = AddWidget(parent, "Entry", entry).node;
  auto& view = node.Add<StorylineCategoryItemView>();
  view.audioEventPlayer = &node.Add<app::AudioEventPlayer>(app::GetSounds().tap);
  Node& touch = node.AddChild("Touch");
  touch.Add<engine::TouchArea>().size = entry;
  view.toggle = &touch.Add<engine::Toggle>();
  auto& button = touch.Add<engine::Button>();
  AddDrawing(node, "Medal", {0, 50}, [&view, &button](Painter& paint) {
    const Color color = view.StoryType()->color;
    auto pressed = paint.Place({0, 0}, 0, .86f - .07f * EaseOut(button.Pressed()));
    paint.Ellipse({0, 10}, {162, 162}, palette::ink.Faded(.14f));
    if (view.Selected()) paint.Ellipse({0, 0}, {174, 174}, palette::sun);
    paint.Ellipse({0, 0}, {156, 156},
                  {Mix(color, palette::white, .35f), color, Mix(color, palette::ink, .35f), 7});
    paint.Arc({0, 0}, 68, 5, -35, 70, palette::white.Faded(.6f));
  });
  Node& sign = node.AddChild("Icon", {0, 54});
  sign.scale = {.72f, .72f, 1};
  view.icon = &sign.Add<engine::SpriteRenderer>();
  view.textCategory =
      &AddWidget(node, "Name", {.5f, .5f}, {0, -94}, {166, 100}).node.Add<engine::Label>("", 36.f);

  view.informationObject = &node.AddChild("Information", {0, -22});
  view.informationObject->Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {92, 46}, 23, {palette::white, palette::cream, palette::creamLip, 4});
  });
  view.textCount = &view.informationObject->AddChild("Count", {0, 1}).Add<engine::Label>("", 38.f);
  view.textCount->maxWidth = 80;
  view.disableView = &node.AddChild("Disabled", {0, 50});
  view.disableView->Add<engine::TouchArea>().size = {158, 158};
  view.disableView->Add<engine::Button>().onPress.Add(
      view.disableView, [question = view.disableView] { Rattle(*question); });
  view.disableView->Add<engine::Drawing>([](Painter& paint) {
    auto smaller = paint.Place({0, 0}, 0, .86f);
    paint.Ellipse({0, 0}, {158, 158}, {0xDADCEC_rgb, 0xC2C5DF_rgb, 0xA2A5C9_rgb, 7});
    paint.Text("?", {0, -2}, 96, 0x8B8EB8_rgb);
  });
  return view;
}

void Animate(engine::Animator& animator, engine::Group& group, Node& panel) {
  animator.Add({.name = "Hidden", .moves = {{group.alpha, {{0, 0}}}}});
  animator.Add(
      {.name = "Shown",
       .seconds = .25f,
       .trigger = "show",
       .moves = {{group.alpha, {{0, 0}, {.12f, 1}}},
                 {panel.scale, {{0, {.6f, .6f, 1}}, {.25f, {1, 1, 1}, engine::Ease::OutBack}}}}});
  animator.Add({.name = "Hiding",
                .seconds = .15f,
                .trigger = "hide",
                .moves = {{group.alpha, {{0, 1}, {.15f, 0}}},
                          {panel.scale, {{0, {1, 1, 1}}, {.15f, {.7f, .7f, 1}}}}}});
}

}  // namespace

StorylineCategoryButton& AddCategoryButton(Node& safeArea) {
  static constexpr Size size{216, 84};
  Node& node = AddWidget(safeArea, "CategoryButton", {1, 1}, {-126, -66}, size).node;
  auto& button = node.Add<engine::Button>();
  auto& face = node.Add<engine::Drawing>([&button](Painter& paint) {
    paint.SoftBox({0, 14}, size, 42, 16, palette::ink.Faded(.28f));
    paint.RoundBox({0, 8}, size, 42, 0xE58A12_rgb);
    auto sunk = paint.Place({0, 6 * EaseOut(button.Pressed())});
    paint.RoundBox({0, 0}, size, 42, {0xFFDB73_rgb, palette::sun});
    auto sign = paint.Place({-62, 0}, 0, .58f);
    auto brown = paint.Tint(0x7A4208_rgb);
    book.draw(paint);
  });
  face.size = {size.width, size.height + 8};
  face.isTouchable = true;
  auto& view = node.Add<StorylineCategoryButton>();
  view.textCount = &node.AddChild("Count", {34, 1}).Add<engine::Label>("", 50.f, 0x7A4208_rgb);
  view.textCount->maxWidth = 124;
  view.audioPlayer = &node.Add<app::AudioEventPlayer>(app::GetSounds().tap);
  return view;
}

StorylineCategoryView& AddCategoryPanel(Node& canvas) {
  auto& view = canvas.Add<StorylineCategoryView>();
  Node& node = AddFilling(canvas, "CategoryPanel").node;
  node.Switch(false);
  view.panel = &node;
  // A tap beside all that can be chosen closes it.
  AddDim(node).Add<engine::Button>().onClick.Add(&view, &StorylineCategoryView::Hide);

  Node& panel = AddWidget(node, "Panel", {924, 400}).node;
  panel.Add<PanelPicture>(56.f);
  engine::Widget& entries = AddWidget(panel, "Entries", {.5f, 1}, {0, -46}, {880, 0});
  entries.pivot = {.5f, 1};
  auto& grid = entries.node.Add<engine::Grid>();
  grid.cell = entry;
  grid.gap = {10, 0};
  grid.columns = 5;
  view.content = &entries.node;
  view.viewPrefab = BuildEntry;
  view.allStoryType = AllStories();
  view.animator = &node.Add<engine::Animator>();
  Animate(*view.animator, node.Add<engine::Group>(), panel);
  return view;
}

}  // namespace menus::storyline
