#include "expressions/viewer/expression_token_view.h"

#include "app/look/calculation.h"
#include "app/look/kit.h"
#include "expressions/viewer/expression_view.h"

namespace expressions::viewer {
using engine::Ease;
using engine::Tween;
using namespace app::look;

namespace {

constexpr float letters = 104, signDiameter = 92;

}  // namespace

ExpressionTokenView::ExpressionTokenView(Kind kind, const std::string& token)
    : kind(kind), color(palette::sun) {
  isTouchable = true;
  order = kind == Kind::Sign;  // in front of what jumps into it
  SetToken(token);
}

void ExpressionTokenView::SetToken(const std::string& to) {
  token = to;
  const float text = Painter::TextWidth(token, letters);
  size = {kind == Kind::Operand ? std::max(text + 56, 116.f)
          : kind == Kind::Sign  ? signDiameter + 8
                                : text + 20,
          height};
}

void ExpressionTokenView::Bump() {
  if (bump.IsPlaying()) return bump.Restart();
  bump = Tween::Sequence(*this)
             .Append(Tween::Scale(node, .8f, .1f))
             .Append(Tween::Scale(node, 1.35f, .45f).Eases(Ease::OutBack))
             .Append(Tween::Scale(node, 1, .2f));
}

void ExpressionTokenView::Shake() {
  if (shake.IsPlaying()) return shake.Restart();
  // Its position belongs to the layout, which may be moving it.
  shake = Tween::PunchRotation(node, {0, 0, 24}, .5f, {});
}

void ExpressionTokenView::Glow(Color in) {
  if (glow.IsPlaying()) return glow.Restart();
  glow = Tween::Value(*this, color, in, .5f).Loops(2, true);
}

Tween ExpressionTokenView::Fade(float alpha, float seconds) {
  return Tween::Value(*this, tint.alpha, alpha, seconds);
}

void ExpressionTokenView::Awake() {
  node.Need<engine::Button>().onClick.Add(this, &ExpressionTokenView::OnClick);
}

bool ExpressionTokenView::Covers(Vector2 point) const {
  const float around = kind == Kind::Sign ? 16 : 0;
  return std::abs(point.x) < size.width / 2 + around &&
         std::abs(point.y) < size.height / 2 + around;
}

void ExpressionTokenView::OnClick() {
  ExpressionView& root = Root();
  root.onExpressionNodeClicked(root, *this);
}

void ExpressionTokenView::Draw(Painter& paint) {
  const float pressed = EaseOut(node.Need<engine::Button>().Pressed());
  if (kind == Kind::Sign) return DrawSign(paint, pressed);
  if (kind == Kind::Parenthesis) return paint.Text(token, {0, -4}, letters, palette::softInk);
  auto sunk = paint.Place({0, 5 * pressed});
  Panel(paint, {size.width - 10, height - 20}, 32);
  paint.Text(token, {0, -2}, letters, palette::ink);
}

void ExpressionTokenView::DrawSign(Painter& paint, float pressed) const {
  constexpr Size face{signDiameter, signDiameter};
  TouchRing(paint, signDiameter, float(node.Need<engine::Button>().SinceTouch() / .25));
  paint.SoftSpot({0, 14}, face * 1.2f, palette::ink.Faded(.3f), .5f);
  paint.Ellipse({0, 8}, face, Mix(color, 0x7A4208_rgb, .4f));
  auto sunk = paint.Place({0, 6 * pressed});
  paint.Ellipse({0, 0}, face, {Mix(color, palette::white, .3f), color});
  paint.Text(token == "-" ? "−" : Written(token), {0, -3}, 96, 0x7A4208_rgb);
}

ExpressionTokenView& AddTokenView(engine::Node& parent, std::string name,
                                  ExpressionTokenView::Kind kind, const std::string& token) {
  engine::Node& node = parent.AddChild(std::move(name));
  node.Add<engine::Button>();
  return node.Add<ExpressionTokenView>(kind, token);
}

}  // namespace expressions::viewer
