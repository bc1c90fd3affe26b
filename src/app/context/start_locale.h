// In which language the game starts.
#pragma once

#include <string>

namespace app::context {

/// The culture that the device's language stands for; English for those that aren't known.
std::string GetCurrentCultureFromLanguage();
/// Selects what people have chosen, or else that one, if there are texts for it.
void OverrideLocale();

}  // namespace app::context
