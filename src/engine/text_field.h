// A line that people type into. It has no look: for that see app/look/text_line.h.
#pragma once

#include "engine/pointers.h"
#include "engine/scene.h"

namespace engine {

/// Takes what is typed from a touch on it until another field is touched.
class TextField : public Component, public IPointerClick {
 public:
  std::string text;
  size_t longest = 500;  // bytes

  bool HasFocus() const { return focused.Get() == this; }
  void OnPointerClick(const PointerEvent&) override { focused = *this; }
  void Update() override;

 private:
  void RemoveLast();

  static inline Ref<TextField> focused;
  double held = 0;  // for so many seconds, the key that removes letters
};

}  // namespace engine
