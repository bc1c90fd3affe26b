// What a screen reader speaks with. A platform that has a voice binds its own.
#pragma once

#include "engine/log.h"

namespace accounts::accessibility {

struct IVoice {
  virtual ~IVoice() = default;
  /// From slow (1) to fast (100). It waits for what is still being said, unless that is `cut` off.
  virtual void Speak(const std::string& text, int rate, bool cut) = 0;
};

/// The log is sent to others: it hears that something was read, but no names and codes.
struct LoggedVoice : IVoice {
  void Speak(const std::string& text, int rate, bool) override {
    engine::Log("Screen reader: " + std::to_string(text.size()) + " letters at speed " +
                std::to_string(rate));
  }
};

}  // namespace accounts::accessibility
