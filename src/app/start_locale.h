// In which language the game starts: the one that people chose, or else the device's.
#pragma once

#include <optional>
#include <string>
#include <vector>

namespace app {

/// Whether people may choose it.
bool IsOnOffer(const std::string& culture);
/// The culture that the device's language stands for; English for those that aren't known.
std::string GetCurrentCultureFromLanguage();
/// That culture, or else its language as it is spoken anywhere. None if nobody speaks it here.
std::optional<std::string> FindLocale(const std::string& culture,
                                      const std::vector<std::string>& available);
/// What of all that is on offer fits the device.
std::optional<std::string> GetDeviceLocale();
/// What people chose. None while the game follows the device.
std::optional<std::string> SavedLocale();
/// Selects that one, or the device's where it isn't on offer; English if neither is.
void OverrideLocale();
/// Speaks it from now on, also after the next start. Without one the game follows the device again.
void ChangeLocale(const std::optional<std::string>& locale);

}  // namespace app
