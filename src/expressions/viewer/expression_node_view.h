// A shown expression is a tree of views, one for each of its nodes, that reads as one line of text.
#pragma once

#include "engine/picture.h"

namespace expressions::viewer {

class ExpressionView;

class ExpressionNodeView : public engine::Picture {
 public:
  ExpressionView& Root() const;
  /// None for the one at the top.
  ExpressionNodeView* Parent() const;
  /// Those that are shown, from left to right.
  std::vector<ExpressionNodeView*> Children() const;
  /// What it takes up in the line.
  virtual float Width() const = 0;
  /// Lets another one, from anywhere in the tree, take its place. It goes, with all that is left
  /// below it.
  void Impersonate(ExpressionNodeView& impersonator);
};

/// Takes it off the screen at once.
void Remove(engine::Node& node);

}  // namespace expressions::viewer
