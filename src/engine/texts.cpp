#include "engine/texts.h"

#include "engine/log.h"
#include "engine/record.h"
#include "engine/resources.h"

namespace engine {
namespace {

constexpr char english[] = "en";

struct Tables {
  std::map<std::string, std::map<std::string, std::string>> tables;
  template <class V>
  void Describe(V&& field) {
    field("tables", tables);
  }
};

}  // namespace

Texts Texts::Shipped() {
  Texts texts;
  for (auto& [path, json] : Resources()) {
    const std::string file(path.substr(path.rfind('/') + 1));
    if (!file.ends_with(".texts.json")) continue;
    try {
      texts.Add(file.substr(0, file.find('.')), std::string(json));
    } catch (const Exception& error) {
      LogError(std::string(path) + ": " + error.what());
    }
  }
  return texts;
}

void Texts::Add(const std::string& locale, const std::string& json) {
  locales.insert(locale);
  for (auto& [table, entries] : FromJson<Tables>("{\"tables\":" + json + "}").tables)
    for (auto& [key, text] : entries) {
      Format(text, std::vector<FormatValue>(10, 0));  // so that a wrong one is found now
      if (!texts.emplace(std::array{locale, table, key}, text).second)
        throw ArgumentException("The table \"" + table + "\" has two texts \"" + key + "\"");
    }
}

void Texts::Select(const std::string& locale) {
  if (locale == selected.Name()) return;
  selected = Culture(locale);
  onChange();
}

const std::string* Texts::Entry(const std::string& table, const std::string& key) const {
  for (std::string locale = selected.Name();;) {
    const auto found = texts.find({locale, table, key});
    if (found != texts.end()) return &found->second;
    if (locale == english) return nullptr;
    const size_t dash = locale.rfind('-');
    locale = dash == locale.npos ? english : locale.substr(0, dash);
  }
}

std::optional<std::string> Texts::Find(const std::string& table, const std::string& key,
                                       const std::vector<FormatValue>& arguments) const {
  const std::string* text = Entry(table, key);
  if (!text) return {};
  try {
    return selected.Format(*text, arguments);
  } catch (const FormatException& error) {
    LogError("The text \"" + key + "\" of the table \"" + table + "\": " + error.what());
    return *text;
  }
}

std::string Texts::Get(const std::string& table, const std::string& key,
                       const std::vector<FormatValue>& arguments) const {
  if (auto text = Find(table, key, arguments)) return *text;
  LogError("The table \"" + table + "\" has no text \"" + key + "\"");
  return key;
}

bool Texts::HasTable(const std::string& locale, const std::string& table) const {
  const auto first = texts.lower_bound({locale, table, ""});
  return first != texts.end() && first->first[0] == locale && first->first[1] == table;
}

}  // namespace engine
