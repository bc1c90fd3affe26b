#include "app/start_locale.h"

#include "engine/errors.h"
#include "engine/log.h"
#include "engine/preferences.h"
#include "engine/texts.h"

namespace app {
namespace {

constexpr char savedLocaleKey[] = "saved-locale";

}  // namespace

bool IsOnOffer(const std::string& culture) {
  const auto available = engine::GetTexts().Locales();
  return std::ranges::find(available, culture) != available.end();
}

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

std::optional<std::string> FindLocale(const std::string& culture,
                                      const std::vector<std::string>& available) {
  const std::string language = culture.substr(0, culture.find('-'));
  for (auto& wanted : {culture, language})
    if (std::ranges::count(available, wanted)) return wanted;
  for (auto& other : available)
    if (other.starts_with(language + "-")) return other;
  return {};
}

std::optional<std::string> GetDeviceLocale() {
  return FindLocale(GetCurrentCultureFromLanguage(), engine::GetTexts().Locales());
}

std::optional<std::string> SavedLocale() {
  auto saved = engine::preferences.Get(savedLocaleKey);
  return saved && IsOnOffer(*saved) ? saved : std::nullopt;
}

void OverrideLocale() {
  const std::string& device = engine::Culture::Ui().Name();
  const std::string selected = SavedLocale().value_or(GetDeviceLocale().value_or("en"));
  if (device.find(selected) == device.npos)
    engine::Log(engine::Format("Override locale : {0} -> {1}", device, selected));
  engine::GetTexts().Select(selected);
}

void ChangeLocale(const std::optional<std::string>& locale) {
  if (locale)
    engine::preferences.Set(savedLocaleKey, *locale);
  else
    engine::preferences.Delete(savedLocaleKey);
  try {
    engine::preferences.Save();
  } catch (const engine::IOException& error) {  // it is spoken nevertheless, and saved at the end
    engine::LogWarning(std::string("The language isn't saved yet: ") + error.what());
  }
  OverrideLocale();
}

}  // namespace app
