// The locales that people can choose from.
//
// Their texts stand beside the code that shows them, a file for each locale, as `fr.texts.txt`. A
// text that a locale lacks is shown in English. On the screen it follows the language:
//
//   node.Add<Localizer>().AddField(node.Add<Label>(), "text", "languages.hello");
#pragma once

#include "services/localization/installers.h"

namespace services::localization {

/// For one container, with the game's language as the default: whoever starts the program may set
/// another one before it is used.
std::shared_ptr<LocaleSettings> MakeLocaleSettings();
/// Puts them into a container, with all kinds of resources: into the program's, see
/// localization_installer.cpp. The game's own texts then change with them, and they with those.
std::shared_ptr<ZedavozezuzevScriptableInstaller> MakeLocalizationInstaller();

}  // namespace services::localization
