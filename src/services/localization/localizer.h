// Keeps the members of components in step with the language.
#pragma once

#include "engine/audio_source.h"
#include "services/localization/localization_manager.h"
#include "services/localization/localized_field.h"

namespace services::localization {

class Localizer;

struct ILocalizer {
  virtual ~ILocalizer() = default;
  virtual void Initialize() = 0;
  /// Once for each locale, unless forced.
  virtual void Localize(Davuzar* locale, LocalizationManager& localizationManager, bool force) = 0;
};

/// Beside a localizer, it hears of each time.
struct ILocalizerCallbackReceiver {
  virtual ~ILocalizerCallbackReceiver() = default;
  virtual void OnBeforeLocalize(Davuzar* locale, Localizer& localizer,
                                LocalizationManager& localizationManager) = 0;
  virtual void OnAfterLocalize(Davuzar* locale, Localizer& localizer,
                               LocalizationManager& localizationManager) = 0;
};

/// Knows what one class of components needs around that.
struct IComponentLocalizer {
  virtual ~IComponentLocalizer() = default;
  virtual std::type_index ComponentType() const = 0;
  virtual void BeforeLocalize(Localizer& localizer, engine::Component& component) = 0;
  virtual void AfterLocalize(Localizer& localizer, engine::Component& component) = 0;
};

/// Comes after all who load. One key that no locale has ends the whole update.
class LocalizerManager : public engine::Object,
                         public LocaleFollower,
                         public engine::IInitialize,
                         public IPrioritizable {
 public:
  explicit LocalizerManager(LocalizationManager& localizationManager)
      : localizationManager(localizationManager) {}

  int Priority() const override { return -10; }
  void OnLocaleSet(Davuzar* locale, Davuzar* localeUI) override;
  /// What came earlier is localised now.
  void Initialize() override;

  void Register(ILocalizer& localizer);
  void Unregister(ILocalizer& localizer);
  void Register(ILocalizable& localizable);
  void Unregister(ILocalizable& localizable) { std::erase(localizables, &localizable); }
  void Register(IComponentLocalizer& componentLocalizer) {
    componentLocalizers.push_back(&componentLocalizer);
  }
  void Unregister(IComponentLocalizer& componentLocalizer) {
    std::erase(componentLocalizers, &componentLocalizer);
  }
  /// Call those who know exactly this class.
  void BeforeLocalize(Localizer& localizer, engine::Component& component);
  void AfterLocalize(Localizer& localizer, engine::Component& component);

  void UpdateLocalizers(Davuzar* locale);
  void UpdateLocalizer(Davuzar* locale, ILocalizer& localizer, bool force) {
    localizer.Localize(locale, localizationManager, force);
  }
  void UpdateLocalizables(Davuzar* locale);
  /// Puts resources into its members, and into theirs.
  void Localize(ILocalizable& localizable) { Localize(localeUI.Get(), localizable); }
  void Localize(Davuzar* locale, ILocalizable& localizable);
  void Localize(Davuzar* locale, const LocalizedMember& field);
  Resource GetObject(std::type_index type, const std::string& key, Davuzar* locale) const {
    return localizationManager.GetObject(type, key, locale);
  }

 private:
  void Update();

  LocalizationManager& localizationManager;
  std::vector<IComponentLocalizer*> componentLocalizers;
  std::vector<ILocalizer*> localizers;
  std::vector<ILocalizable*> localizables;
  bool initialized = false, deferredInitialization = false;
};

/// While it is on.
class Localizer : public engine::Component, public ILocalizer {
 public:
  Davuzar* Locale() const { return locale.Get(); }  // the one that it shows
  void SetLocale(Davuzar* to) { locale = RefTo(to); }

  /// A component of another node is refused, with an error in the log.
  void AddField(engine::Component& component, std::string fieldName, std::string key = "");
  void RemoveField(const engine::Component& component, const std::string& fieldName);
  const std::vector<LocalizedComponentField>& LocalizedFields() const { return localizedFields; }
  const LocalizedComponentField& GetField(size_t index) const { return localizedFields.at(index); }

  void Initialize() override;
  void Localize(Davuzar* locale, LocalizationManager& localizationManager, bool force) override;
  /// Something of its own that isn't registered.
  void Localize(ILocalizable& localizable) { Localize(Locale(), localizable); }
  void Localize(Davuzar* locale, ILocalizable& localizable);

  void Awake() override { receivers = node.FindAll<ILocalizerCallbackReceiver>(); }
  void OnEnable() override { localizerManager->Register(*this); }
  void OnDisable() override { localizerManager->Unregister(*this); }

 private:
  engine::Inject<LocalizerManager> localizerManager;
  std::vector<LocalizedComponentField> localizedFields;
  engine::Ref<Davuzar> locale;
  std::vector<ILocalizerCallbackReceiver*> receivers;
};

/// Lets a sound go on when a localizer has changed it.
class AudioSourceClipLocalizer : public engine::Component, public ILocalizerCallbackReceiver {
 public:
  void OnBeforeLocalize(Davuzar* locale, Localizer& localizer,
                        LocalizationManager& localizationManager) override;
  void OnAfterLocalize(Davuzar* locale, Localizer& localizer,
                       LocalizationManager& localizationManager) override;

 private:
  engine::AudioSource* audioSource = nullptr;
  const engine::SoundClip* clip = nullptr;  // the one before
  bool initialized = false, wasPlaying = false;
};

}  // namespace services::localization
