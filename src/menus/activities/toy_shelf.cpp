#include "menus/activities/toy_shelf.h"

#include "app/look/critters.h"

namespace menus::activities {
using namespace app::look;
using engine::Node;

namespace {

/// Goes a part of the way in each frame, and arrives.
float Approach(float from, float to, float speed) {
  const float way = to - from;
  return std::abs(way) < .004f
             ? to
             : from + way * std::min(1.f, float(engine::loop.unscaledDelta) * speed);
}

// ---------------------------------------------------------------- toys

constexpr float shelfHeight = 124;
constexpr float board = 19;  // on which toys stand, below the middle of the row

void DrawBoard(Painter& paint, Size size) {
  paint.SoftBox({0, board + 14}, {size.width, 14}, 7, 8, palette::ink.Faded(.2f));
  paint.RoundBox({0, board + 7}, {size.width, 14}, 7,
                 {0xF6CFA2_rgb, 0xE3AC78_rgb, 0xB97F4F_rgb, 4});
}

/// A touch chooses it.
class Toy : public engine::Picture {
 public:
  ToyIcon icon;
  engine::Dropdown* dropdown = nullptr;
  int value = 0;
  float chosen = 0;  // eased, from 0 to 1

  void Start() override { node.Find<engine::Button>()->onClick.Add(this, &Toy::Choose); }

  void Draw(Painter& paint) override {
    const auto* button = node.Find<engine::Button>();
    const float touched = std::min(1.f, float(button->SinceTouch()) / .4f);
    const float tall = engine::Mix(54, 74, chosen) * (1 - .1f * EaseOut(button->Pressed()));
    if (chosen > 0) {
      paint.RoundBox({0, -18}, {size.width - 10, 84}, 26,
                     {(0xFFF6DC_rgb).Faded(chosen), (0xFFDB73_rgb).Faded(chosen)});
      paint.SoftSpot({0, board - 2}, {tall * 1.3f, 14}, palette::ink.Faded(.3f * chosen), .3f);
    }
    for (int i = 0; i < icon.count; i++) {
      const float beside = i - (icon.count - 1) / 2.f;
      paint.Emoji(icon.icon, {beside * tall * .36f, board - tall / 2 - 16 * Hop(touched) + 2}, tall,
                  beside * 12);
    }
    if (chosen < .05f) return;
    const std::string name = dropdown->Text();
    const float width = std::min(size.width, paint.TextWidth(name, 36) + 30);
    auto plate = paint.Place({0, board + 20}, 0, engine::Mix(.6f, 1, chosen));
    paint.RoundBox({0, 0}, {width, 40}, 15,
                   {palette::white.Faded(chosen), palette::cream.Faded(chosen),
                    palette::creamLip.Faded(chosen), 4});
    const float fits = std::min(1.f, (width - 14) / paint.TextWidth(name, 36));
    paint.Text(name, {0, -1}, 36 * fits, palette::ink.Faded(chosen));
  }

 private:
  void Choose() { dropdown->SetValue(value); }
};

/// The chosen one takes the room that the others leave.
class ToyShelf : public engine::Component {
 public:
  std::vector<Toy*> toys;

  void Start() override { Arrange(1e9); }
  void LateUpdate() override { Arrange(16); }

 private:
  void Arrange(float speed) {
    constexpr float narrow = 88;
    const float width = node.Find<engine::Widget>()->GetSize().width, others = toys.size() - 1;
    const float slim = std::max(narrow, width / (others + 2)), wide = width - slim * others;
    float x = -width / 2;
    for (Toy* toy : toys) {
      toy->chosen = Approach(toy->chosen, toy->value == toy->dropdown->Value(), speed);
      toy->size = {engine::Mix(slim, wide, toy->chosen), shelfHeight};
      toy->node.position.x = x + toy->size.width / 2;
      x += toy->size.width;
    }
  }
};

// ---------------------------------------------------------------- beads

constexpr float bead = 43;  // from one to the next

class NumberBeads : public engine::Picture {
 public:
  const engine::RangeSlider* slider = nullptr;

  NumberBeads() { lit.fill(1); }

  void LateUpdate() override {
    for (int i = 0; i < 10; i++)
      lit[i] = Approach(lit[i], i + 1 >= slider->low && i + 1 <= slider->high, 18);
  }

  void Draw(Painter& paint) override {
    const float low = PlaceOf(slider->low), high = PlaceOf(slider->high);
    paint.RoundBox({0, 0}, {10 * bead + 14, 12}, 6, {0xE3DCCB_rgb, 0xD3C9B4_rgb});
    paint.Line({low, 0}, {high, 0}, 12, {0xFFDB73_rgb, palette::sun});
    for (int number = 1; number <= 10; number++)
      DrawBead(paint, number, 34 + 7 * lit[number - 1], 3);
    for (float handle : {slider->low, slider->high}) {
      const float x = PlaceOf(handle);
      paint.SoftSpot({x, 29}, {56, 14}, palette::ink.Faded(.3f), .3f);
      paint.Ellipse({x, 0}, {58, 58}, {palette::white, palette::cream, 0xC9BFAA_rgb, 5});
      DrawBead(paint, int(handle), 48, 0);
    }
  }

 private:
  static float PlaceOf(float number) { return (number - 5.5f) * bead; }

  void DrawBead(Painter& paint, int number, float size, float rim) const {
    constexpr Color grey = 0xF1ECE1_rgb, greyRim = 0xD3C9B4_rgb;
    constexpr Coat ten{0xFFD0C4_rgb, 0xFFA28F_rgb, 0xD9695A_rgb};
    const Coat coat = number == 10 ? ten : CoatOf(number);
    const float part = lit[number - 1], x = PlaceOf(number);
    const float wide = size + 8 * part * (1 - part);  // it swells as it lights up
    paint.Ellipse({x, 0}, {wide, wide},
                  {Mix(grey, coat.light, part), Mix(grey, coat.body, part),
                   Mix(greyRim, coat.rim, part), rim});
    paint.Text(std::to_string(number), {x, -1}, 36, Mix(0xA9A594_rgb, palette::ink, part));
  }

  std::array<float, 10> lit;  // eased, from 0 to 1
};

}  // namespace

engine::Dropdown& AddToyShelf(Node& row, float width, const std::vector<ToyIcon>& icons) {
  auto& shelf = AddWidget(row, row.name + "Choice", {0, .5f}, {width / 2, 0}, {width, shelfHeight});
  auto& dropdown = shelf.node.Add<engine::Dropdown>();
  shelf.node.Add<engine::Drawing>(DrawBoard);
  dropdown.list = &shelf.node.AddChild("List");
  auto& toys = shelf.node.Add<ToyShelf>().toys;
  for (auto& icon : icons) {
    Node& node = dropdown.list->AddChild(row.name + std::to_string(toys.size()));
    node.Add<engine::Button>();
    auto& toy = node.Add<Toy>();
    toy.icon = icon;
    toy.dropdown = &dropdown;
    toy.value = int(toys.size());
    toy.isTouchable = true;
    toys.push_back(&toy);
  }
  return dropdown;
}

engine::RangeSlider& AddNumberBeads(Node& row) {
  constexpr float length = 9 * bead, high = 88;
  Node& node = AddWidget(row, "Range", {.5f, .5f}, {0, -20}, {length, high}).node;
  auto& slider = node.Add<engine::RangeSlider>();
  auto& beads = node.Add<NumberBeads>();
  beads.slider = &slider;
  beads.size = {length + 70, high};
  beads.isTouchable = true;
  return slider;
}

}  // namespace menus::activities
