#include "menus/training/shelves_layout.h"

namespace menus::training {
using engine::Widget;

void ShelvesLayout::Arrange() {
  constexpr float top = 122, middleY = 360 - top - shelvesHeight / 2;
  const float screen = node.Find<Widget>()->GetSize().width;
  const float aside = std::clamp(screen * .17f, 188.f, 250.f);
  const float width = std::floor(std::min(screen - aside - 16, 1040.f) / 2) * 2;
  const float left = std::round(std::max(-screen / 2 + 16, -(width + aside) / 2));
  const float middle = left + width / 2, cell = (width - 40) / 5;
  shelves->sizeDelta = {width, shelvesHeight};
  shelves->SetAnchoredPosition({middle, middleY});
  machine->SetAnchoredPosition({left + width + aside / 2, -338});
  for (int i = 0; i < int(tables.size()); i++) {
    Widget& table = *tables[i];
    table.pivot = {.5f, .26f};
    table.sizeDelta = {cell, 270};
    table.SetAnchoredPosition({middle + (i % 5 - 2) * cell, middleY - boards[i / 5]});
  }
}

void PanelPlace::LateUpdate() {
  const auto* label = number->FindBelow<engine::Label>();
  const int chosen = label && !label->text.empty() ? std::stoi(label->text) : 1;
  const Widget& jar = *shelves->tables.at(chosen - 1);
  const float x = jar.AnchoredPosition().x - shelves->Middle().x;
  const bool isAbove = chosen > 5;  // there it hides stars and plates
  const float newY = shelves->Middle().y + (isAbove ? 127 : -158);
  height = isAbove ? 284 : 264;
  // It glides to the next table unless it was hidden.
  const float part = table && content->IsOn() ? 1 - std::exp(-18 * float(engine::loop.delta)) : 1;
  pointer = engine::Mix(pointer, x, part);
  y = engine::Mix(y, newY, part);
  table = content->IsOn() ? chosen : 0;
  const bool covers = content->IsOn() && content->scale.x > .99f;
  for (int i = 0; i < int(shelves->tables.size()); i++)  // nobody sees what is below it
    shelves->tables[i]->node.Find<engine::Group>()->alpha = !covers || (i < 5) != isAbove;
  const float width = shelves->shelves->GetSize().width + 4;
  node.Find<Widget>()->SetAnchoredPosition({shelves->Middle().x, y});
  content->Find<Widget>()->sizeDelta = {width, height};
  number->position = {-width / 2 + 72, height / 2 - 50};
  close->position = {width / 2 - 60, height / 2 - 56};
}

void PanelPlace::Draw(Painter& paint) const {
  constexpr char triangle[] = R"(<svg viewBox='0 0 72 40'>
    <path fill='#fff' d='M0 0 H72 L42 34 Q36 40 30 34 Z'/></svg>)";
  const Size size = content->Find<Widget>()->GetSize();
  const bool isAbove = table > 5;
  auto point = [&](float y, Color color) {
    auto edge =
        paint.Place({pointer, isAbove ? height / 2 + y : -height / 2 - y}, isAbove ? 0 : 180);
    paint.Svg(triangle, {0, 14}, {72, 40}, color);
  };
  CachedAround(paint, "panel " + std::to_string(Table()), size, [&] {
    const auto& [light, main, deep] = WaterOf(Table());
    Panel(paint, size, 44);
    paint.RoundBox({0, 0}, {size.width - 24, size.height - 24}, 34,
                   {light.Faded(.22f), main.Faded(.34f)});
  });
  if (isAbove) point(6, palette::creamLip);
  point(0, isAbove ? palette::cream : palette::white);
}

void Arch::Arrange() {
  const auto items = Items();
  const float width = node.Find<Widget>()->GetSize().width;
  const float half = std::min(width / 2 - 90, items.size() * 84.f);
  const float scale = std::clamp(2 * half / (items.size() - 1) / 124, .94f, 1.12f);
  for (size_t i = 0; i < items.size(); i++) {
    const float part = 2.f * i / (items.size() - 1) - 1;
    items[i]->node.scale = {scale, scale, 1};
    items[i]->SetAnchoredPosition({part * half, -48 + 72 * (1 - part * part)});
  }
}

void Arch::DrawPath(Painter& paint, int won) const {
  constexpr float step = 19;
  const auto items = Items();
  for (size_t i = 1; i < items.size(); i++) {
    const Vector2 from = items[i - 1]->AnchoredPosition(),
                  way = items[i]->AnchoredPosition() - from;
    const float length = way.Length(), free = length - ball * items[i]->node.scale.x;
    const int dots = std::max(1.f, free / step - .3f);
    for (int dot = 0; dot < dots; dot++) {
      const Vector2 at = from + way * (.5f + (dot - (dots - 1) / 2.f) * step / length);
      paint.Ellipse({at.x, -at.y}, {12, 12}, int(i) <= won ? palette::leaf : palette::white);
    }
  }
}

}  // namespace menus::training
