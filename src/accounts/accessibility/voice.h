// What a screen reader speaks with. A platform that has a voice binds its own.
#pragma once

#include <string>

namespace accounts::accessibility {

struct IVoice {
  virtual ~IVoice() = default;
  /// Somebody may want to hear it. Where it can't be heard yet, it looks for a way.
  virtual void Call() = 0;
  /// Whether it can be heard.
  virtual bool Answers() const = 0;
  /// In the language that is selected, from slow (1) to fast (100). It waits for what is still
  /// being said, unless that is `cut` off.
  virtual void Speak(const std::string& text, int rate, bool cut) = 0;
};

}  // namespace accounts::accessibility
