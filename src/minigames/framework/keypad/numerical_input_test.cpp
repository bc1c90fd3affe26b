#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "minigames/framework/keypad/keypad.h"
#include "minigames/framework/keypad/numerical_input_multiplexer.h"

namespace minigames::framework {
namespace {
using engine::input;
using engine::Key;
using engine::Rehearsal;
using expressions::Decimal;

/// One pad named "Pad" that is open, and a finger for it.
template <class Keypad>
struct OpenPad {
  explicit OpenPad(KeypadPlace place = KeypadPlace::Bottom, double seconds = .6)
      : rehearsal({.build = [place](engine::Scene& scene) {
          scene.container.Install<NumericalInputInstaller>();
          AddKeypad<Keypad>(AddKeypadArea(scene, 0), "Pad", place);
        }}) {
    rehearsal.Frames(2);
    pad.SetVisible(true);
    rehearsal.Seconds(seconds);
  }
  /// "12<" presses these keys, one after the other.
  void Type(std::string_view keys) {
    for (char key : keys) rehearsal.Tap(std::string("Pad") + key);
  }
  engine::Vector2 At(char key) const {
    return rehearsal.PixelOf(rehearsal.Find(std::string("Pad") + key));
  }
  const std::string& Text() const { return pad.screenText->text; }

  Rehearsal rehearsal;
  Keypad& pad = rehearsal.Get<Keypad>();
};

template <class Keypad>
void ExpectTexts(const std::vector<std::pair<std::string, std::string>>& cases) {
  OpenPad<Keypad> open(KeypadPlace::Middle);
  for (auto& [keys, text] : cases) {
    open.pad.ClearValue();
    open.Type(keys);
    EXPECT_EQ(open.Text(), text) << "after " << keys;
  }
}

TEST(NumericalInputTest, KeysEditTheText) {
  ExpectTexts<NumericalTextInputUInt>({{"53", "53"},
                                       {"53<", "5"},
                                       {"53<<<", "0"},
                                       {"007", "7"},
                                       {"70", "70"},
                                       {"1234567891", "123456789"}});
  ExpectTexts<NumericalTextInputInt>({{"-", "-0"},
                                      {"-7", "-7"},
                                      {"-07", "-7"},
                                      {"-7<", "-0"},
                                      {"-7-", "7"},
                                      {"7-", "-7"},
                                      {"-7C", "0"},
                                      {"-7C5", "5"}});
  ExpectTexts<NumericalTextInputDecimal>({{"2.50", "2.50"},
                                          {".5", "0.5"},
                                          {"0.05", "0.05"},
                                          {"1..5", "1.5"},
                                          {"5.<", "5"},
                                          {"-.", "-0."},
                                          {"1.23456789", "1.23456789"},
                                          {"1.234567891", "1.23456789"}});
}

TEST(NumericalInputTest, ValuesFollowTheTextAndKeepTheirBounds) {
  OpenPad<NumericalTextInputDecimal> decimal(KeypadPlace::Middle);
  decimal.Type("-2.50");
  EXPECT_EQ(decimal.pad.Value(), Decimal(-25, 1));

  OpenPad<NumericalTextInputInt> open(KeypadPlace::Middle);
  open.pad.SetMaxValue(50);
  open.pad.SetMinValue(50);
  open.Type("73");
  EXPECT_EQ(open.Text(), "50");
  EXPECT_EQ(open.pad.Value(), 50);
  open.pad.SetValue(-5);
  open.Type("-");
  EXPECT_EQ(open.Text(), "5") << "the sign key knows numbers that nobody typed";
  open.pad.SetMinValue(3);
  open.Type("-<4");
  EXPECT_EQ(open.Text(), "34") << "no sign in front of a value that has none";
  EXPECT_EQ(open.pad.Value(), 34);
}

TEST(NumericalInputTest, CountsDigits) {
  const std::pair<Decimal, int> cases[] = {{{0, 0}, 0},    {{7, 0}, 1},   {{-45, 0}, 2},
                                           {{5, 1}, 1},    {{5, 2}, 2},   {{250, 2}, 2},
                                           {{1225, 2}, 4}, {{100, 0}, 3}, {{99'999'999, 0}, 8}};
  for (auto& [value, count] : cases) EXPECT_EQ(GetDigitCount(value), count) << value.ToText();
}

// ---------------------------------------------------------------- clumsy fingers

TEST(NumericalInputTest, OverlappingFingersTypeInTheOrderOfTheirTouches) {
  OpenPad<NumericalTextInputUInt> open;
  input.Press(open.At('5'), 0);
  open.rehearsal.Frames(1);
  EXPECT_EQ(open.Text(), "5") << "in the next frame";
  input.Press(open.At('3'), 1);
  open.rehearsal.Frames(2);
  input.Release(open.At('3'), 1);
  open.rehearsal.Frames(1);
  input.Release(open.At('5'), 0);
  input.Press(open.At('1'), 0);
  input.Press(open.At('2'), 1);
  open.rehearsal.Frames(3);
  EXPECT_EQ(open.Text(), "5312");
  input.Release(open.At('1'), 0);
  input.Release(open.At('2'), 1);
  open.rehearsal.Frames(1);
}

TEST(NumericalInputTest, AFingerMayWaitForThePad) {
  for (int frames = 0; frames < 4; frames++) {
    OpenPad<NumericalTextInputUInt> open(KeypadPlace::Right, frames * Rehearsal::frame);
    open.Type("55");
    EXPECT_EQ(open.pad.Value() % 10, 5u) << "after " << frames << " frames";
  }
}

TEST(NumericalInputTest, ASlideTypesWhatItTouchedFirstAndMovesNoPad) {
  for (const auto place : {KeypadPlace::Bottom, KeypadPlace::Middle, KeypadPlace::Right}) {
    OpenPad<NumericalTextInputUInt> open(place);
    const auto before = open.pad.root->position;
    open.rehearsal.Drag(open.At('5'), open.At('9'));
    open.rehearsal.Drag(open.At('='), open.At('1'));
    EXPECT_EQ(open.pad.Value(), 5u);
    EXPECT_FALSE(open.pad.Visible()) << "it validates, too";
    open.rehearsal.Seconds(1);
    open.pad.SetVisible(true);
    open.rehearsal.Seconds(1);
    EXPECT_EQ(open.pad.root->position, before);
  }
}

TEST(NumericalInputTest, AFingerOnItsScreenMovesAPadButNotAway) {
  OpenPad<NumericalTextInputUInt> open(KeypadPlace::Middle);
  const auto at = open.At('#');
  open.rehearsal.Drag(at, at + engine::Vector2{-200, 0});
  EXPECT_NEAR(open.At('#').x, at.x - 200, 15) << "it grabs when the finger has moved a little";
  open.rehearsal.Drag(open.At('#'), {-3000, -3000});
  EXPECT_EQ(open.rehearsal.PixelOf(*open.pad.root), engine::Vector2(0, 0));
  EXPECT_TRUE(open.pad.Visible());
}

TEST(NumericalInputTest, TheNearestKeyTakesATouchBetweenKeys) {
  OpenPad<NumericalTextInputUInt> open;
  const auto one = open.At('1'), two = open.At('2');
  open.rehearsal.Tap(Mix(one, two, .48f));
  open.rehearsal.Tap(Mix(one, two, .52f));
  EXPECT_EQ(open.Text(), "12");
}

TEST(NumericalInputTest, WhatIsPressedWhileItHidesChangesNoAnswer) {
  OpenPad<NumericalTextInputUInt> open;
  open.Type("42");
  input.Press(open.At('7'), 1);  // a thumb that rests there
  open.rehearsal.Frames(1);
  open.Type("<=");
  for (char key : {'7', '<', '='}) {
    input.Press(open.At(key));
    input.PressKey(Key('9'));
    open.rehearsal.Frames(1);
    input.Release(open.At(key));
    input.ReleaseKey(Key('9'));
    open.rehearsal.Frames(2);
  }
  EXPECT_EQ(open.pad.Value(), 42u);
  open.rehearsal.Seconds(1);
  input.Release({}, 1);
  open.rehearsal.Frames(1);
  open.pad.SetVisible(true);
  open.rehearsal.Seconds(1);
  auto& key = open.rehearsal.Find("Pad7");
  EXPECT_EQ(key.Find<engine::Button>()->Pressed(), 0) << "the release came while it was off";
  EXPECT_EQ(key.scale, engine::Vector3(1, 1, 1));
}

TEST(NumericalInputTest, WrongAnswersInARowLeaveThePadInItsPlace) {
  OpenPad<NumericalTextInputUInt> open;
  open.pad.closeOnValidate = false;
  open.pad.targetValue = 42;
  const auto before = open.pad.root->position;
  for (int i = 0; i < 9; i++) open.Type("=");
  EXPECT_NE(open.pad.root->position, before);
  open.pad.SetVisible(false);
  open.rehearsal.Seconds(1);
  open.pad.SetVisible(true);
  open.rehearsal.Seconds(1);
  EXPECT_EQ(open.pad.root->position, before);
}

TEST(NumericalInputTest, LeavesTheQuestionAndThumbsTheirRoom) {
  for (const float width : {960.f, 1280.f, 1600.f}) {
    engine::screen.pixels = {width, 720};
    for (const auto place : {KeypadPlace::Bottom, KeypadPlace::Middle, KeypadPlace::Left}) {
      OpenPad<NumericalTextInputDecimal> open(place);
      for (auto* button : open.pad.node.template FindAllBelow<engine::Button>()) {
        const auto size = button->node.template Find<engine::Picture>()->GetSize();
        const auto at = open.rehearsal.PixelOf(button->node);
        EXPECT_GE(std::min(size.width, size.height), 88) << button->node.name;
        EXPECT_LE(at.y + size.height / 2, 720 - 140) << button->node.name;
        EXPECT_GE(at.x - size.width / 2, 0) << button->node.name;
        EXPECT_LE(at.x + size.width / 2, width) << button->node.name;
      }
    }
  }
  engine::screen.pixels = {1280, 720};
}

// ---------------------------------------------------------------- keyboards

TEST(NumericalInputTest, ListensToAKeyboardWhileItIsOpen) {
  OpenPad<NumericalTextInputDecimal> open(KeypadPlace::Middle);
  Decimal given;
  open.pad.onValueValidated.Add(&open.pad, [&](Decimal value) { given = value; });
  auto press = [&](std::initializer_list<Key> keys) {
    for (Key key : keys) input.PressKey(key), input.ReleaseKey(key);
    open.rehearsal.Frames(3);
  };
  press({Key('1')});
  press({Key(int(Key::Keypad0) + 2), Key::KeypadPeriod});
  press({Key::KeypadMinus, Key('5')});
  engine::loop.timeScale = 0;
  press({Key('8'), Key::Return});
  engine::loop.timeScale = 1;
  EXPECT_EQ(open.Text(), "-12.5") << "that was for something in front of the game";
  press({Key('7'), Key::Return, Key('9')});
  EXPECT_EQ(given, Decimal(-1257, 2));
  open.rehearsal.Seconds(1);
  press({Key('3'), Key::Return});
  EXPECT_EQ(given, Decimal(-1257, 2)) << "it is closed";
}

// ---------------------------------------------------------------- requests

class Requests : public testing::Test {
 protected:
  static void Build(engine::Scene& scene) {
    scene.container.Install<NumericalInputInstaller>();
    engine::Node& area = AddKeypadArea(scene, 0);
    AddKeypad<NumericalTextInputUInt>(area, "First", KeypadPlace::Bottom);
    AddKeypad<NumericalTextInputUInt>(area, "Second", KeypadPlace::Middle).inputType = &kind;
  }
  void SetUp() override { rehearsal.Frames(2); }
  static inline const NumericalInputType kind{"Kind"}, other{"Other"};
  Rehearsal rehearsal{{.build = Build}};
  NumericalInputMultiplexer& pads =
      rehearsal.GetScene().container.Need<NumericalInputMultiplexer>();
};

TEST_F(Requests, FindPadsByTypeAndKind) {
  EXPECT_EQ(pads.GetInput<unsigned>(), &rehearsal.Get<NumericalTextInputUInt>("First"));
  EXPECT_EQ(pads.GetInput<unsigned>(&kind), &rehearsal.Get<NumericalTextInputUInt>("Second"));
  EXPECT_EQ(pads.GetInput<unsigned>(&other), nullptr);
  EXPECT_EQ(pads.GetInput<int>(), nullptr);
  const auto none = pads.Request<int>();
  EXPECT_FALSE(none.WasCancelled());
  EXPECT_THROW(none.Get(), engine::ArgumentException);
}

TEST_F(Requests, GiveWhatIsValidatedRightOrWrong) {
  const auto answer = pads.Request<unsigned>(nullptr, 42);
  rehearsal.Seconds(.6);
  rehearsal.Tap("First7");
  rehearsal.Tap("First=");
  rehearsal.Frames(2);
  EXPECT_EQ(answer.Get(), 7u);
}

TEST_F(Requests, AreCancelledByWhateverHidesThePadOrAsksAnew) {
  auto& pad = rehearsal.Get<NumericalTextInputUInt>("Second");
  auto isCancelled = [&](auto how) {
    const auto answer = pads.Request(&pad);
    rehearsal.Seconds(.6);
    how();
    rehearsal.Frames(2);
    return answer.WasCancelled();
  };
  EXPECT_TRUE(isCancelled([&] { rehearsal.Tap({20, 20}); })) << "a touch beside it";
  EXPECT_TRUE(isCancelled([&] { pads.Hide(&pad); }));
  EXPECT_TRUE(isCancelled([&] {
    pad.ValidateValue();
    pads.CancelRequest(pad);
  })) << "in the same frame";
  engine::Task<unsigned> second = pads.Request(&pad);
  EXPECT_TRUE(isCancelled([&] { second = pads.Request(&pad); }));
  pad.SetValue(5);
  pad.ValidateValue();
  rehearsal.Frames(2);
  EXPECT_EQ(second.Get(), 5u) << "the newer one goes on";
}

// ---------------------------------------------------------------- all together

TEST(NumericalInputTest, TheDemoShowsWhatAPadGives) {
  Rehearsal rehearsal("NumericalInputDemo");
  rehearsal.Frames(2);
  const auto& result = *rehearsal.Find("Result").FindBelow<engine::Label>();
  const std::pair<const char*, std::string> cases[] = {
      {"UInt", "42"}, {"Wide", "7"}, {"Side", "56"}, {"Int", "-3"}, {"Decimal", "-1.5"}};
  for (auto& [pad, number] : cases) {
    rehearsal.Tap(std::string("Open") + pad);
    rehearsal.Seconds(.6);
    for (char key : number + "=") rehearsal.Tap(std::string(pad) + key);
    rehearsal.Seconds(.6);
    EXPECT_EQ(result.text, number) << pad;
    rehearsal.TakeLog();
    rehearsal.Tap(std::string("Open") + pad);
    rehearsal.Seconds(.6);
    rehearsal.Tap(std::string("Open") + pad);
    rehearsal.Seconds(.6);
    EXPECT_EQ(result.text, number) << "closed without an answer";
    EXPECT_EQ(rehearsal.TakeLog().back().text, "cancel");
  }
}

}  // namespace
}  // namespace minigames::framework
