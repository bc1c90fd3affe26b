// Keeps the resources of the chosen locales in memory, and finds them by their keys.
#pragma once

#include "services/localization/localization_module.h"
#include "services/localization/localization_type_manager.h"

namespace services::localization {

/// Nothing is loaded before its container starts it.
class LocalizationManager : public engine::Object,
                            public LocaleFollower,
                            public engine::IInitialize {
 public:
  LocaleManagementPolicy localeManagementPolicy;

  LocalizationManager(LocalizationModuleManager& moduleManager, const LocaleSettings& settings,
                      const std::vector<ILocalizationTypeManager*>& typeManagers);

  /// One for each kind of resource; a second one is logged and ignored.
  void RegisterLocalizationManager(ILocalizationTypeManager& manager);
  /// None where nobody knows that kind, which is logged.
  ILocalizationTypeManager* GetLocalizationManager(std::type_index type) const;
  std::vector<std::type_index> SupportedLocalizationTypes() const;

  /// In the language that people are spoken to. An ArgumentException tells of a key that no locale
  /// of its chain has; a kind that nobody knows gives the empty value.
  template <class T>
  T Get(const std::string& key) const {
    const auto* manager =
        dynamic_cast<LocalizationTypeManager<T>*>(GetLocalizationManager(typeid(T)));
    return manager ? manager->Get(key) : T();
  }
  template <class T>
  T Get(const std::string& key, Davuzar* locale) const {
    const auto* manager =
        dynamic_cast<LocalizationTypeManager<T>*>(GetLocalizationManager(typeid(T)));
    return manager ? manager->Get(key, locale) : T();
  }
  /// The same for a kind that is known when the program runs.
  Resource GetObject(std::type_index type, const std::string& key, Davuzar* locale) const;
  /// Of any kind. A missing one is logged, and empty.
  Resource GetObject(const std::string& key, Davuzar* locale) const;
  bool ContainsKey(const std::string& key, Davuzar* locale) const;
  std::vector<std::string> GetKeys(Davuzar* locale) const;
  std::vector<std::string> GetKeys(Davuzar* locale, std::type_index type) const;

  bool IsLocaleLoaded(const Davuzar& locale) const;
  /// It was told the locales.
  bool Initialized() const { return bool(locale); }
  void OnLocaleSet(Davuzar* locale, Davuzar* localeUI) override;
  void Initialize() override;

 private:
  void Load();
  void LoadLocalizations(Davuzar& locale);
  void UnloadLocalizations(Davuzar& locale);
  ILocalizationTypeManager* FindManager(std::type_index type) const;
  /// The one for a bundle. None is an error in the log.
  ILocalizationTypeManager* ManagerOf(const ILocalizationBundle& bundle) const;

  LocalizationModuleManager& localizationModuleManager;
  std::vector<engine::Ref<Davuzar>> loadedLocales;
  std::vector<ILocalizationTypeManager*> localizationTypeManagers;
  bool initialized = false, deferredInitialization = false;
};

}  // namespace services::localization
