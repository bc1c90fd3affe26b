#include "minigames/bingo/card_sheet.h"

#include "app/look/kit.h"
#include "engine/canvas.h"

namespace minigames::bingo {
using engine::Size;

Size CardSheet::Paper() const {
  const float scale = numbers->node.scale.x;
  const int columns = std::max(1, numbers->columns),
            rows = (int(numbers->node.Children().size()) + columns - 1) / columns;
  return {columns * numbers->cell.width * scale + 2 * margin,
          rows * numbers->cell.height * scale + 2 * margin};
}

Size CardSheet::Whole() const {
  const Size paper = Paper();
  return {paper.width + crossesWidth + gap, std::max(paper.height, crosses->GetSize().height)};
}

void CardSheet::PlaceParts(float crossesTop) {
  // On a wide screen there is more room for a finger.
  const float screen = engine::Canvas::GetSize().width;
  numbers->cell = {std::clamp(cell.width + (screen - 960) * .035f, cell.width, 66.f), cell.height};
  const float paper = (crossesWidth + gap) / 2;
  numbers->node.position = {paper, 0};
  const float height = crosses->GetSize().height;
  crosses->node.position = {(crossesWidth - Whole().width) / 2,
                            std::min(0.f, crossesTop - height / 2)};
}

void CardSheet::Draw(engine::Painter& paint) {
  auto place = paint.Place({(crossesWidth + gap) / 2, 0});
  app::look::Panel(paint, Paper(), 30);
}

}  // namespace minigames::bingo
