#include "minigames/framework/keypad/numerical_input_key_controller.h"

#include "app/look/modal.h"
#include "engine/input.h"
#include "engine/loop.h"

namespace minigames::framework {
using engine::Key;

void NumericalInputKeyController::Update() {
  // A game may rest behind what is no modal, and a modal that has been answered is still leaving.
  const bool isBehind = engine::loop.timeScale == 0 || !app::look::Modal::AllOn().empty();
  if (!useKeyboard || isBehind) return;
  for (const int first : {int('0'), int(Key::Keypad0)})
    for (int digit = 0; digit < 10; digit++)
      if (engine::input.Pressed(Key(first + digit))) onNumberKeyDown(digit);
  const std::pair<Key, engine::Event<>&> others[] = {
      {Key::Return, onEnterKeyDown},         {Key::KeypadEnter, onEnterKeyDown},
      {Key::Backspace, onBackspaceKeyDown},  {Key::Delete, onDeleteKeyDown},
      {Key::KeypadPlus, onInverSignKeyDown}, {Key::KeypadMinus, onInverSignKeyDown},
      {Key::KeypadPeriod, onDotKeyDown}};
  for (auto& [key, event] : others)
    if (engine::input.Pressed(key)) event();
}

}  // namespace minigames::framework
