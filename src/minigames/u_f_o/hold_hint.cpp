#include "minigames/u_f_o/hold_hint.h"

#include "minigames/u_f_o/saucer.h"

namespace minigames::u_f_o {
using namespace app::look;
using namespace palette;
using engine::Mix;

void HoldHint::Awake() {
  controller->onPointerDown.Add(this, &HoldHint::OnPointerDown);
  controller->onPointerUp.Add(this, &HoldHint::OnPointerUp);
  game->onFeedback.Add(this, &HoldHint::OnFeedback);
}

void HoldHint::OnPointerDown(Vector2) { node.Switch(false); }

void HoldHint::OnPointerUp(Vector2) { node.Switch(!isOver); }

void HoldHint::OnFeedback(bool) {
  isOver = true;
  node.Switch(false);
}

void HoldHint::Show(Painter& paint, float seconds) {
  constexpr float round = 2.2f, touch = .4f, sinks = .35f;
  const Vector2 top{0, (node.WorldPosition().y - laser->WorldPosition().y) * perWorldUnit};
  const float time = std::fmod(seconds, round), since = time - touch;
  const bool isHeld = since > 0 && since < hold;
  if (isHeld) {
    const auto faint = paint.Tint(white.Faded(.6f));
    const auto beam = paint.Place(top);
    DrawBeam(paint, finger.y - top.y);
  }
  if (isHeld) paint.Arc(finger, 40, 9, 0, 360, white.Faded(.8f));
  // Any number: it rises as long as the finger is down.
  if (const float up = std::min(since, (hold + sinks - since) * hold / sinks); up > 0) {
    const auto sign = paint.Place(Mix(finger, top, up), 0, 1 - .5f * up);
    paint.RoundBox({0, -60}, {96, 74}, 18, white.Faded(.75f));
    paint.Text("?", {0, -62}, 62, softInk);
  }
  const float seen = std::clamp(std::min(time, round - .2f - time) * 6, 0.f, 1.f);
  if (seen > 0) framework::DrawPointingHand(paint, finger, (isHeld ? .62f : .72f) * seen);
}

}  // namespace minigames::u_f_o
