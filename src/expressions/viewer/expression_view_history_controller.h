// Takes steps back.
#pragma once

#include "expressions/expression_history.h"
#include "expressions/viewer/expression_view_controller.h"

namespace expressions::viewer {

class ExpressionViewHistoryController : public engine::Component {
 public:
  engine::Event<ExpressionView&> OnUndo;  // the former expression stands there again

  // ---- set by the scene
  ExpressionViewController* controller = nullptr;
  engine::Button* undoButton = nullptr;  // in a group: it pales while there is nothing to undo
  bool pushOnRefresh = true;             // else others fill the history

  ExpressionHistory& History() { return history; }
  /// False if there is nothing to undo.
  bool Undo();

  void Awake() override;
  void Update() override;
  void OnDisable() override { undoButton->isInteractable = false; }

 private:
  void OnExpressionRefresh(ExpressionView&, Expression& expression) {
    if (pushOnRefresh) history.Push(expression);
  }

  ExpressionHistory history{10};
};

}  // namespace expressions::viewer
