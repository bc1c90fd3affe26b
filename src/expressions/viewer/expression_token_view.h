// A number, a sign or a parenthesis that a finger can tap.
#pragma once

#include "engine/tween.h"
#include "engine/widgets.h"
#include "expressions/viewer/expression_node_view.h"

namespace expressions::viewer {

class ExpressionTokenView : public ExpressionNodeView {
 public:
  enum class Kind { Operand, Sign, Parenthesis };
  static constexpr float height = 160;

  ExpressionTokenView(Kind kind, const std::string& token);
  const std::string& Token() const { return token; }
  void SetToken(const std::string& to);
  float Width() const override { return size.width; }
  void Accept(IExpressionViewVisitor& visitor) override { visitor.Visit(*this); }

  /// Swells up and settles again.
  void Bump();
  /// Says no.
  void Shake();
  /// Takes on a colour for a moment.
  void Glow(engine::Color in);
  engine::Tween Fade(float alpha, float seconds);

  void Awake() override;
  /// A finger finds a sign also in a long line.
  bool Covers(engine::Vector2 point) const override;
  void Draw(engine::Painter& paint) override;

 private:
  void OnClick();
  void DrawSign(engine::Painter& paint, float pressed) const;

  const Kind kind;
  std::string token;
  engine::Color color;  // of a sign
  engine::Tween bump, shake, glow;
};

ExpressionTokenView& AddTokenView(engine::Node& parent, std::string name,
                                  ExpressionTokenView::Kind kind, const std::string& token);

}  // namespace expressions::viewer
