#include "minigames/go_to_wc/corridor.h"

#include "app/look/calculation.h"
#include "app/look/kit.h"
#include "minigames/framework/depth.h"
#include "minigames/go_to_wc/go_to_wc_sounds.h"

namespace minigames::go_to_wc {
using namespace app::look;
using namespace palette;
using engine::Node;
using engine::Quaternion;
using engine::Vector3;
using framework::AddFlat;

namespace {

constexpr float perUnit = engine::Picture::perWorldUnit;  // of the world
constexpr float width = 4, height = 3.6f;                 // of the corridor
constexpr float overlap = 6;                              // or the seams would show

struct Paper {
  Color light, dark;
};
constexpr Paper papers[] = {{0xD6F3EA_rgb, 0xC6EDE2_rgb},
                            {0xFFEBD3_rgb, 0xFFE0BE_rgb},
                            {0xE4DDFB_rgb, 0xD8CEF8_rgb},
                            {0xD3ECFB_rgb, 0xC2E4F8_rgb}};

/// Right and wrong ways look the same where they begin: only the equation tells them apart.
const Paper& PaperAfter(size_t walls) { return papers[walls % std::size(papers)]; }

/// Striped paper above white boards. Most of it in even colours without smooth edges: a third of
/// the price, and a corridor fills the screen.
void DrawWall(Painter& paint, float units, const Paper& paper) {
  const float length = units * perUnit + overlap, high = height * perUnit, low = high / 2;
  paint.Gradient({0, 0}, {length, high - overlap}, paper.dark);
  for (float x = -units * perUnit / 2 + 18; x < length / 2; x += 72)
    paint.Gradient({x, -34}, {36, high - 68}, paper.light);
  paint.RoundBox({0, low - 34}, {length, 68}, 0, {white, 0xE6E4F3_rgb});
  for (float y : {7 - low, low - 70, low - 7})
    paint.RoundBox({0, y}, {length, 14}, 0, y < 0 ? white : 0xD4D3EA_rgb);
}

/// Where the corridor forks.
void AddArch(Node& room, float z) {
  AddFlat(room, {0, height / 2, z}, {}, Things, [](Painter& paint) {
    constexpr float high = height * perUnit, wide = width * perUnit;
    for (float side : {-1.f, 1.f})
      paint.RoundBox({side * (wide / 2 - 9), 0}, {18, high}, 0, {white, 0xE4E2F2_rgb});
    paint.RoundBox({0, 11 - high / 2}, {wide, 22}, 0, white);
  });
}

/// Little flags on a string from wall to wall.
void AddFlags(Node& room, float z) {
  AddFlat(room, {0, height, z}, {}, Things, [](Painter& paint) {
    constexpr Color colors[] = {coral, sun, aqua, leaf, lilac};
    std::vector<Painter::Knot> string;
    for (int i = -4; i <= 4; i++) string.push_back({{i * 36.f, 28 - i * i * 1.75f}, 3, white});
    for (int i = -4; i < 4; i++) {
      const Vector2 from = string[i + 4].at, to = string[i + 5].at;
      auto place =
          paint.Place(Mix(from, to, .5f), std::atan2(to.y - from.y, 36.f) / engine::radian);
      auto tip = paint.Place({0, 28}, -26);
      paint.Pie({0, 0}, 28, 52, colors[(i + 5) % 5]);
    }
    paint.Polyline(string);
  });
}

void AddSide(Node& room, float from, float to, const Paper& paper) {
  for (float side : {-1.f, 1.f})
    AddFlat(room, {side * width / 2, height / 2, (from + to) / 2}, {0, side * 90, 0}, Sides,
            [=](Painter& paint) { DrawWall(paint, to - from, paper); });
}

void AddFloor(Node& room, float length, bool forks) {
  AddFlat(room, {0, 0, length / 2}, {90, 0, 0}, Shell, [=](Painter& paint) {
    const float whole = length * perUnit, near = whole / 2;
    paint.Gradient({0, 0}, {width * perUnit + overlap, whole + overlap}, 0xE9E4EA_rgb);
    for (int row = 0; row < length; row++)
      for (int column = 0; column < width; column++)
        if (column == 0 || column == 3 || row > 7)  // the rug covers the others
          paint.RoundBox({(column - 1.5f) * perUnit, near - (row + .5f) * perUnit},
                         {perUnit - 3, perUnit - 3}, 6,
                         (row + column) % 2 ? 0xDCD6EC_rgb : 0xF8F4EA_rgb);
    const float end = forks ? 10 * perUnit : whole;
    const auto rug = [&](float wide, Color color) {
      paint.RoundBox({0, near - end / 2}, {wide, end + (forks ? wide : 2 * overlap)}, 0, color);
      if (forks) paint.RoundBox({0, near - end}, {width * perUnit + 2 * overlap, wide}, 0, color);
    };
    rug(124, 0xFFD98A_rgb);
    rug(104, coral);
  });
  AddFlat(room, {0, height, length / 2}, {-90, 0, 0}, Shell, [=](Painter& paint) {
    paint.Gradient({0, 0}, {width * perUnit + overlap, length * perUnit + overlap}, 0xF3F1FB_rgb);
    for (float z = -length / 2 + 2; z < length / 2; z += 4)
      paint.Ellipse({0, z * perUnit}, {90, 90}, {0xFFF0B8_rgb, 0xFFF0B8_rgb, 0xE3DCCB_rgb, 4});
  });
}

template <class T>
T& AddPiece(Node& parent, std::string name) {
  Node& node = parent.AddChild(std::move(name));
  node.Add<engine::Group>().order = Beyond;
  return node.Add<T>();
}

/// All that hangs here has to do with water.
void DrawFrame(Painter& paint, const char* what) {
  paint.RoundBox({0, 0}, {100, 100}, 14, {0xFFDB73_rgb, sun, 0xE58A12_rgb, 4});
  paint.RoundBox({0, 0}, {78, 78}, 6, 0xEAF8FA_rgb);
  paint.Emoji(what, {0, 0}, 62);
}

void AddFrame(Node& room, float side, float z, const char* what) {
  AddFlat(room, {side * (width / 2 - .02f), 2.25f, z}, {0, side * 90, 0}, Things,
          [=](Painter& paint) { DrawFrame(paint, what); });
}

/// What lies behind the walker at the start.
void AddEntrance(Node& first) {
  Node& room = AddPiece<WCWalk>(first, "Entrance").node;
  room.position = {0, 0, -6};
  AddFloor(room, 6, false);
  AddSide(room, 0, 6, papers[0]);
  AddFlags(first, 0);
}

}  // namespace

WCWalkQuestion& BuildWalkQuestion(Node& parent) {
  const size_t before = parent.Children().size();
  const Paper& paper = PaperAfter(before);
  auto& walk = AddPiece<WCWalkQuestion>(parent, "QuestionWall");
  Node& room = walk.node;
  AddFloor(room, 12, true);
  AddSide(room, 0, 8, paper);
  if (before == 0) AddEntrance(room);
  AddArch(room, 8);
  AddFlat(room, {0, height / 2, 12}, {}, Shell,
          [=](Painter& paint) { DrawWall(paint, width, paper); });
  AddFrame(room, -1, 3, "🌊");
  AddFrame(room, -1, 6, "🚿");
  AddFrame(room, 1, 3, "⛲");
  AddFrame(room, 1, 6, "🐳");
  Node& board = AddFlat(room, {0, 2.6f, 11.9f}, {}, Things, [](Painter& paint) {
                  Panel(paint, {286, 100}, 30);
                }).node;
  walk.text = &board.AddChild("Equation").Add<Calculation>("", 78.f);
  walk.text->order = Things;
  walk.text->maxWidth = 264;
  walk.questionWallTransform = &room.AddChild("Signs", {0, 1.05f, 12});
  return walk;
}

WCWalk& BuildDeadEnd(Node& parent) {
  auto& walk = AddPiece<WCWalk>(parent, "DeadEnd");
  const Paper& paper = PaperAfter(parent.SiblingIndex() + 1);
  constexpr float length = 5;  // nothing of the way there is seen from its end
  AddFloor(walk.node, length, false);
  AddSide(walk.node, 0, length, paper);
  AddFlat(walk.node, {0, height / 2, length}, {}, Shell, [=](Painter& paint) {
    DrawWall(paint, width, paper);
    auto place = paint.Place({0, -10}, 0, 1.9f);
    DrawFrame(paint, "⛲");
  });
  Node& wall = walk.node.AddChild("Wall", {0, 1, length - .5f});
  wall.Add<engine::SpaceBox>(Vector3(4, 2, 1));
  wall.Add<WCDeadEndWall>();
  return walk;
}

WCWalk& BuildFinalWalk(Node& parent) {
  auto& walk = AddPiece<WCWalk>(parent, "FinalWalk");
  const Paper& paper = PaperAfter(parent.SiblingIndex() + 1);
  constexpr float door = 5;
  AddFloor(walk.node, door, false);
  AddSide(walk.node, 0, door, paper);
  AddFlat(walk.node, {0, height / 2, door}, {}, Shell,
          [=](Painter& paint) { DrawWall(paint, width, paper); });

  Node& node = walk.node.AddChild("Door", {0, 0, door});
  node.Add<engine::SpaceBox>(Vector3(2, 2, 1), Vector3(0, 1, -.6f));
  auto& wcDoor = node.Add<WCDoor>();
  wcDoor.toiletTargetPoint = &node.AddChild("Toilet", {0, .82f, 1});
  // The small room behind it.
  AddFlat(node, {0, 0, 0}, {}, Sides, [](Painter& paint) {
    paint.RoundBox({0, -100}, {160, 214}, 16, {white, white, 0xD4D3EA_rgb, 0});
    paint.RoundBox({0, -94}, {132, 190}, 6, {0xFFF6CF_rgb, 0xFFE08A_rgb});
    paint.RoundBox({0, -96}, {70, 60}, 12, {white, white, 0xD3CCBC_rgb, 5});
  });
  Node& bowl = node.AddChild("Bowl", {0, 0, .9f});
  bowl.Add<engine::Group>().order = Walker;
  bowl.Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, -10}, {46, 24}, 8, {white, 0xE7E6F4_rgb});
    paint.RoundBox({0, -28}, {88, 30}, 15, {white, 0xF2F1FA_rgb, 0xD3D2E8_rgb, 4});
  });
  Node& hinge = node.AddChild("Hinge", {-66 / perUnit, 0, -.02f});
  hinge.Add<engine::Group>().order = Walker;
  Node& leaf = hinge.AddChild("Leaf", {66 / perUnit, 0});
  leaf.Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, -94}, {132, 190}, 6, {0xFFDB73_rgb, sun});
    for (float x : {-33.f, 0.f, 33.f})
      paint.RoundBox({x, -94}, {4, 190}, 0, (0xE58A12_rgb).Faded(.5f));
    paint.Svg(
        "<svg viewBox='0 0 100 100'><path fill='#7A4208' d='M50 88 C10 56 6 40 10 28 C16 8 "
        "42 8 50 30 C58 8 84 8 90 28 C94 40 90 56 50 88 Z'/></svg>",
        {0, -136}, {46, 46});
    paint.Ellipse({50, -86}, {14, 14}, 0x7A4208_rgb);
  });
  wcDoor.animator = &node.Add<engine::Animator>();
  const auto turn = [&hinge](float part) { hinge.rotation = Quaternion::Euler(0, 105 * part, 0); };
  wcDoor.animator->Add({.name = "Closed", .pose = [=](float) { turn(0); }});
  wcDoor.animator->Add({.name = "Open", .seconds = .3f, .trigger = "open", .pose = [=](float time) {
                          turn(EaseOut(time / .3f));
                        }});
  // It closes, but what happens behind it blows it open again.
  wcDoor.animator->Add(
      {.name = "Closed again", .seconds = 1.6f, .trigger = "close", .pose = [=](float time) {
         if (time < 1) return turn(1 - EaseOut(std::min(1.f, time / .25f)));
         turn(Eased(engine::Ease::OutBack, std::min(1.f, (time - 1) / .35f)));
       }});
  wcDoor.audioOpen = GetGoToWCSounds().open;
  wcDoor.audioClose = GetGoToWCSounds().close;
  return walk;
}

void DrawSign(Painter& paint, bool isRight) {
  const float side = isRight ? 1 : -1;
  const std::string color = isRight ? "#1F9E5C" : "#D9483F", lip = isRight ? "#14764A" : "#9E2F2A";
  const std::string arrow =
      "d='M10 26 H66 V8 L112 46 L66 84 V66 H10 Z' stroke-width='12' stroke-linejoin='round'";
  auto place = paint.Transform(engine::Matrix::Placed({}, {}, {side, 1, 1}));
  paint.Svg("<svg viewBox='0 0 124 100'><path " + arrow + " transform='translate(0,6)' fill='" +
                lip + "' stroke='" + lip + "'/><path " + arrow + " fill='" + color + "' stroke='" +
                color + "'/></svg>",
            {0, 0}, {124, 100});
  if (isRight) {
    paint.Line({-34, -4}, {-20, 10}, 11, white);
    paint.Line({-20, 10}, {8, -20}, 11, white);
  } else {
    for (float way : {-1.f, 1.f}) paint.Line({-28, -4 - way * 15}, {2, -4 + way * 15}, 11, white);
  }
}

}  // namespace minigames::go_to_wc
