#include "engine/texts.h"

#include "engine/record.h"
#include "engine/resources.h"

namespace engine {
namespace {

struct Tables {
  std::map<std::string, std::map<std::string, std::string>> tables;
  template <class V>
  void Describe(V&& field) {
    field("tables", tables);
  }
};

}  // namespace

Texts& GetTexts() {
  static Texts texts;
  if (!texts.tables.empty()) return texts;
  for (auto& [path, text] : Resources())
    if (path.starts_with("texts/")) texts.Add(path.substr(6, path.rfind('.') - 6), text);
  return texts;
}

void Texts::Add(const std::string& locale, const std::string& json) {
  tables[locale] = FromJson<Tables>(json).tables;
}

std::vector<std::string> Texts::Locales() const {
  std::vector<std::string> locales;
  for (auto& [locale, table] : tables) locales.push_back(locale);
  return locales;
}

void Texts::Select(const std::string& locale) {
  if (std::exchange(selected, locale) != locale) onChange();
}

const std::string* Texts::Find(std::string locale, const std::string& table,
                               const std::string& key) const {
  while (true) {
    const auto tablesThere = tables.find(locale);
    if (tablesThere != tables.end())
      if (const auto found = tablesThere->second.find(table); found != tablesThere->second.end())
        if (const auto text = found->second.find(key); text != found->second.end())
          return &text->second;
    if (locale == fallback) return nullptr;
    const size_t dash = locale.rfind('-');
    locale = dash == std::string::npos ? fallback : locale.substr(0, dash);
  }
}

std::string Texts::Get(const std::string& table, const std::string& key,
                       const std::vector<FormatValue>& arguments) const {
  if (const auto* text = Find(selected, table, key))
    return arguments.empty() ? *text : Format(*text, arguments);
  LogWarning("The table \"" + table + "\" has no text \"" + key + "\"");
  return key;
}

}  // namespace engine
