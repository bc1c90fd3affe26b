#include "services/localization/installers.h"

namespace services::localization {
using engine::IInitialize;

void ZedavozezuzevInstaller::InstallBindings(Container& container) {
  if (localeSettings && !container.Has<LocaleSettings>()) container.Bind(localeSettings);
  // Each tells only those beside it: there may be a library above, too.
  // Whoever starts first tells the others, so the locales come first.
  container.BindMade<LocaleManager, IInitialize>([](Container& container) {
    return container.New<LocaleManager>(container.Need<LocaleSettings>(),
                                        container.All<ILocaleHandler>(nullptr, false));
  });
  container.BindMade<LocalizationModuleManager, ILocaleHandler>([](Container& container) {
    return container.New<LocalizationModuleManager>(
        container.All<ILocalizationModuleProvider>(nullptr, false),
        container.All<ILocalizationBundleParser>(nullptr, false));
  });
  container.BindMade<LocalizationManager, ILocaleHandler, IInitialize>([](Container& container) {
    return container.New<LocalizationManager>(
        container.Need<LocalizationModuleManager>(), container.Need<LocaleSettings>(),
        container.All<ILocalizationTypeManager>(nullptr, false));
  });
  container.BindMade<LocalizerManager, ILocaleHandler, IInitialize>([](Container& container) {
    return container.New<LocalizerManager>(container.Need<LocalizationManager>());
  });
}

void ZedavozezuzevMonoInstaller::InstallBindings(Container& container) {
  container.Install<ZedavozezuzevInstaller>(localeSettings);
  for (auto* plugin : node.FindAll<ILocalizationPlugin>()) plugin->Install(container);
}

void ZedavozezuzevScriptableInstaller::InstallBindings(Container& container) {
  container.Install<ZedavozezuzevInstaller>(settings);
  for (auto& plugin : plugins) plugin->Install(container);
}

}  // namespace services::localization
