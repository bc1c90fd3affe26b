// Turns taps into merges. The expression changes at once; what that looks like follows, one merge
// after the other, and faster while more are waiting.
#pragma once

#include <deque>

#include "expressions/viewer/expression_view_merge_command.h"

namespace expressions::viewer {

class ExpressionViewMerger : public engine::Component {
 public:
  using OperationEvent = engine::Event<ExpressionView&, ExpressionBinaryOperatorView&, float>;
  /// What becomes of a merge on the screen while others wait.
  enum class DeferredMergeMode { TimeScale = 0, Completion = 1 };

  // Each tells how much of the expression is merged, from 0 to 1.
  engine::Event<ExpressionView&, float> onExpressionSet;
  OperationEvent onExpressionMergeUnsuccessfulAttempt;
  OperationEvent onExpressionMergeBegin;  // before the expression changes
  OperationEvent onExpressionMergeEnd;    // when it has been shown

  // ---- set by the scene
  ExpressionViewController* controller = nullptr;
  DeferredMergeMode deferredMergeMode = DeferredMergeMode::TimeScale;
  float mergeTimeScale = 1, mergeDeferredTimeScale = 10;

  bool Merging() const { return current != nullptr; }
  float MergeProgress() const;
  bool CanMerge(const ExpressionBinaryOperatorView& operatorView) const;
  bool IsMerging(const ExpressionBinaryOperatorView& operatorView) const;
  /// An operator that can't be merged shakes its sign.
  void TryMerge(ExpressionBinaryOperatorView& operatorView);

  void Awake() override;
  void Update() override;

 private:
  using Command = std::unique_ptr<ExpressionViewMergeCommand>;

  int OperatorCount() const;
  void Merge(ExpressionBinaryOperatorView& operatorView);
  void HurryUp(engine::Tween& animation, float timeScale) const;
  void OnExpressionSet(ExpressionView& view, Expression& expression);
  void OnExpressionNodeClicked(ExpressionView& view, ExpressionNodeView& nodeView);

  std::deque<Command> queue;
  Command current;
  int initialOperatorCount = 0;
};

}  // namespace expressions::viewer
