#include "app/context/start_locale.h"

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
  const std::string culture = GetCurrentCultureFromLanguage();
  const std::string& device = engine::Culture::Ui().Name();
  const auto available = engine::GetTexts().Locales();
  if (std::ranges::find(available, culture) == available.end()) return;
  if (device.find(culture) == device.npos)
    engine::Log(engine::Format("Override locale : {0} -> {1}", device, culture));
  engine::GetTexts().Select(culture);
}

}  // namespace app::context
