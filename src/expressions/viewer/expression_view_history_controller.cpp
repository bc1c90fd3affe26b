#include "expressions/viewer/expression_view_history_controller.h"

namespace expressions::viewer {

void ExpressionViewHistoryController::Awake() {
  controller->onExpressionRefresh.Add(this, &ExpressionViewHistoryController::OnExpressionRefresh);
  undoButton->onClick.Add(this, [this] { Undo(); });
}

void ExpressionViewHistoryController::Update() {
  undoButton->isInteractable = history.Size() > 0;
  undoButton->node.Need<engine::Group>().alpha = history.Size() > 0 ? 1 : .5f;
}

bool ExpressionViewHistoryController::Undo() {
  if (!history.Size()) return false;
  controller->SetExpressionAsync(history.Pop()).OnComplete([this] { OnUndo(*controller->view); });
  return true;
}

}  // namespace expressions::viewer
