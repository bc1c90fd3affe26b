// A shown expression is a tree of views, one for each of its nodes, that reads as one line of text.
#pragma once

#include "engine/picture.h"

namespace expressions::viewer {

class ExpressionView;
class ExpressionBinaryOperatorView;
class ExpressionExponentialOperatorView;
class ExpressionTokenView;

class IExpressionViewVisitor {
 public:
  virtual ~IExpressionViewVisitor() = default;
  virtual void Visit(ExpressionView& view) = 0;
  virtual void Visit(ExpressionBinaryOperatorView& binary) = 0;
  virtual void Visit(ExpressionExponentialOperatorView& exponential) = 0;
  virtual void Visit(ExpressionTokenView& token) = 0;
};

/// Parents before their children, after them, or level by level from the top.
enum class TraversalType { Preorder = 0, PostOrder = 1, LevelOrder = 2 };

class ExpressionNodeView : public engine::Picture {
 public:
  ExpressionView& Root() const;
  /// None for the one at the top.
  ExpressionNodeView* Parent() const;
  /// From left to right; those that aren't shown only if asked for.
  std::vector<ExpressionNodeView*> Children(bool alsoOff = false) const;
  /// This one and all below it.
  std::vector<ExpressionNodeView*> Traverse(TraversalType type, bool alsoOff = false);
  int GetNodeCount(bool alsoOff = false) const;
  /// How many levels are below this one.
  int GetNodeDepth(bool alsoOff = false) const;
  virtual void Accept(IExpressionViewVisitor& visitor) = 0;
  /// What it takes up in the line.
  virtual float Width() const = 0;
  /// Lets another one, from anywhere in the tree, take its place. It goes, with all that is left
  /// below it.
  void Impersonate(ExpressionNodeView& impersonator);
};

/// Takes it off the screen at once.
void Remove(engine::Node& node);

}  // namespace expressions::viewer
