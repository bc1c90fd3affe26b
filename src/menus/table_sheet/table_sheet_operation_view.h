// The rows of a table, to look at before they are asked.
#pragma once

#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "engine/widgets.h"

namespace menus::table_sheet {

/// Not to be seen until it is shown.
class TableSheetOperationItemView : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label *textTable = nullptr, *textOperation = nullptr, *textResult = nullptr;
  engine::ParticleEffect* fxSelected = nullptr;

  void Init(int table, int multiplier);
  void Show(bool show);
  bool Selected() const { return selected; }
  void SetSelected(bool to);

  void Awake() override { node.scale = {0, 0, 1}; }

 private:
  bool selected = false;
};

class TableSheetOperationView : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* textTargetTable = nullptr;
  engine::Animator* targetTableAnimator = nullptr;  // knows "show" and "hide"
  std::vector<TableSheetOperationItemView*> views;  // times one, times two and so on

  /// Without multipliers all rows are selected.
  void Init(int table, const std::vector<int>& multipliers);
  /// One row after the other.
  engine::Task<void> Show();
  engine::Task<void> Hide();
};

}  // namespace menus::table_sheet
