#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/mini_game.h"
#include "minigames/go_to_wc/go_to_wc_game.h"

namespace minigames::go_to_wc {
namespace {

/// Whether it is true what is written there.
bool Calculate(const std::string& equation) {
  int one, two, result;
  if (std::sscanf(equation.c_str(), "%dx%d=%d", &one, &two, &result) == 3)
    return one * two == result;
  return std::sscanf(equation.c_str(), "%d÷%d=%d", &one, &two, &result) == 3 && one == two * result;
}

/// Runs to the door, or takes the first wrong way.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& map = child.Get<WCMap>();
  for (auto* wall : map.QuestionWalks()) {
    child.Until([&] { return map.directionSigns->IsOn() && map.LastQuestionWalk() == wall; });
    child.Think();
    const bool turnsRight = Calculate(wall->text->text) == isRight;
    const auto [width, height] = engine::screen.pixels;
    child.Tap({width * (turnsRight ? .7f : .3f), height / 2});
    if (!isRight) return;
  }
}

}  // namespace

framework::MiniGame DescribeGoToWC() {
  return {.icon = "🚽",
          .color = app::look::palette::aqua,
          .duration = 9,
          .asksTable = true,
          .answer = Answer};
}

}  // namespace minigames::go_to_wc
