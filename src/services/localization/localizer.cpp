#include "services/localization/localizer.h"

#include "engine/log.h"

namespace services::localization {

// ---------------------------------------------------------------- the manager

void LocalizerManager::Initialize() {
  if (!std::exchange(initialized, true) && deferredInitialization) Update();
}

void LocalizerManager::OnLocaleSet(Davuzar* to, Davuzar* toUI) {
  const bool isNew = toUI != localeUI.Get();
  LocaleFollower::OnLocaleSet(to, toUI);
  if (!initialized)
    deferredInitialization = true;
  else if (isNew)
    Update();
}

void LocalizerManager::Update() {
  UpdateLocalizers(localeUI.Get());
  UpdateLocalizables(localeUI.Get());
}

void LocalizerManager::Register(ILocalizer& localizer) {
  if (auto* localizable = dynamic_cast<ILocalizable*>(&localizer)) return Register(*localizable);
  localizer.Initialize();
  localizers.push_back(&localizer);
  if (initialized)
    UpdateLocalizer(localeUI.Get(), localizer, false);
  else
    deferredInitialization = true;
}

void LocalizerManager::Unregister(ILocalizer& localizer) {
  std::erase(localizers, &localizer);
  if (auto* localizable = dynamic_cast<ILocalizable*>(&localizer)) Unregister(*localizable);
}

void LocalizerManager::Register(ILocalizable& localizable) {
  localizables.push_back(&localizable);
  for (auto* field : localizable.LocalizedFields()) field->InitializeHierarchy(localizable);
  if (initialized)
    Localize(localeUI.Get(), localizable);
  else
    deferredInitialization = true;
}

void LocalizerManager::BeforeLocalize(Localizer& localizer, engine::Component& component) {
  for (auto* each : componentLocalizers)
    if (each->ComponentType() == typeid(component)) each->BeforeLocalize(localizer, component);
}

void LocalizerManager::AfterLocalize(Localizer& localizer, engine::Component& component) {
  for (auto* each : componentLocalizers)
    if (each->ComponentType() == typeid(component)) each->AfterLocalize(localizer, component);
}

void LocalizerManager::UpdateLocalizers(Davuzar* locale) {
  for (auto* localizer : std::vector(localizers)) UpdateLocalizer(locale, *localizer, false);
}

void LocalizerManager::UpdateLocalizables(Davuzar* locale) {
  for (auto* localizable : std::vector(localizables)) {
    Localize(locale, *localizable);
    if (auto* localizer = dynamic_cast<ILocalizer*>(localizable))
      UpdateLocalizer(locale, *localizer, false);
  }
}

void LocalizerManager::Localize(Davuzar* locale, ILocalizable& localizable) {
  for (auto* field : localizable.LocalizedFields()) {
    if (!field->IsInitialized()) field->InitializeHierarchy(localizable);  // it has come since
    Localize(locale, *field);
  }
}

void LocalizerManager::Localize(Davuzar* locale, const LocalizedMember& field) {
  if (field.LocalizableMode() == LocalizableType::Custom || field.IsEnumerable()) {
    for (auto* localizable : field.Localizables()) Localize(locale, *localizable);
  } else {
    const auto type = field.FieldType();
    field.SetValue(type ? localizationManager.GetObject(*type, field.key, locale) : Resource());
  }
}

// ---------------------------------------------------------------- one of them

void Localizer::AddField(engine::Component& component, std::string fieldName, std::string key) {
  if (&component.node != &node)
    return engine::LogError("The component " + engine::ShortName(typeid(component)) +
                            " is not contained by the same game object " + node.name +
                            " as Localizable component");
  localizedFields.emplace_back(component, std::move(fieldName), std::move(key)).Initialize();
}

void Localizer::RemoveField(const engine::Component& component, const std::string& fieldName) {
  const auto found = std::ranges::find_if(localizedFields, [&](auto& field) {
    return &field.Container() == &component && field.name == fieldName;
  });
  if (found != localizedFields.end()) localizedFields.erase(found);
}

void Localizer::Initialize() {
  for (auto& field : localizedFields) field.Initialize();
}

void Localizer::Localize(Davuzar* to, LocalizationManager& localizationManager, bool force) {
  if (to == Locale() && !force) return;
  SetLocale(to);
  for (auto* receiver : receivers) receiver->OnBeforeLocalize(to, *this, localizationManager);
  for (auto& field : localizedFields) localizerManager->Localize(to, field);
  for (auto* receiver : receivers) receiver->OnAfterLocalize(to, *this, localizationManager);
}

void Localizer::Localize(Davuzar* to, ILocalizable& localizable) {
  for (auto* field : localizable.LocalizedFields()) field->InitializeHierarchy(localizable);
  localizerManager->Localize(to, localizable);
}

void AudioSourceClipLocalizer::OnBeforeLocalize(Davuzar*, Localizer& localizer,
                                                LocalizationManager&) {
  if (!std::exchange(initialized, true))
    for (auto& field : localizer.LocalizedFields())
      if (field.FieldType() == typeid(const engine::SoundClip*)) {
        audioSource = dynamic_cast<engine::AudioSource*>(&field.Container());
        break;
      }
  if (!audioSource) return;
  wasPlaying = audioSource->IsPlaying() || audioSource->playOnAwake;
  clip = audioSource->clip;
}

void AudioSourceClipLocalizer::OnAfterLocalize(Davuzar*, Localizer&, LocalizationManager&) {
  if (audioSource && wasPlaying && (!audioSource->IsPlaying() || audioSource->clip != clip))
    audioSource->Play();
}

}  // namespace services::localization
