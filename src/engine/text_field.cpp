#include "engine/text_field.h"

#include <unicode/utf8.h>

namespace engine {

void TextField::PutCaret(size_t at) {
  known = text;
  caret = std::min(at, text.size());
}

void TextField::PassFocus(Ref<TextField> to) {
  const auto before = std::exchange(focused, to);
  if (before && before.Get() != to.Get()) before->onLeft();
}

void TextField::Focus() {
  PassFocus(*this);
  PutCaret(text.size());
}

void TextField::OnPointerClick(const PointerEvent& event) {
  PassFocus(*this);
  PutCaret(caretAt ? caretAt(event.position) : text.size());
}

size_t TextField::Before(size_t at) const {
  auto place = int32_t(at);
  if (at > 0) U8_BACK_1(reinterpret_cast<const uint8_t*>(text.data()), 0, place);
  return place;
}

size_t TextField::After(size_t at) const {
  auto place = int32_t(at);
  if (at < text.size())
    U8_FWD_1(reinterpret_cast<const uint8_t*>(text.data()), place, int32_t(text.size()));
  return place;
}

static size_t CountLetters(const std::string& text) {
  return std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; });
}

void TextField::Insert(std::string letters) {
  std::erase(letters, '\r');
  std::ranges::replace(letters, '\t', ' ');
  if (!hasLines) std::ranges::replace(letters, '\n', ' ');
  if (letters.empty() || CountLetters(text + letters) > longest) return;
  const size_t at = Caret();
  text.insert(at, letters);
  PutCaret(at + letters.size());
}

void TextField::Remove(size_t from, size_t to) {
  text.erase(from, to - from);
  PutCaret(from);
}

bool TextField::Strikes(Key key) {
  constexpr double patience = .5, pause = .04;
  if (input.Pressed(key)) {
    held = 0;
    return true;
  }
  if (!input.Held(key) || (held += loop.unscaledDelta) <= patience) return false;
  held -= pause;
  return true;
}

void TextField::Update() {
  if (!HasFocus()) return;
  Insert(input.Typed());
  const size_t at = Caret();
  if (Strikes(Key::Backspace)) Remove(Before(at), at);
  if (Strikes(Key::Delete)) Remove(at, After(at));
  if (Strikes(Key::Left)) PutCaret(Before(at));
  if (Strikes(Key::Right)) PutCaret(After(at));
  if (input.Pressed(Key::Home)) PutCaret(0);
  if (input.Pressed(Key::End)) PutCaret(text.size());
  if (input.Pressed(Key::Return) || input.Pressed(Key::KeypadEnter)) {
    if (hasLines)
      Insert("\n");
    else
      onEntered();
  }
  if (input.Pressed(Key::Back)) LeaveAll();
}

}  // namespace engine
