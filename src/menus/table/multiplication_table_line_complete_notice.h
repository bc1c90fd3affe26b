// Tells that a table, or all of them, has reached a level. The child closes it.
#pragma once

#include "engine/animator.h"
#include "engine/particle_effect.h"
#include "engine/widgets.h"
#include "menus/common/idle_clock.h"
#include "menus/table/multiplication_table_level_item_settings.h"

namespace menus::table {

/// The gem of a level, large.
struct LevelBadge : engine::Picture {
  int level = 1;
  void Draw(Painter& paint) override;
};

class MultiplicationTableLineCompleteNotice : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // show, hide
  engine::Label* textTable = nullptr;
  LevelBadge* levelView = nullptr;
  engine::ParticleEffect* fxShow = nullptr;

  /// Ends when the child has closed it.
  engine::Task<void> Show(int level, std::string text);
  void OnClickClose() { isDisplaying = false; }
  bool IsDisplaying() const { return isDisplaying; }

 private:
  bool isDisplaying = false;
};

/// On a canvas of its own.
MultiplicationTableLineCompleteNotice& AddLineCompleteNotice(engine::Node& canvas);

}  // namespace menus::table
