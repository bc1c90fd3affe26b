#include "expressions/viewer/expression_node_view.h"

#include "expressions/viewer/expression_view.h"

namespace expressions::viewer {

ExpressionView& ExpressionNodeView::Root() const { return *node.FindAbove<ExpressionView>(); }

ExpressionNodeView* ExpressionNodeView::Parent() const {
  return node.Parent()->Find<ExpressionNodeView>();
}

std::vector<ExpressionNodeView*> ExpressionNodeView::Children() const {
  std::vector<ExpressionNodeView*> views;
  for (engine::Node* child : node.Children())
    if (child->IsOn()) views.push_back(&child->Need<ExpressionNodeView>());
  return views;
}

void ExpressionNodeView::Impersonate(ExpressionNodeView& impersonator) {
  impersonator.node.SetParent(*node.Parent());
  impersonator.node.SetSiblingIndex(node.SiblingIndex());
  Remove(node);
}

void Remove(engine::Node& node) {
  node.Switch(false);
  Destroy(node);
}

}  // namespace expressions::viewer
