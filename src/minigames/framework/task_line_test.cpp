#include "minigames/framework/task_line.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::framework {

TEST(TaskLineTest, TellsWhatToDoUntilTheChildBegins) {
  const std::pair<std::string, std::function<void(RoundRehearsal&)>> games[] = {
      {"Tea",
       [](auto& round) {
         round.Tap(engine::Vector2{300, 300});
       }},
      {"SortEgg", [](auto&) { engine::input.Tilt(engine::Quaternion::Euler(0, 0, 110)); }}};
  for (auto& [name, begin] : games) {
    RoundRehearsal round(name);
    round.Begin();
    const auto& line = round.Get<TaskLine>();
    round.Seconds(3);
    EXPECT_EQ(line.text, (engine::LocalizedText{name, "Line"}.Text()));
    const auto attitude = engine::input.Attitude();
    engine::loop.timeScale = 0;
    begin(round);
    engine::input.Tilt(attitude);
    engine::loop.timeScale = 1;
    round.Seconds(.5);
    EXPECT_TRUE(line.node.IsOn()) << "that was for something in front of the game";
    begin(round);
    round.Seconds(.5);
    EXPECT_FALSE(line.node.IsOn());
  }
}

}  // namespace minigames::framework
