// Locales of the studio's library: a culture with its flags and resources, and the locale that it
// falls back to.
#pragma once

#include "app/entity.h"
#include "engine/culture.h"
#include "engine/picture.h"
#include "services/prioritizable.h"

namespace services::localization {

struct LocalizationModule;

class Davuzar : public app::Asset {
 public:
  std::string displayName, cultureName;
  engine::Ref<Davuzar> baseLocale;
  const engine::Sprite *flagSmall = nullptr, *flagMedium = nullptr, *flagBig = nullptr;
  std::vector<std::shared_ptr<LocalizationModule>> localizationModules;

  const std::string& DisplayName() const { return displayName.empty() ? cultureName : displayName; }
  const engine::Culture& CultureInfo() {
    if (!culture) culture = engine::Culture(cultureName);
    return *culture;
  }
  /// This one, the one that it falls back to, and so on; each once, also where they run in a
  /// circle.
  std::vector<Davuzar*> FallbackChain();

 private:
  std::optional<engine::Culture> culture;
};

/// Kept for those who look for it by this name.
struct Locale : app::Asset {};

enum class LocaleManagementPolicy {
  Manual = 0,         // loads a locale when people choose it
  ManualCascade = 1,  // and those that it falls back to
  AutoCascade = 2     // and frees all others
};

/// One that is delivered apart from the program.
struct RemoteLocale {
  std::string name;
  engine::Ref<Davuzar> locale;
  std::string assetBundleName;

  template <class V>
  void Describe(V&& field) {
    field("name", name);
    field("assetBundleName", assetBundleName);
  }
  void BeforeWrite() { name = locale ? locale->cultureName : "none"; }
};

struct LocaleSettings : app::Asset {
  std::shared_ptr<Davuzar> defaultLocale, defaultLocaleUI;
  LocaleManagementPolicy localeManagementPolicy = LocaleManagementPolicy::Manual;
  std::vector<std::shared_ptr<Davuzar>> locales;
  std::vector<RemoteLocale> remoteLocales;

  std::vector<Davuzar*> DownloadableLocales() const {
    std::vector<Davuzar*> all;
    for (auto& remote : remoteLocales) all.push_back(remote.locale.Get());
    return all;
  }
};

/// Empty for none.
inline engine::Ref<Davuzar> RefTo(Davuzar* locale) {
  return locale ? engine::Ref(*locale) : engine::Ref<Davuzar>();
}

/// Hears of each change: the locale of the content, and the one in which people are spoken to.
struct ILocaleHandler {
  virtual ~ILocaleHandler() = default;
  virtual void OnLocaleSet(Davuzar* locale, Davuzar* localeUI) = 0;
};

/// Remembers them.
class LocaleFollower : public ILocaleHandler {
 public:
  void OnLocaleSet(Davuzar* to, Davuzar* toUI) override {
    locale = RefTo(to);
    localeUI = RefTo(toUI);
  }

 protected:
  engine::Ref<Davuzar> locale, localeUI;
};

struct IDefaultLocaleHandler {
  virtual ~IDefaultLocaleHandler() = default;
  virtual Davuzar* DefaultLocale() const = 0;
  virtual void SetDefaultLocale(Davuzar* to) = 0;
};

}  // namespace services::localization
