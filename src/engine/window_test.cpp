#include "engine/window.h"

#include "engine/input.h"
#include "engine/painter_test.h"

namespace engine {
namespace {

using WindowTest = PainterTest;

TEST_F(WindowTest, TouchesArriveWhereTheFingerIs) {
  SDL_Event down{.tfinger = {.type = SDL_FINGERDOWN, .fingerId = 5, .x = .25f, .y = .1f}};
  SDL_PushEvent(&down);
  input.Reset();
  window.ReadEvents();
  input.NextFrame();
  ASSERT_EQ(input.Touches().size(), 1);
  EXPECT_EQ(input.Touches()[0].position, (Vector2{320, 648})) << "from the lower left corner";
  input.Reset();
}

}  // namespace
}  // namespace engine
