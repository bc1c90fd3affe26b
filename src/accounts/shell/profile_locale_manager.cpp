#include "accounts/shell/profile_locale_manager.h"

#include "accounts/profiles/profile_records.h"

namespace accounts::shell {

void ProfileLocaleManager::Initialize() {
  if (const auto current = profileManager->Current()) RefreshProfileLocale(*current);
  localeManager->RegisterLocaleHandler(*this);
  profileManager->onSelected.Add(this, &ProfileLocaleManager::RefreshProfileLocale);
  profileManager->onUpdated.Add(this, &ProfileLocaleManager::RefreshProfileLocale);
}

void ProfileLocaleManager::RefreshProfileLocale(app::IProfile& profile) {
  if (const auto current = profileManager->Current(); !current || profile != *current) return;
  const std::string chosen = profiles::GetCultureName(profile).value_or("");
  if (localeManager->IsAvailable(chosen))
    localeManager->SetLocaleUI(chosen);
  else
    profiles::SetCultureName(profile, localeManager->CurrentLocaleUI()->cultureName);
}

void ProfileLocaleManager::OnLocaleSet(services::localization::Davuzar*,
                                       services::localization::Davuzar* localeUI) {
  const auto profile = profileManager->Current();
  if (!profile || profiles::GetCultureName(*profile) == localeUI->cultureName) return;
  profiles::SetCultureName(*profile, localeUI->cultureName);
  profileManager->SynchronizedUpdate(profile);
  profileManager->Update(*profile);  // it is kept here, also if it can't be sent now
}

}  // namespace accounts::shell
