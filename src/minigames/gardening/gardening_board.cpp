#include "minigames/gardening/gardening_board.h"

#include "engine/painter.h"
#include "engine/random.h"

namespace minigames::gardening {
using engine::random;
using engine::Tween;
using engine::Vector2;

namespace {
constexpr float seconds = .1f;  // of whatever moves here
}

void GardeningDimensionText::Show(bool show) {
  if (std::exchange(isDisplaying, show) == show) return;
  Tween::KillAll(&node);
  Tween::Scale(node, show ? 1 : 0, seconds);
}

void GridLines::Draw(engine::Painter& paint) {
  const Vector2 corner = Vector2{size.width, size.height} / 2;
  for (int i = 1; i < columns; i++) {
    const float x = size.width * i / columns - corner.x;
    paint.RoundBox({x, 0}, {thickness, size.height}, 0, color);
  }
  for (int i = 1; i < rows; i++) {
    const float y = size.height * i / rows - corner.y;
    paint.RoundBox({0, y}, {size.width, thickness}, 0, color);
  }
}

// ---------------------------------------------------------------- a new garden

void GardeningBoard::Awake() {
  dimensionLineX->size.width = 0;
  dimensionLineY->size.height = 0;
}

void GardeningBoard::Init(int size, int numX, int numY, int obstacleCount) {
  ShowTextDimension(false);
  const int count = std::max(4, std::min(10, size + random.Integer(1, 3)));
  SetBoardSize(count + count % 2);
  PlaceObstacles(numX, numY, obstacleCount);
}

void GardeningBoard::SetBoardSize(int count) {
  Clear(true);
  if (count == currentBoardSize) return;
  for (auto& [plant, obstacle] : cells) {
    plant->Kill();
    obstacle->Kill();
  }
  currentBoardSize = count;
  boardGrid->rows = boardGrid->columns = count;
  boardGridBG->rows = boardGridBG->columns = 2 * count;
  caseSize = width / count;
  CreateCells();
}

/// Later ones stand behind those that are there.
void GardeningBoard::CreateCells() {
  const auto create = [this](auto& prefab, Vector2 position) {
    auto& item = engine::Instantiate(prefab, *boardParent);
    item.node.SetSiblingIndex(0);
    item.Init(caseSize, position);
    return &item;
  };
  cells.clear();
  for (int x = 0; x < currentBoardSize; x++)
    for (int y = 0; y < currentBoardSize; y++) {
      const Vector2 position = Coordinate(x, y).ToVector() * caseSize;
      auto* plant = create(plantPrefab, position);
      cells.push_back({plant, create(obstaclePrefab, position)});
    }
}

void GardeningBoard::PlaceObstacles(int numX, int numY, int count) {
  const Coordinate reserved(random.Integer(0, currentBoardSize - numX),
                            random.Integer(0, currentBoardSize - numY));
  std::vector<Coordinate> others;
  for (int x = 0; x < currentBoardSize; x++)
    for (int y = 0; y < currentBoardSize; y++)
      if (x < reserved.x || x >= reserved.x + numX || y < reserved.y || y >= reserved.y + numY)
        others.emplace_back(x, y);
  random.Shuffle(others);
  others.resize(std::clamp<size_t>(std::max(count, 0), 0, others.size()));
  for (auto [x, y] : others) At(x, y).obstacle->SetVisible(true);
  activeObstacleCoordinates = std::move(others);
}

void GardeningBoard::Clear(bool clearObstacle) {
  for (auto& [plant, obstacle] : cells) {
    plant->SetStatus(PlantStatus::Default);
    plant->SetVisible(false);
    if (clearObstacle) obstacle->SetVisible(false);
  }
  if (clearObstacle) activeObstacleCoordinates.clear();
  lastDimension.reset();
  lastStartCoordinate = lastEndCoordinate = {};
  StretchLines({});
  ShowTextDimension(false);
}

// ---------------------------------------------------------------- its plants

std::optional<Coordinate> GardeningBoard::SetSelectedDimension(int numX, int numY, int startX,
                                                               int startY) {
  const int n = currentBoardSize;
  if (startX < 0) startX = random.Integer(0, n - numX + 1);
  if (startY < 0) startY = random.Integer(0, n - numY + 1);
  const Coordinate start(startX, startY);
  const Coordinate end(std::max(startX, std::min(n, startX + numX)),
                       std::max(startY, std::min(n, startY + numY)));
  if (!IsFree(start, end) || (start == lastStartCoordinate && end == lastEndCoordinate))
    return lastDimension;
  lastStartCoordinate = start;
  lastEndCoordinate = end;
  lastDimension = Coordinate(end.x - start.x, end.y - start.y);
  audioManager->Play(*audioGrowPlant);
  for (int x = 0; x < n; x++)
    for (int y = 0; y < n; y++)
      At(x, y).plant->SetVisible(x >= start.x && x < end.x && y >= start.y && y < end.y);
  Measure();
  return lastDimension;
}

std::optional<Coordinate> GardeningBoard::SetSelectedDimension(Vector2 startPos, Vector2 endPos) {
  const auto cellsBetween = [this](float one, float other) {
    const auto [from, to] = std::minmax({one + width / 2, other + width / 2});
    const int start = std::clamp(int(std::floor(from / caseSize)), 0, currentBoardSize - 1);
    const int end = std::clamp(int(std::ceil(to / caseSize)), start + 1, currentBoardSize);
    return std::pair(start, end - start);
  };
  const auto [startX, numX] = cellsBetween(startPos.x, endPos.x);
  const auto [startY, numY] = cellsBetween(startPos.y, endPos.y);
  return SetSelectedDimension(numX, numY, startX, startY);
}

void GardeningBoard::PresetValue(int x, int y) {
  if (lastDimension == Coordinate(x, y)) return;
  std::vector<Coordinate> places;
  for (int startX = 0; startX + x <= currentBoardSize; startX++)
    for (int startY = 0; startY + y <= currentBoardSize; startY++)
      if (IsFree({startX, startY}, {startX + x, startY + y})) places.emplace_back(startX, startY);
  const Coordinate start = random.Element(places);
  SetSelectedDimension(x, y, start.x, start.y);
}

bool GardeningBoard::IsFree(Coordinate start, Coordinate end) const {
  return std::ranges::none_of(activeObstacleCoordinates, [&](Coordinate cell) {
    return cell.x >= start.x && cell.x < end.x && cell.y >= start.y && cell.y < end.y;
  });
}

std::vector<std::vector<GardeningPlant*>> GardeningBoard::ActivePlantArray() const {
  std::vector<std::vector<GardeningPlant*>> columns;
  for (int x = 0; x < currentBoardSize; x++) {
    std::vector<GardeningPlant*> column;
    for (int y = 0; y < currentBoardSize; y++)
      if (At(x, y).plant->IsVisible()) column.push_back(At(x, y).plant);
    if (!column.empty()) columns.push_back(std::move(column));
  }
  return columns;
}

bool GardeningBoard::TouchObstacle(int x, int y) const { return !IsFree({x, y}, {x + 1, y + 1}); }

// ---------------------------------------------------------------- how many they are

void GardeningBoard::StretchLines(Vector2 to) {
  const Vector2 drawn = to * engine::Picture::perWorldUnit;
  Tween::Value(*dimensionLineX, dimensionLineX->size.width, drawn.x, seconds);
  Tween::Value(*dimensionLineY, dimensionLineY->size.height, drawn.y, seconds);
}

void GardeningBoard::Measure() {
  const Vector2 corner = lastEndCoordinate.ToVector() * caseSize;
  const Vector2 extent = lastDimension->ToVector() * caseSize;
  Tween::Position(*dimensionInfoRect, corner, seconds);
  StretchLines(extent);
  if (!showText || !lastDimension->x || !lastDimension->y) return;
  textDimensionX->SetText(lastDimension->x);
  textDimensionY->SetText(lastDimension->y);
  ShowTextDimension(true);
  Tween::Position(textDimensionX->node, {-extent.x / 2, 0}, seconds);
  Tween::Position(textDimensionY->node, {0, -extent.y / 2}, seconds);
}

void GardeningBoard::SetShowText(bool to) {
  showText = to;
  if (!to) ShowTextDimension(false);
}

void GardeningBoard::ShowTextDimension(bool show) {
  textDimensionX->Show(show);
  textDimensionY->Show(show);
}

}  // namespace minigames::gardening
