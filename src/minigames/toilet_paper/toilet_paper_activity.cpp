#include <cstdio>

#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/mini_game.h"
#include "minigames/toilet_paper/toilet_paper_game.h"

namespace minigames::toilet_paper {
namespace {

/// Flicks the strip, holds it near the answer, and pulls it there. Who shall be wrong doesn't.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<ToiletPaperMain>();
  int kids = 0, each = 0;
  std::sscanf(game.textQuestion->text.c_str(), "%dx%d", &kids, &each);
  const auto far = [&] { return kids * each - game.slider->CurrentPaper()->currentValue; };
  const engine::Vector2 grip = child.PixelOf(*game.slider->currentPaperCheckPoint);
  const float sheet = engine::screen.pixels.height / 8.f;
  child.Think();
  for (int tries = 0; isRight && far() && tries < 30; tries++) {
    const int way = far();
    const bool isFar = std::abs(way) > 8;
    child.Drag(grip, grip - engine::Vector2{0, std::clamp(way, -2, 2) * sheet}, isFar ? .08 : .6);
    if (isFar) child.Until([&] { return far() * way < 4 * std::abs(way); }, .5);
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeToiletPaper() {
  return {.icon = "🧻",
          .color = app::look::palette::aqua,
          .duration = 12,
          .brainLevel = 25,
          .takes =
              [](core::Multiplication fact) { return fact.Product() > 1; },  // else it begins right
          .defaultProbability = .1f,
          .answer = Answer};
}

}  // namespace minigames::toilet_paper
