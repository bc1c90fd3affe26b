#include "app/look/kit.h"

#include <cmath>

#include "app/look/calculation.h"

namespace app::look {
using namespace palette;
using engine::Mix;

constexpr Color brown = 0x7A4208_rgb;
const ButtonStyle clockButton{0xFFDB73_rgb, sun, 0xE58A12_rgb, brown,
                              "M50 14 A36 36 0 1 1 49.9 14 Z M50 17 A33 33 0 1 0 50.1 17 Z "
                              "M48 32 H52 V49 L65 58 L63 62 L48 53 Z"};
const ButtonStyle skipButton{0xFFDB73_rgb, sun, 0xE58A12_rgb, brown,
                             "M20 26 L48 50 L20 74 Z M52 26 L80 50 L52 74 Z"};
const ButtonStyle pullButton{
    0xFFDB73_rgb, sun, 0xE58A12_rgb, brown,
    "M45 25 L20 50 L45 75 L50 70 L30 50 L50 30 Z M77 25 L52 50 L77 75 L82 70 L62 50 L82 30 Z"};
const ButtonStyle confirmButton{leaf, deepLeaf, 0x14764A_rgb, white,
                                "M18 54 L42 77 L84 30 L78 25 L42 65 L24 48 Z"};
const ButtonStyle leaveButton{0x9DAFF0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, white,
                              "M50 20 L13 52 H27 V79 H73 V52 H87 Z"};
const ButtonStyle closeButton{
    0x9DAFF0_rgb, 0x6C7FD0_rgb, 0x4A5AA8_rgb, white,
    "M22 30 L30 22 L50 42 L70 22 L78 30 L58 50 L78 70 L70 78 L50 58 L30 78 L22 70 L42 50 Z"};

namespace {

/// Looks random, from 0 to 1, and is always the same for the same arguments.
float Scatter(int index, int series) {
  const float wave = std::sin(index * 12.99f + series * 78.23f) * 4375.85f;
  return wave - std::floor(wave);
}

/// A wide shadow for the height, a narrow one for the contact.
void DropShadow(Painter& paint, Vector2 center, Size size, float radius) {
  const Size wide{size.width - 6, size.height - 6};
  paint.SoftBox({center.x, center.y + 10}, wide, radius, 18, ink.Faded(.2f));
  paint.SoftBox({center.x, center.y + 4}, size, radius, 6, ink.Faded(.14f));
}

/// A button's lip, and on it the face that a finger pushes down.
void Cap(Painter& paint, float diameter, float height, const ButtonStyle& style, float pressed) {
  const Size size{diameter, diameter};
  paint.Ellipse({0, height}, size, style.lip);
  auto face = paint.Place({0, pressed * (height - 2)});
  paint.Ellipse({0, 0}, size, {style.top, style.face});
  paint.Arc({0, 0}, diameter / 2 - 7, 4, -35, 76, white.Faded(.55f));
  std::string svg = "<svg viewBox='0 0 100 100'><path fill='#fff' stroke='#fff' stroke-width='9' ";
  svg += "stroke-linejoin='round' d='" + std::string(style.icon) + "'/></svg>";
  paint.Svg(svg, {0, -1}, size * .63f, style.ink);
}

// The drop that lives on the timer, around the middle of its body.
constexpr Color dropLight = 0xBDEE86_rgb, drop = 0x8FD14F_rgb, dropRim = 0x5EA52B_rgb;

void DropEye(Painter& paint, float x, Mood mood) {
  if (mood == Mood::Cheering) return paint.Arc({x, -1}, 8, 5.5f, 0, 152, ink);
  const bool afraid = mood == Mood::Afraid;
  const float look = afraid ? 0 : mood == Mood::Talking ? -4 : -2;
  paint.Ellipse({x, -4}, afraid ? Size{30, 34} : Size{25, 28}, white);
  paint.Ellipse({x + look, -3}, afraid ? Size{10, 10} : Size{15, 17}, ink);
  if (!afraid) paint.Ellipse({x + look - 3, -8}, {5.5f, 5.5f}, white);
}

void DropMouth(Painter& paint, Mood mood) {
  if (mood == Mood::Calm) return paint.Arc({0, 11}, 9, 4.5f, 180, 136, ink);
  if (mood == Mood::Afraid) {
    paint.Curve({-12, 23}, {-6, 15}, {0, 22}, 4.5f, ink);
    return paint.Curve({0, 22}, {6, 28}, {12, 20}, 4.5f, ink);
  }
  paint.Ellipse({0, 18}, {19, 16}, ink);
  paint.Ellipse({0, 22}, {11, 7}, coral);
}

void Drop(Painter& paint, Mood mood) {
  const bool afraid = mood == Mood::Afraid;
  for (float side : {-1.f, 1.f}) {
    if (afraid) paint.Curve({side * 38, 14}, {side * 50, 26}, {side * 30, 26}, 12, drop);
    if (mood == Mood::Cheering || (mood == Mood::Talking && side < 0))
      paint.Curve({side * 36, 9}, {side * 56, 4}, {side * 60, -20}, 13, drop);
  }
  const Size body = afraid ? Size{84, 78} : Size{94, 72};
  paint.Ellipse({4, -50}, {15, 15}, dropLight);
  paint.Ellipse({0, -37}, {32, 30}, dropLight);
  paint.RoundBox({0, 0}, body, 37, {dropLight, drop, dropRim, 6});
  paint.Ellipse({-27, -17}, {17, 10}, white.Faded(.75f), -32);
  for (float side : {-1.f, 1.f}) {
    if (!afraid) paint.SoftSpot({side * 35, 10}, {20, 14}, (0xFF8F7A_rgb).Faded(.7f));
    DropEye(paint, side * 18, mood);
  }
  DropMouth(paint, mood);
}

void Puddle(Painter& paint) {
  paint.Ellipse({0, 35}, {150, 32}, {dropLight, drop, dropRim, 6});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 89, 40}, {18, 11}, drop);
    paint.Ellipse({side * 84, 16 - side * 4}, {10, 10}, drop);
    paint.Line({side * 22 - 7, 26}, {side * 22 + 7, 38}, 5, ink);
    paint.Line({side * 22 + 7, 26}, {side * 22 - 7, 38}, 5, ink);
  }
}

/// What the hour does to the meadow.
struct Light {
  Color sky[4];  // from the top to the horizon
  Color cloud;
  bool dusk;
  Color On(Color thing) const {
    const Color cool{thing.red * .56f, thing.green * .74f, thing.blue * .92f};
    return dusk ? Mix(cool, 0x6E7CC8_rgb, .16f) : thing;
  }
  Fill On(Color top, Color bottom) const { return {On(top), On(bottom)}; }
};

/// In one colour: gradients of overlapping shapes would show their seams.
void Cloud(Painter& paint, Vector2 center, float scale, Color color) {
  auto place = paint.Place(center, 0, scale);
  paint.RoundBox({0, 16}, {200, 46}, 23, color);
  paint.Ellipse({-38, 4}, {84, 72}, color);
  paint.Ellipse({26, -8}, {104, 94}, color);
}

void Tree(Painter& paint, Vector2 foot, float scale, const Light& light) {
  auto place = paint.Place(foot, 0, scale);
  paint.SoftSpot({6, 0}, {90, 16}, ink.Faded(.18f));
  paint.RoundBox({0, -30}, {10, 64}, 5, light.On(0xA98A70_rgb));
  paint.Ellipse({0, -88}, {78, 96}, light.On(0x9BD6B1_rgb, 0x74BF93_rgb));
  paint.Ellipse({-10, -104}, {38, 44}, light.On(0xB4E3C5_rgb));
}

void Flower(Painter& paint, Vector2 center, Color petals, const Light& light) {
  auto place = paint.Place(center);
  paint.SoftSpot({2, 11}, {26, 10}, ink.Faded(.22f));
  for (float turn = -.3f; turn < 5.9f; turn += 1.2566f)
    paint.Ellipse({6.5f * std::cos(turn), 6.5f * std::sin(turn)}, {9, 9}, light.On(petals));
  paint.Ellipse({0, 0}, {7, 7}, light.On(0xF5A524_rgb));
}

void Hills(Painter& paint, float width, const Light& light) {
  const float middle = width / 2;
  constexpr float heights[] = {0, 220, 400, 500};
  paint.Gradient({middle, 550}, {width, 102}, light.sky[3]);
  SkyGradient(paint, width, light.sky, heights);
  Cloud(paint, {width * .14f, 226}, 1.15f, Mix(light.sky[1], light.cloud, .45f));
  Cloud(paint, {width * .91f, 212}, .85f, Mix(light.sky[1], light.cloud, .45f));
  paint.Ellipse({width * .15f, 770}, {width * .95f, 600}, light.On(0xD2EEDC_rgb, 0xAEDCC2_rgb));
  paint.Ellipse({width * .9f, 790}, {width, 660}, light.On(0xC2E8D0_rgb, 0x9AD3B4_rgb));
  Tree(paint, {58, 557}, 1.1f, light);
  Tree(paint, {128, 538}, .8f, light);
  if (width > 1100) {  // else the panels need the room
    Cloud(paint, {middle - 316, 136}, .5f, Mix(light.sky[0], light.cloud, .85f));
    Cloud(paint, {middle + 318, 142}, .55f, Mix(light.sky[0], light.cloud, .85f));
    Tree(paint, {width - 285, 489}, .62f, light);
    Tree(paint, {width - 236, 488}, .78f, light);
  }
  paint.Ellipse({middle, 1012}, {width * 1.7f, 912}, light.On(0xC4EDB8_rgb, 0x6CBF86_rgb));
  paint.Ellipse({middle, 1017}, {width * 1.7f, 900}, light.On(0xA2E0A4_rgb, 0x5DB77B_rgb));
  constexpr Color petals[] = {white, 0xFFE08A_rgb, 0xFFC4BC_rgb};
  for (int i = 0; i < 10; i++)
    Flower(paint, {38 + (width - 270) * i / 9, 634.f + i * 37 % 5 * 15}, petals[i % 3], light);
  for (float side : {-1.f, 1.f})
    for (int i = 0; i < 4; i++)
      paint.Ellipse({middle + side * (middle - 8 - i * 34), 730.f + i * 5}, {46, 110.f - i * 16},
                    light.On(0x55B478_rgb, 0x3F9A64_rgb), side * (12 + i * 14));
}

}  // namespace

void Panel(Painter& paint, Size size, float radius) {
  DropShadow(paint, {0, 4}, {size.width, size.height + 8}, radius);
  paint.RoundBox({0, 0}, size, radius, {white, cream, creamLip, 6});
}

void Awning(Painter& paint, Size size) {
  constexpr float stripe = 80;
  paint.SoftBox({0, 8}, {size.width + stripe, size.height}, 30, 18, ink.Faded(.3f));
  for (int i = -int(size.width / 2 / stripe) - 1; i <= size.width / 2 / stripe + 1; i++)
    paint.RoundBox({i * stripe, -stripe / 2}, {stripe, size.height + stripe}, stripe / 2,
                   i % 2 ? Fill{white, 0xFFE9DC_rgb, 0xE3C4B4_rgb, 6}
                         : Fill{0xFF9184_rgb, 0xF4685C_rgb, 0xC94A45_rgb, 6});
}

void RoundButton(Painter& paint, float diameter, const ButtonStyle& style, float pressed) {
  DropShadow(paint, {0, 5}, {diameter, diameter + 6}, diameter / 2);
  Cap(paint, diameter, 8, style, pressed);
}

void TouchRing(Painter& paint, float diameter, float part) {
  const float thickness = 10 * (1 - part);
  if (part > 0 && part < 1)
    paint.Arc({0, 0}, diameter / 2 + 26 * EaseOut(part), thickness, 0, 360, white.Faded(.8f));
}

void FormulaPanel(Painter& paint, const std::string& question, const std::string& answer) {
  const std::string formula = Written(question);
  const float formulaWidth = paint.TextWidth(formula, 84);
  const float slotWidth = AnswerWidth(paint, answer);
  const float width = formulaWidth + slotWidth + 80;
  Panel(paint, {width, 104}, 34);
  auto left = paint.Place({width / -2, 0});
  paint.Text(formula, {34 + formulaWidth / 2, -2}, 84, ink);
  const float slot = width - 24 - slotWidth / 2;
  AnswerSlot(paint, {slot, 0}, {slotWidth, 72}, answer);
}

void SpeechBubble(Painter& paint, Size size) {
  constexpr char tail[] = R"(<svg viewBox='0 0 100 70'>
    <path d='M0 6 C30 30 60 48 98 66 C80 40 74 20 74 0 L0 0 Z' fill='#e3dccb'/>
    <path d='M0 0 C30 24 60 42 94 58 C78 36 74 16 74 0 Z' fill='#fffbf2'/></svg>)";
  Panel(paint, size, 40);
  paint.Svg(tail, {size.width / 2 - 62, size.height / 2 + 22}, {78, 54});
  paint.RoundBox({0, 0}, size, 40, {white, cream});  // once more, over the tail's root
}

void Praise(Painter& paint, const std::string& text, Color rim) {
  paint.Text(text, {0, 8}, 116, ink.Faded(.25f), 8);
  paint.Text(text, {0, 0}, 116, rim, 8);
  paint.Text(text, {0, 0}, 116, white);
}

void Rocket(Painter& paint) { paint.Emoji("🚀", {0, 0}, 124, -45); }

void RocketTrail(Painter& paint, float seconds) {
  for (float far = std::min(1.f, seconds * 3); far > -.01f; far -= .08f)
    paint.SoftSpot({8 * std::sin(far * 9), 62 + 150 * far}, Size{1, 1} * (34 + 58 * far),
                   engine::Mix(0xFF8A3C_rgb, white, std::min(1.f, far * 4)).Faded(.95f - .9f * far),
                   .35f);
}

void Sparks(Painter& paint, int count, float near, float far, float size,
            std::initializer_list<Color> colors) {
  for (int i = 0; i < count; i++) {
    auto ray = paint.Place({0, 0}, i * 360.f / count);
    paint.Ellipse({0, i % 2 ? -far : -near}, {size, size}, colors.begin()[i % colors.size()]);
  }
}

void Pill(Painter& paint, const std::string& text) {
  paint.RoundBox({0, 2}, {paint.TextWidth(text, 48) + 52, 62}, 31, 0xC9680A_rgb);
  paint.Text(text, {0, 0}, 48, white);
}

void GroundShadow(Painter& paint, Vector2 center, Size size) {
  paint.SoftSpot(center, size, ink.Faded(.4f), .3f);
}

void Confetti(Painter& paint, Vector2 origin, float seconds) {
  constexpr Color colors[] = {sun, coral, aqua, leaf, lilac};
  for (int i = 0; i < 84 && seconds > 0; i++) {
    const float flight = 1 - std::exp(-(3 + 5 * Scatter(i, 1)) * seconds), angle = i * 2.4f;
    const float reach = (150 + 24 * std::sqrt(float(i))) * flight;
    const float rise = 160 * flight - 50 * seconds * seconds - reach * .8f * std::sin(angle);
    const Vector2 at{origin.x + reach * 1.55f * std::cos(angle), origin.y - rise};
    const float size = (.65f + .16f * (i * 7 % 5)) * std::min(1.f, seconds * 8);
    const Color color = colors[i % 5].Faded(std::clamp(2.4f - seconds, 0.f, 1.f));
    auto place = paint.Place(at, i * 47 + seconds * (i % 2 ? 200 : -160), size);
    if (i % 3 == 0) paint.RoundBox({0, 0}, {10, 10}, 5, color);
    if (i % 3 == 1) paint.RoundBox({0, 0}, {17, 9}, 3, color);
    if (i % 3 == 2) paint.Curve({-12, 0}, {0, 9}, {12, 0}, 5, color);
  }
}

void TimerRing(Painter& paint, float timeLeft) {
  DropShadow(paint, {0, 5}, {160, 164}, 82);
  paint.Ellipse({0, 0}, {160, 160}, {white, cream, 0xD3CCBC_rgb, 8});
  paint.Arc({0, 0}, 70, 13, 0, 360, 0xE4E0D6_rgb);
  const float half = 180 * timeLeft;
  if (half > 0) paint.Arc({0, 0}, 70, 13, half, 2 * half, timeLeft < .2f ? coral : aqua);
}

void TimerButton(Painter& paint, const ButtonStyle& style, float pressed) {
  Cap(paint, 112, 6, style, pressed);
}

void Character(Painter& paint, Mood mood) {
  if (mood == Mood::Splat) return Puddle(paint);
  Drop(paint, mood);
}

void SkyGradient(Painter& paint, float width, const Color (&sky)[4], const float (&heights)[4]) {
  for (int i = 0; i < 3; i++)
    paint.Gradient({width / 2, (heights[i] + heights[i + 1]) / 2},
                   {width, heights[i + 1] - heights[i]}, {sky[i], sky[i + 1]});
}

void Meadow(Painter& paint, float width) {
  Hills(paint, width, {{0x86D1F6_rgb, 0xBFE9FA_rgb, 0xEAF8FA_rgb, 0xFFF7E0_rgb}, white, false});
}

void Evening(Painter& paint, float width) {
  Hills(paint, width,
        {{0x6478C4_rgb, 0x8F9BDB_rgb, 0xC3B5E6_rgb, 0xF0C9DA_rgb}, 0xB9BDE8_rgb, true});
}

void Room(Painter& paint, float width) {
  const float middle = width / 2, window = width * .2f, shelf = width * .78f;
  paint.Gradient({middle, 250}, {width, 500}, {0xFFF1DC_rgb, 0xFFE3C2_rgb});
  for (float x = 20; x < width; x += 80) paint.RoundBox({x, 250}, {34, 500}, 0, white.Faded(.35f));
  paint.RoundBox({window, 260}, {230, 200}, 24, 0xE9C39A_rgb);
  paint.RoundBox({window, 256}, {206, 176}, 14, {0xA8DFF7_rgb, 0xDDF4FB_rgb});
  paint.RoundBox({window, 256}, {10, 176}, 0, 0xF3D5B2_rgb);
  paint.RoundBox({window, 256}, {206, 10}, 0, 0xF3D5B2_rgb);
  paint.RoundBox({shelf, 262}, {300, 18}, 9, 0xD9A06C_rgb);
  paint.Emoji("🪴", {shelf - 84, 208}, 92);
  paint.Emoji("🍯", {shelf + 6, 214}, 78);
  paint.Emoji("📚", {shelf + 90, 214}, 78);
  paint.Gradient({middle, 610}, {width, 230}, {0xE6B184_rgb, 0xC98D5E_rgb});
  paint.RoundBox({middle, 500}, {width + 10, 22}, 0, 0xFFF6E8_rgb);
  for (int i = -8; i <= 8; i++)
    paint.Line({middle + i * 110, 512}, {middle + i * 190, 730}, 3, (0xB97C4E_rgb).Faded(.35f));
}

void Sea(Painter& paint, float width) {
  paint.Gradient({width / 2, 360}, {width, 720}, {0x8FE1EE_rgb, 0x2E9CC4_rgb});
  for (int i = 0; i < 5; i++)
    paint.RoundBox({width * (.1f + .2f * i), 250}, {70.f + i % 2 * 50, 900}, 35,
                   {white.Faded(.13f), white.Faded(0)}, 18);
  paint.Ellipse({width / 2, 800}, {width * 1.5f, 420}, {0xFCE9BE_rgb, 0xEDC98B_rgb});
  paint.Ellipse({width * .12f, 720}, {width * .5f, 300}, {0xF7DCA6_rgb, 0xE3BA78_rgb});
  for (int i = 0; i < 16; i++) {
    auto bubble = paint.Place({width * Scatter(i, 1), 120 + 430 * Scatter(i, 2)});
    const Size size = Size{10, 10} * (1 + i % 4 * .7f);
    paint.Ellipse({0, 0}, size, white.Faded(.35f));
    paint.Ellipse({size.width * -.18f, size.height * -.2f}, size * .3f, white.Faded(.8f));
  }
  paint.Emoji("🪸", {width * .08f, 590}, 120);
  paint.Emoji("🐚", {width * .27f, 650}, 66);
  paint.Emoji("🐠", {width * .2f, 330}, 96);
  paint.Emoji("🐡", {width * .82f, 300}, 96);
}

void Space(Painter& paint, float width) {
  paint.Gradient({width / 2, 360}, {width, 720}, {0x2B2C6E_rgb, 0x6C57B5_rgb});
  for (int i = 0; i < 70; i++)
    paint.Ellipse({width * Scatter(i, 1), 600 * Scatter(i, 2)}, Size{1, 1} * (3 + i % 3 * 2),
                  white.Faded(.35f + .2f * (i % 3)));
  paint.SoftSpot({width * .8f, 240}, {420, 420}, (0xFFD9A0_rgb).Faded(.35f));
  paint.Ellipse({width * .8f, 240}, {170, 170}, {0xFFC98A_rgb, 0xE98D6B_rgb});
  paint.Ellipse({width / 2, 980}, {width * 1.5f, 760}, {0xB9A9E8_rgb, 0x8672C9_rgb});
  for (int i = 0; i < 7; i++)
    paint.Ellipse({width * (.08f + .14f * i), 660.f + i * 53 % 40},
                  {70.f + i % 3 * 26, 22.f + i % 3 * 6}, (0x7A66BE_rgb).Faded(.7f));
  paint.Emoji("🛸", {width * .2f, 280}, 120);
}

void Pitch(Painter& paint, float width) {
  const float middle = width / 2;
  constexpr Color shirts[] = {0xF7B7A3_rgb, 0xF9D59A_rgb, 0xA9D8E8_rgb, 0xC3B5E6_rgb, 0xB5DFB8_rgb};
  paint.Gradient({middle, 170}, {width, 340}, {0x86D1F6_rgb, 0xEAF8FA_rgb});
  for (int i = 0; i * 11 < width + 99; i++)
    paint.Ellipse({i / 3 * 33.f, 250.f + i % 3 * 26 + i / 3 % 2 * 6}, {34, 40}, shirts[i * 2 % 5]);
  paint.Gradient({middle, 338}, {width, 40}, {0xFFFFFF_rgb, 0xE7EDF2_rgb});
  paint.Gradient({middle, 540}, {width, 370}, {0x8FDB8C_rgb, 0x62BD77_rgb});
  for (float y = 372; y < 720; y += 92) paint.Gradient({middle, y}, {width, 46}, white.Faded(.12f));
  paint.Arc({middle, 760}, 260, 8, 0, 160, white.Faded(.8f));
  auto goal = paint.Place({middle, 372});
  for (float x = -160; x < 170; x += 20) paint.Line({x, -120}, {x, 0}, 2, white.Faded(.6f));
  for (float y = -100; y < 0; y += 20) paint.Line({-170, y}, {170, y}, 2, white.Faded(.6f));
  for (float x : {-176.f, 176.f}) paint.Line({x, 0}, {x, -126}, 10, white);
  paint.Line({-176, -126}, {176, -126}, 10, white);
}

}  // namespace app::look
