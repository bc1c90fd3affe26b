// A button that shows which signs can be tapped now.
#pragma once

#include "expressions/viewer/expression_view_merger.h"

namespace expressions::viewer {

class ExpressionViewMergeHintController : public engine::Component {
 public:
  engine::Event<ExpressionView&> onHintAccepted, onHintRefused;

  // ---- set by the scene
  ExpressionView* view = nullptr;
  ExpressionViewMerger* merger = nullptr;
  engine::Button* hintRequestButton = nullptr;
  engine::Color hintColor{0, 1, 0};
  int maxHints = -1;  // no limit

  int UsedHints() const { return usedHints; }
  void SetUsedHints(int to) { usedHints = to; }
  void DisplayHint();
  void Start() override;

 private:
  void OnHintRequested();

  int usedHints = 0;
  engine::Tween hintShake;
};

}  // namespace expressions::viewer
