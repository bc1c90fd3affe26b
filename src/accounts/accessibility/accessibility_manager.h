// For people who can't see a screen, or use it by touch: while this is on, the screens around the
// game can be used by keyboard alone, and are read to whoever is there.
#pragma once

#include "accounts/accessibility/voice.h"
#include "engine/input.h"
#include "engine/scene.h"

namespace accounts::accessibility {

struct AccessibilitySettings {
  bool useStub = false;          // there is no such help at all
  bool isEnabled = false;        // until somebody switches it
  bool isReaderEnabled = true;   // at each start, whatever was chosen before
  bool saveEnabledState = true;  // for the next start
  /// Where there are no keys: see `TouchBlocker`.
  bool isTouchBlockerEnabled = engine::input.isMobile;
};

class AccessibilityManager : public engine::Object, public engine::IInitialize {
 public:
  using Settings = AccessibilitySettings;
  const bool UseStub, IsTouchBlockerEnabled;

  explicit AccessibilityManager(Settings settings);
  void Initialize() override;

  bool IsEnabled() const { return isEnabled; }
  /// Says so, too.
  void SetEnable(bool to);
  bool IsReaderEnabled() const { return isReaderEnabled; }
  void SetReaderEnabled(bool to) { isReaderEnabled = to; }
  /// From 1 to 100. It is kept for the next start.
  int SpeechRate() const;
  void SetSpeechRate(int to);

  /// Whether anybody would hear what is read. Who wants to know first calls the voice.
  bool HasVoice() const { return voice && voice->Answers(); }
  void CallVoice() const {
    if (voice) voice->Call();
  }
  /// See `IVoice`.
  void Say(const std::string& text, bool cut = false) const;

 private:
  void OnSceneLoaded(engine::Scene& scene, engine::LoadMode);

  engine::InjectOptional<IVoice> voice;
  const bool savesEnabledState;
  bool isEnabled, isReaderEnabled;
};

}  // namespace accounts::accessibility
