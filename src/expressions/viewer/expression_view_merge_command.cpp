#include "expressions/viewer/expression_view_merge_command.h"

#include "expressions/viewer/expression_view_builder.h"

namespace expressions::viewer {
using engine::Tween;

namespace {

constexpr float jumpsAt = .5f, jumpSeconds = .75f;

/// Up and down again.
Tween Pulse(engine::Node& node) { return Tween::Scale(node, 1.25f, .25f).Loops(2, true); }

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
  parenthesisNeedFade =
      merge.mergeNode->token->Precedence() != merge.UpgradeRoot()->token->Precedence();
}

Tween& ExpressionViewMergeCommand::Merge(float timeScale) {
  mergeNode->operation->Bump();
  sequence = Tween::Sequence(*upgradeRoot).SetSpeed(timeScale);
  if (ParenthesisNeedFade())
    for (auto* parenthesis : {mergeNode->parenthesisLeft, mergeNode->parenthesisRight})
      sequence.Insert(0, parenthesis->Fade(0, .5f));
  sequence.Insert(jumpsAt, mergeNode->operation->Fade(0, .5f));
  JumpIntoSign(*leftOperand);
  JumpIntoSign(*rightOperand);
  sequence.Call([this] { Restructure(); });
  sequence.Append(Pulse(result->node)).Join(result->Fade(1, .5f));
  return sequence;
}

void ExpressionViewMergeCommand::JumpIntoSign(ExpressionTokenView& operand) {
  const engine::Vector3 sign = operand.node.Parent()->World().Inverse().Apply(
      mergeNode->operation->node.WorldPosition());
  const float arc = ExpressionTokenView::height / 2;
  sequence.Insert(jumpsAt, Tween::Jump(operand.node, sign, arc, 1, jumpSeconds));
  sequence.Insert(jumpsAt, operand.Fade(0, jumpSeconds));
  sequence.Insert(jumpsAt, Pulse(operand.node));
}

void ExpressionViewMergeCommand::Restructure() {
  ExpressionView& root = mergeNode->Root();
  result->SetToken(resultText);
  if (dynamic_cast<ExpressionBinaryOperatorView*>(degradeRoot))
    upgradeLeaf->Impersonate(*degradeRoot);
  auto* upgradeOperation = dynamic_cast<ExpressionBinaryOperatorView*>(upgradeRoot);
  if (upgradeOperation && mergeNode->Parenthesis() && !ParenthesisNeedFade()) {
    upgradeOperation->SetParenthesis(true);
    TakePlaceOf(*upgradeOperation->parenthesisLeft, *mergeNode->parenthesisLeft);
    TakePlaceOf(*upgradeOperation->parenthesisRight, *mergeNode->parenthesisRight);
  }
  mergeNode->Impersonate(*upgradeRoot);
  root.RequestLayout(true);
}

}  // namespace expressions::viewer
