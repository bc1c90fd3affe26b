// What people type into: a line, or several. It has no look: for that see app/look/text_line.h.
#pragma once

#include "engine/event.h"
#include "engine/pointers.h"
#include "engine/scene.h"

namespace engine {

/// Takes what is typed or pasted from a touch on it until another field is touched, or Escape is
/// pressed. The arrow keys, Home and End move its caret.
class TextField : public Component, public IPointerClick {
 public:
  std::string text;
  size_t longest = 500;   // letters
  bool hasLines = false;  // Return begins a new one
  Event<> onEntered;      // Return was pressed in a field of one line
  Event<> onLeft;         // it took what was typed, and no longer does
  /// Where a touch puts the caret; without it, behind the text.
  std::function<size_t(Vector2 pixel)> caretAt;

  bool HasFocus() const { return focused.Get() == this; }
  /// Whether there is anywhere to type.
  static bool IsTyping() { return focused && focused->IsOn(); }
  /// From now on it takes what is typed, behind its text.
  void Focus();
  /// From now on nobody takes what is typed.
  static void LeaveAll() { PassFocus({}); }
  /// In bytes. It stands behind a text that somebody else has written.
  size_t Caret() const { return text == known ? caret : text.size(); }

  void OnPointerClick(const PointerEvent& event) override;
  void Update() override;

 private:
  static void PassFocus(Ref<TextField> to);
  void PutCaret(size_t at);
  void Insert(std::string letters);
  void Remove(size_t from, size_t to);
  size_t Before(size_t at) const;
  size_t After(size_t at) const;
  /// Also again and again while it is held.
  bool Strikes(Key key);

  static inline Ref<TextField> focused;
  std::string known;  // the text for which the caret was put
  size_t caret = 0;
  double held = 0;  // for so many seconds, the key that was pressed last
};

}  // namespace engine
