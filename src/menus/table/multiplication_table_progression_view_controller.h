// Lets a star fall onto its fact, and hands over what it brings.
#pragma once

#include "app/analytics/analytics.h"
#include "app/look/widgets.h"
#include "menus/table/multiplication_table_animation.h"

namespace menus::table {

class MultiplicationFactTableViewController;

/// A word that rises from where a star has landed.
class TextAddProgression : public engine::Component {
 public:
  float defaultSize = 36, levelUpSize = 44;
  engine::LocalizedText addProgressionLocalizedString{"MultiplicationLocalization",
                                                      "table.progress"},
      levelUpLocalizedString{"MultiplicationLocalization", "table.level_up"};
  app::look::PillText* text = nullptr;  // set by its template

  engine::Task<void> Show(bool levelUp);
};

class MultiplicationTableProgressionViewController : public engine::Component {
 public:
  // ---- set by the scene
  MultiplicationFactTableViewController* viewController = nullptr;
  engine::Node *meteoriteParent = nullptr, *textParent = nullptr;
  float defaultSpeed = 1.5f;  // ways a second

  void Start() override { analytics->LogEvent("Open Veroruriz Table"); }
  /// Ends when it has landed. An ArgumentException tells of a fact that isn't on the table.
  engine::Task<void> AddProgressionStar(core::Multiplication fact, int levelsUp);

 private:
  void CreateText(engine::Vector3 position, bool levelUp);

  engine::Inject<MultiplicationTableAnimation> tableAnimation;
  engine::Inject<app::IAnalytics> analytics;
};

}  // namespace menus::table
