#include "services/localization/locale_manager.h"

namespace services::localization {
using engine::ArgumentException;
using engine::ArgumentOutOfRangeException;

namespace {

std::string NameOf(const ILocaleHandler& handler) {
  const std::string type = engine::FullName(typeid(handler));
  const auto* component = dynamic_cast<const engine::Component*>(&handler);
  return component ? component->node.name + " (" + type + ")" : type;
}

}  // namespace

LocaleManager::LocaleManager(const LocaleSettings& settings,
                             const std::vector<ILocaleHandler*>& handlers) {
  SetLocaleSettings(settings);
  for (auto* handler : handlers) RegisterLocaleHandler(*handler);
}

void LocaleManager::SetLocaleSettings(const LocaleSettings& settings) {
  if (!settings.defaultLocale)
    throw ArgumentException("Invalid locale settings: default locale must be defined");
  if (!settings.defaultLocaleUI)
    throw ArgumentException("Invalid locale settings: default locale UI must be defined");
  locales.clear();
  for (auto& locale : settings.locales) RegisterLocale(locale);
  defaultLocale = currentLocale = *settings.defaultLocale;
  defaultLocaleUI = currentLocaleUI = *settings.defaultLocaleUI;
}

void LocaleManager::RegisterLocale(std::shared_ptr<Davuzar> locale) {
  if (IsAvailable(*locale))
    throw ArgumentException("The given locale " + locale->cultureName + " was already added");
  locales.push_back(std::move(locale));
}

void LocaleManager::UnregisterLocale(Davuzar& locale) {
  const std::string name = "The given locale " + locale.cultureName;
  if (!IsAvailable(locale)) throw ArgumentException(name + " cannot be removed: not found");
  if (&locale == CurrentLocale())
    throw ArgumentException(name + " is the current locale, it cannot be removed");
  if (&locale == CurrentLocaleUI())
    throw ArgumentException(name + " is the current UI locale, it cannot be removed");
  std::erase_if(locales, [&](auto& other) { return other.get() == &locale; });
}

bool LocaleManager::IsAvailable(const Davuzar& locale) const {
  return std::ranges::any_of(locales, [&](auto& other) { return other.get() == &locale; });
}

Davuzar* LocaleManager::GetLocale(const std::string& cultureName) const {
  for (auto& locale : locales)
    if (locale->cultureName == cultureName) return locale.get();
  return nullptr;
}

Davuzar& LocaleManager::Available(Davuzar& locale) const {
  if (IsAvailable(locale)) return locale;
  throw ArgumentOutOfRangeException("The given locale (" + locale.cultureName +
                                    ") is not available in the current settings");
}

Davuzar& LocaleManager::Need(const std::string& cultureName) const {
  if (auto* locale = GetLocale(cultureName)) return *locale;
  throw ArgumentOutOfRangeException("The given locale name (" + cultureName +
                                    ") does not correspond to any existing locale");
}

Davuzar& LocaleManager::Need(const engine::Culture& culture) const {
  if (auto* locale = GetLocale(culture)) return *locale;
  throw ArgumentOutOfRangeException("The given culture info (" + culture.Name() +
                                    ") does not correspond to any existing locale");
}

void LocaleManager::SetLocaleUI(const std::string& cultureName) {
  auto* locale = GetLocale(cultureName);
  if (!locale)
    throw ArgumentOutOfRangeException("The given locale (" + cultureName +
                                      ") is not available in the current settings");
  SetLocaleUI(*locale);
}

void LocaleManager::Change(Current& which, Davuzar& to) {
  Available(to);
  if (which.Get() == &to) return;
  which = to;
  NotifyLocaleHandlers();
}

void LocaleManager::RegisterLocaleHandler(ILocaleHandler& handler) {
  if (IsLocaleHandlerRegistered(handler))
    throw ArgumentException("Locale Handler '" + NameOf(handler) + "' is already registered");
  InsertByPriority(localeHandlers, handler);
  handlerChanges++;
  if (Initialized()) handler.OnLocaleSet(CurrentLocale(), CurrentLocaleUI());
}

void LocaleManager::UnregisterLocaleHandler(ILocaleHandler& handler) {
  if (!IsLocaleHandlerRegistered(handler))
    throw ArgumentException("Impossible to unregister locale handler '" + NameOf(handler) +
                            "' because it is not registered");
  std::erase(localeHandlers, &handler);
  handlerChanges++;
}

bool LocaleManager::IsLocaleHandlerRegistered(const ILocaleHandler& handler) const {
  return std::ranges::find(localeHandlers, &handler) != localeHandlers.end();
}

void LocaleManager::NotifyLocaleHandlers() {
  const size_t before = handlerChanges;
  for (size_t i = 0; i < localeHandlers.size(); i++) {
    localeHandlers[i]->OnLocaleSet(CurrentLocale(), CurrentLocaleUI());
    if (handlerChanges != before)
      throw engine::InvalidOperationException("The locale handlers changed while they were told");
  }
}

}  // namespace services::localization
