#include "minigames/hot_dog_dog/fair.h"

namespace minigames::hot_dog_dog {
using namespace app::look;
using namespace palette;
using engine::Mix;

namespace {

constexpr Color mustard = 0xFFD23F_rgb, mustardRim = 0xE5A21B_rgb;
constexpr Color breadLight = 0xFFD796_rgb, bread = 0xF0AE5C_rgb, breadRim = 0xBF772F_rgb;
constexpr Color sausageLight = 0xF2876A_rgb, sausage = 0xD9583F_rgb, sausageRim = 0xA33A27_rgb;
constexpr Color furLight = 0xD98A57_rgb, fur = 0xB9653A_rgb, furRim = 0x8A4323_rgb;

/// To the right, as mustard comes out of its bottle.
void Mustard(Painter& paint, Vector2 from, Vector2 step, int count, float width, float thickness) {
  std::vector<Painter::Knot> line;
  for (int i = 0; i <= count; i++) {
    const float side = i % 2 ? width : -width;
    const Vector2 across = step.x ? Vector2{0, side} : Vector2{side, 0};
    line.push_back({from + step * float(i) + across, thickness, mustardRim});
  }
  paint.Polyline(line);
  for (auto& knot : line) knot = {knot.at - Vector2{0, 3}, thickness - 2, mustard};
  paint.Polyline(line);
}

}  // namespace

// ---------------------------------------------------------------- the fair

void DrawSky(Painter& paint, float width) {
  paint.Gradient({width / 2, 360}, {width, 720}, {fairSky, 0xFFEBCB_rgb});
}

namespace {

/// Pale with distance.
void Tent(Painter& paint, Vector2 foot, float scale, Color light, Color dark) {
  const auto place = paint.Place(foot, 0, scale);
  constexpr char roof[] = R"(<svg viewBox='0 0 240 130'>
    <path d='M120 4 C96 54 54 92 4 112 Q120 140 236 112 C186 92 144 54 120 4 Z' fill='#fff'/></svg>)";
  constexpr char stripe[] = R"(<svg viewBox='0 0 240 130'>
    <path d='M120 4 C112 54 96 96 82 124 Q120 130 158 124 C144 96 128 54 120 4 Z
      M120 4 C96 54 54 92 4 112 L42 119 C78 92 104 54 120 4 Z
      M120 4 C144 54 186 92 236 112 L198 119 C162 92 136 54 120 4 Z' fill='#fff'/></svg>)";
  paint.Gradient({0, 0}, {196, 150}, light);
  for (float x : {-78.f, 0.f, 78.f}) paint.Gradient({x, 0}, {38, 150}, dark);
  paint.Svg(roof, {0, -118}, {240, 130}, light);
  paint.Svg(stripe, {0, -118}, {240, 130}, dark);
  paint.Line({0, -180}, {0, -208}, 5, dark);
  paint.RoundBox({15, -200}, {30, 16}, 4, dark);
}

void Cloud(Painter& paint, Vector2 center, float scale) {
  const auto place = paint.Place(center, 0, scale);
  constexpr Color color = 0xFFE3CB_rgb;
  paint.RoundBox({0, 16}, {200, 40}, 20, color);
  paint.Ellipse({-38, 4}, {84, 68}, color);
  paint.Ellipse({26, -6}, {104, 86}, color);
}

/// From the middle of the upper edge down to a side.
void Lamps(Painter& paint, Vector2 from, Vector2 to) {
  const Vector2 sag = Mix(from, to, .5f) + Vector2{0, 70};
  const auto at = [&](float part) { return Mix(Mix(from, sag, part), Mix(sag, to, part), part); };
  paint.Curve(from, sag, to, 4, 0xC9788A_rgb);
  constexpr Color colors[] = {0xFFF3B8_rgb, 0xFFB1A6_rgb, 0xBFEDE6_rgb};
  for (int i = 0; i < 9; i++) {
    const Vector2 lamp = at((i + .5f) / 9) + Vector2{0, 14};
    paint.SoftSpot(lamp, {60, 60}, colors[i % 3].Faded(.6f));
    paint.Ellipse(lamp, {18, 24}, colors[i % 3]);
  }
}

}  // namespace

void DrawFair(Painter& paint, float width) {
  const float middle = width / 2;
  const Color far = 0xF7A98C_rgb, farther = 0xFBC0A0_rgb;
  Cloud(paint, {middle * .2f, 176}, .9f);
  Cloud(paint, {middle + 60, 230}, .7f);
  {
    const auto wheel = paint.Place({std::max(width - 190, middle + 260), 330});
    for (int i = 0; i < 10; i++) {
      const auto spoke = paint.Place({0, 0}, i * 36);
      paint.Line({0, 0}, {0, -190}, 6, farther);
      paint.RoundBox({0, -196}, {46, 40}, 14, i % 2 ? 0xF8A88F_rgb : 0xF2B6B0_rgb);
    }
    paint.Arc({0, 0}, 170, 9, 0, 360, far);
    for (float side : {-1.f, 1.f}) paint.Line({0, 0}, {side * 90, 270}, 16, far);
    paint.Ellipse({0, 0}, {44, 44}, far);
  }
  paint.Ellipse({middle * .5f, 690}, {width * .9f, 330}, 0xFBC3A6_rgb);
  paint.Ellipse({middle * 1.6f, 700}, {width * .9f, 300}, 0xF8B79B_rgb);
  for (auto [x, scale] : {std::pair{-40.f, .62f}, {110, .85f}, {-560, .8f}, {620, .7f}})
    Tent(paint, {middle + x, 560}, scale, 0xFFDCC6_rgb, 0xF49C88_rgb);
  for (float side : {-1.f, 1.f})
    Lamps(paint, {middle + side * 160, -24}, {middle + side * (middle + 20), 96});
}

void DrawTable(Painter& paint, float width) {
  constexpr float height = 160, stripe = 74;
  paint.SoftBox({0, height / 2 - 12}, {width + 60, height}, 10, 16, ink.Faded(.3f));
  paint.Gradient({0, height / 2}, {width, height}, {white, 0xFFEFE2_rgb});
  for (int i = -int(width / 2 / stripe) - 1; i <= width / 2 / stripe + 1; i++)
    if (i % 2)
      paint.Gradient({i * stripe, height / 2}, {stripe, height}, {0xFF8A7C_rgb, 0xF0645A_rgb});
  paint.Gradient({0, 9}, {width, 18}, {white, 0xFFE3D2_rgb});
  paint.Gradient({0, 21}, {width, 6}, ink.Faded(.12f));
}

void DrawBelt(Painter& paint, const engine::VertexPath& way, float table) {
  constexpr int count = 40;
  const float below = hotDogSize.height / 2 + 4;
  std::vector<Painter::Knot> belt;
  for (int i = 0; i < count; i++) {
    const auto at =
        way.GetPointAtDistance(way.Length() * i / (count - 1), engine::EndOfPath::Stop) *
        engine::Picture::perWorldUnit;
    belt.push_back({{at.x, -at.y + below}, 26, 0x8C4A5E_rgb});
  }
  for (int i = 6; i < count; i += 8) {
    const Vector2 top = belt[i].at;
    paint.Line(top, {top.x, table + 10}, 16, {0xC97B84_rgb, 0xA85C6C_rgb});
  }
  paint.Polyline(belt);
  for (auto& knot : belt) knot = {knot.at - Vector2{0, 5}, 14, 0xC97B84_rgb};
  paint.Polyline(belt);
  for (int i = 0; i < count; i += 2)
    paint.Ellipse(belt[i].at + Vector2{0, 4}, {11, 11}, 0xFFD9C2_rgb);
}

// ---------------------------------------------------------------- things

void DrawHotDog(Painter& paint) {
  const auto [width, height] = hotDogSize;
  paint.Figure("hot dog", {width + 12, height + 16}, [&] {
    paint.RoundBox({0, -10}, {width - 14, height - 30}, 28, {bread, breadRim});
    paint.RoundBox({0, -16}, {width, 40}, 20, {sausageLight, sausage, sausageRim, 3});
    Mustard(paint, {-46, -24}, {13, 0}, 7, 6, 8);
    paint.RoundBox({0, 14}, {width - 8, height - 28}, 27, {0xFFEBC2_rgb, breadLight, breadRim, 5});
    paint.Ellipse({-38, -2}, {26, 9}, white.Faded(.7f), -12);
  });
}

void DrawSign(Painter& paint, Size size) {
  paint.SoftBox({0, 10}, size, 22, 16, ink.Faded(.3f));
  paint.RoundBox({0, 0}, size, 22, {0xE8B37C_rgb, 0xC98B54_rgb, 0x92592B_rgb, 7});
  paint.RoundBox({0, 0}, {size.width - 20, size.height - 20}, 14, {white, cream});
  for (float side : {-1.f, 1.f}) {
    const auto paw = paint.Place({side * (size.width / 2 - 6), -size.height / 2 + 30}, side * 20);
    paint.Ellipse({0, 0}, {52, 46}, {furLight, fur, furRim, 4});
    for (float toe : {-13.f, 0.f, 13.f}) paint.Line({toe, 8}, {toe, 17}, 4, furRim);
  }
}

void DrawCountBubble(Painter& paint) {
  paint.Figure("bite count", {130, 140}, [&] {
    paint.SoftBox({0, 6}, {104, 104}, 52, 10, ink.Faded(.25f));
    paint.Ellipse({-34, 46}, {26, 26}, {cream, cream, creamLip, 4});
    paint.Ellipse({0, 0}, {112, 104}, {white, cream, creamLip, 5});
  });
}

void DrawRays(Painter& paint) {
  for (int i = 0; i < 10; i++) {
    const auto ray = paint.Place({0, 0}, i * 36);
    const Painter::Knot knots[] = {{{0, -60}, 24, white.Faded(.85f)},
                                   {{0, -460}, 190, white.Faded(0)}};
    paint.Polyline(knots);
  }
}

void DrawHotDogRain(Painter& paint, float seconds) {
  const float width = engine::Canvas::GetSize().width;
  for (int i = 0; i < 16; i++) {
    const float y = -470 - i * 7 % 16 * 70 + 620 * seconds;
    if (std::abs(y) > 440) continue;
    const float x = width * (std::fmod(i * .618f, 1.f) - .5f);
    const auto place = paint.Place({x, y}, i * 40 + seconds * (i % 2 ? 150 : -110), .6f);
    DrawHotDog(paint);
  }
}

// ---------------------------------------------------------------- the dog

namespace {

void DogBody(Painter& paint, float belly) {
  const float wide = 168 + 74 * std::min(belly, 1.35f);
  paint.RoundBox({0, 190}, {wide + 116, 400}, 96, {breadLight, bread, breadRim, 6});
  paint.RoundBox({0, 196}, {wide + 44, 400}, 84, {breadRim, bread});
  paint.RoundBox({0, 180}, {wide, 420}, 84, {furLight, fur, furRim, 5});
  Mustard(paint, {0, 60}, {0, 30}, 9, wide * .2f, 17);
}

void Ear(Painter& paint, Vector2 root, float degrees) {
  const auto turned = paint.Place(root, degrees);
  paint.Superellipse({0, 62}, {70, 150}, 2.6f, {0x9B5230_rgb, 0x7E3E20_rgb, 0x5E2B14_rgb, 5});
}

void Eye(Painter& paint, Vector2 at, float size, DogPicture::Mood mood) {
  const auto place = paint.Place(at, 0, size);
  if (mood == DogPicture::Glad) return paint.Arc({0, 6}, 17, 8, 0, 150, ink);
  paint.Ellipse({0, 0}, {50, 54}, white);
  if (mood == DogPicture::Stuffed) {  // dizzy
    paint.Arc({0, 0}, 15, 5, 30, 300, ink);
    return paint.Arc({2, 1}, 6, 5, 210, 200, ink);
  }
  const Vector2 look = mood == DogPicture::Sad ? Vector2{2, 8} : Vector2{9, 6};
  paint.Ellipse(look, {29, 32}, ink);
  paint.Ellipse(look + Vector2{-6, -8}, {10, 10}, white);
  if (mood == DogPicture::Sad) paint.Line({-24, -18}, {20, -32}, 8, furRim);
}

}  // namespace

void DogPicture::Draw(Painter& paint) {
  DogBody(paint, belly);
  const auto neck = paint.Place(head);
  const bool isShut = mood == Sad || mood == Stuffed;
  const float gape = isShut ? 0 : open;
  Ear(paint, {44, -108}, -16 - ears);
  // The mouth, from behind: lower jaw, what is inside, upper jaw.
  {
    const auto jaw = paint.Place({28, -40}, 24 * gape);
    paint.RoundBox({66, 8}, {150, 42}, 21, {furLight, fur, furRim, 5});
    if (gape > .2f) {
      paint.RoundBox({66, -2}, {128, 24}, 12, 0x7A1F33_rgb);
      paint.RoundBox({74, -6}, {100, 20}, 10, {0xFF9DA5_rgb, 0xF2707F_rgb});
    }
  }
  paint.Superellipse({0, -82}, {178, 158}, 2.5f, {furLight, fur, furRim, 6});
  {
    const auto snout = paint.Place({20, -66}, -15 * gape);
    paint.RoundBox({82, 4}, {170, 62}, 31, {0xE9A877_rgb, furLight, fur, 5});
    paint.Ellipse({152, -18}, {50, 40}, {0x5A4A63_rgb, ink});
    paint.Ellipse({144, -28}, {16, 9}, white.Faded(.6f), -20);
    if (mood == Glad) paint.Arc({84, -2}, 34, 7, 180, 100, furRim);
  }
  paint.SoftSpot({22, -40}, {60, 40}, (mood == Stuffed ? 0x9BD46A_rgb : coral).Faded(.6f), .2f);
  Eye(paint, {62, -138}, .86f, mood);
  Eye(paint, {8, -132}, 1, mood);
  Ear(paint, {-62, -122}, 14 + ears);
}

}  // namespace minigames::hot_dog_dog
