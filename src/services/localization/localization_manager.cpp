#include "services/localization/localization_manager.h"

#include "engine/log.h"

namespace services::localization {

LocalizationManager::LocalizationManager(LocalizationModuleManager& moduleManager,
                                         const LocaleSettings& settings,
                                         const std::vector<ILocalizationTypeManager*>& typeManagers)
    : localeManagementPolicy(settings.localeManagementPolicy),
      localizationModuleManager(moduleManager) {
  for (auto* manager : typeManagers) RegisterLocalizationManager(*manager);
}

// ---------------------------------------------------------------- kinds of resources

void LocalizationManager::RegisterLocalizationManager(ILocalizationTypeManager& manager) {
  const auto type = manager.LocalizationType();
  if (const auto* other = FindManager(type))
    return engine::LogError("The localization type " + ResourceTypeName(type) +
                            " was already registered by manager " +
                            engine::ShortName(typeid(*other)));
  localizationTypeManagers.push_back(&manager);
  if (Initialized()) manager.OnLocaleSet(locale.Get(), localeUI.Get());
}

ILocalizationTypeManager* LocalizationManager::FindManager(std::type_index type) const {
  for (auto* manager : localizationTypeManagers)
    if (manager->LocalizationType() == type) return manager;
  return nullptr;
}

ILocalizationTypeManager* LocalizationManager::GetLocalizationManager(std::type_index type) const {
  auto* manager = FindManager(type);
  if (!manager) engine::Log(ResourceTypeName(type) + " localization is not supported");
  return manager;
}

std::vector<std::type_index> LocalizationManager::SupportedLocalizationTypes() const {
  std::vector<std::type_index> types;
  for (auto* manager : localizationTypeManagers) types.push_back(manager->LocalizationType());
  return types;
}

// ---------------------------------------------------------------- finding

Resource LocalizationManager::GetObject(std::type_index type, const std::string& key,
                                        Davuzar* locale) const {
  const auto* manager = GetLocalizationManager(type);
  return manager ? manager->GetObject(key, locale) : Resource();
}

Resource LocalizationManager::GetObject(const std::string& key, Davuzar* locale) const {
  for (auto* manager : localizationTypeManagers)
    if (manager->ContainsKey(key, locale)) {
      if (auto found = manager->GetObject(key, locale); found.has_value()) return found;
      break;
    }
  engine::Log("Key " + key + " not found in locale " + (locale ? locale->cultureName : ""));
  return {};
}

bool LocalizationManager::ContainsKey(const std::string& key, Davuzar* locale) const {
  return std::ranges::any_of(localizationTypeManagers,
                             [&](auto* manager) { return manager->ContainsKey(key, locale); });
}

std::vector<std::string> LocalizationManager::GetKeys(Davuzar* locale) const {
  std::vector<std::string> keys;
  for (auto* manager : localizationTypeManagers)
    std::ranges::copy(manager->GetKeys(locale), std::back_inserter(keys));
  return keys;
}

std::vector<std::string> LocalizationManager::GetKeys(Davuzar* locale, std::type_index type) const {
  const auto* manager = GetLocalizationManager(type);
  return manager ? manager->GetKeys(locale) : std::vector<std::string>();
}

// ---------------------------------------------------------------- loading

void LocalizationManager::OnLocaleSet(Davuzar* to, Davuzar* toUI) {
  LocaleFollower::OnLocaleSet(to, toUI);
  initialized ? Load() : void(deferredInitialization = true);
}

void LocalizationManager::Initialize() {
  if (!std::exchange(initialized, true) && deferredInitialization) Load();
}

bool LocalizationManager::IsLocaleLoaded(const Davuzar& locale) const {
  return std::ranges::any_of(loadedLocales, [&](auto& other) { return other.Get() == &locale; });
}

void LocalizationManager::Load() {
  std::vector<Davuzar*> needed;
  if (localeUI) needed = localeUI->FallbackChain();
  if (localeManagementPolicy == LocaleManagementPolicy::Manual && !needed.empty()) needed.resize(1);
  if (localeManagementPolicy == LocaleManagementPolicy::AutoCascade)
    for (auto& loaded : std::vector(loadedLocales))
      if (loaded && std::ranges::find(needed, loaded.Get()) == needed.end())
        UnloadLocalizations(*loaded);
  for (auto* each : needed)
    if (!IsLocaleLoaded(*each)) LoadLocalizations(*each);
  for (auto* manager : localizationTypeManagers) manager->OnLocaleSet(locale.Get(), localeUI.Get());
}

ILocalizationTypeManager* LocalizationManager::ManagerOf(const ILocalizationBundle& bundle) const {
  auto* manager = FindManager(bundle.LocalizationType());
  if (!manager)
    engine::LogError("The localization type '" + ResourceTypeName(bundle.LocalizationType()) +
                     "' is not supported, consider registering the corresponding localization type "
                     "manager");
  return manager;
}

void LocalizationManager::LoadLocalizations(Davuzar& locale) {
  for (auto& bundle : localizationModuleManager.LoadLocalizationModules(locale))
    if (auto* manager = ManagerOf(*bundle)) manager->Add(*bundle, locale);
  loadedLocales.push_back(locale);
}

void LocalizationManager::UnloadLocalizations(Davuzar& locale) {
  if (!IsLocaleLoaded(locale))
    return engine::LogError("Impossible to unload locale '" + locale.cultureName +
                            "' because it is not loaded");
  for (auto& bundle : localizationModuleManager.LoadLocalizationModules(locale))
    if (auto* manager = ManagerOf(*bundle)) manager->Remove(*bundle, locale);
  std::erase_if(loadedLocales, [&](auto& other) { return other.Get() == &locale; });
}

}  // namespace services::localization
