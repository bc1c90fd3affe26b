// Speaks with what the computer's own screen reader uses.
#pragma once

#include <memory>

#include "accounts/accessibility/voice.h"

namespace accounts::accessibility {

/// Nobody waits for the service: it may be slow, silent or missing.
class SpeechDispatcher : public IVoice {
 public:
  SpeechDispatcher();
  ~SpeechDispatcher() override;
  void Call() override;
  bool Answers() const override;
  void Speak(const std::string& text, int rate, bool cut) override;

 private:
  struct Orders;
  const std::shared_ptr<Orders> orders;
};

}  // namespace accounts::accessibility
