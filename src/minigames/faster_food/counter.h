// The counter, with the cats behind it and the tray on it. A few cats are large, many are small,
// and the tray takes what is left of the screen.
#pragma once

#include "engine/camera.h"
#include "engine/layout.h"
#include "engine/tween.h"

namespace minigames::faster_food {

/// Its cells are as large as there is room for, and what lies in them as large as they are. Where
/// there are many short rows, they share two mats beside each other.
class TrayGrid : public engine::Layout {
 public:
  static constexpr engine::Size whole{104, 70};  // of a cell that isn't scaled
  static constexpr float gap = 44;               // between the mats
  engine::Size room;
  float largestPiece = 1;  // it mustn't hide the cat that gets it
  int columns = 1, rows = 1;

  int Mats() const { return rows > 5 && columns < 6 ? 2 : 1; }
  int RowsOfMat() const { return (rows + Mats() - 1) / Mats(); }
  engine::Size MatSize() const { return mat; }
  float PieceScale() const { return pieceScale; }
  void Arrange() override;

 private:
  engine::Size mat;
  float pieceScale = 1;
};

/// Where nothing lies.
engine::Widget& BuildEmptyCell(engine::Node& tray);

class Counter : public engine::Component {
 public:
  static constexpr int columns = 10;    // where the sushi is scattered
  static constexpr float edge = -.55f;  // of the counter, below a cat's node

  // ---- set by the scene
  engine::Camera* camera = nullptr;
  engine::Widget* board = nullptr;  // hangs from the counter's far edge
  TrayGrid* tray = nullptr;
  engine::Widget* answer = nullptr;                  // lies on the tray
  engine::Node *kettle = nullptr, *sauce = nullptr;  // at the ends of the row

  /// All moves down, to be seen below the notice.
  void MakeRoom();

  engine::Node& Tray() const { return tray->node; }
  void Seat(int cats, int columns, int rows);
  void LateUpdate() override { Fit(); }

 private:
  void Fit();
  int cats = 1;
  float roomMade = 0;  // from 0 to 1
};

}  // namespace minigames::faster_food
