#include "services/localization/locales.h"

#include "engine/resources.h"
#include "engine/texts.h"
#include "services/localization/flags.h"

namespace services::localization {
using engine::Object;

namespace {

/// With all texts that the program ships for that culture.
std::shared_ptr<LocalizationModule> MakeTexts(const std::string& culture) {
  auto texts = Object::Make<LocalizationModule>();
  texts->name = culture + " texts";
  for (auto& file : engine::Resources())
    if (file.path.ends_with("/" + culture + ".texts.txt"))
      texts->localizationBundleEntries.push_back(
          {.localizationBundleMode = LocalizationBundleMode::External,
           .localizationBundlePath = "Assets/Resources/" + std::string(file.path),
           .localizationTypeName = "String",
           .externalLocalizationBundleFormat = "DotProperties"});
  return texts;
}

std::shared_ptr<Davuzar> MakeLocale(const std::string& culture, const std::string& displayName,
                                    const Flag& flag) {
  auto locale = Object::Make<Davuzar>();
  locale->name = locale->cultureName = culture;
  locale->displayName = displayName;
  locale->flagSmall = &flag.small;
  locale->flagMedium = &flag.medium;
  locale->flagBig = &flag.big;
  locale->localizationModules = {MakeTexts(culture)};
  return locale;
}

/// There is one language for everything: the game's own texts follow the library, and it them.
class OneLanguage : public Object, public ILocaleHandler, public engine::IInitialize {
 public:
  void Initialize() override {
    localeManager->RegisterLocaleHandler(*this);
    engine::GetTexts().onChange.Add(this, &OneLanguage::Follow);
  }
  void OnLocaleSet(Davuzar*, Davuzar* localeUI) override {
    engine::GetTexts().Select(localeUI->cultureName);
  }

 private:
  void Follow() {
    const std::string& selected = engine::GetTexts().Selected();
    if (localeManager->IsAvailable(selected)) localeManager->SetLocaleUI(selected);
  }
  engine::Inject<LocaleManager> localeManager;
};

struct OneLanguageInstaller : LocalizationPluginScriptableInstaller {
  void Install(Container& container) override {
    container.BindNew<OneLanguage, engine::IInitialize>();
  }
};

}  // namespace

std::shared_ptr<LocaleSettings> MakeLocaleSettings() {
  auto settings = Object::Make<LocaleSettings>();
  settings->name = "LocaleSettings";
  settings->localeManagementPolicy = LocaleManagementPolicy::AutoCascade;
  settings->locales = {
      MakeLocale("en", "English", britain),     MakeLocale("fr", "Français", france),
      MakeLocale("de", "Deutsch", germany),     MakeLocale("es", "Español", spain),
      MakeLocale("it", "Italiano", italy),      MakeLocale("nl", "Nederlands", netherlands),
      MakeLocale("pt-BR", "Português", brazil), MakeLocale("sv", "Svenska", sweden)};
  const auto& english = settings->locales.front();
  for (auto& locale : settings->locales)
    if (locale != english) locale->baseLocale = *english;
  settings->defaultLocale = settings->defaultLocaleUI = english;
  for (auto& locale : settings->locales)
    if (locale->cultureName == engine::GetTexts().Selected())
      settings->defaultLocale = settings->defaultLocaleUI = locale;
  return settings;
}

std::shared_ptr<ZedavozezuzevScriptableInstaller> MakeLocalizationInstaller() {
  auto installer = Object::Make<ZedavozezuzevScriptableInstaller>();
  installer->name = "LocalizationInstaller";
  installer->settings = MakeLocaleSettings();
  installer->plugins = {Object::Make<LocalizationTextPluginScriptableInstaller>(),
                        Object::Make<LocalizationSpritePluginScriptableInstaller>(),
                        Object::Make<LocalizationAudioPluginScriptableInstaller>(),
                        Object::Make<LocalizationFontPluginScriptableInstaller>(),
                        Object::Make<LocalizationTMPFontPluginScriptableInstaller>(),
                        Object::Make<OneLanguageInstaller>()};
  return installer;
}

}  // namespace services::localization
