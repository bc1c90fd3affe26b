#include "minigames/burger_shop/slug.h"

namespace minigames::burger_shop {
using namespace app::look;
using namespace palette;

namespace {

struct Coat {
  Color light, body, rim;
};
constexpr Coat coats[] = {{0xFFC2DA_rgb, 0xFF94BC_rgb, 0xC95A86_rgb},
                          {0xD9CCFF_rgb, 0xB39DF2_rgb, 0x7C62C4_rgb},
                          {0xFFE39A_rgb, 0xFFC555_rgb, 0xCF8A1E_rgb},
                          {0xC4F2CF_rgb, 0x8BDDA4_rgb, 0x4BA36B_rgb},
                          {0xBDE9FA_rgb, 0x7FCDEE_rgb, 0x3F93BC_rgb}};

void Silhouette(Painter& paint, Vector2 at, Color color) {
  const auto place = paint.Place(at);
  const Painter::Knot knots[] = {{{-92, -6}, 10, color},  {{-58, -17}, 34, color},
                                 {{-14, -23}, 46, color}, {{26, -32}, 54, color},
                                 {{46, -62}, 50, color},  {{52, -96}, 62, color}};
  paint.Polyline(knots);
  paint.Ellipse({54, -96}, {78, 66}, color);
}

void Body(Painter& paint, int coat) {
  const Coat& skin = coats[coat];
  paint.Figure("slug " + std::to_string(coat), {230, 280}, [&] {
    paint.SoftSpot({-6, 2}, {210, 26}, ink.Faded(.35f), .3f);
    Silhouette(paint, {0, 5}, skin.rim);
    Silhouette(paint, {0, 0}, skin.body);
    paint.RoundBox({-16, -4}, {132, 9}, 4, skin.light);
    for (float x : {-58.f, -36.f, -12.f})
      paint.Ellipse({x, -24 - (x + 58) * .1f}, {13, 10}, skin.light);
    for (float x : {28.f, 82.f}) paint.Ellipse({x, -86}, {17, 11}, coral.Faded(.55f));
  });
}

}  // namespace

void SlugPicture::LateUpdate() {
  const float x = node.WorldPosition().x, seconds = float(engine::loop.delta);
  if (seconds > 0) {
    const float speed = (x - std::exchange(lastX, x)) / seconds;
    stretch += (std::min(1.f, speed / 8) - stretch) * std::min(1.f, seconds * 14);
    if (std::abs(stretch) < .01f) stretch = 0;
  }
}

void SlugPicture::Draw(Painter& paint) {
  const Coat& skin = coats[coat % std::size(coats)];
  const float time = float(engine::loop.time) + coat * .7f;
  // Who waits moves only its eyes: the less changes, the faster it is drawn.
  const float breath = mood == Glad ? .05f * std::sin(time * 14) : 0;
  const auto place = paint.Transform(engine::Matrix::Placed(
      {}, {}, {1 + .14f * stretch - breath, 1 - .12f * stretch + breath, 1}));

  const float sway = 3 * std::sin(time * 2.3f), droop = mood == Sad ? 22 : 0;
  const Vector2 eyes[] = {{30 + sway - 14 * stretch, -158 + droop},
                          {80 + sway - 14 * stretch, -154 + droop}};
  for (const auto& eye : eyes) {
    const Vector2 root{54 + (eye.x - 54) * .6f, -112};
    paint.Line(root, eye, 14, skin.rim);
    paint.Line(root, eye, 10, skin.body);
  }
  Body(paint, coat % std::size(coats));

  const bool blinks = mood == Waiting && std::fmod(time, 3.1f) < .12f;
  for (const auto& eye : eyes) {
    paint.Ellipse(eye, {44, 44}, {skin.body, skin.body, skin.rim, 3});
    if (mood == Glad || blinks) {
      paint.Arc(eye + Vector2{0, mood == Glad ? 7.f : -7}, 13, 6, mood == Glad ? 0 : 180, 150, ink);
      continue;
    }
    paint.Ellipse(eye, {36, 36}, white);
    paint.Ellipse(eye + Vector2{4, mood == Sad ? 7.f : 1}, {20, 22}, ink);
    paint.Ellipse(eye + Vector2{0, mood == Sad ? 2.f : -4}, {7, 7}, white);
  }
  if (mood == Glad) {
    paint.Ellipse({56, -84}, {32, 28}, 0x8C2F4B_rgb);
    paint.Ellipse({56, -77}, {20, 12}, 0xFF8FA0_rgb);
  } else if (mood == Sad) {
    paint.Arc({56, -74}, 11, 5, 0, 130, ink);
  } else {
    paint.Arc({56, -96}, 12, 5, 180, 130, ink);
  }
}

}  // namespace minigames::burger_shop
