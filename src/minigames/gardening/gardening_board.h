// A square garden of cells. A rectangle of plants stands on it, never where an obstacle lies, and
// lines along two of its edges tell how many plants are in a row and in a column.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/gardening/gardening_board_item.h"

namespace minigames::gardening {
using framework::Coordinate;

/// A number that comes and goes.
class GardeningDimensionText : public engine::Component {
 public:
  engine::Label* text = nullptr;  // set by the scene

  bool IsDisplaying() const { return isDisplaying; }
  void SetText(int number) { text->text = std::to_string(number); }
  void Show(bool show);
  void Awake() override { node.scale = {}; }

 private:
  bool isDisplaying = false;
};

/// Lines between rows and columns, all over its size.
struct GridLines : engine::Picture {
  int rows = 1, columns = 1;
  float thickness = 3;
  engine::Color color;
  void Draw(engine::Painter& paint) override;
};

class GardeningBoard : public engine::Component {
 public:
  // ---- set by the scene
  float width = 0;                            // as its node sees it, which is in its middle
  engine::Node* dimensionInfoRect = nullptr;  // goes to the far corner of the plants
  // They reach back from there as far as their size.
  engine::Picture *dimensionLineX = nullptr, *dimensionLineY = nullptr;
  GardeningDimensionText *textDimensionX = nullptr, *textDimensionY = nullptr;
  engine::Node* boardParent = nullptr;  // of all cells, in the lower left corner
  std::function<GardeningPlant&(engine::Node& parent)> plantPrefab;
  std::function<GardeningObstacle&(engine::Node& parent)> obstaclePrefab;
  GridLines *boardGridBG = nullptr, *boardGrid = nullptr;
  std::shared_ptr<app::AudioEvent> audioGrowPlant;

  /// A new garden, a little larger than `size`. So many cells by so many are free somewhere.
  void Init(int size, int numX, int numY, int obstacleCount);
  /// Plants so many columns and rows from a cell on, or anywhere for a negative start. What doesn't
  /// fit is cut off. Where an obstacle lies in the way, the plants stay as they are. Gives how many
  /// columns and rows stand there now.
  std::optional<Coordinate> SetSelectedDimension(int numX, int numY, int startX, int startY);
  /// The same for all cells between two points, as its node sees them. It is always one at least:
  /// a point beside the garden means the cell next to it.
  std::optional<Coordinate> SetSelectedDimension(engine::Vector2 startPos, engine::Vector2 endPos);
  /// Plants so many columns and rows anywhere.
  void PresetValue(int x, int y);
  /// Without plants and, if told so, without obstacles.
  void Clear(bool clearObstacle);

  /// By column and row; empty without plants.
  std::vector<std::vector<GardeningPlant*>> ActivePlantArray() const;
  bool TouchObstacle(int x, int y) const;
  const std::vector<Coordinate>& ActiveObstacleCoordinates() const {
    return activeObstacleCoordinates;
  }
  int CurrentBoardSize() const { return currentBoardSize; }
  float CaseSize() const { return caseSize; }
  bool ShowText() const { return showText; }
  void SetShowText(bool to);
  void ShowTextDimension(bool show);

  void Awake() override;

 private:
  struct Cell {
    GardeningPlant* plant;
    GardeningObstacle* obstacle;
  };
  Cell& At(int x, int y) { return cells[x * currentBoardSize + y]; }
  const Cell& At(int x, int y) const { return cells[x * currentBoardSize + y]; }
  void SetBoardSize(int count);
  void CreateCells();
  void PlaceObstacles(int numX, int numY, int count);
  bool IsFree(Coordinate start, Coordinate end) const;
  void StretchLines(engine::Vector2 to);
  void Measure();

  engine::Inject<app::IAudioEventManager> audioManager;
  std::vector<Cell> cells;  // column by column
  std::vector<Coordinate> activeObstacleCoordinates;
  int currentBoardSize = 0;
  float caseSize = 0;  // of one cell
  bool showText = true;
  std::optional<Coordinate> lastDimension;
  Coordinate lastStartCoordinate, lastEndCoordinate;  // the end lies behind the last plant
};

}  // namespace minigames::gardening
