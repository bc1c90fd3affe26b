#include "minigames/framework/tilt_hint.h"

#include "app/look/kit.h"
#include "minigames/framework/hold_button.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::framework {
using namespace app::look;

/// To the left above 0.
static float Sway() { return std::sin(float(engine::loop.time) * 3.2f); }

bool IsTilted() {
  constexpr float mostShaking = 12;  // degrees
  return engine::loop.timeScale != 0 && std::abs(TiltOf(engine::input.Attitude())) > mostShaking;
}

void TiltHint::Update() {
  if (timer->IsPlaying() && IsTilted()) SetEnabled(false);
}

void TiltHint::Draw(Painter& paint) {
  if (!timer->IsPlaying()) return;
  const auto device = paint.Place({0, 0}, sway * Sway());
  paint.RoundBox({0, 0}, {170, 96}, 20, {palette::softInk, palette::ink, 0x15163A_rgb, 5});
  paint.RoundBox({0, 0}, {134, 76}, 9, {0xBDEBF5_rgb, palette::aqua});
  for (float side : {-1.f, 1.f}) {  // the hands that hold it
    paint.Ellipse({side * 88, 10}, {46, 62}, {0xFFD9B0_rgb, 0xF2B583_rgb, 0xC98A5C_rgb, 4});
    paint.Ellipse({side * 70, 2}, {38, 24}, {0xFFE3C4_rgb, 0xF7C396_rgb}, side * 20);
  }
}

// ---------------------------------------------------------------- a key

TiltKey::TiltKey(engine::Key key, bool showsHow)
    : key(key), showsHow(showsHow), side(key == engine::Key::Right ? 1 : -1) {
  size = {104, 100};
  order = 50;
}

void TiltKey::Awake() {
  auto& button = node.Need<HoldButton>();
  button.onHoldStart.Add(this, [this] { Hold(true); });
  button.onHoldEnd.Add(this, [this] { Hold(false); });
}

void TiltKey::Hold(bool to) {
  if (std::exchange(isHeld, to) == to) return;
  to ? engine::input.PressKey(key) : engine::input.ReleaseKey(key);
}

void TiltKey::Update() {
  isTouchable = timer->IsPlaying();
  if (isTouchable && IsTilted()) isNeeded = false;
}

float TiltKey::Pressed() const {
  if (engine::input.Held(key)) return 1;
  return isNeeded && showsHow ? std::clamp(-3 * side * Sway(), 0.f, 1.f) : 0;
}

void TiltKey::Draw(Painter& paint) {
  if (!timer->IsPlaying()) return;
  const float pressed = Pressed();
  const auto sunk = paint.Place({0, 6 * pressed});
  paint.RoundBox({0, 0}, {98, 92}, 22,
                 {palette::white, palette::cream, palette::creamLip, 10 - 6 * pressed});
  const Painter::Knot arrow[] = {{{side * -10, -20}, 13, palette::ink},
                                 {{side * 12, 0}, 13, palette::ink},
                                 {{side * -10, 20}, 13, palette::ink}};
  paint.Polyline(arrow);
}

}  // namespace minigames::framework
