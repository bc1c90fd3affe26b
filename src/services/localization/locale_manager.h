// Knows all locales and the current ones, and tells who follows them.
#pragma once

#include "engine/container.h"
#include "services/localization/locale.h"

namespace services::localization {

/// Handlers hear of a change in the call that makes it, in the order of their priority. An error of
/// one ends the round: the locale stays set. None may come or go meanwhile.
class LocaleManager : public engine::Object, public engine::IInitialize {
 public:
  LocaleManager(const LocaleSettings& settings, const std::vector<ILocaleHandler*>& handlers);
  /// Tells nobody.
  void SetLocaleSettings(const LocaleSettings& settings);
  void Initialize() override { NotifyLocaleHandlers(); }
  /// There are current locales.
  bool Initialized() const { return currentLocale && currentLocaleUI; }

  // ---- all locales

  void RegisterLocale(std::shared_ptr<Davuzar> locale);
  void UnregisterLocale(Davuzar& locale);
  const std::vector<std::shared_ptr<Davuzar>>& AvailableLocales() const { return locales; }
  bool IsAvailable(const Davuzar& locale) const;
  bool IsAvailable(const std::string& cultureName) const { return GetLocale(cultureName); }
  bool IsAvailable(const engine::Culture& culture) const { return GetLocale(culture); }
  /// None where there is none.
  Davuzar* GetLocale(const std::string& cultureName) const;
  Davuzar* GetLocale(const engine::Culture& culture) const { return GetLocale(culture.Name()); }

  // ---- the current ones; an ArgumentOutOfRangeException tells of one that isn't available

  Davuzar* DefaultLocale() const { return defaultLocale.Get(); }
  Davuzar* DefaultLocaleUI() const { return defaultLocaleUI.Get(); }
  Davuzar* CurrentLocale() const { return currentLocale.Get(); }
  Davuzar* CurrentLocaleUI() const { return currentLocaleUI.Get(); }
  void SetLocale(Davuzar& locale) { Change(currentLocale, locale); }
  void SetLocale(const std::string& cultureName) { SetLocale(Need(cultureName)); }
  void SetLocale(const engine::Culture& culture) { SetLocale(Need(culture)); }
  void SetLocaleUI(Davuzar& locale) { Change(currentLocaleUI, locale); }
  void SetLocaleUI(const std::string& cultureName);
  void SetLocaleUI(const engine::Culture& culture) { SetLocaleUI(culture.Name()); }
  /// Of these nobody hears.
  void SetDefaultLocale(Davuzar& locale) { defaultLocale = Available(locale); }
  void SetDefaultLocale(const std::string& cultureName) { SetDefaultLocale(Need(cultureName)); }
  void SetDefaultLocale(const engine::Culture& culture) { SetDefaultLocale(Need(culture)); }
  void SetDefaultLocaleUI(Davuzar& locale) { defaultLocaleUI = Available(locale); }
  void SetDefaultLocaleUI(const std::string& cultureName) { SetDefaultLocaleUI(Need(cultureName)); }
  void SetDefaultLocaleUI(const engine::Culture& culture) { SetDefaultLocaleUI(Need(culture)); }

  // ---- those who follow

  /// It hears of the current locales at once.
  void RegisterLocaleHandler(ILocaleHandler& handler);
  void UnregisterLocaleHandler(ILocaleHandler& handler);
  bool IsLocaleHandlerRegistered(const ILocaleHandler& handler) const;

 private:
  using Current = engine::Ref<Davuzar>;

  Davuzar& Available(Davuzar& locale) const;
  Davuzar& Need(const std::string& cultureName) const;
  Davuzar& Need(const engine::Culture& culture) const;
  void Change(Current& which, Davuzar& to);
  void NotifyLocaleHandlers();

  std::vector<ILocaleHandler*> localeHandlers;
  size_t handlerChanges = 0;
  std::vector<std::shared_ptr<Davuzar>> locales;
  Current defaultLocale, defaultLocaleUI, currentLocale, currentLocaleUI;
};

}  // namespace services::localization
