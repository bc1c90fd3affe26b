// For tests that look at pictures.
#pragma once

#include <gtest/gtest.h>
#include <sanitizer/lsan_interface.h>

#include "engine/painter.h"
#include "engine/screen.h"
#include "engine/window.h"

namespace engine {

class PainterTest : public testing::Test {
 protected:
  ~PainterTest() override { screen.pixels = others; }

  /// One frame on blue, with a unit a pixel and the origin in the middle.
  bool Draw(const std::function<void()>& draw, Size pixels = {80, 40}) {
    painter.Begin(pixels, {0, 0, 1});
    auto place =
        painter.Transform(Matrix::Placed({}, {}, {2 / pixels.width, -2 / pixels.height, 1}));
    draw();
    return painter.End();
  }

 private:
  Size others = screen.pixels;    // what tests without a window see
  __lsan::ScopedDisabler driver;  // it keeps some memory when it is unloaded

 protected:
  Window window{"test", {1280, 720}, false};
  Painter painter;
};

}  // namespace engine
