// The last states of an expression, to step back through. They are kept as texts: whoever reads one
// gets an expression of its own.
#pragma once

#include <deque>

#include "expressions/expression.h"

namespace expressions {

class ExpressionHistory {
 public:
  explicit ExpressionHistory(int capacity) : capacity(capacity) {}

  int Size() const { return int(history.size()); }
  void Clear() { history.clear(); }
  /// A full history forgets its oldest entry.
  void Push(const Expression& expression);
  /// Forgets all entries after that one.
  void Set(int index, const Expression& expression);
  /// The newest, which is taken out.
  Expression Pop();
  Expression Peek() const;
  /// The oldest is 0.
  Expression Peek(int index) const;

 private:
  void Expect(int index) const;

  int capacity;
  std::deque<std::string> history;
};

/// A text that gives the same expression when it is read.
std::string ToReadableText(const Expression& expression);

}  // namespace expressions
