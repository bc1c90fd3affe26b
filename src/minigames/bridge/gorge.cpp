#include "minigames/bridge/gorge.h"

#include "minigames/framework/round_set.h"

namespace minigames::bridge {
using namespace app::look;
using namespace palette;
using engine::Node;
using engine::Vector3;
using framework::AddDrawing;
using framework::unit;

// ---------------------------------------------------------------- the place

namespace {

void Cloud(Painter& paint, Vector2 at, float size) {
  const auto place = paint.Place(at, 0, size);
  for (auto [x, y, wide] : {std::tuple{-52.f, 6.f, 80.f}, {0, -14, 104}, {54, 4, 84}})
    paint.Ellipse({x, y}, {wide, wide * .7f}, {white, 0xFFF1E4_rgb});
  paint.RoundBox({0, 18}, {190, 40}, 20, {0xFFF8F0_rgb, 0xFFE9D8_rgb});
}

/// Rocks with flat tops, as the river has left them.
void Mesas(Painter& paint, float width, float foot, float step, float high, Fill fill) {
  for (int i = 0; i * step < width + step; i++) {
    const float tall = high * (.65f + .35f * std::sin(i * 2.3f + step)), x = i * step;
    paint.RoundBox({x, foot - tall / 2}, {step * .82f, tall}, 26, fill);
    paint.RoundBox({x + step * .4f, foot - tall * .3f}, {step * .7f, tall * .6f}, 22, fill);
  }
}

}  // namespace

void DrawGorge(Painter& paint, float width) {
  constexpr float shore = 418;
  SkyGradient(paint, width, {0x8ED6E8_rgb, 0xC9ECEB_rgb, 0xFFF6E0_rgb, 0xFFE3C4_rgb},
              {0, 150, 310, shore});
  paint.SoftSpot({width * .68f, 250}, {420, 420}, (0xFFE9A8_rgb).Faded(.8f), .12f);
  paint.Ellipse({width * .68f, 250}, {92, 92}, 0xFFF7D6_rgb);
  Cloud(paint, {width * .17f, 196}, .9f);
  Cloud(paint, {width * .88f, 168}, .7f);
  Mesas(paint, width, shore + 20, 210, 190, {0xF9D3C0_rgb, 0xFCE4D4_rgb});
  Mesas(paint, width, shore + 20, 290, 104, {0xF0B297_rgb, 0xF6CDB5_rgb});
  // A waterfall, far away.
  const float fall = width * .42f;
  paint.RoundBox({fall, shore - 62}, {54, 140}, 16, {white, 0xD9F4F2_rgb});
  for (float x : {-14.f, 4.f, 17.f})
    paint.RoundBox({fall + x, shore - 56}, {5, 110}, 2, (0x9ADDE0_rgb).Faded(.7f));
  paint.Gradient({width / 2, (shore + 720) / 2}, {width, 720 - shore},
                 {0x8FE0D6_rgb, 0x2495AE_rgb});
  paint.Gradient({width / 2, shore + 3}, {width, 7}, white.Faded(.7f));
  paint.SoftSpot({fall, shore + 8}, {170, 34}, white, .3f);
  for (int i = 0; i < 46; i++) {  // light on the waves, longer where it is near
    const float low = std::fmod(i * 37.f, 290.f), wide = 26 + low * .3f;
    paint.Arc({std::fmod(i * 283.f, width), shore + 16 + low + wide}, wide, 3 + low * .012f, 0, 50,
              white.Faded(.42f));
  }
}

// ---------------------------------------------------------------- what can be stood on

namespace {

constexpr Fill wood{0xFFEDC8_rgb, 0xFBD597_rgb, 0xB5763F_rgb, 10};
constexpr Fill post{0xC98D5C_rgb, 0x8F5B42_rgb};

/// What there are many of: all show one picture.
engine::Drawing& AddFigure(Node& parent, const std::string& name, int order, Size size,
                           std::function<void(Painter&)> draw) {
  return AddDrawing(parent, name, {}, order, [=](Painter& paint) {
    paint.Figure("bridge " + name, size, [&] { draw(paint); });
  });
}

void DrawBoard(Painter& paint, Size size) {
  paint.RoundBox({0, 0}, size, 18, wood);
  for (float x : {-.5f, .5f})
    for (float y : {-.5f, .5f})
      paint.Ellipse({x * (size.width - 26), y * (size.height - 26)}, {8, 8}, 0x9A6236_rgb);
}

engine::Label& AddNumber(Node& board, float height) {
  auto& number = board.AddChild("Number").Add<engine::Label>("", height);
  number.order = 2;
  return number;
}

engine::Label& AddSign(Node& cliff, Vector3 place, float width) {
  const auto draw = [=](Painter& paint) { DrawBoard(paint, {width, 140}); };
  return AddNumber(AddDrawing(cliff, "Sign", place, 1, draw).node, 108);
}

/// It can be pressed around its middle.
Plank& AddPlank(Node& node, Size touch) {
  auto& plank = node.Add<Plank>();
  plank.collider = &node.Add<engine::TouchArea>();
  plank.collider->size = touch;
  plank.plankAnimator = &node.Add<engine::Animator>();
  return plank;
}

}  // namespace

Plank& BuildPlank(Node& parent, float length) {
  Node& node = parent.AddChild("Plank");
  Plank& plank = AddPlank(node, {length + 36, 270});
  plank.length = length * unit;
  AddFigure(node, "Post", -1, {90, 660}, [](Painter& paint) {
    paint.Ellipse({0, 306}, {76, 20}, white.Faded(.75f));
    paint.RoundBox({0, 160}, {24, 296}, 6, post);
    paint.Ellipse({0, 309}, {46, 11}, 0x63C4C8_rgb);
  });
  const auto draw = [=](Painter& paint) { DrawBoard(paint, {length, 100}); };
  auto& board = AddFigure(node, "Board" + std::to_string(int(length)), 1, {length + 8, 130}, draw);
  Node& body = board.node;
  plank.plankValueText = &AddNumber(body, 88);
  const auto turn = [&body](float degrees) {
    body.rotation = engine::Quaternion::Euler(0, 0, degrees);
  };
  plank.plankAnimator->Add({.name = "Sways", .seconds = 3, .loops = true, .pose = [=](float time) {
                              turn(2.5f * std::sin(time * 120 * engine::radian + length));
                            }});
  plank.plankAnimator->Add(
      {.name = "Holds", .seconds = .7f, .trigger = "Hold", .pose = [&](float time) {
         board.tint = 0xB6F7A6_rgb;
         body.position.y = -.5f * std::sin(time * 18) * (1 - time / .7f);
       }});
  plank.plankAnimator->Add(
      {.name = "Falls", .seconds = .6f, .trigger = "Fall", .pose = [=, &body](float time) {
         turn(260 * time);
         body.position = {-2 * time, 3 * time - 22 * time * time};
         if (time >= .6f) body.scale = {};
       }});
  return plank;
}

namespace {

/// The wall of the gorge, to the right of the origin. Its top is as high as the planks'.
void DrawCliff(Painter& paint) {
  const auto middle = paint.Place({700, 165});
  paint.Figure("bridge cliff", {1480, 500}, [&] {
    const auto corner = paint.Place({-700, -230});
    paint.Ellipse({710, 444}, {1440, 40}, white.Faded(.75f));
    paint.RoundBox({700, 236}, {1380, 416}, 54, {0xF0AE86_rgb, 0xB5635C_rgb});
    for (int i = 0; i < 36; i++) {  // layers of stone, none as long as the other
      const float x = 130.f + i / 6 * 225 + i % 6 * 83 % 190, y = 112.f + i % 6 * 54 + i * 31 % 17;
      paint.RoundBox({x, y}, {90.f + i * 61 % 150, 13.f + i % 3 * 5}, 9,
                     (i % 2 ? 0xFFCDA4_rgb : 0x9C4F50_rgb).Faded(i % 2 ? .4f : .2f));
    }
    for (int i = 0; i < 30; i++)  // grass hangs over the edge
      paint.Ellipse({30.f + i * 46, 40}, {58, 40.f + i * 29 % 44}, {0x7CC25C_rgb, 0x4F9A4A_rgb});
    paint.RoundBox({700, 24}, {1400, 44}, 22, {0xC4EB88_rgb, 0x86CB60_rgb});
    for (int i = 0; i < 16; i++) {
      constexpr Color petals[] = {white, 0xFFE08A_rgb, 0xFFC4BC_rgb};
      paint.Ellipse({60.f + i * 86, 26.f + i * 7 % 12}, {13, 11}, petals[i % 3]);
    }
  });
}

/// Where the goat lives.
void DrawHome(Painter& paint) {
  for (auto [x, y, size] :
       {std::tuple{-190.f, -250.f, 210.f}, {-70, -290, 170}, {-290, -210, 150}}) {
    paint.RoundBox({x, y / 2 - 30}, {24, 60 - y}, 10, post);
    paint.Superellipse({x, y}, {size, size * 1.1f}, 2.2f, {0xFFC46B_rgb, 0xF08A4B_rgb});
    paint.Ellipse({x - size * .16f, y - size * .2f}, {size * .4f, size * .3f}, white.Faded(.16f));
  }
  paint.RoundBox({0, -88}, {210, 150}, 14, {0xFFE3B3_rgb, 0xE9B27A_rgb});
  paint.Svg(
      "<svg viewBox='0 0 270 110'><path d='M135 12 L256 92 Q260 102 246 102 H24 Q10 102 14 92 Z' "
      "fill='#e9586a' stroke='#b93a50' stroke-width='10' stroke-linejoin='round'/></svg>",
      {0, -204}, {290, 118});
  paint.RoundBox({0, -66}, {84, 108}, 40, {0x7A4438_rgb, 0x5A2E35_rgb});
  paint.Emoji("🌼", {0, -186}, 40);
}

/// Who hangs such things up?
void DrawUnderpants(Painter& paint) {
  paint.Svg(
      "<svg viewBox='0 0 150 110'><path d='M8 8 H142 L146 76 Q118 72 98 102 Q75 110 52 102 Q32 72 "
      "4 76 Z' fill='#ffffff' stroke='#c9b8dc' stroke-width='5' stroke-linejoin='round'/></svg>",
      {0, 0}, {190, 139});
  for (auto [x, y] : {std::pair{-62.f, -14.f}, {-26, 8}, {8, -18}, {46, 6}, {70, -22}, {2, 38}})
    paint.Emoji("❤️", {x, y}, 25);
  paint.RoundBox({0, -56}, {178, 15}, 7, {coral, 0xE9586A_rgb});
}

void DrawWashingLine(Painter& paint) {
  for (float x : {-130.f, 470.f}) paint.RoundBox({x, -160}, {18, 380}, 8, post);
  paint.Curve({-130, -320}, {170, -284}, {470, -320}, 6, 0xFFF3DC_rgb);
  for (auto [thing, x, y] : {std::tuple{"🧦", 290.f, -246.f}, {"🧣", 390, -250}})
    paint.Emoji(thing, {x, y}, 92);
}

}  // namespace

Plank& BuildGoal(Node& parent) {
  Node& node = parent.AddChild("Goal");
  Plank& plank = AddPlank(node, {980, 600});
  AddDrawing(node, "Cliff", {-480, 0}, 0, DrawCliff);
  AddDrawing(node, "Line", {110, 30}, 1, DrawWashingLine);
  plank.plankValueText = &AddSign(node, {-350, -120}, 210);
  Node& washing = AddDrawing(node, "Underpants", {190, 268}, 12, DrawUnderpants).node;
  const Vector3 hung = washing.position, mouth = Vector3(96, 150) * unit;
  plank.plankAnimator->Add({.name = "Hangs"});
  plank.plankAnimator->Add({.name = "Eaten",  // in three gulps
                            .seconds = 1.9f,
                            .trigger = "Hold",
                            .moves = {{washing.position, {{.5f, hung}, {.8f, mouth}}},
                                      {washing.scale,
                                       {{.6f, {1, 1, 1}},
                                        {.8f, {.7f, .7f, 1}},
                                        {1.1f, {.7f, .7f, 1}},
                                        {1.3f, {.4f, .4f, 1}},
                                        {1.6f, {.4f, .4f, 1}},
                                        {1.9f, {}}}}}});
  return plank;
}

engine::Label& BuildStart(Node& parent) {
  Node& node = parent.AddChild("Start");
  Node& cliff = AddDrawing(node, "Cliff", {}, 0, DrawCliff).node;
  cliff.scale.x = -1;
  AddDrawing(node, "Home", {-620, 50}, 1, DrawHome);
  return AddSign(node, {-144, -120}, 130);
}

// ---------------------------------------------------------------- decoration

Node& BuildIsland(Node& parent) {
  const auto draw = [](Painter& paint) {
    for (auto [x, y, size] : {std::tuple{-52.f, -70.f, 88.f}, {46, -86, 112}, {0, -58, 70}}) {
      paint.RoundBox({x, y + size * .6f}, {13, size}, 5, 0xC79A86_rgb);
      paint.Superellipse({x, y}, {size, size * 1.2f}, 2.2f, {0xFAC48A_rgb, 0xEFA27C_rgb});
    }
    paint.Ellipse({0, 26}, {276, 26}, white.Faded(.6f));
    paint.Superellipse({0, 4}, {236, 50}, 2.6f, {0xD8DC9C_rgb, 0xDDA98C_rgb});
  };
  return AddFigure(parent, "Island", 0, {340, 340}, draw).node;
}

Node& BuildRock(Node& parent) {
  const auto draw = [](Painter& paint) {
    paint.Ellipse({0, 26}, {200, 24}, white.Faded(.6f));
    paint.Superellipse({-18, -8}, {110, 78}, 2.6f, {0xF3C7AE_rgb, 0xD69C88_rgb});
    paint.Superellipse({40, 6}, {86, 48}, 2.6f, {0xF6D0BA_rgb, 0xDDA893_rgb});
  };
  return AddFigure(parent, "Rock", 0, {240, 200}, draw).node;
}

Node& BuildReeds(Node& parent) {
  const auto draw = [](Painter& paint) {
    for (int i = -4; i <= 4; i++) {
      const float top = -330.f + i * i * 11 + i * 47 % 60, x = i * 26.f;
      const Painter::Knot leaf[] = {{{x * .6f, 480}, 26, 0x1F6E66_rgb},
                                    {{x * .8f, 0}, 20, 0x2F8F72_rgb},
                                    {{x * 1.7f, top}, 5, 0x5DB57C_rgb}};
      paint.Polyline(leaf);
    }
    for (float x : {-38.f, 30.f}) {
      paint.Line({x, 480}, {x, -300 - x}, 9, 0x2A7C68_rgb);
      paint.RoundBox({x, -320 - x}, {30, 104}, 15, {0xA86A48_rgb, 0x7A4438_rgb});
    }
  };
  return AddFigure(parent, "Reeds", 0, {420, 1000}, draw).node;
}

Node& BuildLilies(Node& parent) {
  const auto draw = [](Painter& paint) {
    for (auto [x, y, wide] : {std::tuple{-80.f, 20.f, 190.f}, {86, -4, 150}})
      paint.Ellipse({x, y}, {wide, wide * .27f}, {0x7CCB72_rgb, 0x43A068_rgb, 0x1F6E66_rgb, 6});
    for (int i = -2; i <= 2; i++)
      paint.Ellipse({-76.f + i * 15, -8 + std::abs(i) * 4.f}, {22, 50}, {white, 0xFFB9CC_rgb},
                    i * 24.f);
    paint.Ellipse({-76, 6}, {30, 16}, sun);
  };
  return AddFigure(parent, "Lilies", 0, {420, 200}, draw).node;
}

}  // namespace minigames::bridge
