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

void DrawGorge(Painter& paint, float width) {
  constexpr float shore = 420;
  SkyGradient(paint, width, {0xFFC9A3_rgb, 0xFFE0C2_rgb, 0xFFF3E2_rgb, white}, {0, 180, 330, 420});
  for (int i = 0; i * 190 < width + 200; i++)
    paint.Ellipse({i * 190.f, shore}, {330, 190.f + i * 67 % 120}, {0xF6C6B4_rgb, 0xFBE0D2_rgb});
  for (int i = 0; i * 240 < width + 200; i++)
    paint.Ellipse({i * 240.f + 90, shore}, {360, 90.f + i * 53 % 70}, {0xE9A487_rgb, 0xF3C3A6_rgb});
  paint.Gradient({width / 2, (shore + 720) / 2}, {width, 720 - shore},
                 {0x7FD9D2_rgb, 0x2FA3B5_rgb});
  for (int i = 0; i < 40; i++)
    paint.RoundBox({std::fmod(i * 277.f, width), shore + 20 + i * 7.f}, {40.f + i * 2, 4}, 2,
                   white.Faded(.35f));
}

// ---------------------------------------------------------------- what can be stood on

namespace {

constexpr Fill board{0xFFE9BF_rgb, 0xF9D093_rgb, 0xB87A44_rgb, 9};

engine::Label& AddNumber(Node& parent, Vector3 place, float height) {
  auto& number = parent.AddChild("Number", place * unit).Add<engine::Label>("", height);
  number.order = 2;
  return number;
}

Plank& AddPlank(Node& node, Node& body, Size touch) {
  auto& plank = node.Add<Plank>();
  plank.collider = &node.Add<engine::TouchArea>();
  plank.collider->size = touch;
  plank.plankAnimator = &node.Add<engine::Animator>();
  plank.plankAnimator->Add({.name = "Holds"});
  plank.plankAnimator->Add(
      {.name = "Falls", .seconds = .7f, .trigger = "Fall", .pose = [&body](float time) {
         body.position = {0, -14 * time * time};
         body.rotation = engine::Quaternion::Euler(0, 0, -160 * time);
       }});
  return plank;
}

/// Both banks are the same, seen from the river.
void DrawCliff(Painter& paint, float side) {
  paint.RoundBox({side * 500, 330}, {1000, 620}, 50, {0xD98D6C_rgb, 0xB9654F_rgb});
  paint.RoundBox({side * 500, 52}, {1016, 50}, 25, {0x8FCB66_rgb, 0x6DB454_rgb, 0x4C9145_rgb, 6});
}

}  // namespace

template <int length>
Plank& BuildPlank(Node& parent) {
  Node& node = parent.AddChild("Plank");
  AddDrawing(node, "Post", {}, -1, [](Painter& paint) {
    paint.Ellipse({0, 290}, {54, 14}, white.Faded(.6f));
    paint.Line({0, 20}, {0, 288}, 20, 0xA9704A_rgb);
  });
  Node& body = AddDrawing(node, "Board", {}, 1, [](Painter& paint) {
                 paint.RoundBox({0, 0}, {length, 70}, 14, board);
               }).node;
  Plank& plank = AddPlank(node, body, {length + 36, 300});
  plank.length = length * unit;
  plank.plankValueText = &AddNumber(body, {}, 72);
  return plank;
}
template Plank& BuildPlank<108>(Node&);
template Plank& BuildPlank<130>(Node&);
template Plank& BuildPlank<150>(Node&);

Plank& BuildGoal(Node& parent) {
  Node& node = parent.AddChild("Goal");
  Node& body = AddDrawing(node, "Cliff", {}, 0, [](Painter& paint) {
                 const auto place = paint.Place({-480, 0});
                 DrawCliff(paint, 1);
                 paint.RoundBox({112, 104}, {180, 110}, 18, board);
               }).node;
  Plank& plank = AddPlank(node, body, {980, 440});
  plank.plankValueText = &AddNumber(body, {-368, -104}, 96);
  return plank;
}

engine::Label& BuildStart(Node& parent) {
  Node& node = AddDrawing(parent, "Start", {}, 0, [](Painter& paint) {
                 DrawCliff(paint, -1);
                 paint.RoundBox({-140, 104}, {130, 110}, 18, board);
               }).node;
  return AddNumber(node, {-140, -104}, 96);
}

// ---------------------------------------------------------------- decoration

Node& BuildRock(Node& parent) {
  return AddDrawing(parent, "Rock", {}, 0,
                    [](Painter& paint) {
                      paint.Superellipse({0, 0}, {220, 130}, 2.6f, {0xE8B79C_rgb, 0xC98D78_rgb});
                    })
      .node;
}
Node& BuildPine(Node& parent) {
  return AddDrawing(parent, "Pine", {}, 0,
                    [](Painter& paint) {
                      paint.Ellipse({0, -60}, {120, 180}, {0xF2A65A_rgb, 0xE07F4F_rgb});
                    })
      .node;
}
Node& BuildReeds(Node& parent) {
  return AddDrawing(parent, "Reeds", {}, 0,
                    [](Painter& paint) {
                      for (int i = -3; i <= 3; i++)
                        paint.Line({i * 16.f, 0}, {i * 22.f, -150.f - i * i * 3}, 11, 0x3F8A5C_rgb);
                    })
      .node;
}
Node& BuildLily(Node& parent) {
  return AddDrawing(parent, "Lily", {}, 0,
                    [](Painter& paint) {
                      paint.Ellipse({0, -10}, {190, 50}, {0x6DB454_rgb, 0x4C9145_rgb});
                    })
      .node;
}

void DrawHippo(Painter& paint) {
  paint.Superellipse({0, 0}, {300, 180}, 2.6f, {0xB9A4D6_rgb, 0x947DBB_rgb, 0x6E5A96_rgb, 6});
  for (float side : {-1.f, 1.f}) {
    paint.Ellipse({side * 80, -70}, {50, 54}, white);
    paint.Ellipse({side * 76, -68}, {22, 24}, ink);
    paint.Ellipse({side * 50, 20}, {26, 18}, 0x6E5A96_rgb);
  }
}

}  // namespace minigames::bridge
