#include <cstdio>

#include "engine/input.h"
#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/scrub_back/scrub_back_game.h"

namespace minigames::scrub_back {
namespace {

/// Scrubs as often as the sign says, and then tells the clock. Who shall be wrong scrubs on.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<ScrubBackGame>();
  int product = 0, table = 0;
  std::sscanf(game.textQuestion->text.c_str(), "%d/%d", &product, &table);
  const auto scrubs = [&] { return std::stoi(game.textScrubCount->text); };
  child.Think();
  float tilt = 0, step = 5;
  while (child.Get<framework::Timer>().IsPlaying() && scrubs() < product / table + !isRight) {
    tilt += step;
    engine::input.Tilt(engine::Quaternion::Euler(0, 0, 90 + tilt));
    child.Frames(1);
    if (std::abs(tilt) >= 35) step = -step;
  }
  if (isRight) child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeScrubBack() {
  return {.icon = "🛁",
          .color = app::look::palette::lilac,
          .duration = 16,
          .brainLevel = 61,
          .takes = [](core::Multiplication) { return engine::input.canTilt; },
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::scrub_back
