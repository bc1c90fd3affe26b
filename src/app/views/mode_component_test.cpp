#include <gtest/gtest.h>

#include "app/views/mode_component.h"
#include "engine/rehearsal.h"

namespace app {
namespace {
using engine::Scene;

struct Condition : ModeComponent {
  explicit Condition(bool holds) : holds(holds) {}
  bool ShouldBeActive() const override { return holds; }
  bool holds;
};

TEST(ModeComponentTest, ANodeShowsWhereItsConditionsHold) {
  engine::Rehearsal rehearsal({.build = [](Scene& scene) {
    scene.AddChild("One").Add<Condition>(false);
    for (const char* name : {"All", "Any"}) {
      auto& node = scene.AddChild(name);
      for (const bool holds : {true, false})
        node.Add<Condition>(holds).shouldFulfillAllConditions = name[1] == 'l';
    }
  }});
  rehearsal.Frames(1);
  EXPECT_FALSE(rehearsal.Find("One").IsOn());
  EXPECT_FALSE(rehearsal.Find("All").IsOn());
  EXPECT_TRUE(rehearsal.Find("Any").IsOn());
}

}  // namespace
}  // namespace app
