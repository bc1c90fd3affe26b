#include "app/look/choices.h"

#include "engine/canvas.h"
#include "engine/scene.h"
#include "engine/scroll_area.h"

namespace app::look {
using namespace palette;
using engine::Node;

namespace {

constexpr Size option{560, 88};

/// Covers the screen while it is open. A touch beside the options closes it.
class OptionList : public engine::Component, public engine::IPointerClick {
 public:
  engine::Dropdown* dropdown = nullptr;
  engine::Widget* panel = nullptr;
  Node* rows = nullptr;

  void OnEnable() override {
    const auto& options = dropdown->options;
    while (rows->Children().size() < options.size())
      engine::Instantiate([this](Node& parent) -> Node& { return AddOption(parent); }, *rows);
    for (size_t i = 0; i < rows->Children().size(); i++) {
      Node& row = *rows->Children()[i];
      row.Switch(i < options.size());
      if (i < options.size()) row.FindBelow<engine::Label>()->text = options[i];
    }
    panel->sizeDelta.height = std::min(options.size() * option.height + 48, 680.f);
    rows->FindAbove<engine::ScrollArea>()->GoTo(dropdown->Value());
  }
  void OnPointerClick(const engine::PointerEvent&) override { node.Switch(false); }

 private:
  /// Named after its list: "Speed0" is the first one's.
  Node& AddOption(Node& parent) {
    const int value = parent.Children().size();
    Node& row = AddWidget(parent, dropdown->node.name + std::to_string(value), option).node;
    auto& button = row.Add<engine::Button>();
    row.Add<engine::TouchArea>();
    row.Add<engine::Drawing>([this, value, &button](Painter& paint, Size size) {
      if (value == dropdown->Value() || button.Pressed() > 0)
        paint.RoundBox({0, 0}, {size.width, size.height - 8}, 28, paleAqua);
    });
    AddFilling(row, "Text", {.left = 24, .right = 24}).node.Add<engine::Label>();
    button.onClick.Add(this, [this, value] {
      node.Switch(false);
      dropdown->SetValue(value);
    });
    return row;
  }
};

/// What is chosen just now.
struct ChosenText : engine::Label {
  const engine::Dropdown* dropdown = nullptr;
  void LateUpdate() override { text = dropdown->Text(); }
};

Node& AddOptionList(engine::Dropdown& dropdown) {
  Node& canvas = AddCanvas(dropdown.node.Home(), dropdown.node.name + "List", 1000);
  AddDim(canvas);
  auto& list = canvas.Add<OptionList>();
  list.dropdown = &dropdown;
  list.panel = &AddWidget(canvas, "Panel", {option.width + 48, 0});
  list.panel->node.Add<PanelPicture>(48.f);
  auto& window = AddFilling(list.panel->node, "Window", {.top = 24, .bottom = 24});
  list.rows = &engine::AddScrollArea<engine::Column>(window).node;
  canvas.Switch(false);
  return canvas;
}

constexpr float handle = 64;

/// From the middle of the slider.
float PlaceOf(const engine::Slider& slider, float value) {
  const float width = slider.node.Find<engine::Widget>()->GetSize().width;
  return width * ((value - slider.from) / (slider.to - slider.from) - .5f);
}

void DrawSlider(Painter& paint, const engine::Slider& slider) {
  const float from = PlaceOf(slider, slider.from), to = PlaceOf(slider, slider.to);
  const float present = PlaceOf(slider, slider.Value());
  paint.Line({from, 0}, {to, 0}, 16, creamLip);
  paint.Line({from, 0}, {present, 0}, 16, aqua);
  paint.Ellipse({present, 0}, {handle, handle}, {white, cream, deepAqua, 5});
}

}  // namespace

engine::Dropdown& AddDropdown(Node& parent, std::string name, Size size) {
  Node& node = AddWidget(parent, std::move(name), size).node;
  auto& dropdown = node.Add<engine::Dropdown>();
  auto& button = node.Add<engine::Button>();
  node.Add<engine::TouchArea>();
  node.Add<engine::Drawing>([&button](Painter& paint, Size size) {
    constexpr char arrow[] = R"(<svg viewBox='0 0 20 20'><path d='M3 6 L10 14 L17 6 Z'
      fill='#5a5c8c' stroke='#5a5c8c' stroke-width='2' stroke-linejoin='round'/></svg>)";
    paint.RoundBox({0, 0}, {size.width, size.height - 12}, 26,
                   {white, button.Pressed() > 0 ? paleAqua : cream, creamLip, 6});
    paint.Svg(arrow, {size.width / 2 - 36, 0}, {28, 28});
  });
  Node& text = AddFilling(node, "Text", {.left = 24, .right = 60, .top = 4, .bottom = 16}).node;
  text.Add<ChosenText>().dropdown = &dropdown;
  dropdown.list = &AddOptionList(dropdown);
  return dropdown;
}

engine::Slider& AddSlider(Node& parent, std::string name, Size size) {
  Node& node = AddWidget(parent, std::move(name), {size.width - handle, size.height}).node;
  auto& slider = node.Add<engine::Slider>();
  auto& face = node.Add<engine::Drawing>([&slider](Painter& paint) { DrawSlider(paint, slider); });
  face.size = size;  // the handle reaches beyond the line
  face.isTouchable = true;
  return slider;
}

}  // namespace app::look
