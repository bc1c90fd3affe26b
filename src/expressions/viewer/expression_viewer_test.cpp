#include <gtest/gtest.h>

#include "engine/random.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "engine/texts.h"
#include "expressions/viewer/expression_exponential_operator_view.h"
#include "expressions/viewer/expression_view_builder.h"
#include "expressions/viewer/expression_view_history_controller.h"
#include "expressions/viewer/expression_view_merge_hint_controller.h"

namespace expressions::viewer {
namespace {
using engine::random;

struct ExpressionViewerTest : testing::Test {
  engine::Rehearsal screen{"ExpressionViewer"};
  ExpressionViewController& controller = screen.Get<ExpressionViewController>();
  ExpressionViewMerger& merger = screen.Get<ExpressionViewMerger>();

  ExpressionViewerTest() { screen.Seconds(1); }
  void Set(const std::string& text) {
    controller.SetExpression(Expression(text));
    screen.Frames(2);
  }
  template <class View>
  std::vector<View*> Views() {
    return controller.view->content->FindAllBelow<View>();
  }
  std::string Shown() {
    std::string text;
    for (auto* token : Views<ExpressionTokenView>()) text += token->Token();
    return text;
  }
  void Settle() { screen.Seconds(3); }
  /// Each token begins where the one before it ends.
  void ExpectALine(const std::string& text) {
    const engine::Node& content = *controller.view->content;
    const auto tokens = Views<ExpressionTokenView>();
    float x = 0;
    for (auto* token : tokens) x -= token->Width() / 2;
    for (auto* token : tokens) {
      const engine::Vector3 at = content.World().Inverse().Apply(token->node.WorldPosition());
      EXPECT_NEAR(at.x, x + token->Width() / 2, .1f) << token->Token() << " in " << text;
      EXPECT_NEAR(at.y, 0, .1f) << token->Token() << " in " << text;
      EXPECT_NEAR(token->node.scale.x, 1, .01f) << token->Token() << " in " << text;
      x += token->Width();
    }
  }
  /// The last one reaches into what stands before it.
  ExpressionTokenView* LastSign() {
    ExpressionTokenView* last = nullptr;
    for (auto* view : Views<ExpressionBinaryOperatorView>())
      if (merger.CanMerge(*view) &&
          (!last || screen.PixelOf(view->operation->node).x > screen.PixelOf(last->node).x))
        last = view->operation;
    return last;
  }
};

TEST_F(ExpressionViewerTest, TapsMergeDownToOneNumber) {
  for (const char* text : {"2*3+4", "(2+3)*4", "1+2+3+4+5", "2*(1+2+3)", "(1+2)+(3+4)",
                           "20-(3+4)*2", "2*(3*4)", "(1+2+3)*(4+5+6)-7"}) {
    Set(text);
    const std::string result = ToText(controller.GetExpression().Evaluate());
    while (ExpressionTokenView* sign = LastSign()) {
      screen.Tap(sign->node);
      Settle();
      EXPECT_EQ(Shown(), Print(controller.GetExpression())) << text;
    }
    EXPECT_EQ(Shown(), result) << text;
    EXPECT_EQ(merger.MergeProgress(), 1);
  }
}

TEST_F(ExpressionViewerTest, ASignThatHasToWaitChangesNothing) {
  Set("2*(3+4)");
  int refused = 0;
  merger.onExpressionMergeUnsuccessfulAttempt.Add(&merger, [&](auto&&...) { refused++; });
  screen.Tap(Views<ExpressionBinaryOperatorView>()[0]->operation->node);
  screen.Seconds(1);
  EXPECT_EQ(refused, 1);
  EXPECT_EQ(Shown(), "2*(3+4)");
  EXPECT_FALSE(screen.Get<ExpressionViewHistoryController>().Undo());
}

TEST_F(ExpressionViewerTest, QuickTapsAllCountOnce) {
  for (auto mode : {ExpressionViewMerger::DeferredMergeMode::TimeScale,
                    ExpressionViewMerger::DeferredMergeMode::Completion}) {
    merger.deferredMergeMode = mode;
    Set("(1+2)*(3+4)+5");
    std::vector<float> progress;
    merger.onExpressionMergeEnd.RemoveAll(&merger);
    merger.onExpressionMergeEnd.Add(&merger,
                                    [&](auto&, auto&, float to) { progress.push_back(to); });
    const auto operators = Views<ExpressionBinaryOperatorView>();  // + * + +
    for (int i : {2, 2, 3, 3, 1, 1, 0, 0}) screen.Tap(operators[i]->operation->node);
    ASSERT_TRUE(screen.Until([&] { return Shown() == "26"; }, 4)) << Shown();
    Settle();
    EXPECT_EQ(progress, (std::vector{.25f, .5f, .75f, 1.f}));
  }
}

std::string RandomExpression(int operators) {
  if (!operators) return std::to_string(random.Integer(1, 10));
  const int left = random.Integer(0, operators);
  const std::string text =
      RandomExpression(left) + "+-*"[random.Integer(0, 3)] + RandomExpression(operators - 1 - left);
  return random.Chance(.5f) ? "(" + text + ")" : text;
}

TEST_F(ExpressionViewerTest, ShowsWhatTheExpressionHasBecomeAfterAnyTaps) {
  for (int i = 0; i < 60; i++) {
    const std::string text = RandomExpression(6);
    Set(text);
    for (int tap = 0; tap < 12; tap++) {
      const auto operators = Views<ExpressionBinaryOperatorView>();
      if (operators.empty()) break;
      merger.TryMerge(*random.Element(operators));
      screen.Seconds(random.Integer(0, 4) * .4);
    }
    Settle();
    ExpectALine(text);
    const std::string shown = Shown();
    EXPECT_EQ(shown, Print(controller.GetExpression())) << text;
    Set(ToReadableText(controller.GetExpression()));  // as an undo does
    EXPECT_EQ(Shown(), shown) << text;
  }
}

TEST_F(ExpressionViewerTest, UndoTakesStepsBackAtAnyMoment) {
  for (double after : {.1, .5, .8, 3.}) {
    Set("1+2+3");
    screen.Tap(LastSign()->node);
    Settle();
    screen.Tap(LastSign()->node);
    screen.Seconds(after);
    screen.Tap("Undo");
    screen.Seconds(1.5);
    EXPECT_EQ(Shown(), "1+5");
    screen.Tap("Undo");
    screen.Tap("Undo");  // there is no third step
    screen.Seconds(1.5);
    EXPECT_EQ(Shown(), "1+2+3");
    screen.Tap(LastSign()->node);
    Settle();
    EXPECT_EQ(Shown(), "1+5");
    screen.Get<ExpressionViewHistoryController>().History().Clear();
  }
}

TEST_F(ExpressionViewerTest, UndoCanRest) {
  auto& history = screen.Get<ExpressionViewHistoryController>();
  const auto merge = [&] {
    screen.Tap(LastSign()->node);
    Settle();
  };
  Set("1+2+3");
  history.pushOnRefresh = false;
  merge();
  EXPECT_EQ(history.History().Size(), 0);
  history.pushOnRefresh = true;
  merge();
  for (bool isOn : {false, true}) {
    history.SetEnabled(isOn);
    screen.Frames(1);
    screen.Tap("Undo");
    screen.Seconds(1.5);
    EXPECT_EQ(Shown(), isOn ? "1+5" : "6");
  }
}

TEST_F(ExpressionViewerTest, HintsEndWhenTheyAreUsedUp) {
  auto& hints = screen.Get<ExpressionViewMergeHintController>();
  hints.maxHints = 2;
  int accepted = 0, refused = 0;
  hints.onHintAccepted.Add(&hints, [&](auto&) { accepted++; });
  hints.onHintRefused.Add(&hints, [&](auto&) { refused++; });
  for (int i = 0; i < 4; i++) screen.Tap("Hint");
  EXPECT_EQ(accepted, 2);
  EXPECT_EQ(refused, 1);  // the last one only shook the button on
  hints.SetUsedHints(0);
  screen.Tap("Hint");
  EXPECT_EQ(accepted, 3);
}

TEST_F(ExpressionViewerTest, LongOnesFitEveryShape) {
  const engine::Finally restore(
      [before = engine::screen.pixels] { engine::screen.pixels = before; });
  Set("10+20+30+40+50+60+70+80");
  for (float width : {960.f, 1280.f, 1600.f}) {
    engine::screen.pixels = {width, 720};
    screen.Frames(3);
    for (auto* token : Views<ExpressionTokenView>()) {
      const float half = token->Width() / 2 * token->node.WorldScale().x * 72;
      const float x = screen.PixelOf(token->node).x;
      EXPECT_GE(x - half, 20) << token->Token() << " at " << width;
      EXPECT_LE(x + half, width - 20) << token->Token() << " at " << width;
    }
  }
}

TEST_F(ExpressionViewerTest, ItsTreeCanBeWalked) {
  struct Reader : IExpressionViewVisitor {
    std::string text;
    void Visit(ExpressionView&) override { text += "view"; }
    void Visit(ExpressionBinaryOperatorView&) override { text += "o"; }
    void Visit(ExpressionExponentialOperatorView&) override { text += "e"; }
    void Visit(ExpressionTokenView& token) override { text += token.Token(); }
  };
  Set("(1+2)*3");
  ExpressionNodeView& top = *Views<ExpressionNodeView>()[0];
  for (auto [type, text] : std::initializer_list<std::pair<TraversalType, const char*>>{
           {TraversalType::Preorder, "oo(1+2)*3"},
           {TraversalType::PostOrder, "(1+2)o*3o"},
           {TraversalType::LevelOrder, "oo*3(1+2)"}}) {
    Reader reader;
    for (auto* view : top.Traverse(type)) view->Accept(reader);
    EXPECT_EQ(reader.text, text);
  }
  EXPECT_EQ(top.GetNodeCount(), 9);
  EXPECT_EQ(top.GetNodeCount(true), 11);  // with the parentheses that nobody needs
  EXPECT_EQ(top.GetNodeDepth(), 2);
}

TEST_F(ExpressionViewerTest, AnExponentFollowsItsBase) {
  const auto build = [](engine::Node& parent) -> engine::Node& {
    auto& power = parent.AddChild("Power").Add<ExpressionExponentialOperatorView>();
    for (auto* token : {"2", "3"})
      power.AddChild(AddTokenView(parent, token, ExpressionTokenView::Kind::Operand, token));
    EXPECT_THROW(power.AddChild(*power.base), engine::InvalidOperationException);
    return power.node;
  };
  auto& power = engine::Instantiate(build, controller.node);
  auto& view = power.Need<ExpressionExponentialOperatorView>();
  EXPECT_EQ(view.Children(), (std::vector{view.base, view.exponent}));
  EXPECT_EQ(view.exponent->node.name, "3");
}

TEST_F(ExpressionViewerTest, FollowsTheLanguage) {
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  Set("2.25+1");
  engine::GetTexts().Select("de");
  Settle();
  EXPECT_EQ(Shown(), "2,25+1");
  ExpectALine("2,25+1");
}

TEST(OperandTextTest, ShowsAtMostTwoDecimals) {
  for (auto [value, text] : std::initializer_list<std::pair<const char*, const char*>>{
           {"12", "12"}, {"2.5", "2.5"}, {"1.1", "1.1"}, {"3.3333", "3.33…"}, {"x", "x"}}) {
    const Expression expression(value);
    EXPECT_EQ(OperandText(dynamic_cast<ExpressionOperand&>(expression.Root())), text);
  }
}

}  // namespace
}  // namespace expressions::viewer
