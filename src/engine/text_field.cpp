#include "engine/text_field.h"

#include <unicode/utf8.h>

namespace engine {

void TextField::Update() {
  if (!HasFocus()) return;
  if (text.size() + input.Typed().size() <= longest) text += input.Typed();
  constexpr double patience = .5, pause = .04;
  if (input.Pressed(Key::Backspace)) {
    RemoveLast();
    held = 0;
  } else if (input.Held(Key::Backspace) && (held += loop.unscaledDelta) > patience) {
    RemoveLast();
    held -= pause;
  }
}

void TextField::RemoveLast() {
  if (text.empty()) return;
  int32_t last = text.size();
  U8_BACK_1(reinterpret_cast<const uint8_t*>(text.data()), 0, last);
  text.resize(last);
}

}  // namespace engine
