#include "minigames/faster_food/counter.h"

#include "engine/canvas.h"

namespace minigames::faster_food {
using engine::Size;

void TrayGrid::Arrange() {
  const int mats = Mats(), high = RowsOfMat();
  Size cell{(room.width - (mats - 1) * gap) / (mats * columns),
            std::min(room.height / high, 100.f)};
  cell.width = std::min(cell.width, cell.height * 1.9f);
  mat = {cell.width * columns, cell.height * high};
  auto& tray = node.Need<engine::Widget>();
  tray.SetWidth(mats * mat.width + (mats - 1) * gap);
  tray.SetHeight(mat.height);
  pieceScale = std::min({cell.width / whole.width, cell.height / whole.height, largestPiece});
  const auto items = Items();
  for (int i = 0; i < int(items.size()); i++) {
    const int row = i / columns;
    const float left = row / high * (mat.width + gap);
    items[i]->anchorMin = items[i]->anchorMax = {0, 1};
    items[i]->SetAnchoredPosition(
        {left + (i % columns + .5f) * cell.width, -(row % high + .5f) * cell.height});
    items[i]->node.scale = {pieceScale, pieceScale, 1};
  }
}

engine::Widget& BuildEmptyCell(engine::Node& tray) {
  return engine::AddWidget(tray, "Empty", TrayGrid::whole);
}

void Counter::Seat(int count, int columns, int rows) {
  cats = count;
  tray->columns = columns;
  tray->rows = rows;
  kettle->position.x = -1.25f * cats - 1.6f;
  sauce->position.x = 1.25f * cats + 1.5f;
  Fit();
}

void Counter::MakeRoom() {
  engine::Tween::Value(*this, roomMade, 1, .5f).After(1.3f).Eases(engine::Ease::InOutSine);
}

void Counter::Fit() {
  // All in units of the canvas, from the upper left corner.
  constexpr float top = 134, bottom = 698, left = 34, noticeBottom = 352;
  constexpr float bubbles = 3.25f, plates = .8f;  // above and below the edge, as the cats see it
  const Size screen = engine::Canvas::GetSize();
  const float middle = screen.width / 2;
  const float timer = screen.width - 214 - (screen.width > 1500 ? 44 : 0);

  const float seats = 2.5f * cats + 1.4f, trayHeight = std::max(212.f, 50.f * tray->RowsOfMat());
  const float end = engine::Mix(screen.width, timer, roomMade);
  const float unit = std::min(end / seats, (bottom - top - trayHeight) / (bubbles + plates));
  const float edgeHeight = engine::Mix(top, noticeBottom, roomMade) + bubbles * unit;
  camera->halfHeight = engine::Canvas::height / 2 / unit;
  camera->node.position.x = std::max(0.f, middle / unit - end / unit + seats / 2);
  camera->node.position.y = edge - (screen.height / 2 - edgeHeight) / unit;
  board->SetAnchoredPosition({0, -edgeHeight});
  const float rowEnd = (1.25f * cats + 2.7f) * unit;
  kettle->Switch(rowEnd < middle - 70);
  sauce->Switch(rowEnd < timer - middle);

  // In the middle if that leaves it wide enough, else beside the timer.
  const float width = std::clamp(2 * (timer - middle), std::min(timer - left, 760.f), 960.f);
  const float trayTop = edgeHeight + plates * unit;
  tray->largestPiece = 2.1f * unit / TrayGrid::whole.width;
  if (roomMade == 0) tray->room = {width, bottom - trayTop};
  const float trayMiddle = std::min(0.f, timer - width / 2 - middle);
  tray->node.Find<engine::Widget>()->SetAnchoredPosition({trayMiddle, -trayTop});
  answer->SetAnchoredPosition({trayMiddle, -trayTop - tray->MatSize().height / 2});
}

}  // namespace minigames::faster_food
