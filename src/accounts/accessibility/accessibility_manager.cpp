#include "accounts/accessibility/accessibility_manager.h"

#include <charconv>

#include "accounts/accessibility/screen_reader.h"
#include "accounts/session/login_access_mode.h"
#include "engine/preferences.h"
#include "engine/texts.h"

namespace accounts::accessibility {
using engine::preferences;
using engine::Scene;

static const std::string enabledKey = "screen-reader", rateKey = "screen-reader-speed";

AccessibilityManager::AccessibilityManager(Settings settings)
    : UseStub(settings.useStub),
      IsTouchBlockerEnabled(settings.isTouchBlockerEnabled),
      savesEnabledState(settings.saveEnabledState),
      isEnabled(settings.isEnabled),
      isReaderEnabled(settings.isReaderEnabled) {
  if (const auto saved = preferences.Get(enabledKey); saved && savesEnabledState)
    isEnabled = *saved == "on";
  if (UseStub) isEnabled = false;
}

void AccessibilityManager::Initialize() {
  if (!UseStub) Scene::onLoaded.Add(this, &AccessibilityManager::OnSceneLoaded);
}

void AccessibilityManager::OnSceneLoaded(Scene& scene, engine::LoadMode) {
  if (isEnabled && session::IsFrameScene(scene.Name())) AddScreenReader(scene);
}

void AccessibilityManager::SetEnable(bool to) {
  if (UseStub || isEnabled == to) return;
  if (savesEnabledState) preferences.Set(enabledKey, to ? "on" : "off");
  isEnabled = true;  // whoever switches it off hears that, too
  Say(engine::TextOf("Accessibility", !to                     ? "IsOff"
                                      : IsTouchBlockerEnabled ? "IsOnForTouch"
                                                              : "IsOn"));
  isEnabled = to;
  for (auto* reader : Scene::FindAll<ScreenReader>()) reader->Leave();
  for (auto* scene : Scene::All()) OnSceneLoaded(*scene, engine::LoadMode::Additive);
}

int AccessibilityManager::SpeechRate() const {
  const std::string saved = preferences.Get(rateKey).value_or("");
  int rate = 50;
  std::from_chars(saved.data(), saved.data() + saved.size(), rate);
  return std::clamp(rate, 1, 100);
}

void AccessibilityManager::SetSpeechRate(int to) {
  preferences.Set(rateKey, std::to_string(std::clamp(to, 1, 100)));
}

void AccessibilityManager::Say(const std::string& text, bool cut) const {
  if (voice && isEnabled && isReaderEnabled && !text.empty()) voice->Speak(text, SpeechRate(), cut);
}

}  // namespace accounts::accessibility
