#include "accounts/shell/legacy_localization_manager.h"

namespace accounts::shell {

std::optional<std::string> LegacyLocalizationManager::Get(const std::string& key) {
  if (!IsReady()) return {};
  const auto text =
      present->localizationManager->GetObject(key, present->localeManager->CurrentLocaleUI());
  const auto* found = std::any_cast<std::string>(&text);
  return found ? std::optional(*found) : std::nullopt;
}

std::string LegacyLocalizationManager::Get(const std::string& key,
                                           const std::vector<engine::FormatValue>& arguments) {
  const std::string text = Get(key).value_or("");
  return text.empty() ? key : engine::Format(text, arguments);
}

}  // namespace accounts::shell
