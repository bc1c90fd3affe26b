// Where the things of the training menu stand at any shape of the screen.
#pragma once

#include "engine/layout.h"
#include "menus/training/pictures.h"

namespace menus::training {

/// Two shelves of five jars, and a machine to their right.
class ShelvesLayout : public engine::Layout {
 public:
  // ---- set by the scene
  engine::Widget *shelves = nullptr, *machine = nullptr;
  std::vector<engine::Widget*> tables;

  void Arrange() override;
  Vector2 Middle() const { return shelves->AnchoredPosition(); }
};

/// The panel covers the shelf on which the chosen table does not stand, and points at it.
class PanelPlace : public engine::Component {
 public:
  // ---- set by the scene
  const ShelvesLayout* shelves = nullptr;
  engine::Node *content = nullptr, *number = nullptr, *close = nullptr;

  int Table() const { return std::max(1, table); }
  void LateUpdate() override;
  void Draw(Painter& paint) const;

 private:
  int table = 0;      // none while it is hidden
  float pointer = 0;  // from the middle
  float y = 0, height = 0;
};

/// In a bow from the lower left to the lower right corner, with a path from each to the next.
class Arch : public engine::Layout {
 public:
  void Arrange() override;
  void DrawPath(Painter& paint, int won) const;
};

}  // namespace menus::training
