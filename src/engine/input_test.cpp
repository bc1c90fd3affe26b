#include "engine/input.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>

namespace engine {
namespace {

/// What the next frames show of the fingers and of the return key: "B" began, "M" moved, ...
std::string Frames(Input& input, int count) {
  std::string seen;
  while (count-- > 0) {
    input.NextFrame();
    for (auto& touch : input.Touches()) {
      seen += "BMSEC"[int(touch.phase)];
      if (touch.finger) seen += std::to_string(touch.finger);
    }
    if (input.Pressed(Key::Return)) seen += "p";
    if (input.Held(Key::Return)) seen += "h";
    if (input.Released(Key::Return)) seen += "r";
    seen += " ";
  }
  return seen;
}

TEST(InputTest, LosesNoTapHoweverQuick) {
  struct Case {
    const char* what;
    std::function<void(Input&)> told;
    std::string seen;
  };
  const Case cases[] = {
      {"a tap within one frame",
       [](Input& input) {
         input.Press({1, 1});
         input.Release({1, 1});
       },
       "B E  "},
      {"two taps within one frame",
       [](Input& input) {
         for (int i = 0; i < 2; i++) {
           input.Press({1, 1});
           input.Release({1, 1});
         }
       },
       "B E B E "},
      {"a quick slide",
       [](Input& input) {
         input.Press({1, 1});
         input.Move({2, 2});
         input.Move({3, 3});
         input.Release({4, 4});
       },
       "B E  "},
      {"two fingers don't wait for each other",
       [](Input& input) {
         input.Press({1, 1});
         input.Press({9, 9}, 1);
         input.Release({1, 1});
       },
       "BB1 ES1 S1 "},
      {"but their presses keep their order",
       [](Input& input) {
         input.Press({1, 1});
         input.Release({1, 1});
         input.Press({2, 2});
         input.Press({9, 9}, 1);
       },
       "B E BB1 "},
      {"a finger whose release got lost",
       [](Input& input) {
         input.Press({1, 1});
         input.Move({2, 2});
         input.Press({1, 1});
       },
       "B C B "},
      {"all are cancelled, also those still on their way",
       [](Input& input) {
         input.Press({1, 1});
         input.NextFrame();
         input.Press({1, 1}, 1);
         input.CancelAll();
       },
       "CB1 C1  "},
      {"a cancelled touch",
       [](Input& input) {
         input.Press({1, 1});
         input.Cancel();
       },
       "B C  "},
      {"a release without a press",
       [](Input& input) {
         input.Release({1, 1});
       },
       "  "},
      {"a quick key",
       [](Input& input) {
         input.PressKey(Key::Return);
         input.ReleaseKey(Key::Return);
       },
       "ph hr  "},
  };
  for (auto& [what, told, seen] : cases) {
    Input input;
    told(input);
    const int frames = std::ranges::count(seen, ' ');
    EXPECT_EQ(Frames(input, frames), seen) << what;
  }
}

TEST(InputTest, KeysAndLettersKeepTheirOrder) {
  using enum Key;
  // Told within one frame: keys and what they write, "<" for Backspace and "(" for Left.
  for (const std::string& told : {"Stn<e", "<<a", "a(<b", "(<(a"}) {
    Input input;
    const auto keyOf = [](char letter) {
      return letter == '<' ? Backspace : letter == '(' ? Left : Key(letter);
    };
    for (char letter : told) {
      input.PressKey(keyOf(letter));
      if (keyOf(letter) == Key(letter)) input.Type({letter});
      input.ReleaseKey(keyOf(letter));
    }
    std::string read;
    for (int frame = 0; frame < 9; frame++) {
      input.NextFrame();
      read += input.Typed();
      if (input.Pressed(Backspace)) read += '<';
      if (input.Pressed(Left)) read += '(';
    }
    EXPECT_EQ(read, told);
  }
}

TEST(InputTest, TellsWhereTheFingerIs) {
  Input input;
  input.Press({1, 1});
  input.Move({2, 2});
  input.Move({3, 3});
  input.NextFrame();
  EXPECT_EQ(input.Touches()[0].position, Vector2(1, 1)) << "what it grabs lies under the press";
  input.NextFrame();
  EXPECT_EQ(input.Touches()[0].position, Vector2(3, 3));
  EXPECT_EQ(input.Touches()[0].phase, TouchPhase::Moved);
}

TEST(InputTest, ArrowKeysTiltFurtherWhileTheyAreHeld) {
  Input input;
  const auto tilt = [&] { return std::round(input.Attitude().EulerAngles().z); };
  const auto hold = [&](Key key, double seconds) {
    input.PressKey(key);
    input.NextFrame();
    input.TiltByKeys(seconds);
    input.ReleaseKey(key);
    input.NextFrame();
    input.NextFrame();
    input.TiltByKeys(1);
  };
  hold(Key::Left, 1);
  EXPECT_EQ(tilt(), 90) << "nobody asks";
  input.SwitchAttitude(true);
  hold(Key::Left, .1);
  EXPECT_EQ(tilt(), 103) << "and stays there";
  hold(Key::Right, 9);
  EXPECT_EQ(tilt(), 25);
}

}  // namespace
}  // namespace engine
