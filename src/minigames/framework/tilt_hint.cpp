#include "minigames/framework/tilt_hint.h"

#include "app/look/kit.h"
#include "engine/input.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::framework {
using namespace app::look;

void TiltHint::Update() {
  if (timer->IsPlaying() && std::abs(TiltOf(engine::input.Attitude())) > 12) SetEnabled(false);
}

void TiltHint::Draw(Painter& paint) {
  if (!timer->IsPlaying()) return;
  const float sway = std::sin(float(engine::loop.time) * 3.2f);
  if (engine::input.isMobile) {
    const auto device = paint.Place({0, 0}, 24 * sway);
    paint.RoundBox({0, 0}, {170, 96}, 20, {palette::softInk, palette::ink, 0x15163A_rgb, 5});
    paint.RoundBox({0, 0}, {134, 76}, 9, {0xBDEBF5_rgb, palette::aqua});
    for (float side : {-1.f, 1.f}) {  // the hands that hold it
      paint.Ellipse({side * 88, 10}, {46, 62}, {0xFFD9B0_rgb, 0xF2B583_rgb, 0xC98A5C_rgb, 4});
      paint.Ellipse({side * 70, 2}, {38, 24}, {0xFFE3C4_rgb, 0xF7C396_rgb}, side * 20);
    }
    return;
  }
  for (float side : {-1.f, 1.f}) {
    const float pressed = std::clamp(side * -sway * 3, 0.f, 1.f);
    const auto key = paint.Place({side * 48, 6 * pressed});
    paint.RoundBox({0, 0}, {82, 78}, 20,
                   {palette::white, palette::cream, palette::creamLip, 10 - 6 * pressed});
    const Painter::Knot arrow[] = {{{side * -9, -17}, 11, palette::ink},
                                   {{side * 10, 0}, 11, palette::ink},
                                   {{side * -9, 17}, 11, palette::ink}};
    paint.Polyline(arrow);
  }
}

}  // namespace minigames::framework
