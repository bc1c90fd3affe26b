#include "family/settings/settings_action_manager.h"

#include "app/start_locale.h"

namespace family::settings {

void SettingsActionManager::Initialize(const app::ProjectLocaleFilter* localeFilter) {
  if (std::exchange(initialized, true))
    return engine::LogError("SettingsActionManager has already been initialized once");
  auto& texts = engine::GetTexts();
  if (localeFilter)
    for (auto& locale : texts.Locales())
      if (!localeFilter->IsSupportedLocale(locale)) texts.RemoveLocale(locale);
  if (!app::IsOnOffer(texts.Selected())) app::OverrideLocale();
}

LocaleState SettingsActionManager::CurrentLocaleState() {
  return {!app::SavedLocale(), engine::GetTexts().Selected()};
}

void SettingsActionManager::ChangeLocale(bool usingDefault, const std::string& locale) {
  app::ChangeLocale(usingDefault ? std::nullopt : std::optional(locale));
  observers.Tell(CurrentLocaleState());
}

app::Subscription SettingsActionManager::Subscribe(app::IObserver<LocaleState>& observer) {
  if (observers.Add(observer)) observer.OnNext(CurrentLocaleState());
  return observers.SubscriptionOf(observer);
}

void SettingsActionManager::SetOnResetGameProgressAction(const void* owner, ResetAction action) {
  resetOwner = owner;
  onResetGameProgress = std::move(action);
}

void SettingsActionManager::RemoveOnResetGameProgressAction(const void* owner) {
  if (owner == resetOwner) SetOnResetGameProgressAction(nullptr, nullptr);
}

engine::Task<SettingsActionManager::ResetResult> SettingsActionManager::InvokeResetGameProgress(
    app::ProfilePtr profileForAction) {
  manager.Analytics->LogEvent("Click Reset Progression", {{"app", manager.Settings->wumbaAppName}});
  if (!onResetGameProgress)
    co_return std::make_exception_ptr(
        engine::NotImplementedException("ResetGameProgress action not set"));
  co_return co_await onResetGameProgress(std::move(profileForAction));
}

}  // namespace family::settings
