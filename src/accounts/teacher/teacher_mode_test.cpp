#include <gtest/gtest.h>

#include "accounts/teacher/teacher_mode.h"
#include "accounts/teacher/teacher_mode_view_controller.h"
#include "accounts/visit_test.h"
#include "engine/input.h"

namespace accounts::teacher {
namespace {

TEST(TeacherModeTest, CodesAreUsedInTheirOrder) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  auto& mode = Need<TeacherMode>();
  const auto codes = mode.Codes();
  ASSERT_EQ(codes.size(), 4);
  std::string heard;
  mode.onTeacherModeChanged.Add(&mode, [&](bool on) { heard += on ? "on " : "off "; });
  mode.onTeacherCodeChanged.Add(&mode, [&] { heard += mode.GetHumanizedCodeIndex() + "; "; });
  EXPECT_FALSE(mode.TryToActivate(1));
  struct Case {
    int code;
    bool isRight;
    std::string heard;
  };
  for (auto& [code, isRight, says] : {Case{codes[0], true, ""},
                                      {codes[2], true, ": 3; "},
                                      {codes[0], false, ""},
                                      {codes[1], false, ""},
                                      {codes[2], true, ""},
                                      {codes[3], true, "; "},
                                      {codes[0], true, ""}}) {
    EXPECT_EQ(mode.CheckCode(code), isRight) << code;
    EXPECT_EQ(std::exchange(heard, ""), says) << code;
  }
  EXPECT_TRUE(mode.TryToActivate(codes[1]));
  mode.SetActive(true);
  EXPECT_EQ(std::exchange(heard, ""), ": 2; on ");
  // The list was longer once: only the code that always counts begins anew.
  mode.GetState()->currentCodeIndex = 9;
  EXPECT_FALSE(mode.CheckCode(codes[0]));
  EXPECT_TRUE(mode.CheckCode(codes[3]));
  EXPECT_TRUE(mode.CheckCode(codes[0]));
}

TEST(TeacherModeTest, AWrongCodeCanBeErasedOrShakesAndEachRightOneOpens) {
  Visit visit;
  auto& mode = visit.Need<TeacherMode>();
  const auto codes = mode.Codes();
  const auto first = visit.Need<TeacherModeViewController>().RequestAccess();
  visit.Type("11");
  const auto& lock = *dynamic_cast<app::look::Lock*>(app::look::Modal::AllOn().back());
  visit.TapInFront("KeyErase");
  EXPECT_EQ(lock.digits, "") << "none goes alone";
  visit.Type("1111");
  EXPECT_TRUE(lock.IsFull());
  EXPECT_LT(lock.SinceWrong(), .5f);
  visit.Type(std::to_string(codes[0]));
  EXPECT_TRUE(visit.Await(first)) << "whoever was wrong types on";
  for (const int code : codes) {
    const auto request = visit.Need<TeacherModeViewController>().RequestAccess();
    visit.Type(std::to_string(code));
    EXPECT_TRUE(visit.Await(request)) << code;
  }
}

TEST(TeacherModeTest, TheSpaceKeyPressesADigitOrClosesTheKeypad) {
  using engine::Key;
  Visit visit;
  const auto press = [&](Key key) {
    engine::input.PressKey(key);
    visit.Frames(2);
    engine::input.ReleaseKey(key);
    visit.Seconds(.5);
  };
  for (const bool goesByKeys : {true, false}) {
    const auto request = visit.Need<TeacherModeViewController>().RequestAccess();
    visit.Seconds(.5);
    if (goesByKeys) press(Key('\t'));
    press(Key::Space);
    EXPECT_EQ(app::look::Modal::AllOn().size(), goesByKeys);
    if (goesByKeys) visit.TapInFront("KeyErase");
    if (goesByKeys) visit.Type("2580");
    EXPECT_EQ(visit.Await(request), goesByKeys);
    visit.Seconds(1);
  }
}

TEST(TeacherModeTest, WithoutCodesNobodyComesIn) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  Need<TeacherMode>().SetActive(false);
  Need<TeacherMode::Settings>().codes.clear();
  const auto request = Need<TeacherModeViewController>().RequestAccess();
  rehearsal.Seconds(.5);
  engine::input.Type("2580");
  rehearsal.Seconds(1);
  EXPECT_FALSE(request.Ended());
  rehearsal.PressBack();
  rehearsal.Seconds(1);
  EXPECT_FALSE(request.Get());
}

}  // namespace
}  // namespace accounts::teacher
