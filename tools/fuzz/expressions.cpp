// Whatever text it is given, an expression either refuses it with an error of its own or can be
// computed, copied, simplified, and written so that it reads back.
#include <cstdlib>

#include "engine/errors.h"
#include "expressions/expression_history.h"
#include "expressions/expression_merge.h"

using namespace expressions;

static void Try(const std::function<void()>& work) {
  try {
    work();
  } catch (const engine::Exception&) {
  }
}

/// Only those that it needs: texts like "1 2 + 3 *" are expressions too, and get more of them.
static std::string WithoutParentheses(Expression& expression) {
  for (int id = 0; id <= expression.root->id; ++id)
    GetNode(expression, id)->token->parenthesis = false;
  return ToReadableText(expression);
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  const std::string text(data, data + size);
  Expression expression;
  Try([&] { expression = Expression(text); });
  if (!expression.root) return 0;

  const std::string readable = ToReadableText(expression);
  Expression again;
  Try([&] { again = Expression(readable); });
  if (!again.root || WithoutParentheses(again) != WithoutParentheses(expression)) {
    fprintf(stderr, "Does not read back: %s\n", readable.c_str());
    abort();
  }
  Try([&] { expression.Evaluate(); });
  Try([&] { Print(expression); });
  for (int id = 0; id <= expression.root->id && id < 20; ++id)
    Try([&] {
      if (const NodePointer node = GetNode(expression, id)) TryMerge(expression, node, id % 2);
    });
  Try([&] { Expression copy = Clone(expression); });
  return 0;
}
