#include "menus/rewards/notice_banner_pictures.h"

#include "app/look/critters.h"
#include "menus/rewards/look.h"

namespace menus::rewards {
using namespace app::look;
using namespace banner;
using palette::ink, palette::white;

namespace {

struct Holder {
  int who;
  float side;
};
constexpr Holder holders[] = {{Flip, -1}, {Moss, 1}};
constexpr float apart = 248;  // from the middle

Face FaceOf(const Holder& holder, const BannerPose& pose, float beat) {
  if (pose.leaves) return Face::Call;
  if (pose.seconds < 1.3f) return Face::Joy;
  if (beat < .12f) return Face::Blink;
  return holder.side < 0 ? Face::Right : Face::Left;
}

}  // namespace

void BannerRays::Draw(Painter& paint) {
  paint.Gradient({0, 0}, engine::Canvas::GetSize(), (0x35338A_rgb).Faded(.46f * pose->rays));
  auto middle = paint.Place({0, -medalAt}, 0, pose->rays);
  paint.SoftSpot({0, 0}, {840, 840}, (0xFFE08A_rgb).Faded(.85f), .1f);
  {
    auto turned = paint.Place({0, 0}, pose->seconds * 14);
    Rays(paint, 430, white.Faded(.5f));
  }
  if (!pose->leaves) Confetti(paint, {0, 0}, pose->seconds - .2f);
}

void BannerHolders::Draw(Painter& paint) {
  for (auto& holder : holders) {
    const float beat = std::fmod(pose->seconds + (holder.side < 0 ? 0 : .25f), 1.f);
    const float hop = pose->leaves ? 0 : 9 * Hop(std::min(1.f, beat * 2));
    auto place = paint.Place({holder.side * apart, 40 - ribbonAt - 150 * pose->critters - hop},
                             holder.side * 5, 1.3f);
    if (pose->critters > 0) CritterFigure(paint, holder.who, FaceOf(holder, *pose, beat));
  }
}

void BannerPaws::Draw(Painter& paint) {
  const float up = std::clamp(pose->critters * 2 - 1, 0.f, 1.f);
  for (auto& holder : holders)
    for (float finger : {-42.f, 42.f}) {
      const auto& [light, body, rim] = CoatOf(holder.who);
      if (up > 0)
        paint.Ellipse({holder.side * apart + finger, 5 - ribbon.height / 2}, Size{34, 30} * up,
                      {light, body, rim, 4});
    }
}

void BannerMedal(Painter& paint) {
  paint.SoftBox({0, 14}, {262, 262}, 131, 18, ink.Faded(.3f));
  paint.Ellipse({0, 0}, {270, 270}, {0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 9});
  paint.Ellipse({0, 0}, {232, 232}, {white, 0xFFF3D8_rgb});
  paint.Arc({0, 0}, 125, 6, -38, 60, white.Faded(.75f));
}

/// Its ends are folded back.
void BannerRibbon(Painter& paint) {
  const float x = ribbon.width / 2, y = ribbon.height / 2;
  paint.SoftBox({0, 16}, {ribbon.width + 60, ribbon.height}, 24, 18, ink.Faded(.3f));
  for (float side : {-1.f, 1.f}) {
    auto half = paint.Transform(engine::Matrix::Placed({side * x, 0}, {}, {side, 1, 1}));
    constexpr char tail[] = R"(<svg viewBox='0 0 100 130'><path fill='#c94a55' stroke='#c94a55'
      stroke-width='8' stroke-linejoin='round' d='M4 26 H92 L70 74 L92 122 H4 Z'/>
      <path fill='#8e2f42' d='M0 118 L44 118 L0 140 Z'/></svg>)";
    paint.Svg(tail, {16, 18}, {100, 130});
  }
  paint.RoundBox({0, 0}, ribbon, 22, {0xFF8E7E_rgb, 0xF9685C_rgb, 0xC94A55_rgb, 8});
  for (float edge : {11 - y, y - 9})
    paint.RoundBox({0, edge}, {ribbon.width - 44, 4}, 2, white.Faded(.35f));
}

}  // namespace menus::rewards
