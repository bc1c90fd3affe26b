#include "main/play.h"

#include <thread>

#include "engine/loop.h"
#include "engine/painter_test.h"

namespace {

class PlayedInAWindow : public engine::PainterTest {};

TEST_F(PlayedInAWindow, TheTimeAwayCounts) {
  const auto happens = [](Uint8 what) {
    SDL_Event event{.type = SDL_WINDOWEVENT};
    event.window.event = what;
    SDL_PushEvent(&event);
  };
  const double begin = engine::loop.realTime, played = engine::loop.time;
  happens(SDL_WINDOWEVENT_MINIMIZED);
  std::jthread comesBack([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    happens(SDL_WINDOWEVENT_RESTORED);
  });
  int frames = 0;
  RunLoop(window, [&] { return ++frames == 2; });
  EXPECT_GT(engine::loop.realTime - begin, .1);
  EXPECT_LT(engine::loop.time - played, .3) << "the game stands still";
}

}  // namespace
