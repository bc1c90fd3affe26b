#include "minigames/warrior_adventure/worlds.h"

namespace minigames::warrior_adventure {
using namespace app::look;
using namespace palette;
using engine::Sprite;

namespace {

// ---------------------------------------------------------------- the maps

/// A sheet of paper on a table.
void Sheet(Painter& paint, float width, Fill paper) {
  const Vector2 middle{width / 2, 360};
  paint.Gradient(middle, {width, 720}, {0x8A5A44_rgb, 0x6A3F34_rgb});
  paint.SoftBox({width / 2, 368}, {width - 20, 704}, 26, 16, ink.Faded(.5f));
  paint.RoundBox(middle, {width - 24, 700}, 26, paper);
}

/// All lands as one, with a coast around them.
void Land(Painter& paint, float width, Color coast, Fill ground) {
  const struct {
    Vector2 at;  // in parts of the width, and from above
    Size size;
  } parts[] = {{{.16f, 330}, {.34f, 420}}, {{.4f, 440}, {.4f, 470}}, {{.5f, 270}, {.5f, 330}},
               {{.66f, 450}, {.36f, 420}}, {{.82f, 280}, {.32f, 400}}};
  for (float grown : {26.f, 10.f, 0.f})
    for (auto& [at, size] : parts)
      paint.Ellipse({at.x * width, at.y}, {size.width * width + grown, size.height + grown},
                    grown > 20 ? Fill(coast.Faded(.35f)) : grown > 0 ? Fill(coast) : ground);
}

}  // namespace

void DrawKingdom(Painter& paint, float width) {
  Sheet(paint, width, {0xFBEFCF_rgb, 0xF3DCA9_rgb});
  Land(paint, width, 0xC79A5B_rgb, 0xD5E8A4_rgb);
}

void DrawTown(Painter& paint, float width) {
  Sheet(paint, width, {0xCBEBF2_rgb, 0xA5D6E6_rgb});
  Land(paint, width, 0x7F8FDB_rgb, 0xE9EBF7_rgb);
}

// ---------------------------------------------------------------- buildings

namespace {

constexpr Size house{140, 136};

Sprite MakeSprite(std::string name, Size size, void (*draw)(Painter&)) {
  return {name, size, [=](Painter& paint) { paint.Figure(name, size * 1.2f, [&] { draw(paint); }); }};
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
  paint.RoundBox({0, 20}, {80, 96}, 18, {white, 0xDDE3F2_rgb});
  paint.Superellipse({0, -26}, {84, 50}, 2.2f, {aqua, deepAqua});
  for (float turn : {20.f, 110.f, 200.f, 290.f}) {
    auto blade = paint.Place({0, -24}, turn);
    paint.RoundBox({0, -26}, {18, 42}, 4, {0xFFE7AE_rgb, sun});
    paint.Line({0, 0}, {0, -46}, 4, 0x8A5A44_rgb);
  }
  paint.Ellipse({0, -24}, {15, 15}, 0x8A5A44_rgb);
}

void Tower(Painter& paint) {
  paint.Line({0, -68}, {0, -50}, 4, ink);
  paint.RoundBox({0, 8}, {92, 120}, 10, {0x8FC7F5_rgb, 0x4F86D8_rgb});
  for (float y : {-34.f, -10.f})
    for (float x : {-26.f, 0.f, 26.f}) paint.RoundBox({x, y}, {16, 15}, 4, 0xFFF1A8_rgb);
}

void Shop(Painter& paint) {
  paint.RoundBox({0, 20}, {126, 96}, 10, {0xFFE1C2_rgb, 0xF2B98A_rgb});
  for (int i = -2; i <= 2; i++)
    paint.RoundBox({i * 27.f, -28}, {27, 44}, 12, i % 2 ? Fill(white) : Fill(coral));
  paint.Emoji("🍦", {0, -52}, 40);
}

void Cinema(Painter& paint) {
  paint.RoundBox({0, 14}, {112, 108}, 14, {0xC4B0F4_rgb, 0x8F74D8_rgb});
  paint.RoundBox({0, -34}, {132, 46}, 12, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 5});
  for (float x : {-40.f, 0.f, 40.f}) paint.Emoji("⭐", {x, -34}, 28);
}

/// Where a mouse lives.
void Cheese(Painter& paint) {
  paint.Superellipse({0, 10}, {150, 112}, 3.2f, {0xFFE48F_rgb, sun, 0xE58A12_rgb, 7});
  for (auto [x, y, size] : {engine::Vector3{-44, -18, 26}, {-8, -28, 17}, {46, -16, 30}})
    paint.Ellipse({x, y}, {size, size}, 0xE9A32A_rgb);
  paint.Line({16, -74}, {16, -44}, 4, ink);
  paint.RoundBox({29, -66}, {26, 16}, 4, coral);
}

// ---------------------------------------------------------------- bosses

constexpr Size boss{190, 200};

/// A fierce one, were it not for the knot.
void Dragon(Painter& paint) {
  constexpr Fill skin{0xC9A6FF_rgb, 0x8B5FE0_rgb, 0x6440B0_rgb, 6};
  paint.Ellipse({70, 84}, {26, 20}, skin.bottom);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 82, 6}, {54, 34}, {coral, 0xC94A45_rgb}, side * -35);
    paint.Ellipse({side * 38, -88}, {18, 44}, {0xFFE48F_rgb, sun}, side * 18);
  }
  paint.Superellipse({0, 6}, {160, 172}, 2.2f, skin);
  paint.Ellipse({-40, -52}, {34, 18}, white.Faded(.6f), -35);
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 28 - 6, -38}, {36, 38}, white);
    paint.Ellipse({side * 28 - 12, -35}, {17, 20}, ink);
    paint.Line({side * 44 - 6, -66}, {side * 14 - 6, -56}, 8, skin.rim);
  }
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

template <int number>
void Bush(Painter& paint) {
  constexpr const char* things[] = {"🌷", "🪨", "🍄", "🌲", "🛴", "🌳"};
  paint.SoftSpot({0, 22}, {54, 16}, ink.Faded(.25f), .3f);
  paint.Emoji(things[number], {0, 0}, 48);
}

}  // namespace

const MapItemLists& GetHomes() {
  static const Sprite home = MakeSprite("cheese house", {150, 140}, Cheese);
  static const MapItemLists lists{{WorldType::Fantasy, {&home}}, {WorldType::City, {&home}}};
  return lists;
}

const MapItemLists& GetBuildings() {
  static const Sprite all[] = {
      MakeSprite("castle", house, Castle),   MakeSprite("mushroom house", house, Mushroom),
      MakeSprite("windmill", house, Windmill), MakeSprite("tower block", house, Tower),
      MakeSprite("ice cream shop", house, Shop), MakeSprite("cinema", house, Cinema)};
  static const MapItemLists lists{{WorldType::Fantasy, {&all[0], &all[1], &all[2]}},
                                  {WorldType::City, {&all[3], &all[4], &all[5]}}};
  return lists;
}

const MapItemLists& GetBosses() {
  static const Sprite dragon = MakeSprite("balloon dragon", boss, Dragon);
  static const Sprite pig = MakeSprite("piggy bank", boss, PiggyBank);
  static const MapItemLists lists{{WorldType::Fantasy, {&dragon}}, {WorldType::City, {&pig}}};
  return lists;
}

const MapItemLists& GetDecorations() {
  constexpr Size small{54, 54};
  static const Sprite all[] = {MakeSprite("tulip", small, Bush<0>), MakeSprite("stone", small, Bush<1>),
                               MakeSprite("toadstool", small, Bush<2>), MakeSprite("fir", small, Bush<3>),
                               MakeSprite("scooter", small, Bush<4>), MakeSprite("tree", small, Bush<5>)};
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
