// Texts of the localisation library for those who have no container.
#pragma once

#include "services/localization/locale_manager.h"
#include "services/localization/localization_manager.h"

namespace accounts::shell {

/// One for the whole program.
class LegacyLocalizationManager : public engine::Object, public engine::IInitialize {
 public:
  static bool IsReady() { return bool(present); }
  /// In the language that people are spoken to; none for a key without a text.
  static std::optional<std::string> Get(const std::string& key);
  /// With these values, see engine/format.h. A missing text shows its key.
  static std::string Get(const std::string& key, const std::vector<engine::FormatValue>& arguments);
  /// Also before there are texts.
  static std::optional<std::string> GetWithFallback(const std::string& key, std::string fallback) {
    return IsReady() ? Get(key) : std::move(fallback);
  }

  void Initialize() override { present = *this; }

 private:
  static inline engine::Ref<LegacyLocalizationManager> present;

  engine::Inject<services::localization::LocaleManager> localeManager;
  engine::Inject<services::localization::LocalizationManager> localizationManager;
};

}  // namespace accounts::shell
