#include "engine/painter.h"

#include <gtest/gtest.h>
#include <sanitizer/lsan_interface.h>

#include "engine/errors.h"
#include "engine/window.h"

namespace engine {
namespace {

class PainterTest : public testing::Test {
 protected:
  /// One frame of 80 x 40 pixels, with a unit a pixel and the origin in the middle.
  bool Draw(const std::function<void()>& draw) {
    painter.Begin({80, 40}, {0, 0, 1});
    auto place = painter.Transform(Matrix::Placed({}, {}, {2 / 80.f, -2 / 40.f, 1}));
    draw();
    return painter.End();
  }
  std::string At(int x, int y) {
    const Pixels shown = painter.Read();
    const uint8_t* bytes = &shown.bytes[(y * shown.width + x) * 4];
    return std::to_string(bytes[0]) + " " + std::to_string(bytes[1]) + " " +
           std::to_string(bytes[2]);
  }

  __lsan::ScopedDisabler driver;  // it keeps some memory when it is unloaded
  Window window{"test", {80, 40}, false};
  Painter painter;
};

TEST_F(PainterTest, DrawsInOrderAndTellsWhatChanged) {
  auto boxes = [&](float left) {
    return [&, left] {
      painter.RoundBox({left, -10}, {20, 10}, 0, Color{1, 0, 0});
      painter.RoundBox({left, -10}, {10, 10}, 0, Color{0, 1, 0});
    };
  };
  EXPECT_TRUE(Draw(boxes(-20)));
  EXPECT_EQ(At(20, 10), "0 255 0");
  EXPECT_EQ(At(12, 10), "255 0 0");
  EXPECT_EQ(At(20, 30), "0 0 255");
  EXPECT_FALSE(Draw(boxes(-20)));
  EXPECT_EQ(At(20, 10), "0 255 0");
  EXPECT_TRUE(Draw(boxes(20)));
  EXPECT_EQ(At(20, 10), "0 0 255");
}

TEST_F(PainterTest, WritesAndRefusesBrokenPictures) {
  Draw([&] { painter.Text("3 x 4", {0, 0}, 30, Color{1, 1, 1}); });
  const Pixels shown = painter.Read();
  int white = 0;
  for (size_t i = 0; i < shown.bytes.size(); i += 4) white += shown.bytes[i] > 200;
  EXPECT_GT(white, 100);
  EXPECT_LT(white, 1500);
  EXPECT_GT(Painter::TextWidth("3 x 45", 30), Painter::TextWidth("3 x 4", 30));
  EXPECT_THROW(Draw([&] { painter.Svg("<svg", {0, 0}, {10, 10}); }), Exception);
  EXPECT_TRUE(Draw([&] { painter.Ellipse({0, 0}, {9, 9}, Color{1, 1, 1}); })) << "and goes on";
}

}  // namespace
}  // namespace engine
