#include <cstdio>

#include "engine/rehearsal.h"
#include "minigames/calendar/calendar_game.h"
#include "minigames/framework/mini_game.h"

namespace minigames::calendar {
namespace {

/// Tears off days until the answer. Who shall be wrong stops at once.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<CalendarMain>();
  int one = 0, other = 0;
  std::sscanf(game.activityTaskText->text.c_str(), "%dx%d", &one, &other);
  const engine::Vector2 sheet = child.PixelOf(*game.calendar->sheetHolder);
  child.Think();
  while (isRight && game.calendar->CurrentDay() < one * other) {
    child.Drag(sheet, sheet - engine::Vector2{60, 220}, .1);
    child.Seconds(.15);
  }
  child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeCalendar() {
  return {.icon = "📆",
          .color = app::look::palette::coral,
          .duration = 10,
          .brainLevel = 31,
          .takes = [](core::Multiplication fact) { return fact.Product() > 1; },
          .defaultProbability = .1f,
          .answer = Answer};
}

}  // namespace minigames::calendar
