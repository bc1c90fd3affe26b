#include "expressions/viewer/expression_node_view.h"

#include "expressions/viewer/expression_view.h"

namespace expressions::viewer {

ExpressionView& ExpressionNodeView::Root() const { return *node.FindAbove<ExpressionView>(); }

ExpressionNodeView* ExpressionNodeView::Parent() const {
  return node.Parent()->Find<ExpressionNodeView>();
}

std::vector<ExpressionNodeView*> ExpressionNodeView::Children(bool alsoOff) const {
  std::vector<ExpressionNodeView*> views;
  for (engine::Node* child : node.Children())
    if (alsoOff || child->IsOn()) views.push_back(&child->Need<ExpressionNodeView>());
  return views;
}

std::vector<ExpressionNodeView*> ExpressionNodeView::Traverse(TraversalType type, bool alsoOff) {
  std::vector<ExpressionNodeView*> views;
  if (type != TraversalType::PostOrder) views.push_back(this);
  if (type == TraversalType::LevelOrder) {
    for (size_t i = 0; i < views.size(); i++)
      std::ranges::copy(views[i]->Children(alsoOff), std::back_inserter(views));
    return views;
  }
  for (auto* child : Children(alsoOff))
    std::ranges::copy(child->Traverse(type, alsoOff), std::back_inserter(views));
  if (type == TraversalType::PostOrder) views.push_back(this);
  return views;
}

int ExpressionNodeView::GetNodeCount(bool alsoOff) const {
  int count = 1;
  for (auto* child : Children(alsoOff)) count += child->GetNodeCount(alsoOff);
  return count;
}

int ExpressionNodeView::GetNodeDepth(bool alsoOff) const {
  int depth = 0;
  for (auto* child : Children(alsoOff)) depth = std::max(depth, 1 + child->GetNodeDepth(alsoOff));
  return depth;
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
