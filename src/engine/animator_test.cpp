#include "engine/animator.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"

namespace engine {
namespace {

class Animations : public testing::Test {
 protected:
  void SetUp() override {
    auto pose = [this](const char* name) {
      return [=, this](float time) { seen = name + std::to_string(std::lround(time * 10)); };
    };
    animator.Add({.name = "idle", .seconds = .4f, .loops = true, .pose = pose("idle")});
    animator.Add({.name = "jump",
                  .seconds = .3f,
                  .trigger = "jump",
                  .next = "idle",
                  .pose = pose("jump"),
                  .events = {{.15f, [this] { told += "top "; }}}});
    animator.Add({.name = "open", .seconds = .2f, .truth = "open", .pose = pose("open")});
    animator.Add({.name = "blink", .seconds = 1, .layer = 1});
  }
  std::string After(int frames) {
    while (frames-- > 0) loop.Frame(.1);
    return seen;
  }

  Rehearsal rehearsal{{.build = [](Scene& scene) { scene.AddChild().Add<Animator>(); }}};
  Animator& animator = rehearsal.Get<Animator>();
  std::string seen, told;
};

TEST_F(Animations, StatesLoopFollowEachOtherAndStayAtTheirEnd) {
  EXPECT_EQ(After(5), "idle1");
  animator.SetTrigger("jump");
  EXPECT_EQ(seen, "jump0");
  EXPECT_EQ(animator.CurrentState(), "jump");
  EXPECT_FLOAT_EQ(animator.CurrentSeconds(), .3f);
  EXPECT_EQ(After(2), "jump2");
  EXPECT_EQ(told, "top ");
  EXPECT_EQ(After(2), "idle1");
  animator.SetTruth("open", true);
  EXPECT_EQ(After(9), "open2");
  animator.speed = 2;
  animator.Play("idle", .5f);
  EXPECT_EQ(After(1), "idle0");
  EXPECT_EQ(animator.CurrentState(1), "blink");
}

TEST_F(Animations, KeepsWhatItIsToldWhileItIsOff) {
  animator.node.Switch(false);
  animator.SetTruth("open", true);
  animator.SetTrigger("nobody knows this");
  EXPECT_TRUE(animator.Truth("open"));
  EXPECT_EQ(animator.CurrentState(), "idle");
  animator.node.Switch(true);
  EXPECT_EQ(animator.CurrentState(), "open");
  EXPECT_EQ(animator.Triggers(), std::vector<std::string>{"nobody knows this"});
}

}  // namespace
}  // namespace engine
