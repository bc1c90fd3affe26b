// Texts that code of the family's frame asks for by their keys:
//
//   manager.LocalizeText("retry").value_or("")
#pragma once

#include "engine/object.h"
#include "engine/texts.h"

namespace family::core {

struct ILocalizationProvider {
  virtual ~ILocalizationProvider() = default;
  virtual engine::Task<void> Initialize() = 0;
  /// None for an unknown key.
  virtual std::optional<std::string> LocalizeText(
      const std::string& key, const std::vector<engine::FormatValue>& args = {}) const = 0;
  /// Texts are in another language from now on.
  virtual engine::Event<>& OnLocaleChanged() = 0;
};

class LocalizationProvider : public engine::Object, public ILocalizationProvider {
 public:
  explicit LocalizationProvider(std::string table) : tableReference(std::move(table)) {}
  engine::Task<void> Initialize() override;
  std::optional<std::string> LocalizeText(
      const std::string& key, const std::vector<engine::FormatValue>& args) const override {
    return engine::GetTexts().Find(tableReference, key, args);
  }
  engine::Event<>& OnLocaleChanged() override { return onLocaleChanged; }
  void Dispose() { engine::GetTexts().onChange.RemoveAll(this); }

 private:
  const std::string tableReference;
  engine::Event<> onLocaleChanged;
};

}  // namespace family::core
