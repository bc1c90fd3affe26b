#include "minigames/bingo/card_sheet.h"

#include "app/look/kit.h"
#include "engine/canvas.h"

namespace minigames::bingo {
using engine::Size;

int CardSheet::Rows() const {
  const int columns = std::max(1, numbers->columns);
  return (int(numbers->node.Children().size()) + columns - 1) / columns;
}

Size CardSheet::Paper() const {
  const float scale = numbers->node.scale.x;
  return {numbers->columns * numbers->cell.width * scale + 2 * margin,
          Rows() * numbers->cell.height * scale + 2 * margin};
}

Size CardSheet::Whole() const {
  const Size paper = Paper();
  return {paper.width + crossesWidth + gap, std::max(paper.height, crosses->GetSize().height)};
}

void CardSheet::PlaceParts(float crossesTop) {
  // Where there is more room, a finger gets it.
  const float screen = engine::Canvas::GetSize().width,
              height = 630 / (std::max(1, Rows()) * numbers->node.scale.y);
  numbers->cell = {std::clamp(cell.width + (screen - 960) * .035f, cell.width, 66.f),
                   std::clamp(height, cell.height, 66.f)};
  const float paper = (crossesWidth + gap) / 2;
  numbers->node.position = {paper, 0};
  crosses->node.position = {(crossesWidth - Whole().width) / 2,
                            std::min(0.f, crossesTop - crosses->GetSize().height / 2)};
}

void CardSheet::Draw(engine::Painter& paint) {
  auto place = paint.Place({(crossesWidth + gap) / 2, 0});
  app::look::Panel(paint, Paper(), 30);
}

}  // namespace minigames::bingo
