// Shows one merge, which the expression has behind it already: both operands jump into the sign,
// and their result comes out of it.
#pragma once

#include "expressions/expression_merge.h"
#include "expressions/viewer/expression_binary_operator_view.h"
#include "expressions/viewer/expression_view_controller.h"

namespace expressions::viewer {

class ExpressionViewMergeCommand {
 public:
  /// To be made right after the merge: later ones change what it reads.
  ExpressionViewMergeCommand(const ExpressionViewController& controller,
                             const ExpressionMerge& merge);
  ExpressionBinaryOperatorView& MergeNode() const { return *mergeNode; }
  engine::Tween& Merge(float timeScale);
  engine::Tween& Animation() { return sequence; }

 private:
  void JumpIntoSign(ExpressionTokenView& operand);
  void Restructure();

  ExpressionBinaryOperatorView* mergeNode;
  ExpressionNodeView *upgradeRoot, *upgradeLeaf, *degradeRoot;
  ExpressionTokenView *leftOperand, *rightOperand, *result;
  std::string resultText;
  bool parenthesisNeedFade;  // else they go to the operator that takes its place
  engine::Tween sequence;
};

}  // namespace expressions::viewer
