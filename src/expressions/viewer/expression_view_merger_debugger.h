// Writes into the log what becomes of each tap.
#pragma once

#include "engine/format.h"
#include "engine/log.h"
#include "expressions/viewer/expression_view_merger.h"

namespace expressions::viewer {

/// Sits beside a merger.
class ExpressionViewMergerDebugger : public engine::Component {
 public:
  void Start() override {
    auto& merger = node.Need<ExpressionViewMerger>();
    merger.onExpressionSet.Add(this, [](auto&, float to) { Write("Refresh", to); });
    merger.onExpressionMergeEnd.Add(this,
                                    [](auto&, auto&, float to) { Write("Merge Success", to); });
    merger.onExpressionMergeUnsuccessfulAttempt.Add(
        this, [](auto&, auto&, float to) { Write("Merge Failure", to); });
  }

 private:
  static void Write(const char* what, float progress) {
    engine::Log(engine::Format("{0} {1}", what, progress));
  }
};

}  // namespace expressions::viewer
