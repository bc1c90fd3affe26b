#include "minigames/warrior_adventure/worlds.h"

namespace minigames::warrior_adventure {
using namespace app::look;
using namespace palette;
using engine::Sprite;

namespace {

// ---------------------------------------------------------------- the maps

void SheetShape(Painter& paint, float width, Fill fill) {
  paint.RoundBox({width / 2, 360}, {width - 22, 700}, 26, fill);
}

/// Paper on a table, with water all over it.
void Sheet(Painter& paint, float width, Fill water, Color ink) {
  paint.Gradient({width / 2, 360}, {width, 720}, {0x8A5A44_rgb, 0x6A3F34_rgb});
  paint.SoftBox({width / 2, 368}, {width - 20, 704}, 26, 16, palette::ink.Faded(.5f));
  SheetShape(paint, width, water);
  for (float y : {64.f, 108.f, 612.f, 656.f})
    for (float x = y < 360 ? 60 : 40; x < width - 30; x += 88)
      for (float side : {-9.f, 9.f}) paint.Arc({x + side, y}, 9, 4, 180, 130, ink.Faded(.5f));
}

void Land(Painter& paint, float width, Color coast, Color ground) {
  const struct {
    float x, y;  // the first in parts of the width
    Size size;
  } capes[] = {{.09f, 250, {210, 330}}, {.24f, 110, {330, 130}}, {.2f, 600, {330, 170}},
               {.5f, 640, {420, 110}},  {.62f, 96, {380, 100}},  {.93f, 300, {160, 300}},
               {.72f, 620, {260, 130}}};
  auto onPaper = paint.Inside([&] { SheetShape(paint, width, white); });
  for (float grown : {34.f, 12.f, 0.f}) {
    const Fill fill = grown > 20 ? Fill(coast.Faded(.3f)) : Fill(grown > 0 ? coast : ground);
    paint.Superellipse({width / 2, 360}, {width - 70 + grown, 560 + grown}, 4, fill);
    for (auto& [x, y, size] : capes)
      paint.Ellipse({x * width, y}, {size.width + grown, size.height + grown}, fill);
  }
}

/// Where it was folded.
void Creases(Painter& paint, float width) {
  for (float part : {.25f, .5f, .75f}) {
    paint.RoundBox({part * width, 360}, {3, 696}, 0, white.Faded(.4f));
    paint.RoundBox({part * width + 3, 360}, {3, 696}, 0, ink.Faded(.06f));
  }
}

void Hill(Painter& paint, Vector2 foot, float size) {
  auto place = paint.Place(foot, 0, size);
  auto above = paint.Inside([&] { paint.RoundBox({0, -50}, {160, 100}, 0, white); });
  paint.Ellipse({0, 6}, {120, 130}, {0xA9CE7C_rgb, 0xC4DE93_rgb});
  paint.Ellipse({-14, -30}, {44, 34}, white.Faded(.25f));
}

void Kingdom(Painter& paint, float width) {
  Sheet(paint, width, {0xFBEFCF_rgb, 0xF3DCA9_rgb}, 0xC79A5B_rgb);
  Land(paint, width, 0xC79A5B_rgb, 0xD3E7A2_rgb);
  // A river that ends in a lake.
  const Color water = 0x9BD8E0_rgb;
  paint.Curve({width * .4f, 84}, {width * .31f, 250}, {width * .42f, 380}, 26, water);
  paint.Curve({width * .42f, 380}, {width * .496f, 470}, {width * .42f, 560}, 26, water);
  paint.Ellipse({width * .41f, 574}, {190, 62}, water);
  for (auto [x, y, size] : {engine::Vector3{.2f, 190, .8f},
                            {.25f, 200, 1},
                            {.6f, 330, .9f},
                            {.65f, 340, .7f},
                            {.13f, 560, 1},
                            {.18f, 566, .7f},
                            {.83f, 150, .8f},
                            {.88f, 156, 1}})
    Hill(paint, {x * width, y}, size);
  Creases(paint, width);
}

void Town(Painter& paint, float width) {
  Sheet(paint, width, {0xBFE6F1_rgb, 0x9AD0E4_rgb}, 0x4F9BC8_rgb);
  Land(paint, width, 0x7F8FDB_rgb, 0xECEAF7_rgb);
  paint.RoundBox({width * .33f, 380}, {width * .15f, 150}, 30, 0xCBE8B4_rgb);
  paint.RoundBox({width * .72f, 500}, {width * .13f, 110}, 30, 0xCBE8B4_rgb);
  paint.RoundBox({width * .55f, 230}, {width * .14f, 110}, 30, 0xFFE3C4_rgb);
  const auto street = [&](Vector2 from, Vector2 to) {
    paint.Line(from, to, 40, 0xC3C7E0_rgb);
    const float length = (to - from).Length();
    for (float at = 24; at < length - 20; at += 44)
      paint.Line(Mix(from, to, at / length), Mix(from, to, (at + 18) / length), 5, white);
  };
  for (float y : {150.f, 315.f, 460.f}) street({width * .06f, y}, {width * .94f, y});
  for (float x : {.24f, .435f, .64f, .83f})
    street({x * width, 110}, {x * width, x > .8f ? 460.f : 610.f});
  Creases(paint, width);
}

}  // namespace

Place::DrawPlace GroundOf(WorldType world) { return world == WorldType::City ? Town : Kingdom; }

// ---------------------------------------------------------------- buildings

namespace {

constexpr Size house{140, 136};

Sprite MakeSprite(std::string name, Size size, void (*draw)(Painter&)) {
  return {name, size,
          [=](Painter& paint) { paint.Figure(name, size * 1.2f, [&] { draw(paint); }); }};
}

void Castle(Painter& paint) {
  constexpr Fill wall{0xC9C2EE_rgb, 0x9A8FD2_rgb};
  for (float x : {-48.f, 48.f}) {
    paint.RoundBox({x, 16}, {40, 104}, 6, wall);
    paint.Line({x, -66}, {x, -40}, 4, ink);
    paint.RoundBox({x + 10, -60}, {20, 13}, 3, coral);
    for (float step : {-14.f, 0.f, 14.f}) paint.RoundBox({x + step, -40}, {10, 16}, 3, wall.top);
  }
  paint.RoundBox({0, 26}, {70, 84}, 4, {0xDAD5F6_rgb, 0xA99FDD_rgb});
}

void Mushroom(Painter& paint) {
  paint.RoundBox({0, 28}, {84, 80}, 26, {cream, 0xEAD9BC_rgb});
  paint.Superellipse({0, -22}, {138, 84}, 2.4f, {0xFF8A78_rgb, coral, 0xC94A45_rgb, 6});
  for (auto dot : {Vector2{-40, -20}, {-8, -44}, {32, -30}}) paint.Ellipse(dot, {24, 20}, white);
}

void Windmill(Painter& paint) {
  paint.RoundBox({0, 16}, {74, 104}, 16, {white, 0xD3DAEF_rgb});
  paint.Superellipse({0, -34}, {82, 42}, 2.2f, {0x6FD0DB_rgb, deepAqua});
  for (float turn : {22.f, 112.f, 202.f, 292.f}) {
    auto blade = paint.Place({0, -22}, turn);
    paint.RoundBox({8, -29}, {20, 38}, 4, {0xFFE7AE_rgb, sun});
    paint.Line({0, 0}, {0, -48}, 6, 0x8A5A44_rgb);
  }
  paint.Ellipse({0, -22}, {17, 17}, 0x6A3F34_rgb);
}

void Tower(Painter& paint) {
  paint.Line({0, -68}, {0, -50}, 4, ink);
  paint.RoundBox({0, 8}, {92, 120}, 10, {0x8FC7F5_rgb, 0x4F86D8_rgb});
  for (float y : {-34.f, -10.f})
    for (float x : {-26.f, 0.f, 26.f}) paint.RoundBox({x, y}, {16, 15}, 4, 0xFFF1A8_rgb);
}

void IceCreamShop(Painter& paint) {
  paint.Emoji("🍦", {0, -46}, 58);
  paint.RoundBox({0, 30}, {122, 76}, 10, {0xFFE1C2_rgb, 0xF2B98A_rgb});
  for (int i = -2; i <= 2; i++)
    paint.RoundBox({i * 27.f, -8}, {27, 38}, 12, i % 2 ? Fill(white) : Fill(coral));
}

void DonutShop(Painter& paint) {
  paint.RoundBox({0, 30}, {110, 76}, 12, {0xC4B0F4_rgb, 0x8F74D8_rgb});
  paint.Arc({0, -29}, 26, 26, 0, 360, 0xE9A75A_rgb);
  paint.Arc({0, -32}, 26, 21, 0, 360, 0xFF8FAE_rgb);
  for (int i = 0; i < 9; i++) {
    auto turned = paint.Place({0, -32}, i * 40);
    paint.RoundBox({0, -26}, {9, 4}, 2, i % 3 == 0 ? white : i % 3 == 1 ? sun : aqua, i * 50);
  }
}

/// Where a mouse lives.
void Cheese(Painter& paint) {
  paint.Line({34, -78}, {34, -40}, 5, 0x6A3F34_rgb);
  paint.RoundBox({50, -68}, {30, 18}, 4, coral);
  constexpr char wedge[] = R"(<svg viewBox='0 0 160 150'>
    <path d='M14 72 L112 26 C132 34 144 50 146 72 Z' fill='#ffedae' stroke='#ffedae' stroke-width='14' stroke-linejoin='round'/>
    <path d='M14 76 L146 76 L146 136 L14 136 Z' fill='#e58a12' stroke='#e58a12' stroke-width='14' stroke-linejoin='round'/>
    <path d='M14 74 L146 74 L146 130 L14 130 Z' fill='#ffc233' stroke='#ffc233' stroke-width='14' stroke-linejoin='round'/></svg>)";
  paint.Svg(wedge, {0, 0}, {160, 150});
  for (auto [x, y, size] : {engine::Vector3{16, -26, 22}, {48, -14, 14}, {-18, -12, 13}})
    paint.Ellipse({x, y}, {size * 1.3f, size * .8f}, 0xF2CB62_rgb);
  for (auto [x, y, size] : {engine::Vector3{-62, 14, 20}, {66, 30, 26}, {-68, 50, 15}})
    paint.Ellipse({x, y}, {size, size}, 0xDF9722_rgb);
}

// ---------------------------------------------------------------- bosses

constexpr Size boss{190, 200};

/// A fierce one, were it not for the valve.
template <bool isPricked>
void Dragon(Painter& paint) {
  constexpr Fill skin{0xC9A6FF_rgb, 0x8B5FE0_rgb, 0x6440B0_rgb, 6};
  paint.Ellipse({84, 80}, {40, 30}, skin, 35);
  paint.Ellipse({97, 92}, {16, 32}, {sun, 0xE58A12_rgb}, -45);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 82, 6}, {54, 34}, {coral, 0xC94A45_rgb}, side * -35);
    paint.Ellipse({side * 38, -88}, {18, 44}, {0xFFE48F_rgb, sun}, side * 18);
  }
  paint.Superellipse({0, 6}, {160, 172}, 2.2f, skin);
  paint.Ellipse({-40, -58}, {34, 18}, white.Faded(.6f), -35);
  for (float side : {-1.f, 1.f}) {
    const float x = side * 28 - 6, pupil = isPricked ? 9 : 18;
    paint.Ellipse({x, -38}, isPricked ? Size{46, 50} : Size{36, 38}, white);
    paint.Ellipse({x - (isPricked ? 0 : 6), -35}, {pupil, pupil + 2}, ink);
    if (!isPricked) paint.Line({x + side * 16, -66}, {x - side * 14, -56}, 8, skin.rim);
  }
  if (isPricked) return paint.Ellipse({-6, 2}, {26, 30}, ink);
  paint.RoundBox({-4, -6}, {62, 15}, 7, ink);
  for (float x : {-24.f, 14.f}) paint.Ellipse({x, -6}, {11, 17}, white);
}

void PiggyBank(Painter& paint) {
  constexpr Fill skin{0xFFC4D3_rgb, 0xFF8FAE_rgb, 0xD95F86_rgb, 6};
  for (float x : {-42.f, 42.f}) paint.RoundBox({x, 84}, {32, 32}, 10, skin);
  for (float side : {-1.f, 1.f}) paint.Ellipse({side * 52, -66}, {44, 48}, skin, side * 30);
  paint.Superellipse({0, 10}, {176, 160}, 2.3f, skin);
  paint.RoundBox({0, -64}, {52, 9}, 4, 0x8C3358_rgb);
  paint.Ellipse({0, -4}, {54, 36}, {0xFFAEC4_rgb, 0xF0799B_rgb});
  for (float x : {-10.f, 10.f}) paint.Ellipse({x, -4}, {9, 14}, 0x8C3358_rgb);
  for (float x : {-32.f, 32.f}) paint.RoundBox({x, -36}, {52, 32}, 14, {softInk, ink});
  paint.Line({-20, -42}, {20, -42}, 7, ink);
}

Sprite MakeSmallThing(const char* emoji) {
  return {emoji, {54, 54}, [=](Painter& paint) {
            paint.SoftSpot({0, 22}, {54, 16}, ink.Faded(.25f), .3f);
            paint.Emoji(emoji, {0, 0}, 48);
          }};
}

}  // namespace

const MapItemLists& GetHomes() {
  static const Sprite home = MakeSprite("cheese house", {160, 150}, Cheese);
  static const MapItemLists lists{{WorldType::Fantasy, {&home}}, {WorldType::City, {&home}}};
  return lists;
}

const MapItemLists& GetBuildings() {
  static const Sprite all[] = {MakeSprite("castle", house, Castle),
                               MakeSprite("mushroom house", house, Mushroom),
                               MakeSprite("windmill", house, Windmill),
                               MakeSprite("tower block", house, Tower),
                               MakeSprite("ice cream shop", house, IceCreamShop),
                               MakeSprite("donut shop", house, DonutShop)};
  static const MapItemLists lists{{WorldType::Fantasy, {&all[0], &all[1], &all[2]}},
                                  {WorldType::City, {&all[3], &all[4], &all[5]}}};
  return lists;
}

const MapItemLists& GetBosses() {
  static const Sprite dragon = MakeSprite("balloon dragon", boss, Dragon<false>);
  static const Sprite pig = MakeSprite("piggy bank", boss, PiggyBank);
  static const MapItemLists lists{{WorldType::Fantasy, {&dragon}}, {WorldType::City, {&pig}}};
  return lists;
}

const Sprite& GetPricked() {
  static const Sprite pricked = MakeSprite("pricked dragon", boss, Dragon<true>);
  return pricked;
}

const MapItemLists& GetDecorations() {
  static const Sprite all[] = {MakeSmallThing("🌷"), MakeSmallThing("🪨"), MakeSmallThing("🍄"),
                               MakeSmallThing("🌲"), MakeSmallThing("🛴"), MakeSmallThing("🌳")};
  static const MapItemLists lists{{WorldType::Common, {&all[0], &all[1]}},
                                  {WorldType::Fantasy, {&all[2], &all[3]}},
                                  {WorldType::City, {&all[4], &all[5]}}};
  return lists;
}

// ---------------------------------------------------------------- what goes with them

void DrawFlag(Painter& paint, Size size) {
  paint.SoftBox({0, 5}, size, 18, 8, ink.Faded(.3f));
  paint.RoundBox({0, 0}, size, 18, {white, white, 0xCFC8DA_rgb, 4});
}

void DrawCoin(Painter& paint) {
  paint.Ellipse({0, 0}, {52, 52}, {0xFFE48F_rgb, sun, 0xE58A12_rgb, 4});
  paint.Ellipse({0, 0}, {34, 34}, {0xFFC233_rgb, 0xFFDB73_rgb});
}

void DrawDust(Painter& paint, float seconds) {
  for (int i = 0; i < 4; i++) {
    const float part = std::fmod(seconds * 1.8f + i * .25f, 1.f);
    paint.Ellipse({-20 - 46 * part, -6 - 14 * part}, Size{24, 20} * (.4f + part),
                  white.Faded(.7f * (1 - part)));
  }
}

void DrawCoinFountain(Painter& paint, float seconds) {
  for (int i = 0; i < 26; i++) {
    const float time = seconds - i * .09f;
    if (time < 0) continue;
    const float across = std::sin(i * 2.4f) * 260;
    auto place = paint.Place({across * time, -620 * time + 700 * time * time}, 0, .8f);
    DrawCoin(paint);
  }
}

}  // namespace minigames::warrior_adventure
