#include "minigames/framework/hold_button.h"

#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/rehearsal.h"

namespace minigames::framework {
namespace {

TEST(HoldButtonTest, IsHeldOnceByAnyNumberOfFingers) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    engine::Node& node = scene.AddChild("Button");
    node.Add<engine::TouchArea>();
    node.Add<HoldButton>();
  }});
  auto& button = rehearsal.Get<HoldButton>();
  std::string heard;
  button.onHoldStart.Add(&button, [&] { heard += '('; });
  button.onHolding.Add(&button, [&] { heard += '.'; });
  button.onHoldEnd.Add(&button, [&] { heard += ')'; });

  engine::input.Press({100, 100}, 0);
  rehearsal.Frames(2);
  engine::input.Press({200, 100}, 1);
  rehearsal.Frames(1);
  engine::input.Release({100, 100}, 0);
  rehearsal.Frames(2);
  engine::input.Release({200, 100}, 1);
  rehearsal.Frames(3);
  EXPECT_EQ(heard, "(.....)");

  engine::input.Press({100, 100}, 0);
  rehearsal.Frames(1);
  engine::input.CancelAll();  // the program was put away
  rehearsal.Frames(3);
  EXPECT_EQ(heard, "(.....)(.)");
}

}  // namespace
}  // namespace minigames::framework
