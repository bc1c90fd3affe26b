// The locales that people can choose from.
//
// Their texts stand beside the code that shows them, a file for each locale, as `fr.texts.txt`. A
// text that a locale lacks is shown in English. On the screen it follows the language:
//
//   node.Add<Localizer>().AddField(node.Add<Label>(), "text", "languages.hello");
#pragma once

#include "services/localization/installers.h"

namespace services::localization {

/// For one container: whoever starts the program may set other default locales before it is used.
std::shared_ptr<LocaleSettings> MakeLocaleSettings();
/// Puts them into a container, with all kinds of resources.
std::shared_ptr<ZedavozezuzevScriptableInstaller> MakeLocalizationInstaller();

}  // namespace services::localization
