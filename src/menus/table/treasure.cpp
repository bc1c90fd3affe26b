#include "menus/table/treasure.h"

#include "app/look/rewards.h"

namespace menus::table {
using namespace app::look::palette;
using engine::Mix;

namespace {

constexpr Color gold = 0xFFC233_rgb, paleGold = 0xFFE08A_rgb, deepGold = 0xE58A12_rgb;
constexpr Color velvet = 0x4A3F9E_rgb, deepVelvet = 0x3B3286_rgb, bed = 0x2B2568_rgb;

constexpr Color skinLight = 0x7FE6DD_rgb, skin = 0x35C2C4_rgb,
                skinLip = 0x1B8A97_rgb;  // the keeper's

constexpr char starPrint[] = R"(<svg viewBox='0 0 100 100'><path fill='#fff' stroke='#fff'
  stroke-width='16' stroke-linejoin='round' d='M50 16 L59.500 38 L83 40 L65 55.500 L70.500 79 L50 66.500
  L29.500 79 L35 55.500 L17 40 L40.500 38 Z'/></svg>)";

using Outline = std::vector<Vector2>;  // from -1 to 1, clockwise

/// From level 2 on: an emerald cut, a hexagon, a brilliant and a cushion.
const Outline cuts[] = {
    {{-.66f, -1}, {.66f, -1}, {1, -.5f}, {1, .5f}, {.66f, 1}, {-.66f, 1}, {-1, .5f}, {-1, -.5f}},
    {{-.6f, -1}, {.6f, -1}, {1, 0}, {.6f, 1}, {-.6f, 1}, {-1, 0}},
    {{-.62f, -1}, {.62f, -1}, {1, -.42f}, {.8f, .45f}, {0, 1.06f}, {-.8f, .45f}, {-1, -.42f}},
    {{-.4f, -1},
     {.4f, -1},
     {.86f, -.72f},
     {1, 0},
     {.86f, .72f},
     {.4f, 1},
     {-.4f, 1},
     {-.86f, .72f},
     {-1, 0},
     {-.86f, -.72f}}};

const Outline& CutOf(int level) { return cuts[std::clamp(level, 2, 5) - 2]; }

std::string Hex(Color color) {
  char text[8];
  std::snprintf(text, sizeof text, "#%02x%02x%02x", int(color.red * 255 + .5f),
                int(color.green * 255 + .5f), int(color.blue * 255 + .5f));
  return text;
}

/// Round at its corners by half the edge.
std::string Polygon(const Outline& points, Size half, Color color, float edge, Vector2 by = {}) {
  std::string path = "<path stroke-linejoin='round' d='";
  for (auto& point : points)
    path += (&point == &points[0] ? "M" : "L") + std::to_string(point.x * half.width + by.x) + " " +
            std::to_string(point.y * half.height + by.y) + " ";
  return path + "Z' fill='" + Hex(color) + "' stroke='" + Hex(color) + "' stroke-width='" +
         std::to_string(edge) + "'/>";
}

void DrawSvg(Painter& paint, Size size, const std::string& shapes) {
  const float width = size.width + 4, height = size.height + 4 + 2 * gemDepth;
  paint.Svg("<svg viewBox='" + std::to_string(width / -2) + " " + std::to_string(height / -2) +
                " " + std::to_string(width) + " " + std::to_string(height) + "'>" + shapes +
                "</svg>",
            {0, 0}, {width, height});
}

void Stone(Painter& paint, Size size) {
  const auto& style = StyleOfGem(0);
  paint.Superellipse({0, 0}, size, 2.9f, {style.light, style.face, style.lip, gemDepth});
  const float x = size.width / 2, y = size.height / 2;
  paint.Ellipse({-x * .62f, -y * .5f}, {x * .3f, y * .2f}, white.Faded(.45f), -24);
  paint.Ellipse({x * .7f, y * .42f}, {x * .2f, y * .2f}, style.lip.Faded(.4f));
  paint.Ellipse({-x * .68f, y * .5f}, {x * .13f, y * .14f}, style.lip.Faded(.4f));
}

void Coin(Painter& paint, Size size) {
  const auto& style = StyleOfGem(1);
  const float radius = size.height / 2;
  paint.RoundBox({0, 0}, size, radius, {style.light, style.face, style.lip, gemDepth});
  paint.RoundBox({0, 0}, {size.width - 12, size.height - 12}, radius - 6,
                 {0xDFA31B_rgb, 0xF0B92A_rgb});
  paint.RoundBox({0, 1.5f}, {size.width - 16, size.height - 15}, radius - 7.5f,
                 {0xFFDF57_rgb, 0xFFE97D_rgb});
  paint.Line({-size.width * .2f, -radius + 3.5f}, {size.width * .08f, -radius + 3.5f}, 3,
             white.Faded(.8f));
}

/// Each side takes the light by the way it looks: it comes from above.
void CutGem(Painter& paint, int level, Size size) {
  const auto& style = StyleOfGem(level);
  const Outline& cut = CutOf(level);
  constexpr float edge = 9, table = .75f;
  const Size half{(size.width - edge) / 2, (size.height - edge) / 2};
  const bool isSet = level >= 5;  // in gold
  std::string shapes = Polygon(cut, half, isSet ? deepGold : style.lip, edge, {0, gemDepth});
  shapes += Polygon(cut, half, isSet ? 0xFFD45C_rgb : Mix(style.face, style.light, .45f), edge);
  for (size_t i = 0; i < cut.size(); i++) {
    const Vector2 from = cut[i], to = cut[(i + 1) % cut.size()];
    const Vector2 way{(to.x - from.x) * half.width, (to.y - from.y) * half.height};
    const float up = way.x / way.Length(), left = -way.y / way.Length() * -1;
    const float lit = .5f * up + .16f * left;
    const Color side = lit > 0 ? Mix(style.face, Mix(style.light, white, .35f), lit * 1.7f)
                               : Mix(style.face, style.lip, -lit * 1.3f);
    shapes += Polygon({from, to, to * table, from * table}, half, side, .8f);
  }
  Outline top;
  for (auto& point : cut) top.push_back(point * table);
  shapes += Polygon(top, half, style.face, 1);
  DrawSvg(paint, size, shapes);
  paint.SoftSpot({-size.width * .16f, -size.height * .22f}, {size.width * .6f, size.height * .42f},
                 style.light.Faded(.55f));
  paint.Ellipse({-size.width * .27f, -size.height * .37f}, {size.width * .12f, size.height * .07f},
                white.Faded(.85f), -14);
}

}  // namespace

const GemStyle& StyleOfGem(int level) {
  static const GemStyle styles[] = {
      {0xD4D0EE_rgb, 0xABA5D6_rgb, 0x766FAE_rgb, ink, 0xD4D0EE_rgb},
      {0xFFF0A0_rgb, 0xF5C91F_rgb, 0xB97C0C_rgb, 0x5E3406_rgb, 0xFFD84A_rgb},
      {0xD2FFF3_rgb, 0x6FE3C6_rgb, 0x23947F_rgb, 0x0B4A43_rgb, 0x9AF5DD_rgb},
      {0xFF9A8F_rgb, 0xD63A41_rgb, 0x8A1A28_rgb, white, 0xFF7F7F_rgb},
      {0x8FD4FF_rgb, 0x2F86CC_rgb, 0x154B82_rgb, white, 0x7CC7FF_rgb},
      {0xC79BFF_rgb, 0x7A35F0_rgb, 0x4310A6_rgb, white, 0xC79BFF_rgb}};
  return styles[std::clamp(level, 0, 5)];
}

void Gem(Painter& paint, int level, Size size) {
  if (level <= 0) return Stone(paint, size);
  if (level == 1) return Coin(paint, size);
  CutGem(paint, level, size);
}

void GemFlash(Painter& paint, int level, Size size) {
  if (level <= 0) return paint.Superellipse({0, 0}, size, 2.9f, white);
  if (level == 1) return paint.RoundBox({0, 0}, size, size.height / 2, white);
  DrawSvg(paint, size,
          Polygon(CutOf(level), {(size.width - 9) / 2, (size.height - 9) / 2}, white, 9));
}

void GemGlow(Painter& paint, Size size) {
  paint.SoftBox({0, 2}, {size.width + 8, size.height + 10}, size.height / 2, 16, 0xFFB629_rgb);
  paint.RoundBox({0, 2.5f}, {size.width + 10, size.height + 14}, size.height / 2 - 2,
                 {0xFFF7CF_rgb, 0xFFDE6B_rgb});
}

void GrowingGem(Painter& paint, int level, Size size, float part) {
  const Size whole{size.width + 8, size.height + 8 + 2 * gemDepth};
  auto draw = [&] {
    auto middle = paint.Place({whole.width / 2, whole.height / 2});
    Gem(paint, level, size);
  };
  const std::string name = "growing gem " + std::to_string(level);
  const float x = whole.width / 2, y = whole.height / 2;
  auto show = [&](float from, Color tint) {  // from there down
    const float top = engine::Mix(-y, y, from);
    const Painter::Corner a{{-x, top}, {0, from}, tint}, b{{x, top}, {1, from}, tint},
        c{{x, y}, {1, 1}, tint}, d{{-x, y}, {0, 1}, tint};
    const Painter::Corner corners[] = {a, b, c, a, c, d};
    paint.Triangles(name, whole, draw, corners);
  };
  show(0, {.42f, .38f, .72f, .42f});
  const float margin = (4 + gemDepth) / whole.height;
  if (part > 0) show(part < 1 ? engine::Mix(1 - margin, margin, part) : 0, white);
}

void Glint(Painter& paint, float part) {
  const float size = 4 * part * (1 - part);
  auto turned = paint.Place({0, 0}, 60 * part, size);
  paint.SoftSpot({0, 0}, {44, 44}, white.Faded(.5f));
  for (float turn : {0.f, 90.f}) paint.Ellipse({0, 0}, {36, 6}, white, turn);
}

void Meteorite(Painter& paint, float size) {
  const float unit = size / 100;
  {
    auto place = paint.Place({0, 0}, 0, size / 110);
    app::look::Star(paint);
  }
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 11 * unit, 3 * unit}, Size{9, 12} * unit, ink);
    paint.Ellipse({(side * 11 - 2) * unit, 0}, Size{3.5f, 4} * unit, white);
  }
  paint.Ellipse({0, 14 * unit}, Size{11, 9} * unit, 0x8A3B08_rgb);
}

void Tray(Painter& paint, Size size, int columns, int rows) {
  const Size whole{size.width + 2 * trayRim, size.height + 2 * trayRim};
  paint.SoftBox({0, 16}, {whole.width - 8, whole.height}, 34, 22, (0x120E3C_rgb).Faded(.55f));
  paint.RoundBox({0, 0}, whole, 32, {paleGold, gold, deepGold, 7});
  paint.RoundBox({0, -whole.height / 2 + 4}, {whole.width - 76, 3}, 1.5f, white.Faded(.75f));
  paint.RoundBox({0, 0}, {size.width + 6, size.height + 6}, 23, {0xC9780F_rgb, 0xD98A1A_rgb});
  paint.RoundBox({0, 2}, {size.width + 4, size.height + 2}, 22, {deepVelvet, velvet});
  const Size cell{size.width / columns, size.height / rows};
  auto corner = paint.Place({(cell.width - size.width) / 2, (cell.height - size.height) / 2});
  for (int y = 0; y < rows; y++)
    for (int x = 0; x < columns; x++)
      paint.RoundBox({x * cell.width, y * cell.height}, {cell.width - 9, cell.height - 9}, 20,
                     {bed, 0x332C78_rgb, 0x6257BD_rgb, 2});
  for (int y = 0; y < rows; y++)  // a star belongs here
    for (int x = 0; x < columns; x++)
      paint.Svg(starPrint, {x * cell.width, y * cell.height}, {34, 34}, (0x6F63C9_rgb).Faded(.42f));
}

void KnockedBed(Painter& paint, float part) {
  auto place =
      paint.Place({0, 0}, 20 * (1 - part) * std::sin(part * 24), 1 + .25f * app::look::Hop(part));
  paint.Svg(starPrint, {0, 0}, {34, 34}, (0xC9C0FF_rgb).Faded(.8f * (1 - part * part)));
}

void Keeper(Painter& paint, KeeperMood mood, bool blinks) {
  for (float side : {-1.f, 1.f}) {
    for (float turn : {66.f, 40.f, 14.f})  // a wing of three fingers
      paint.Ellipse({side * (46 + turn * .1f), -34 - (66 - turn) * .5f}, {17, 46},
                    {0xFFB3A6_rgb, coral, 0xC2453F_rgb, 3}, side * turn);
    paint.Ellipse({side * 31, -98}, {13, 30}, {paleGold, gold, deepGold, 3}, side * 26);
  }
  for (float x : {-11.f, 11.f, 0.f})
    paint.Ellipse({x, x == 0 ? -103.f : -99.f}, {15, x == 0 ? 26.f : 19.f}, {0xFFB3A6_rgb, coral},
                  x);
  paint.RoundBox({0, -30}, {98, 140}, 46, {skinLight, skin, skinLip, 6});  // deep in its chest
  paint.Ellipse({-27, -84}, {20, 11}, white.Faded(.6f), -30);
  paint.Ellipse({0, -32}, {52, 36}, {0xE4FBF6_rgb, 0xB9EFE9_rgb});
  for (float side : {-1.f, 1.f}) {
    paint.SoftSpot({side * 37, -38}, {22, 16}, (0xFF7A8A_rgb).Faded(.75f));
    paint.Ellipse({side * 7, -43}, {5, 6}, 0x2A8C96_rgb);
    const float x = side * 22;
    if (mood == KeeperMood::Cheering) {
      paint.Arc({x, -57}, 10, 6, 0, 152, ink);
    } else if (blinks) {
      paint.Arc({x, -66}, 10, 5, 180, 110, ink);
    } else {
      const float up = mood == KeeperMood::Amazed ? -5 : 0;
      paint.Ellipse({x, -62}, {27, mood == KeeperMood::Amazed ? 34.f : 30.f}, white);
      paint.Ellipse({x - side * 2, -61 + up}, {16, 18}, ink);
      paint.Ellipse({x - side * 2 - 3, -66 + up}, {6, 6}, white);
    }
  }
  if (mood == KeeperMood::Calm) {
    paint.Arc({0, -37}, 12, 4.5f, 180, 120, ink);
  } else {
    const float open = mood == KeeperMood::Amazed ? 15 : 20;
    paint.Ellipse({0, -25}, {mood == KeeperMood::Amazed ? 15.f : 26.f, open}, ink);
    paint.Ellipse({0, -20}, {14, 8}, coral);
  }
}

void Chest(Painter& paint) {
  constexpr Color light = 0xDDA273_rgb, wood = 0xB97545_rgb, lip = 0x7E4A2A_rgb;
  paint.SoftSpot({0, 72}, {150, 26}, (0x120E3C_rgb).Faded(.5f), .3f);
  paint.RoundBox({0, 36}, {112, 66}, 14, {light, wood, lip, 6});
  paint.RoundBox({0, 44}, {112, 3}, 1, lip.Faded(.4f));
  for (float x : {-40.f, 40.f}) paint.RoundBox({x, 36}, {15, 66}, 3, {paleGold, gold, deepGold, 6});
  paint.RoundBox({0, 5}, {120, 17}, 8, {paleGold, gold, deepGold, 4});
  paint.RoundBox({0, 30}, {30, 32}, 10, {paleGold, gold, deepGold, 3});
  paint.Ellipse({0, 27}, {9, 9}, 0x7A4208_rgb);
  paint.RoundBox({0, 33}, {5, 11}, 2, 0x7A4208_rgb);
  for (float side : {-1.f, 1.f})  // paws on the rim
    paint.RoundBox({side * 27, 1}, {24, 19}, 9, {skinLight, skin, skinLip, 3});
}

void StarryNight(Painter& paint, float width) {
  auto scatter = [](int index, int series) {
    const float wave = std::sin(index * 12.99f + series * 78.23f) * 4375.85f;
    return wave - std::floor(wave);
  };
  constexpr Color sky[] = {0x2B2C6E_rgb, 0x4A3F97_rgb, 0x8A63C4_rgb, 0xE59BC0_rgb};
  constexpr float heights[] = {0, 300, 560, 740};
  app::look::SkyGradient(paint, width, sky, heights);
  for (int i = 0; i < 110; i++)
    paint.Ellipse({width * scatter(i, 1), 560 * scatter(i, 2)}, Size{1, 1} * (2.5f + i % 3 * 1.7f),
                  white.Faded(.3f + .2f * (i % 3)));
  paint.Ellipse({width * .1f, 860}, {width * .9f, 420}, {0x7D62C6_rgb, 0x5C48A6_rgb});
  paint.Ellipse({width * .92f, 880}, {width * .9f, 440}, {0x8A6BD0_rgb, 0x6450B0_rgb});
  paint.Ellipse({width / 2, 1060}, {width * 1.7f, 800}, {0xB9A0EE_rgb, 0x8672C9_rgb});
  paint.Ellipse({width / 2, 1066}, {width * 1.7f, 800}, {0xA48AE0_rgb, 0x7A66BE_rgb});
  for (int i = 0; i < 9; i++)
    paint.Ellipse({width * (.05f + .112f * i), 700.f + i * 53 % 30},
                  {54.f + i % 3 * 20, 14.f + i % 3 * 4}, (0x6A56AE_rgb).Faded(.6f));
}

}  // namespace menus::table
