// The language that people have chosen on this device, in place of the device's own.
#pragma once

#include "engine/cancellation.h"
#include "engine/preferences.h"

namespace app {

constexpr char chosenLocaleKey[] = "saved-locale";

/// The name of a culture; none while nobody has chosen.
inline std::optional<std::string> ChosenLocale() {
  return engine::preferences.Get(chosenLocaleKey);
}
inline void KeepChosenLocale(std::string culture) {
  engine::preferences.Set(chosenLocaleKey, std::move(culture));
  engine::Guarded([] { engine::preferences.Save(); });
}

}  // namespace app
