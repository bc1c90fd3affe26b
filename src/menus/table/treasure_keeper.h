// Who keeps the treasure: looks up while stars fall, and cheers when a line is complete.
#pragma once

#include "menus/table/multiplication_fact_table_view_controller.h"

namespace menus::table {

/// What all brains fly into. It fits its column; its node is where it stands.
class TreasureChest : public engine::Picture {
 public:
  const engine::Widget* column = nullptr;
  void Draw(Painter& paint) override;

 protected:
  auto Fitted(Painter& paint) const {
    const float size = std::clamp(column->GetSize().width / 158, .7f, 1.35f);
    return paint.Place({0, -82 * size}, 0, size);
  }
};

/// In it.
class TreasureKeeper : public TreasureChest {
 public:
  const MultiplicationFactTableViewController* controller = nullptr;
  void Draw(Painter& paint) override;

 private:
  engine::Inject<common::IdleClock> clock;
};

}  // namespace menus::table
