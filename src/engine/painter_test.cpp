#include "engine/painter_test.h"

#include <GLES2/gl2.h>
#include <gmock/gmock.h>

#include <random>

#include "engine/camera.h"
#include "engine/errors.h"
#include "engine/frame.h"
#include "engine/picture.h"
#include "engine/rehearsal.h"
#include "engine/widgets.h"

namespace engine {
namespace {

constexpr Color white{1, 1, 1}, red{1, 0, 0}, green{0, 1, 0};

std::string At(const Pixels& picture, int x, int y) {
  const uint8_t* bytes = &picture.bytes[(y * picture.width + x) * 4];
  return std::to_string(bytes[0]) + " " + std::to_string(bytes[1]) + " " + std::to_string(bytes[2]);
}

TEST_F(PainterTest, DrawsInOrderAndTellsWhatChanged) {
  auto boxes = [&](float left) {
    return [&, left] {
      painter.RoundBox({left, -10}, {20, 10}, 0, red);
      painter.RoundBox({left, -10}, {10, 10}, 0, green);
    };
  };
  EXPECT_TRUE(Draw(boxes(-20)));
  EXPECT_EQ(At(painter.Read(), 20, 10), "0 255 0");
  EXPECT_EQ(At(painter.Read(), 12, 10), "255 0 0");
  EXPECT_EQ(At(painter.Read(), 20, 30), "0 0 255");
  EXPECT_FALSE(Draw(boxes(-20)));
  EXPECT_EQ(At(painter.Read(), 20, 10), "0 255 0");
  EXPECT_TRUE(Draw(boxes(20)));
  EXPECT_EQ(At(painter.Read(), 20, 10), "0 0 255");
}

TEST_F(PainterTest, DrawsOnlyThePartThatLiesBeforeTheViewer) {
  // How far its corners are before the viewer, and how much of the picture changes with it.
  struct Case {
    float upper, lower;
    int rows;
  };
  for (const auto& [upper, lower, rows] :
       {Case{1, 1, 75}, {-1, -2, 0}, {1, -1, 75}, {-1, 1, 0}, {2, 0, 63}}) {
    const auto frame = [&](uint32_t color) {
      Frame frame{{100, 100}, {}, {}};
      const Projected left{-.5f, .5f, upper}, right{.5f, .5f, upper};
      const Projected lowRight{.5f, -1.5f, lower}, lowLeft{-.5f, -1.5f, lower};
      frame.Add({.shape = Shape::Plain, .viewport = frame.Whole(), .clip = frame.Whole()},
                {{{left, {}, color, {}},
                  {right, {}, color, {}},
                  {lowRight, {}, color, {}},
                  {lowLeft, {}, color, {}}}});
      return frame;
    };
    const auto areas = frame(~0u).Changes(frame(~1u));
    EXPECT_EQ(areas.empty() ? 0 : areas[0].high - areas[0].low, rows) << upper << " " << lower;
  }
}

TEST_F(PainterTest, DrawsWhatChangedAsIfItDrewAll) {
  std::mt19937 random(7);
  const auto any = [&](float from, float to) {
    return std::uniform_real_distribution<float>(from, to)(random);
  };
  struct Thing {
    int kind;
    Vector2 at;
    float size;
    Color color;
  };
  const auto newThing = [&] {
    const Color color{any(0, 1), any(0, 1), any(0, 1), std::min(1.f, any(.2f, 1.6f))};
    return Thing{int(any(0, 8)), {any(-200, 200), any(-120, 120)}, any(5, 150), color};
  };
  const auto draw = [&](const Thing& thing) {
    const auto& [kind, at, size, color] = thing;
    const auto shape = [&] { painter.RoundBox(at, {size, size / 2}, 9, {color, white, red, 4}); };
    if (kind == 0) shape();
    if (kind == 1) painter.Ellipse(at, {size, size}, color);
    if (kind == 2) painter.Gradient(at, {4 * size, 4 * size}, {color, white});
    if (kind == 3) painter.Text("7", at, size, color);
    if (kind == 4) painter.Fade(color.alpha, shape);
    if (kind == 7) painter.Mosaic("mosaic", {size, 90}, shape);
    if (kind < 5 || kind == 7) return;
    const auto mask = [&] { painter.Ellipse(at, {size, size}, white); };
    const auto masked = kind == 5 ? painter.Inside(mask) : painter.Outside(mask);
    painter.Fade(color.alpha, [&] {
      painter.RoundBox(at, {size, size}, 3, green);
      shape();
    });
  };
  std::vector<Thing> things;
  for (int frame = 0; frame < 60; frame++) {
    for (int i = 0; i < 2; i++) {  // some come, move and go
      const auto place = things.begin() + int(any(0, things.size()));
      if (things.size() < 12 || frame % 3 == 0) things.insert(place, newThing());
      things[int(any(0, things.size()))].at.x += any(-9, 9);
      if (things.size() > 12) things.erase(things.begin() + int(any(0, things.size())));
    }
    Draw([&] { std::ranges::for_each(things, draw); }, {400, 240});
    std::vector<uint8_t> shown(400 * 240 * 4);
    glReadPixels(0, 0, 400, 240, GL_RGBA, GL_UNSIGNED_BYTE, shown.data());
    painter.Read();  // draws all
    std::vector<uint8_t> whole(shown.size());
    glReadPixels(0, 0, 400, 240, GL_RGBA, GL_UNSIGNED_BYTE, whole.data());
    ASSERT_EQ(shown, whole) << "in frame " << frame;
  }
}

TEST_F(PainterTest, LeavesOutWhatNobodySees) {
  const auto changes = [&](const std::function<void(float)>& draw) {
    Draw([&] { draw(0); });
    return Draw([&] { draw(1); });
  };
  EXPECT_TRUE(changes([&](float moved) { painter.Ellipse({moved, 0}, {9, 9}, red); }));
  EXPECT_FALSE(changes([&](float moved) { painter.Ellipse({99 + moved, 0}, {9, 9}, red); }));
  EXPECT_FALSE(changes([&](float moved) {
    painter.Ellipse({moved, 0}, {9, 9}, red);
    painter.Gradient({0, 0}, {80, 40}, {red, green});
  })) << "below a sky";
  EXPECT_FALSE(changes([&](float moved) {
    painter.Ellipse({moved, 0}, {9, 9}, red);
    const auto corner = painter.Place({-40, -20});
    painter.Cached("sky", {80, 40}, [&] { painter.Gradient({40, 20}, {80, 40}, {red, green}); });
  })) << "below a picture without holes";
  EXPECT_FALSE(changes([&](float moved) {
    const Painter::Knot knots[] = {{{moved, 0}, 0, red}, {{20, 0}, 0, red}};
    painter.Polyline(knots);
    painter.Fade(0, [&] { painter.Ellipse({moved, 0}, {9, 9}, red); });
  })) << "without thickness or faded";
}

TEST_F(PainterTest, MakesLettersSharpAtOnceAndOnlyOnceWhileTheyGrow) {
  const auto textures = [] {
    int count = 0;
    for (GLuint name = 0; name < 1000; name++) count += glIsTexture(name);
    return count;
  };
  const auto both = [&] {
    painter.Text("75", {-80, 0}, 100, white);
    painter.Text("75", {80, 0}, 60, white);
  };
  Draw(both, {400, 720});
  const auto first = painter.Read().bytes;
  for (int i = 0; i < 5; i++) Draw(both, {400, 720});
  EXPECT_EQ(first, painter.Read().bytes);

  const int before = textures();
  for (int i = 0; i <= 40; i++)
    Draw(
        [&] {
          const auto grown = painter.Place({0, 0}, 0, i / 40.f);
          painter.Text("12", {0, 0}, 100, white);
          painter.Text("13", {0, 0}, 100, white.Faded(0));
        },
        {400, 720});
  EXPECT_LE(textures() - before, 2) << "a first small one, and that which it grows to";
}

TEST_F(PainterTest, SeesThatAMaskChanged) {
  auto masked = [&](float width) {
    return Draw([&] {
      const auto inside = painter.Inside([&] { painter.Ellipse({0, 0}, {width, 20}, white); });
      painter.Ellipse({0, 0}, {80, 80}, red);
    });
  };
  EXPECT_TRUE(masked(20));
  EXPECT_FALSE(masked(20));
  EXPECT_TRUE(masked(30));
}

TEST_F(PainterTest, WritesAndRefusesBrokenPictures) {
  Draw([&] { painter.Text("3 x 4", {0, 0}, 30, white); });
  const Pixels shown = painter.Read();
  int white = 0;
  for (size_t i = 0; i < shown.bytes.size(); i += 4) white += shown.bytes[i] > 200;
  EXPECT_GT(white, 100);
  EXPECT_LT(white, 1500);
  EXPECT_GT(Painter::TextWidth("3 x 45", 30), Painter::TextWidth("3 x 4", 30));

  const std::function<void()> broken[] = {
      [&] {
        painter.Svg("<svg", {0, 0}, {10, 10});
      },
      [&] {
        painter.Png("no picture", {0, 0}, {10, 10});
      },
      [&] {
        painter.Cached("broken", {9, 9}, [&] { painter.Svg("<svg", {0, 0}, {9, 9}); });
      },
      [&] { auto inside = painter.Inside([&] {
              painter.Svg("<svg", {0, 0}, {9, 9});
            }); }};
  for (auto& draw : broken) {
    EXPECT_THROW(Draw(draw), IOException);
    Draw([&] { painter.Ellipse({0, 0}, {20, 20}, red); });
    EXPECT_EQ(At(painter.Read(), 40, 20), "255 0 0") << "and goes on";
    EXPECT_EQ(At(painter.Read(), 55, 20), "0 0 255");
  }
}

TEST_F(PainterTest, DrawsAsItSays) {
  const auto box = [&](Size size, Color color) { painter.RoundBox({0, 0}, size, 0, color); };
  // A square of 40: red with a green border of 10.
  const auto framed = [&] {
    painter.RoundBox({20, 20}, {40, 40}, 0, green);
    painter.RoundBox({20, 20}, {20, 20}, 0, red);
  };
  // What lies beside this part doesn't bleed into it, however large it is shown.
  const auto part = [&] {
    const Painter::Corner corners[] = {
        {{-45, -45}, {.25f, .25f}}, {{45, -45}, {.75f, .25f}}, {{45, 45}, {.75f, .75f}}};
    painter.Triangles(
        "small", {4, 4},
        [&] {
          painter.Gradient({2, 2}, {4, 4}, green);
          painter.Gradient({2, 2}, {2, 2}, red);
        },
        corners);
  };
  const auto figure = [&] {
    painter.Figure("framed", {40, 40}, [&] {
      const auto corner = painter.Place({-20, -20});
      framed();
    });
  };
  struct Case {
    std::string what;
    std::function<void()> draw;
    std::string expected;  // at -50, -40 ... 50, to the right or, if it is so, downwards
    bool isDownwards = false;
  };
  const Case cases[] = {{"a hole",
                         [&] {
                           const auto outside = painter.Outside([&] { box({30, 30}, white); });
                           box({90, 90}, green);
                         },
                         ".ggg...ggg."},
                        {"a hole in a mask",
                         [&] {
                           const auto inside = painter.Inside([&] { box({70, 70}, white); });
                           const auto outside = painter.Outside([&] { box({30, 30}, white); });
                           box({200, 200}, green);
                         },
                         "..gg...gg.."},
                        {"a tint in a tint",
                         [&] {
                           const auto yellow = painter.Tint({1, 1, 0});
                           const auto aqua = painter.Tint({0, 1, 1});
                           box({50, 50}, white);
                         },
                         "...ggggg..."},
                        {"a sliced picture",
                         [&] {
                           painter.Sliced("framed", {40, 40}, framed, 10, {90, 60});
                         },
                         ".grrrrrrrg."},
                        {"tiles",
                         [&] {
                           painter.Tiled("framed", {40, 40}, framed, {.5f, 0}, {2, 1});
                         },
                         ".rggrrggr.."},
                        {"a pulled picture",
                         [&] {
                           const Painter::Corner corners[] = {
                               {{-45, -45}, {0, 0}}, {{45, -45}, {1, 0}}, {{0, 45}, {.5f, 1}}};
                           painter.Triangles("framed", {40, 40}, framed, corners);
                         },
                         ".ggrrrrrgg.", true},
                        {"a pie",
                         [&] {
                           painter.Pie({-5, 5}, 42, 100, red);
                         },
                         ".....rrrr.."},
                        {"a line that changes its colour",
                         [&] {
                           const Painter::Knot knots[] = {{{-45, 0}, 8, red},
                                                          {{2, 0}, 8, red},
                                                          {{2, 0}, 8, red},
                                                          {{7, 0}, 8, green},
                                                          {{45, 0}, 8, green}};
                           painter.Polyline(knots);
                         },
                         ".rrrrrgggg."},
                        {"a part of a small picture", part, ".....rrrrr."},
                        {"a figure", figure, "...grrg...."},
                        {"an svg",
                         [&] {
                           painter.Svg(
                               "<svg viewBox='0 0 2 1'><path fill='#f00' d='M0 0H1V1H0Z'/></svg>",
                               {0, 0}, {100, 50});
                         },
                         "rrrrr......"}};
  for (auto& [what, draw, expected, isDownwards] : cases) {
    Draw(draw, {120, 120});
    const Pixels picture = painter.Read();
    std::string seen;
    for (int at = 10; at <= 110; at += 10) {
      const std::string color = isDownwards ? At(picture, 60, at) : At(picture, at, 60);
      seen += color == "255 0 0" ? 'r' : color == "0 255 0" ? 'g' : color == "0 0 255" ? '.' : '?';
    }
    EXPECT_EQ(seen, expected) << what;
  }
}

TEST_F(PainterTest, KeepsEdgesOnePixelWide) {
  const std::function<void()> shapes[] = {[&] {
                                            painter.RoundBox({0, 0}, {100, 100}, 30, white);
                                          },
                                          [&] {
                                            painter.Ellipse({0, 0}, {100, 100}, white);
                                          },
                                          [&] {
                                            painter.Superellipse({0, 0}, {100, 100}, 3, white);
                                          }};
  Matrix away = Matrix::Placed({}, Quaternion::Euler(0, 75, 0), {1, 1, 1});
  for (auto& column : away.columns) column[3] += column[2] / 200;  // into perspective
  for (const Matrix& place :
       {Matrix(), away, Matrix::Placed({}, {}, {.1f, 1, 1}), Matrix::Placed({}, {}, {1.9f, .2f, 1}),
        Matrix::Placed({}, Quaternion::Euler(0, 80, 0), {1, 1, 1})})
    for (auto& shape : shapes) {
      Draw(
          [&] {
            const auto between = painter.Place({.5f, 0});  // two pixels
            const auto placed = painter.Transform(place);
            shape();
          },
          {200, 200});
      const Pixels picture = painter.Read();
      int partly = 0;
      for (int x = 0; x < 200; x++) {
        const int light = picture.bytes[(100 * 200 + x) * 4];
        partly += light > 5 && light < 250;
      }
      EXPECT_THAT(partly, testing::AllOf(testing::Ge(2), testing::Le(4)));
    }
}

TEST_F(PainterTest, DrawsNothingWhereAScaleIsZero) {
  for (const Vector3 scale : {Vector3(0, 1, 1), Vector3(1, 0, 1), Vector3()}) {
    Draw([&] {
      const auto flat = painter.Transform(Matrix::Placed({}, {}, scale));
      painter.Arc({0, 0}, 20, 5, 0, 200, white);
      painter.Text("8", {0, 0}, 40, white, 2);
      painter.Emoji("⚽", {0, 0}, 40);
      painter.Svg("<svg viewBox='0 0 1 1'><path fill='#fff' d='M0 0H1V1H0Z'/></svg>", {0, 0},
                  {20, 20});
      painter.Cached("dot", {9, 9}, [&] { painter.Ellipse({4, 4}, {9, 9}, white); });
    });
    const Pixels picture = painter.Read();
    for (size_t i = 0; i < picture.bytes.size(); i += 4) ASSERT_EQ(picture.bytes[i], 0);
  }
}

TEST_F(PainterTest, ForgetsWhatIsNoLongerShown) {
  for (int number = 0; number < 1300; number++)
    Draw([&] { painter.Text(std::to_string(number), {0, 0}, 8, white); }, {16, 16});
  int kept = 0;
  for (GLuint name = 0; name < 10000; name++) kept += glIsTexture(name);
  EXPECT_LT(kept, 900);
}

TEST_F(PainterTest, ShowsTheScreenWithTintsAndFadedGroups) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    const auto add = [](Node& node, Color color) {
      node.Add<Drawing>([](Painter& paint) {
            paint.RoundBox({0, 0}, {50, 50}, 0, white);
          })
          .tint = color;
    };
    Node& group = scene.AddChild();
    group.Add<Group>().alpha = .5f;
    add(group, green);
    add(group.AddChild(), {1, .2f, 0});
    Node& inner = group.AddChild("", {2, 0});
    inner.Add<Group>().alpha = .5f;
    add(inner, white);
    add(inner.AddChild(), red);
  }});
  screen.painter = &painter;
  rehearsal.Frames(1);
  screen.painter = nullptr;
  EXPECT_EQ(At(painter.Read(), 640, 360), "128 26 0") << "nothing green shows through";
  EXPECT_EQ(At(painter.Read(), 784, 360), "64 0 0");
}

TEST_F(PainterTest, ShowsATextWhoseMiddleIsBehindTheViewer) {
  Rehearsal rehearsal({.build = [](Scene& scene) {
    scene.AddChild("camera", {0, 1, 0}).Add<Camera>().isOrthographic = false;
    Node& floor = scene.AddChild("floor", {0, 0, -2});  // the text leads away on it
    floor.rotation = Quaternion::Euler(90, 0, 0) * Quaternion::Euler(0, 0, 90);
    floor.Add<Label>("■■■■■■■■■■■■■■■■■■■■", 72.f, red);
  }});
  screen.painter = &painter;
  rehearsal.Frames(1);
  screen.painter = nullptr;
  int reds = 0;
  const Pixels picture = painter.Read();
  for (size_t i = 0; i < picture.bytes.size(); i += 4) reds += picture.bytes[i] > 200;
  EXPECT_GT(reds, 10'000);
}

}  // namespace
}  // namespace engine
