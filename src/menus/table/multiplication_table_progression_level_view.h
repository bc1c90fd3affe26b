// A gem for each level grows as facts reach it.
#pragma once

#include "core/progression/multiplication_fact_table_view_data.h"
#include "engine/container.h"
#include "engine/picture.h"
#include "engine/tween.h"
#include "menus/table/multiplication_table_level_item_settings.h"

namespace menus::table {

class MultiplicationTableProgressionLevelItemView : public engine::Picture {
 public:
  int level = 1;
  engine::Group* canvasGroup = nullptr;

  /// The share of facts that is shown now.
  float Progress() const { return progress; }
  engine::Task<void> Refresh(float targetProgress, bool animate);
  engine::Tween Show(bool show) {
    return engine::Tween::Value(*canvasGroup, canvasGroup->alpha, show, .2f);
  }
  void Draw(Painter& paint) override;

 private:
  engine::Task<void> Animate(float targetProgress);
  float progress = 0;
  engine::Tween countUp;
};

class MultiplicationTableProgressionLevelView : public engine::Component {
 public:
  std::vector<MultiplicationTableProgressionLevelItemView*> progressItems;  // set by the scene

  /// The highest that all facts have reached.
  int Level() const { return level; }
  /// Begins to count anew.
  void Initialize();
  void Refresh(bool animate);

 private:
  engine::Inject<core::MultiplicationFactTableViewData> viewData;
  int level = 0;
};

/// One above the other, in the middle of its widget.
MultiplicationTableProgressionLevelView& AddProgressionLevelView(engine::Node& column);

}  // namespace menus::table
