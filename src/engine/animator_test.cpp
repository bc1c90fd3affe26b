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
    animator.Add({.name = "blink", .seconds = 1, .track = 1});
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

TEST_F(Animations, TablesMoveSeveralPropertiesThroughTheirKeys) {
  Node& node = animator.node;
  float alpha = 1;
  animator.Add({.name = "show",
                .seconds = .4f,
                .trigger = "show",
                .track = 2,
                .moves = {{node.scale, {{0, {0, 0, 1}}, {.4f, {1, 1, 1}, Ease::Linear}}},
                          {node.position.x, {{0, 0}, {.2f, 8, Ease::Linear}, {.4f, 0}}},
                          {alpha, {{.2f, 0}, {.4f, 1, Ease::Linear}}}}});
  const std::vector<std::vector<float>> expected{{0, 0, 0},       // scale, place and alpha
                                                 {.25f, 4, 0},    // in frames of 0.1 s
                                                 {.5f, 8, 0},     //
                                                 {.75f, 2, .5f},  //
                                                 {1, 0, 1},      {1, 0, 1}};
  animator.SetTrigger("show");
  for (auto& row : expected) {
    EXPECT_NEAR(node.scale.x, row[0], 1e-5f);
    EXPECT_NEAR(node.position.x, row[1], 1e-5f);
    EXPECT_NEAR(alpha, row[2], 1e-5f);
    After(1);
  }
}

TEST_F(Animations, EventsComeOnceARoundWhereverFramesFall) {
  int first = 0, last = 0;
  animator.Add({.name = "walk",
                .seconds = .25f,
                .loops = true,
                .speedBy = "pace",
                .events = {{0, [&] { first++; }}, {.25f, [&] { last++; }}}});
  animator.Play("walk");
  After(9);
  EXPECT_EQ(std::pair(first, last), std::pair(4, 3));
  animator.SetNumber("pace", .5f);
  After(10);
  EXPECT_EQ(std::pair(first, last), std::pair(6, 5));
}

TEST_F(Animations, ATriggerBeginsOneStateOnEachTrack) {
  animator.Add({.name = "wave", .seconds = 1, .trigger = "jump", .track = 1});
  animator.Add({.name = "never", .seconds = 1, .trigger = "jump", .track = 1});
  animator.SetTrigger("jump");
  EXPECT_EQ(animator.CurrentState(0) + animator.CurrentState(1), "jumpwave");
}

TEST_F(Animations, OddLengthsAndSpeedsDoNoHarm) {
  animator.Add({.name = "short", .seconds = 1e-6f, .loops = true});
  animator.Add({.name = "there", .seconds = 1e-6f, .next = "back", .track = 1});
  animator.Add({.name = "back", .seconds = 1e-6f, .next = "there", .track = 1});
  animator.Play("short");
  animator.Play("there");
  for (float speed : {1.f, 1e30f, -1.f, std::nanf("")}) {
    animator.speed = speed;
    After(3);
  }
  animator.speed = 1;
  animator.Play("jump");
  EXPECT_EQ(After(1), "jump1");
}

TEST_F(Animations, AStateWhoseFollowerIsMissingStaysAtItsEnd) {
  animator.Add({.name = "fall", .seconds = .1f, .next = "no such state"});
  animator.Play("fall");
  After(3);
  EXPECT_EQ(animator.CurrentState(), "fall");
}

TEST_F(Animations, KeepsWhatItIsToldWhileItIsOff) {
  animator.Play("jump");
  animator.node.Switch(false);
  animator.SetTruth("open", true);
  animator.SetTruth("open", false);
  animator.node.Switch(true);
  EXPECT_EQ(animator.CurrentState(), "jump");  // nothing has changed
  animator.node.Switch(false);
  animator.SetTruth("open", true);
  animator.SetTrigger("nobody knows this");
  EXPECT_TRUE(animator.Truth("open"));
  EXPECT_EQ(animator.CurrentState(), "jump");
  animator.node.Switch(true);
  EXPECT_EQ(animator.CurrentState(), "open");
  EXPECT_EQ(animator.Triggers(), std::vector<std::string>{"nobody knows this"});
}

}  // namespace
}  // namespace engine
