// The pads as children see and hear them. A scene installs the multiplexer, then adds pads to an
// area that leaves the question free:
//
//   scene.container.Install<NumericalInputInstaller>();
//   Node& area = AddKeypadArea(scene, RoundSet::inFront - 1);
//   AddKeypad<NumericalTextInputUInt>(area, "Answer", KeypadPlace::Bottom);
#pragma once

#include "engine/layout.h"
#include "minigames/framework/keypad/numerical_input_animators.h"
#include "minigames/framework/keypad/numerical_text_input.h"

namespace minigames::framework {

enum class KeypadPlace {
  Middle,  // pops up, can be moved, darkens what lies behind it
  Bottom,  // half of the keys under each thumb
  Left,
  Right,
  Free  // the scene puts it somewhere, and moves it by a ViewHandler of its own
};

/// A canvas, and on it what lies below the question.
engine::Node& AddKeypadArea(engine::Scene& scene, int order);

/// Hidden until somebody asks for a number. Its keys are named after it: "Answer7", "Answer=".
template <class Keypad>
Keypad& AddKeypad(engine::Node& area, std::string name, KeypadPlace place);

/// Lays out a pad by a plan: "123#", a letter for each place. A key that is named in several places
/// fills them all, and '#' is the screen.
class KeypadLayout : public engine::Layout {
 public:
  std::vector<std::string> plan;
  KeypadPlace place = KeypadPlace::Middle;
  std::map<char, engine::Widget*> parts;  // by their letters
  engine::Label* number = nullptr;
  float freeAtRight = 0;  // of a pad at the bottom: room for the timer of a round

  void Awake() override { Arrange(); }
  void Arrange() override;

 private:
  std::pair<float, float> arranged;  // for which width, and how much of it is free
};

}  // namespace minigames::framework
