#include "expressions/expression.h"

#include <gtest/gtest.h>

#include "engine/errors.h"
#include "expressions/expression_history.h"

namespace expressions {
namespace {

/// What the work gives, or its error.
std::string Told(const std::function<std::string()>& work) {
  try {
    return work();
  } catch (const engine::Exception& error) {
    return std::string(error.TypeName()) + ": " + error.what();
  }
}

/// "Integer 3 Multiply *": the codes as numbers.
std::string Tokens(const std::string& text) {
  std::string tokens;
  Parser parser;
  parser.SetExpression(text);
  while (const auto token = parser.GetNextToken())
    tokens += std::to_string(token->type) + "[" + token->text + "]";
  return tokens;
}

/// Each node with its number, and a star where it was written in parentheses.
std::string Tree(const NodePointer& node) {
  std::string tree = node->token->text + "#" + std::to_string(node->id);
  if (node->token->parenthesis) tree += "*";
  for (const NodePointer* child : node->Children()) tree += " " + Tree(*child);
  return node->Children().empty() ? tree : "(" + tree + ")";
}

TEST(ExpressionTest, ReadsTokens) {
  const std::pair<std::string, std::string> cases[] = {
      {"3*45", "18[3]1536[*]18[45]"},
      {"a - -1", "21[a]1281[-]18[-1]"},
      {"-x -.5(-3)", "2048[-]21[x]1281[-]19[.5]2[(]18[-3]3[)]"},
      {"x>=2 && !y", "21[x]1027[>=]18[2]512[&&]2049[!]21[y]"},
      {"f (1,2)", "4096[f]2[(]18[1]4[,]18[2]3[)]"},
      {"True or $x.y", "21[True]256[or]21[$x.y]"},
      {R"('it\'s' "ab)", "20[it's]20[ab]"},
      {"a_b", "21[a]1[]21[b]"},
      {"5. 1e+2 1E5", "19[5.]19[1e+2]18[1]21[E5]"},
      {"größe<>ж", "21[größe]1024[<]1026[>]21[ж]"},
      {" \t\u00A0", ""},
      {"'" + std::string(256, 'a') + "'", "20[" + std::string(256, 'a') + "]"},
      {"'" + std::string(257, 'a') + "'", "IndexOutOfRangeException: A symbol is too long"},
      {"'a\\", "IndexOutOfRangeException: The text ends within a symbol"},
  };
  for (auto& [text, tokens] : cases) EXPECT_EQ(Told([&] { return Tokens(text); }), tokens) << text;
}

TEST(ExpressionTest, BuildsTrees) {
  const std::pair<std::string, std::string> cases[] = {
      {"1+2*3", "(+#4 1#3 (*#2 2#1 3#0))"},
      {"(1+2)*3", "(*#4 (+#3* 1#2 2#1) 3#0)"},
      {"(a*b+c*d)", "(+#6* (*#5 a#4 b#3) (*#2* c#1 d#0))"},
      {"((1))", "1#0"},
      {"2^3^2", "(^#4 2#3 (^#2 3#1 2#0))"},
      {"8/4/2", "(/#4 (/#3 8#2 4#1) 2#0)"},
      {"-x^2", "(^#3 (-#2 x#1) 2#0)"},
      {"a < b == c", "(==#4 (<#3 a#2 b#1) c#0)"},
      {"a or b and c", "(or#4 a#3 (and#2 b#1 c#0))"},
      {"f()", "f#0"},
      {"f(a, b+c)", "(f#4 a#3 (+#2* b#1 c#0))"},
      {"1 # 2", "FormatException: Unknown symbol in input stream"},
      {"1)", "FormatException: Mismatched parentheses"},
      {"f(1", "FormatException: Mismatched parentheses"},
      {"1,2", "FormatException: Mismatched parentheses or misplaced comma"},
      {"()", "FormatException: Invalid expression,  no symbols found"},
      {"(1,2)", "FormatException: Invalid expression"},
      {"1+", "InvalidOperationException: Stack empty."},
      {"f(,)", "InvalidOperationException: Stack empty."},
      {"1e", "FormatException: \"1e\" is no number"},
      {"99999999999", "OverflowException: \"99999999999\" doesn't fit"},
  };
  for (auto& [text, tree] : cases)
    EXPECT_EQ(Told([&] { return Tree(Expression(text).root); }), tree) << text;

  std::string deep(100'000, '-');
  EXPECT_EQ(Told([&] { return Tree(Expression(deep + "x").root); }),
            "FormatException: The expression is nested too deeply");
}

TEST(ExpressionTest, Evaluates) {
  EvaluationContext context;
  context.EvaluateParameter = [](const std::string& name, auto&) -> Value {
    if (name == "bomb") throw engine::InvalidOperationException("boom");
    return name == "x" ? Value(5) : Value();
  };
  context.InvokeFunction = [](const std::string&, const std::vector<NodePointer>& arguments,
                              const EvaluationContext& inside) {
    return arguments.back()->Evaluate(&inside);
  };
  const std::pair<std::string, std::string> cases[] = {
      {"3*45", "135"},
      {"3*4.5", "13.5"},
      {"7/2", "3.5"},
      {"7%4", "3"},
      {"2^3", "8"},
      {"-(4)", "-4"},
      {"last(1, x+1)*2", "12"},
      {"'a'+1", "a1"},
      {"1+'a'", ""},
      {"nobody", ""},
      {"true or bomb", "True"},
      {"false and bomb", "False"},
      {"false or bomb", "InvalidOperationException: boom"},
      {"not 0", "True"},
      {"1 == 1.0", "True"},
      {"'10' < '9'", "True"},
      {"x >= 5 && x != 6", "True"},
      {"not 'no'", "FormatException: \"no\" is no truth"},
      {"nobody*2", "NullReferenceException: An operand is missing"},
      {"1e999", "Infinity"},
      {"7%0", "DivideByZeroException: A whole number is divided by zero"},
  };
  for (auto& [text, value] : cases)
    EXPECT_EQ(Told([&] { return ToText(Expression(text).Evaluate(&context)); }), value) << text;
  EXPECT_EQ(Expression("x").Evaluate(), Value());
  EXPECT_EQ(Expression("3*4").Evaluate(), Value(12));
  EXPECT_EQ(Expression("6/3").Evaluate(), Value(2.));
  EXPECT_THROW(Expression().Evaluate(), engine::NullReferenceException);

  for (const char* text : {"true", "x", "null", "a < b", "not a", "a or b"})
    EXPECT_TRUE(Expression(text).IsBoolean()) << text;
  for (const char* text : {"1", "'a'", "-a", "a+b", "f(a)"})
    EXPECT_FALSE(Expression(text).IsBoolean()) << text;
}

TEST(ExpressionTest, PrintsAndFindsItsNodes) {
  for (const char* text : {"3*45", "2*(3+4)", "1-(2-3)", "1+2*3"})
    EXPECT_EQ(Print(Expression(text)), text);
  EXPECT_EQ(Print(Expression("(a*b+c*d)")), "(a*b+(c*d))");
  EXPECT_EQ(Print(Expression("a and b")), "aandb");
  EXPECT_EQ(Print(Expression("3*4"), [](const Token& token) { return "<" + token.text + ">"; }),
            "<3><*><4>");
  EXPECT_THROW(Print(Expression("-x")), engine::NotImplementedException);

  const Expression product("3*45"), other("1+2");
  EXPECT_EQ(GetNode(product, 2), product.root);
  EXPECT_EQ(GetNode(product, 0)->token->text, "45");
  EXPECT_EQ(GetNode(product, 7), nullptr);
  EXPECT_EQ(GetParent(product, *product.root), product.root);
  EXPECT_EQ(GetParent(product, *GetNode(product, 0)), product.root);
  EXPECT_EQ(GetParent(product, *GetNode(other, 0)), nullptr);
  EXPECT_TRUE(ContainsNode(product, *GetNode(other, 0)));

  const Expression call("f(-a, 'b' + 2.5)"), clone = Clone(call);
  EXPECT_EQ(Tree(clone.root), Tree(call.root));
  for (int id = 0; id <= call.root->id; ++id) {
    EXPECT_NE(GetNode(clone, id), GetNode(call, id));
    EXPECT_EQ(GetNode(clone, id)->token, GetNode(call, id)->token);
  }
}

TEST(ExpressionHistoryTest, KeepsTheNewestAndReadsThemBack) {
  ExpressionHistory history(2);
  for (const char* text : {"1+1", "2+2", "3+3"}) history.Push(Expression(text));
  EXPECT_EQ(Print(history.Peek(0)), "2+2");
  EXPECT_EQ(Print(history.Pop()), "3+3");
  EXPECT_EQ(history.Size(), 1);
  history.Push(Expression("4+4"));
  history.Set(0, Expression("5+5"));
  EXPECT_EQ(history.Size(), 1);
  EXPECT_EQ(Told([&] { return Print(history.Peek(1)); }), "ArgumentException: Invalid index");
  history.Clear();
  EXPECT_EQ(Told([&] { return Print(history.Pop()); }),
            "InvalidOperationException: The history is empty");
  EXPECT_EQ(Told([&] { return Print(history.Peek()); }),
            "InvalidOperationException: History is empty");
  ExpressionHistory forgetful(0);
  forgetful.Push(Expression("1"));
  EXPECT_EQ(forgetful.Size(), 0);

  for (const char* text :
       {"2*(3+4)", "(1+2)", "a and not b or !c", "'it\\'s \"\\\\' + 1", "True == true",
        "1e-05 * 1e+30", "0.5 + 2.0", "-(3) - -3", "--x", "-(a + b) ^ 2", "(2 ^ 3) ^ 2 ^ 2",
        "1 - (2 - 3) - 4", "f(a, (b + c) * 2, g())", "null != ''", "(a * b + c * d)"}) {
    const Expression expression(text);
    history.Push(expression);
    EXPECT_EQ(ToReadableText(history.Peek()), ToReadableText(expression));
    EXPECT_EQ(Tree(history.Pop().root), Tree(expression.root)) << text;
  }
}

}  // namespace
}  // namespace expressions
