#include "minigames/burger_shop/diner.h"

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
      paint.Ellipse({i * 18.f, i % 2 ? 4.f : 0.f}, {30, 24}, {0x7FD65A_rgb, 0x52B53C_rgb, 0x358A2B_rgb, 3});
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

/// A heap of slices, as it lies in a box.
template <void (*draw)(Painter&)>
void Heap(Painter& paint) {
  for (int i = 0; i < 3; i++) {
    const auto place = paint.Place({i % 2 ? 4.f : -3, 14.f - i * 15}, i % 2 ? 5 : -4, .56f);
    draw(paint);
  }
}

}  // namespace

std::span<const IngredientInfos> Ingredients() {
  using engine::Sprite;
  static const Sprite patty{"Patty", slice, Patty}, cheese{"Cheese", slice, Cheese},
      lettuce{"Lettuce", slice, Lettuce}, tomato{"Tomato", slice, Tomato};
  static const Sprite patties{"Patties", slice, Heap<Patty>}, cheeses{"Cheeses", slice, Heap<Cheese>},
      lettuces{"Lettuces", slice, Heap<Lettuce>}, tomatoes{"Tomatoes", slice, Heap<Tomato>};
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

void DrawDiner(Painter& paint, float width) {
  const float middle = width / 2;
  paint.Gradient({middle, 360}, {width, 720}, {0x1D5566_rgb, 0x2F7C84_rgb});
  // A long window to a street in the rain.
  paint.RoundBox({middle, 312}, {width - 90, 250}, 40, {0x3FA3A0_rgb, 0x3FA3A0_rgb, 0x174553_rgb, 6});
  paint.RoundBox({middle, 312}, {width - 120, 222}, 28, {0x25305F_rgb, 0x5A5BA6_rgb});
  for (int i = -7; i <= 7; i++) {
    const float x = middle + i * 118.f, high = 90.f + (i * i * 37) % 60;
    if (std::abs(x - middle) > width / 2 - 130) continue;
    paint.RoundBox({x, 423 - high / 2}, {86, high}, 10, 0x343C75_rgb);
    for (int row = 0; row < 2; row++)
      for (float side : {-18.f, 18.f})
        if ((i + row + int(side)) % 3) paint.RoundBox({x + side, 446 - high + row * 34}, {18, 20}, 4, 0xFFD98A_rgb);
  }
}

void DrawCounter(Painter& paint, float width) {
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
    paint.RoundBox({0, 0}, signSize, 28, isLit ? Fill{0xFFE27A_rgb, sun, 0xE58A12_rgb, 6} : Fill{0xFF9C8F_rgb, coral, 0xB9433C_rgb, 6});
    paint.RoundBox({0, 0}, {signSize.width - 18, signSize.height - 18}, 20, {white, cream});
  });
}

void DrawBubble(Painter& paint) {
  paint.Figure("burger bubble", {250, 140}, [&] {
    paint.SoftBox({0, 6}, {216, 96}, 40, 12, ink.Faded(.35f));
    paint.Line({-20, 34}, {-34, 62}, 16, white);
    paint.RoundBox({0, 0}, {216, 96}, 42, {white, cream});
  });
}

void DrawJar(Painter& paint, float part) {
  paint.SoftSpot({0, 76}, {150, 26}, ink.Faded(.4f), .4f);
  paint.RoundBox({0, 4}, {136, 148}, 36, (0xCFF3F5_rgb).Faded(.5f));
  const int coins = int(std::round(part * 12));
  for (int i = 0; i < coins; i++)
    paint.Ellipse({(i % 3 - 1) * 36.f + i / 3 % 2 * 8 - 4, 60.f - i / 3 * 24}, {42, 28},
                  {0xFFE27A_rgb, sun, 0xC97F12_rgb, 5});
  paint.RoundBox({0, -70}, {116, 20}, 9, {0xFF9C8F_rgb, coral, 0xB9433C_rgb, 4});
  paint.RoundBox({-52, 4}, {9, 90}, 4, white.Faded(.6f));
  paint.RoundBox({0, 8}, {124, 62}, 18, {white, cream, creamLip, 4});
}

// ---------------------------------------------------------------- the end

void DrawNewHouse(Painter& paint, float seconds) { (void)paint, (void)seconds; }
void DrawCarton(Painter& paint, float seconds) { (void)paint, (void)seconds; }

}  // namespace minigames::burger_shop
