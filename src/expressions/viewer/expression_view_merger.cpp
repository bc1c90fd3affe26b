#include "expressions/viewer/expression_view_merger.h"

namespace expressions::viewer {

void ExpressionViewMerger::Awake() {
  controller->onExpressionSet.Add(this, &ExpressionViewMerger::OnExpressionSet);
  controller->view->onExpressionNodeClicked.Add(this,
                                                &ExpressionViewMerger::OnExpressionNodeClicked);
}

int ExpressionViewMerger::OperatorCount() const {
  return int(controller->view->content->FindAllBelow<ExpressionBinaryOperatorView>().size());
}

float ExpressionViewMerger::MergeProgress() const {
  if (!initialOperatorCount) return 1;
  return float(initialOperatorCount - OperatorCount()) / initialOperatorCount;
}

bool ExpressionViewMerger::CanMerge(const ExpressionBinaryOperatorView& operatorView) const {
  const NodePointer node = controller->GetExpressionNode(operatorView);
  return node && expressions::CanMerge(controller->GetExpression(), node,
                                       controller->keepNonDiacriticParenthesis);
}

bool ExpressionViewMerger::IsMerging(const ExpressionBinaryOperatorView& operatorView) const {
  const auto merges = [&](const Command& command) {
    return command && &command->MergeNode() == &operatorView;
  };
  return merges(current) || std::ranges::any_of(queue, merges);
}

void ExpressionViewMerger::TryMerge(ExpressionBinaryOperatorView& operatorView) {
  if (IsMerging(operatorView)) return;
  if (CanMerge(operatorView)) return Merge(operatorView);
  operatorView.operation->Shake();
  onExpressionMergeUnsuccessfulAttempt(*controller->view, operatorView, MergeProgress());
}

void ExpressionViewMerger::Merge(ExpressionBinaryOperatorView& operatorView) {
  onExpressionMergeBegin(*controller->view, operatorView, MergeProgress());
  controller->RefreshExpression();
  const ExpressionMerge merge =
      expressions::Merge(controller->GetExpression(), controller->GetExpressionNode(operatorView),
                         controller->keepNonDiacriticParenthesis);
  operatorView.operation->Bump();
  queue.push_back(std::make_unique<ExpressionViewMergeCommand>(*controller, merge));
}

void ExpressionViewMerger::HurryUp(engine::Tween& animation, float timeScale) const {
  if (deferredMergeMode == DeferredMergeMode::Completion)
    animation.Complete(true);
  else
    animation.SetSpeed(timeScale);
}

void ExpressionViewMerger::Update() {
  if (current) {
    if (current->Animation().IsPlaying() && !queue.empty())
      HurryUp(current->Animation(), mergeDeferredTimeScale);
    if (current->Animation().IsPlaying()) return;
    const Command ended = std::exchange(current, nullptr);
    onExpressionMergeEnd(*controller->view, ended->MergeNode(), MergeProgress());
  }
  if (queue.empty()) return;
  engine::Tween& layout = controller->view->LayoutAnimation();
  if (layout.IsPlaying()) return HurryUp(layout, mergeDeferredTimeScale / 2);
  current = std::move(queue.front());
  queue.pop_front();
  current->Merge(mergeTimeScale);
}

/// Merges that haven't been shown belonged to the former expression.
void ExpressionViewMerger::OnExpressionSet(ExpressionView& view, Expression&) {
  queue.clear();
  if (current) current->Animation().Kill();
  current = nullptr;
  initialOperatorCount = OperatorCount();
  onExpressionSet(view, MergeProgress());
}

void ExpressionViewMerger::OnExpressionNodeClicked(ExpressionView&, ExpressionNodeView& nodeView) {
  if (auto* above = dynamic_cast<ExpressionBinaryOperatorView*>(nodeView.Parent()))
    TryMerge(*above);
}

}  // namespace expressions::viewer
