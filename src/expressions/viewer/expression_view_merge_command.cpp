#include "expressions/viewer/expression_view_merge_command.h"

#include "expressions/viewer/expression_view_builder.h"

namespace expressions::viewer {
using engine::Ease;
using engine::Tween;

namespace {

constexpr float jumpsAt = .25f, jumpSeconds = .5f;

void TakePlaceOf(ExpressionTokenView& parenthesis, const ExpressionTokenView& former) {
  parenthesis.node.SetWorldPosition(former.node.WorldPosition());
}

}  // namespace

ExpressionViewMergeCommand::ExpressionViewMergeCommand(const ExpressionViewController& controller,
                                                       const ExpressionMerge& merge)
    : resultText(OperandText(*merge.Result())) {
  const auto viewOf = [&]<class View>(View*& view, const NodePointer& node) {
    view = dynamic_cast<View*>(&controller.GetExpressionNodeView(*node));
  };
  viewOf(mergeNode, merge.mergeNode);
  viewOf(upgradeRoot, merge.UpgradeRoot());
  viewOf(upgradeLeaf, merge.UpgradeLeaf());
  viewOf(degradeRoot, merge.DegradeRoot());
  viewOf(leftOperand, merge.leftOperand);
  viewOf(rightOperand, merge.rightOperand);
  viewOf(result, merge.Result());
  const NodePointer successor = merge.UpgradeRoot();
  parenthesisNeedFade = merge.mergeNode->token->Precedence() != successor->token->Precedence() ||
                        successor == merge.expression->root;  // nothing is left around them
}

Tween& ExpressionViewMergeCommand::Merge(float timeScale) {
  mergeNode->operation->Bump();
  sequence = Tween::Sequence(*upgradeRoot).SetSpeed(timeScale);
  if (parenthesisNeedFade)
    for (auto* parenthesis : {mergeNode->parenthesisLeft, mergeNode->parenthesisRight})
      sequence.Insert(0, parenthesis->Fade(0, .5f));
  JumpIntoSign(*leftOperand);
  JumpIntoSign(*rightOperand);
  sequence.Call([this] { Restructure(); });
  sequence.Append(Tween::Scale(result->node, 1, .4f).Eases(Ease::OutBack));
  return sequence;
}

void ExpressionViewMergeCommand::JumpIntoSign(ExpressionTokenView& operand) {
  const engine::Vector3 sign =
      operand.node.Parent()->World().Inverse().Apply(mergeNode->operation->node.WorldPosition());
  const float arc = ExpressionTokenView::height / 2;
  sequence.Insert(jumpsAt, Tween::Jump(operand.node, sign, arc, 1, jumpSeconds));
  sequence.Insert(jumpsAt, Tween::Scale(operand.node, .45f, jumpSeconds).Eases(Ease::InQuad));
}

void ExpressionViewMergeCommand::Restructure() {
  ExpressionView& root = mergeNode->Root();
  result->SetToken(resultText);
  result->node.scale = {.7f, .7f, 1};  // as large as the sign that it comes out of
  if (dynamic_cast<ExpressionBinaryOperatorView*>(degradeRoot))
    upgradeLeaf->Impersonate(*degradeRoot);
  auto* upgradeOperation = dynamic_cast<ExpressionBinaryOperatorView*>(upgradeRoot);
  if (upgradeOperation && mergeNode->Parenthesis() && !parenthesisNeedFade) {
    upgradeOperation->SetParenthesis(true);
    TakePlaceOf(*upgradeOperation->parenthesisLeft, *mergeNode->parenthesisLeft);
    TakePlaceOf(*upgradeOperation->parenthesisRight, *mergeNode->parenthesisRight);
  }
  mergeNode->Impersonate(*upgradeRoot);
  root.RequestLayout(true);
}

}  // namespace expressions::viewer
