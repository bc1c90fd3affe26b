#include "expressions/viewer/expression_view_merge_hint_controller.h"

namespace expressions::viewer {

void ExpressionViewMergeHintController::Start() {
  hintRequestButton->onClick.Add(this, &ExpressionViewMergeHintController::OnHintRequested);
}

void ExpressionViewMergeHintController::DisplayHint() {
  for (auto* operatorView : view->content->FindAllBelow<ExpressionBinaryOperatorView>()) {
    if (!merger->CanMerge(*operatorView)) continue;
    operatorView->operation->Bump();
    operatorView->operation->Glow(hintColor);
  }
  onHintAccepted(*view);
}

void ExpressionViewMergeHintController::OnHintRequested() {
  if (maxHints < 0 || usedHints < maxHints) {
    usedHints++;
    return DisplayHint();
  }
  if (hintShake.IsPlaying()) return hintShake.Restart();
  hintShake = engine::Tween::ShakePosition(hintRequestButton->node, {10, 10}, .5f, {});
  onHintRefused(*view);
}

}  // namespace expressions::viewer
