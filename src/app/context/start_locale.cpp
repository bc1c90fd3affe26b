#include "app/context/start_locale.h"

#include "app/chosen_locale.h"
#include "engine/log.h"
#include "engine/texts.h"

namespace app::context {

std::string GetCurrentCultureFromLanguage() {
  constexpr std::pair<const char*, const char*> cultures[] = {
      {"da", "da"},    {"nl", "nl"}, {"fr", "fr"},       {"de", "de"},       {"id", "id"},
      {"it", "it"},    {"ja", "ja"}, {"ko", "ko"},       {"nb", "nb"},       {"nn", "nb"},
      {"no", "nb"},    {"pl", "pl"}, {"pt", "pt-BR"},    {"es", "es"},       {"sv", "sv"},
      {"tr", "tr"},    {"uk", "uk"}, {"zh-TW", "zh-TW"}, {"zh-HK", "zh-TW"}, {"zh-Hant", "zh-TW"},
      {"zh", "zh-CN"}, {"en", "en"}};
  const std::string& device = engine::Culture::Ui().Name();
  for (auto& [language, culture] : cultures)
    if (device.starts_with(language)) return culture;
  return "en";
}

void OverrideLocale() {
  const auto available = engine::GetTexts().Locales();
  const auto isAvailable = [&](auto& name) { return std::ranges::count(available, name) > 0; };
  if (const auto chosen = ChosenLocale(); chosen && isAvailable(*chosen))
    return engine::GetTexts().Select(*chosen);
  const std::string culture = GetCurrentCultureFromLanguage();
  const std::string& device = engine::Culture::Ui().Name();
  if (!isAvailable(culture)) return;
  if (device.find(culture) == device.npos)
    engine::Log(engine::Format("Override locale : {0} -> {1}", device, culture));
  engine::GetTexts().Select(culture);
}

}  // namespace app::context
