#include "minigames/burger_shop/diner.h"

#include "engine/format.h"

namespace minigames::burger_shop {
using namespace app::look;
using namespace palette;

// ---------------------------------------------------------------- food

namespace {

constexpr Size slice{170, 50};

void Patty(Painter& paint) {
  paint.Figure("burger patty", slice, [&] {
    paint.RoundBox({0, -2}, {150, 24}, 12, {0xA8643C_rgb, 0x86482B_rgb, 0x5C2F1D_rgb, 4});
    for (int i = -4; i <= 4; i++)
      paint.Ellipse({i * 15.f, i % 2 ? -5.f : 2.f}, {8, 5}, (0x5C2F1D_rgb).Faded(.5f));
  });
}

void Cheese(Painter& paint) {
  paint.Figure("burger cheese", slice, [&] {
    constexpr char cheese[] = R"(<svg viewBox='0 0 160 40'>
      <path d='M4 4 L156 4 L156 12 L128 12 L112 34 L94 12 L66 12 L50 28 L34 12 L4 12 Z' fill='#ffc61f'
        stroke='#ffc61f' stroke-width='6' stroke-linejoin='round'/>
      <path d='M4 3 L156 3' stroke='#ffe27a' stroke-width='5' stroke-linecap='round'/></svg>)";
    paint.Svg(cheese, {0, 10}, {160, 40});
  });
}

void Lettuce(Painter& paint) {
  paint.Figure("burger lettuce", slice, [&] {
    for (int i = -4; i <= 4; i++)
      paint.Ellipse({i * 18.f, i % 2 ? 4.f : 0.f}, {30, 24},
                    {0x7FD65A_rgb, 0x52B53C_rgb, 0x358A2B_rgb, 3});
    paint.RoundBox({0, -5}, {152, 12}, 6, 0x9BE572_rgb);
  });
}

void Tomato(Painter& paint) {
  paint.Figure("burger tomato", slice, [&] {
    for (float x : {-37.f, 37.f}) {
      paint.RoundBox({x, -1}, {72, 20}, 9, {0xFF6A55_rgb, 0xEC3D33_rgb, 0xA9231F_rgb, 4});
      for (float seed : {-18.f, 0.f, 18.f}) paint.Ellipse({x + seed, -1}, {9, 6}, 0xFFD0A0_rgb);
    }
  });
}

/// Two slices, as they lie in a box.
template <void (*draw)(Painter&)>
void Heap(Painter& paint) {
  for (float y : {18.f, -14.f}) {
    const auto place = paint.Transform(engine::Matrix::Placed({0, y}, {}, {.54f, 1, 1}));
    draw(paint);
  }
}

}  // namespace

std::span<const IngredientInfos> Ingredients() {
  using engine::Sprite;
  static const Sprite patty{"Patty", slice, Patty}, cheese{"Cheese", slice, Cheese},
      lettuce{"Lettuce", slice, Lettuce}, tomato{"Tomato", slice, Tomato};
  static const Sprite patties{"Patties", slice, Heap<Patty>},
      cheeses{"Cheeses", slice, Heap<Cheese>}, lettuces{"Lettuces", slice, Heap<Lettuce>},
      tomatoes{"Tomatoes", slice, Heap<Tomato>};
  static const IngredientInfos all[] = {{"Patty", &patties, &patty, .3f},
                                        {"Cheese", &cheeses, &cheese, .2f},
                                        {"Lettuce", &lettuces, &lettuce, .27f},
                                        {"Tomato", &tomatoes, &tomato, .27f}};
  return all;
}

void DrawLowerBun(Painter& paint) {
  paint.Figure("burger lower bun", {190, 60}, [&] {
    paint.SoftSpot({0, 16}, {186, 24}, ink.Faded(.4f), .4f);
    paint.RoundBox({0, 0}, {146, 26}, 11, {0xFFD08A_rgb, 0xE9A24F_rgb, 0xB8722C_rgb, 4});
  });
}

void DrawUpperBun(Painter& paint) {
  paint.Figure("burger upper bun", {170, 90}, [&] {
    constexpr char bun[] = R"(<svg viewBox='0 0 160 76'>
      <path d='M6 62 C2 20 40 4 80 4 C120 4 158 20 154 62 C154 72 146 74 138 74 L22 74 C14 74 6 72 6 62 Z' fill='#b8722c'/>
      <path d='M6 56 C2 16 40 2 80 2 C120 2 158 16 154 56 C154 66 146 68 138 68 L22 68 C14 68 6 66 6 56 Z' fill='#f0a850'/>
      <path d='M22 40 C24 18 56 10 84 12' stroke='#ffd699' stroke-width='9' stroke-linecap='round' fill='none'/></svg>)";
    paint.Svg(bun, {0, -24}, {156, 74});
    for (auto [x, y] : {std::pair{-30.f, -34.f}, {-4, -46}, {24, -38}, {46, -24}, {4, -28}})
      paint.Ellipse({x, y}, {11, 7}, 0xFFF1CF_rgb, x);
  });
}

// ---------------------------------------------------------------- the place

namespace {

void House(Painter& paint, Vector2 at, float size, Color wall, Color roof, int kind) {
  const auto place = paint.Place(at, 0, size);
  constexpr char gable[] =
      "<svg viewBox='0 0 120 60'><path d='M10 54 L60 8 L110 54 Z' fill='#fff' stroke='#fff' "
      "stroke-width='12' stroke-linejoin='round'/></svg>";
  paint.RoundBox({26, -124}, {16, 44}, 4, roof);
  paint.RoundBox({0, -40}, {90, 90}, 6, wall);
  paint.Svg(gable, {0, -102}, {120, 60}, roof);
  for (float x : {-20.f, 20.f})
    if (kind % 3 != (x > 0 ? 1 : 2)) {
      paint.SoftSpot({x, -46}, {70, 70}, (0xFFD98A_rgb).Faded(.35f));
      paint.RoundBox({x, -46}, {22, 26}, 6, 0xFFDF9A_rgb);
    }
}

/// Tubes of light in the shape of a burger.
void Neon(Painter& paint, Vector2 at) {
  const auto place = paint.Place(at);
  paint.SoftSpot({0, 0}, {300, 240}, coral.Faded(.35f));
  for (const bool isLight : {false, true}) {
    const auto tube = [&](Color color) {
      return isLight ? engine::Mix(color, white, .55f) : color;
    };
    const float thick = isLight ? 4 : 11;
    paint.Arc({0, 2}, 52, thick, 0, 172, tube(0xFFB14A_rgb));
    paint.Line({-52, 4}, {52, 4}, thick, tube(0xFFB14A_rgb));
    paint.Curve({-54, 22}, {-27, 8}, {0, 22}, thick, tube(0x6BE37B_rgb));
    paint.Curve({0, 22}, {27, 36}, {54, 22}, thick, tube(0x6BE37B_rgb));
    paint.RoundBox({0, 46}, {104, thick}, thick / 2, tube(coral));
  }
}

/// From the edge that the guests crawl along, down.
void Counter(Painter& paint, float width) {
  const float left = width / -2;
  paint.SoftBox({0, -4}, {width + 60, 20}, 6, 14, ink.Faded(.5f));
  paint.Gradient({0, 140}, {width, 280}, {0xD9F3EE_rgb, 0x9FD3D0_rgb});
  paint.Gradient({0, 18}, {width, 36}, {0xFF8E80_rgb, coral});
  paint.Gradient({0, 47}, {width, 22}, cream);
  for (int i = 0; i * 44 < width; i++) {
    paint.Gradient({left + i * 44 + 11, 41.5f}, {22, 11}, 0x2A4A5A_rgb);
    paint.Gradient({left + i * 44 + 33, 52.5f}, {22, 11}, 0x2A4A5A_rgb);
  }
  paint.Gradient({0, 64}, {width, 12}, {ink.Faded(.2f), ink.Faded(0)});
}

/// Outside it rains, and everybody has a house.
void Street(Painter& paint, Size pane) {
  const auto inside = paint.Inside([&] { paint.RoundBox({0, 0}, pane, 28, white); });
  paint.Gradient({0, 0}, pane, {0x2B3570_rgb, 0x7770BC_rgb});
  for (int i = -8; i <= 8; i++)
    House(paint, {i * 112.f + 50, 88}, .8f, 0x4C5199_rgb, 0x5B61AE_rgb, i + 9);
  for (int i = -6; i <= 6; i++)
    House(paint, {i * 168.f, 120}, 1.05f, 0x323A78_rgb, i % 2 ? 0x8A4A7E_rgb : 0x3F6F9E_rgb, i + 8);
  for (int i = 0; i < 70; i++) {
    const Vector2 drop{std::fmod(i * 271.f, pane.width) - pane.width / 2, i * 53 % 190 - 110.f};
    paint.Line(drop, drop + Vector2{-5, 24}, 3, white.Faded(.16f));
  }
}

}  // namespace

void DrawDiner(Painter& paint, float width) {
  paint.Gradient({width / 2, 360}, {width, 720}, {0x1D5566_rgb, 0x2F7C84_rgb});
  for (float x = std::fmod(width / 2, 60.f); x < width; x += 60)
    paint.Gradient({x, 360}, {2, 720}, (0x174553_rgb).Faded(.5f));
  const auto middle = paint.Place({width / 2, 316});
  const Size window{width - 100, 250};
  paint.RoundBox({0, 0}, window, 40, {0x4FB8B0_rgb, 0x3FA3A0_rgb, 0x174553_rgb, 6});
  Street(paint, {window.width - 28, window.height - 28});
  if (width > 1200) Neon(paint, {490, -222});
  const auto edge = paint.Place({0, 360 - counterEdge - 316});
  Counter(paint, width);
}

void DrawBox(Painter& paint) {
  paint.Figure("burger box", {130, 140}, [&] {
    paint.SoftBox({0, 14}, {106, 104}, 20, 14, ink.Faded(.35f));
    paint.RoundBox({0, 0}, {106, 110}, 22, {white, 0xE8F1F5_rgb, 0x7FA6B2_rgb, 7});
    paint.RoundBox({0, 0}, {90, 92}, 16, {0x8FB8C2_rgb, 0xC5DFE4_rgb});
  });
}

void DrawTrashCan(Painter& paint) {
  paint.Figure("burger trash can", {150, 170}, [&] {
    paint.SoftSpot({0, 58}, {150, 34}, ink.Faded(.45f), .4f);
    paint.RoundBox({0, 8}, {92, 100}, 20, {0x8E9CC4_rgb, 0x6B79A6_rgb, 0x46527C_rgb, 6});
    for (float x : {-26.f, 0.f, 26.f}) paint.RoundBox({x, 18}, {9, 62}, 4, 0x55628F_rgb);
    paint.Ellipse({0, -42}, {108, 34}, {0xB9C4E2_rgb, 0x97A5CC_rgb, 0x46527C_rgb, 4});
    paint.Ellipse({0, -42}, {86, 22}, 0x333C62_rgb);
  });
}

void DrawSign(Painter& paint, bool isLit) {
  for (float side : {-1.f, 1.f}) paint.Line({side * 80, -110}, {side * 80, -70}, 5, 0x174553_rgb);
  if (isLit) paint.SoftBox({0, 0}, signSize, 34, 36, 0xFFE27A_rgb);
  paint.Figure(isLit ? "burger sign lit" : "burger sign", {270, 200}, [&] {
    paint.SoftBox({0, 8}, signSize, 28, 14, ink.Faded(.4f));
    paint.RoundBox({0, 0}, signSize, 28,
                   isLit ? Fill{0xFFE27A_rgb, sun, 0xE58A12_rgb, 6}
                         : Fill{0xFF9C8F_rgb, coral, 0xB9433C_rgb, 6});
    paint.RoundBox({0, 0}, {signSize.width - 18, signSize.height - 18}, 20, {white, cream});
  });
}

void DrawBubble(Painter& paint) {
  paint.Figure("burger bubble", {280, 210}, [&] {
    paint.SoftBox({0, 6}, {204, 98}, 44, 12, ink.Faded(.35f));
    paint.Line({-66, 32}, {-84, 72}, 16, white);
    paint.RoundBox({0, 0}, {204, 98}, 46, {white, cream});
  });
}

void DrawCoin(Painter& paint, Vector2 at) {
  paint.Ellipse(at, {52, 52}, {0xFFE27A_rgb, sun, 0xC97F12_rgb, 5});
  paint.Arc(at, 17, 4, 0, 360, 0xE59A1C_rgb);
}

void DrawJar(Painter& paint, float coins, int wanted) {
  constexpr int most = 6;
  const int whole = std::min(int(coins), most), places = std::max(whole, wanted);
  const auto place = [places](int i) {
    const bool isAlone = i + 1 == places && i % 2 == 0;
    return Vector2{isAlone ? 0.f : i % 2 ? 30.f : -30.f, 54.f - i / 2 * 54};
  };
  const std::string name = engine::Format("burger jar {0} {1}", whole, places);
  paint.Figure(name, {190, 230}, [&] {
    paint.RoundBox({0, 8}, {144, 176}, 38, (0xCFF3F5_rgb).Faded(.5f));
    for (int i = 0; i < places; i++)
      if (i < whole)
        DrawCoin(paint, place(i));
      else
        paint.Ellipse(place(i), {50, 50}, (0x174553_rgb).Faded(.3f));
    paint.RoundBox({0, -84}, {124, 22}, 10, {0xFF9C8F_rgb, coral, 0xB9433C_rgb, 4});
    paint.RoundBox({-58, 4}, {8, 100}, 4, white.Faded(.6f));
  });
  const float next = 360 * (coins - float(int(coins)));
  if (whole < places && next > 0) paint.Arc(place(whole), 23, 6, next / 2, next, sun);
}

// ---------------------------------------------------------------- the end

void DrawNewHouse(Painter& paint) {
  for (int i = 0; i < 4; i++) {
    const float part = std::fmod(float(engine::loop.time) * .7f + i / 4.f, 1.f);
    paint.Ellipse({44 + 16 * part, -150 - 90 * part}, Size{34, 30} * (.4f + part),
                  white.Faded(.8f * (1 - part)));
  }
  paint.RoundBox({44, -122}, {24, 56}, 5, {0xF08A7A_rgb, 0xD9604F_rgb, 0x9E3B30_rgb, 4});
  DrawLowerBun(paint);
  float high = -24;
  for (const int layer : {0, 1, 3, 2}) {
    const auto place = paint.Place({0, high});
    Ingredients()[layer].ingredientSprite->draw(paint);
    high -= Ingredients()[layer].thickness * engine::Picture::perWorldUnit;
  }
  const auto place = paint.Place({0, high});
  DrawUpperBun(paint);
  paint.Ellipse({-6, -30}, {40, 40}, {white, 0xFFF3D0_rgb, 0xB8722C_rgb, 4});
  paint.Ellipse({-6, -30}, {29, 29}, {0xFFE27A_rgb, sun});
  paint.Line({-6, -43}, {-6, -17}, 4, white);
  paint.Line({-19, -30}, {7, -30}, 4, white);
  const float door = -high - 18;
  paint.RoundBox({-6, door}, {46, 66}, 20, {0x9ADBE6_rgb, aqua, deepAqua, 4});
  paint.Ellipse({8, door + 4}, {8, 8}, 0xFFF3D0_rgb);
}

void DrawCarton(Painter& paint) {
  paint.RoundBox({-62, -62}, {20, 120}, 10, {0xF6E6C8_rgb, 0xDDC49A_rgb, 0xA98D5E_rgb, 4}, -24);
  paint.RoundBox({0, -10}, {150, 62}, 18, {0xFFF3DC_rgb, 0xEBD5AE_rgb, 0xA98D5E_rgb, 6});
  paint.Emoji("🍔", {0, -8}, 44);
}

}  // namespace minigames::burger_shop
