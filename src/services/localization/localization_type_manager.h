// Finds the resources of one kind, in a locale or in those that it falls back to.
#pragma once

#include "services/localization/locale.h"
#include "services/localization/localization_repository.h"

namespace services::localization {

struct ILocalizationTypeManager : LocaleFollower {
  virtual std::type_index LocalizationType() const = 0;
  virtual std::type_index LocalizationBundleType() const = 0;
  /// As `Get`.
  virtual Resource GetObject(const std::string& key) const = 0;
  virtual Resource GetObject(const std::string& key, Davuzar* locale) const = 0;
  virtual bool ContainsKey(const std::string& key) const = 0;  // for the content's locale
  virtual bool ContainsKey(const std::string& key, Davuzar* locale) const = 0;
  /// Of the first locale that has any resources.
  virtual std::vector<std::string> GetKeys(Davuzar* locale) const = 0;
  virtual void Add(const ILocalizationBundle& bundle, Davuzar& locale) = 0;
  virtual void Remove(const ILocalizationBundle& bundle, Davuzar& locale) = 0;
};

template <class T>
class LocalizationTypeManager : public engine::Object, public ILocalizationTypeManager {
 public:
  std::type_index LocalizationType() const override { return typeid(T); }

  /// In the language that people are spoken to. An ArgumentException tells of a key that no locale
  /// has.
  T Get(const std::string& key) const { return Get(key, this->localeUI.Get()); }
  T Get(const std::string& key, Davuzar* locale) const {
    if (auto* repository = FindWith(key, locale)) return repository->Get(key);
    throw engine::ArgumentException("The key " + key + " was not found for locale " +
                                    (locale ? locale->name : "") + ".");
  }
  Resource GetObject(const std::string& key) const override {
    return GetObject(key, this->localeUI.Get());
  }
  Resource GetObject(const std::string& key, Davuzar* locale) const override {
    const T resource = Get(key, locale);
    if constexpr (std::is_pointer_v<T>)
      if (!resource) return {};
    return resource;
  }
  bool ContainsKey(const std::string& key) const override {
    return ContainsKey(key, this->locale.Get());
  }
  bool ContainsKey(const std::string& key, Davuzar* locale) const override {
    return FindWith(key, locale) != nullptr;
  }
  std::vector<std::string> GetKeys(Davuzar* locale) const override {
    if (const auto* repository = Find(locale, [](auto&) { return true; }))
      return repository->Keys();
    throw engine::ArgumentException(engine::FullName(typeid(*this)) +
                                    "Impossible to get keys: no repository found for " +
                                    (locale ? locale->cultureName : "") + " locale");
  }

  void OnLocaleSet(Davuzar* locale, Davuzar* localeUI) override {
    if (localeUI) repositories[localeUI];
    LocaleFollower::OnLocaleSet(locale, localeUI);
  }
  void Add(const ILocalizationBundle& bundle, Davuzar& locale) override {
    auto& repository = repositories[&locale];
    for (auto* entry : bundle.Entries()) repository.Add(*entry);
  }
  void Remove(const ILocalizationBundle& bundle, Davuzar& locale) override {
    const auto found = repositories.find(&locale);
    if (found == repositories.end())
      throw engine::ArgumentException("Impossible to remove Localization Bundle " + bundle.name +
                                      ": no repository found for " + locale.cultureName +
                                      " locale");
    for (auto* entry : bundle.Entries()) found->second.Remove(entry->Key());
  }

 private:
  using Repository = LocalizationRepository<T>;

  /// The first that fits, from the locale on along its chain.
  template <class Fits>
  const Repository* Find(Davuzar* locale, Fits fits) const {
    if (!locale) return nullptr;
    for (auto* each : locale->FallbackChain()) {
      const auto found = repositories.find(each);
      if (found != repositories.end() && fits(found->second)) return &found->second;
    }
    return nullptr;
  }
  const Repository* FindWith(const std::string& key, Davuzar* locale) const {
    return Find(locale, [&](auto& repository) { return repository.ContainsKey(key); });
  }

  std::map<const Davuzar*, Repository> repositories;
};

/// With the class of its bundles.
template <class T, class Bundle>
struct LocalizationManagerOf : LocalizationTypeManager<T> {
  std::type_index LocalizationBundleType() const override { return typeid(Bundle); }
};
struct LocalizationTextManager : LocalizationManagerOf<std::string, LocalizationTextBundle> {};
struct LocalizationSpriteManager
    : LocalizationManagerOf<const engine::Sprite*, LocalizationSpriteBundle> {};
struct LocalizationAudioClipManager
    : LocalizationManagerOf<const engine::SoundClip*, LocalizationAudioClipBundle> {};
struct LocalizationFontManager : LocalizationManagerOf<engine::Font, LocalizationFontBundle> {};
struct LocalizationTMPFontManager : LocalizationManagerOf<TMPFont, LocalizationTMPFontBundle> {};

}  // namespace services::localization
