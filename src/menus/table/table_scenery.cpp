#include "menus/table/table_scenery.h"

#include "app/look/rewards.h"
#include "engine/canvas.h"

namespace menus::table {
using namespace app::look;

namespace {

Size WithShadow(Size tray) { return {tray.width + 60, tray.height + 90}; }

}  // namespace

Size TrayPicture::Whole() const {
  const Size inner = GetSize();
  return {inner.width + 2 * trayRim, inner.height + 2 * trayRim};
}

Size TrayPicture::Cell() const {
  const Size inner = GetSize();
  return {inner.width / view->size, inner.height / view->size};
}

void TrayPicture::DrawEmpty(Painter& paint, std::span<const Painter::Corner> corners) const {
  const Size inner = GetSize(), whole = WithShadow(inner);
  const auto draw = [&] {
    auto middle = paint.Place({whole.width / 2, whole.height / 2});
    Tray(paint, inner, view->size, view->size);
  };
  paint.Triangles("empty tray", whole, draw, corners);
}

void TrayPicture::Draw(Painter& paint) {
  const Size whole = WithShadow(GetSize());
  paint.Mosaic("tray", whole, [&] {
    const float x = whole.width / 2, y = whole.height / 2;
    const Painter::Corner a{{-x, -y}, {0, 0}}, b{{x, -y}, {1, 0}}, c{{x, y}, {1, 1}},
        d{{-x, y}, {0, 1}};
    DrawEmpty(paint, std::array{a, b, c, a, c, d});
    TreasureSheet sheet(paint, Cell());
    for (auto* fact : view->GetFactViews())
      if (const Vector2 at = fact->node.position.Flat();
          fact->canvasGroup->alpha > 0 && fact->face->IsAtRest())
        fact->face->DrawAtRest(sheet, {at.x, -at.y});
  });
}

void TrayPicture::Prepare(Painter& paint, int time) const {
  if (time == 1) DrawEmpty(paint, {});
  if (time == 2) TreasureSheet(paint, Cell()).Show();
}

void NightSky::Draw(Painter& paint) {
  tray->Prepare(paint, frames++);
  constexpr float margin = 24;
  const Size screen = engine::Canvas::GetSize();
  const Size whole{screen.width + 2 * margin, screen.height + 2 * margin};
  const float x = whole.width / 2, y = whole.height / 2;
  std::vector<Painter::Corner> corners;
  auto add = [&](float left, float top, float right, float low) {
    auto corner = [&](float i, float k) {
      return Painter::Corner{{i, k}, {(i + x) / whole.width, (k + y) / whole.height}};
    };
    const auto a = corner(left, top), b = corner(right, top), c = corner(right, low),
               d = corner(left, low);
    corners.insert(corners.end(), {a, b, c, a, c, d});
  };
  const engine::Node& shake = *tray->node.Parent();
  if (shake.scale == engine::Vector3(1, 1, 1)) {
    const bool isStill = shake.position.Flat().Length() < .5f && std::abs(shake.rotation.z) < .001f;
    const Size corner = isStill ? Size{12, 12} : Size{95, 110};  // what shows when it shakes
    const Vector2 drift = node.WorldPosition().Flat() * perWorldUnit;
    const Vector2 at{tray->node.position.x - drift.x, drift.y - tray->node.position.y};
    const float right = tray->Whole().width / 2 - corner.width;
    const float low = tray->Whole().height / 2 - corner.height;
    add(-x, -y, at.x - right, y);
    add(at.x + right, -y, x, y);
    add(at.x - right, -y, at.x + right, at.y - low);
    add(at.x - right, at.y + low, at.x + right, y);
  } else {
    add(-x, -y, x, y);
  }
  paint.Triangles(
      "starry night", whole,
      [&] {
        paint.Gradient({x, y}, whole, palette::white);  // without holes
        auto scaled = paint.Place({0, 0}, 0, whole.height / 720);
        StarryNight(paint, whole.width * 720 / whole.height);
      },
      corners);
}

void Twinkle(Painter& paint, float time) {
  for (int i = 0; i < 14; i++) {
    const float shine = std::sin(time * (1 + i % 4 * .35f) + i * 2.1f);
    if (shine <= 0) continue;
    const float x = (i % 2 ? 1 : -1) * (480.f + i * 97 % 300), y = -330.f + i * 71 % 420;
    auto place = paint.Place({x, y}, 45, shine);
    paint.RoundBox({0, 0}, {15, 3}, 1.5f, palette::white);
    paint.RoundBox({0, 0}, {3, 15}, 1.5f, palette::white);
  }
}

void Sweep(Painter& paint, float seconds, Color color, bool horizontal) {
  auto turned = paint.Place({0, 0}, horizontal ? 0 : 90);
  const float part = seconds / .55f, far = (horizontal ? 560 : 400) * EaseOut(part);
  const float fade = std::min(1.f, 3 * (1 - part));
  for (float side : {-1.f, 1.f}) {
    const Painter::Knot tail[] = {{{side * far * .2f, 0}, 6, color.Faded(0)},
                                  {{side * far * .75f, 0}, 34, color.Faded(.75f * fade)},
                                  {{side * far, 0}, 46, (0xFFF3B8_rgb).Faded(fade)}};
    paint.Polyline(tail);
    auto head = paint.Place({side * far, 0}, side * 500 * part, .6f * fade);
    Star(paint);
  }
}

}  // namespace menus::table
