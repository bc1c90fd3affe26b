#include "services/localization/flags.h"

#include "app/look/kit.h"

namespace services::localization {
using namespace app::look;

namespace {

constexpr Size cloth{300, 200};
constexpr Color white = palette::white, red = 0xE0404B_rgb, blue = 0x2C4FA3_rgb,
                green = 0x1E9E5A_rgb, yellow = 0xFFCF33_rgb;

// ---------------------------------------------------------------- stripes, from the upper left

void Upright(Painter& paint, std::initializer_list<Color> colors) {
  const float width = cloth.width / colors.size();
  float x = (width - cloth.width) / 2;
  for (const Color color : colors) {
    paint.Gradient({x, 0}, {width + 1, cloth.height}, color);
    x += width;
  }
}

void Level(Painter& paint, std::initializer_list<Color> colors) {
  const float height = cloth.height / colors.size();
  float y = (height - cloth.height) / 2;
  for (const Color color : colors) {
    paint.Gradient({0, y}, {cloth.width, height + 1}, color);
    y += height;
  }
}

void Cross(Painter& paint, float x, float thickness, Color color) {
  paint.Gradient({x, 0}, {thickness, cloth.height}, color);
  paint.Gradient({0, 0}, {cloth.width, thickness}, color);
}

// ---------------------------------------------------------------- flags

void Britain(Painter& paint) {
  paint.Gradient({0, 0}, cloth, 0x28408C_rgb);
  constexpr Vector2 corners[] = {{-166, -111}, {166, -111}, {166, 111}, {-166, 111}};
  for (const Vector2 corner : corners) paint.Line({0, 0}, corner, 40, white);
  for (const Vector2 corner : corners) {
    const Vector2 aside = Vector2{corner.y, -corner.x} * (6.7f / corner.Length());
    paint.Line(aside, corner + aside, 13.3f, red);
  }
  Cross(paint, 0, 66, white);
  Cross(paint, 0, 40, red);
}

void Brazil(Painter& paint) {
  paint.Gradient({0, 0}, cloth, green);
  paint.Svg(
      "<svg viewBox='0 0 252 152'><path d='M126 0 L252 76 L126 152 L0 76 Z' "
      "fill='#ffcf33'/></svg>",
      {0, 0}, {252, 152});
  paint.Ellipse({0, 0}, {100, 100}, blue);
  const auto inside = paint.Inside([&] { paint.Ellipse({0, 0}, {100, 100}, white); });
  paint.Arc({-14, 112}, 118, 13, 0, 70, white);
  constexpr Vector2 stars[] = {{-30, 12}, {-14, 26}, {4, 16}, {10, 34}, {24, 22}, {18, -26}};
  for (const Vector2 star : stars) paint.Ellipse(star, {6, 6}, white);
}

void France(Painter& paint) { Upright(paint, {blue, white, red}); }
void Germany(Painter& paint) { Level(paint, {0x33333D_rgb, red, yellow}); }
void Italy(Painter& paint) { Upright(paint, {green, white, red}); }
void Netherlands(Painter& paint) { Level(paint, {red, white, blue}); }

void Spain(Painter& paint) {
  Level(paint, {red, yellow, yellow, red});
  const auto arms = paint.Place({-62, 2});
  for (const float side : {-1.f, 1.f}) {  // pillars
    paint.RoundBox({side * 31, 2}, {9, 48}, 3, white);
    paint.RoundBox({side * 31, 28}, {15, 7}, 3, blue);
    paint.RoundBox({side * 31, -25}, {15, 7}, 3, 0xD9922B_rgb);
  }
  paint.RoundBox({0, 4}, {42, 48}, 14, red);
  paint.RoundBox({10, -7}, {16, 20}, 4, white);
  paint.RoundBox({-10, 15}, {16, 18}, 5, 0xF2B632_rgb);
  paint.RoundBox({0, -29}, {34, 12}, 5, 0xD9922B_rgb);
  for (const float x : {-13.f, 0.f, 13.f}) paint.Ellipse({x, -37}, {9, 9}, 0xD9922B_rgb);
}

void Sweden(Painter& paint) {
  paint.Gradient({0, 0}, cloth, 0x1F6FB5_rgb);
  Cross(paint, -50, 40, yellow);
}

/// With round corners and a solid edge; the cloth waves a little.
void DrawFlag(Painter& paint, const std::string& name, void (*drawCloth)(Painter& paint)) {
  constexpr float radius = 28, edge = 8;
  paint.Figure("flag " + name, {cloth.width, cloth.height + 2 * edge}, [&] {
    paint.RoundBox({0, edge}, cloth, radius, 0xB9C0DA_rgb);
    const auto inside = paint.Inside([&] { paint.RoundBox({0, 0}, cloth, radius, white); });
    drawCloth(paint);
    paint.SoftSpot({-85, -20}, {170, 330}, white.Faded(.2f));
    paint.SoftSpot({35, 20}, {150, 330}, palette::ink.Faded(.13f));
    paint.SoftSpot({130, -10}, {120, 330}, white.Faded(.16f));
  });
}

engine::Sprite MakeSprite(const std::string& name, float width, void (*drawCloth)(Painter& paint)) {
  const float scale = width / cloth.width;
  return {name, cloth * scale, [=](Painter& paint) {
            const auto place = paint.Place({0, 0}, 0, scale);
            DrawFlag(paint, name, drawCloth);
          }};
}

}  // namespace

Flag::Flag(const std::string& name, void (*drawCloth)(Painter& paint))
    : small(MakeSprite(name, 72, drawCloth)),
      medium(MakeSprite(name, 184, drawCloth)),
      big(MakeSprite(name, 300, drawCloth)) {}

const Flag brazil("Brazil", Brazil), britain("Britain", Britain), france("France", France),
    germany("Germany", Germany), italy("Italy", Italy), netherlands("Netherlands", Netherlands),
    spain("Spain", Spain), sweden("Sweden", Sweden);

}  // namespace services::localization
