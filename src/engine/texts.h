// What people read, in their language. The texts stand beside the code that shows them, one file
// for each locale: `en.texts.json`, `pt-BR.texts.json`. A file holds tables, and others may add to
// them:
//
//   {"Shop": {"Open": "Come in!", "Stars": "You have {0} {0:?stars|star|stars}."}}
//
// For what may stand in braces see format.h.
#pragma once

#include <set>

#include "engine/culture.h"
#include "engine/event.h"

namespace engine {

class Texts {
 public:
  /// Another locale is selected: whoever shows a text reads it again.
  Event<> onChange;

  /// The names of the cultures that there are texts for, in alphabetical order.
  std::vector<std::string> Locales() const { return {locales.begin(), locales.end()}; }
  /// Takes one off the list.
  void RemoveLocale(const std::string& locale) { locales.erase(locale); }
  const std::string& Selected() const { return selected.Name(); }
  void Select(const std::string& locale);

  /// In the selected locale. What "fr-CA" lacks is taken from "fr", and then from English. Empty if
  /// there is none either.
  std::optional<std::string> Find(const std::string& table, const std::string& key,
                                  const std::vector<FormatValue>& arguments = {}) const;
  /// The same, but a missing text is an error in the log, and shows its key.
  std::string Get(const std::string& table, const std::string& key,
                  const std::vector<FormatValue>& arguments = {}) const;
  /// Whether that very locale has it.
  bool HasTable(const std::string& locale, const std::string& table) const;

  /// Those that the program ships. What is wrong with a file is logged.
  static Texts Shipped();
  /// What one file holds. An error tells what is wrong with it.
  void Add(const std::string& locale, const std::string& json);

 private:
  const std::string* Entry(const std::string& table, const std::string& key) const;

  std::set<std::string> locales;
  Culture selected{"en"};
  std::map<std::array<std::string, 3>, std::string> texts;  // by locale, table and key
};
/// Those of the program.
inline Texts& GetTexts() {
  static Texts texts = Texts::Shipped();
  return texts;
}
/// What people read now: `TextOf("Shop", "Stars", {3})`.
inline std::string TextOf(const std::string& table, const std::string& key,
                          const std::vector<FormatValue>& arguments = {}) {
  return GetTexts().Get(table, key, arguments);
}

/// A text that is looked up whenever it is read.
struct LocalizedText {
  std::string table, key;
  std::vector<FormatValue> arguments = {};

  bool IsEmpty() const { return key.empty(); }
  /// Values that are given here stand in for the arguments: `level.Text(5)`.
  template <std::convertible_to<FormatValue>... Values>
  std::string Text(const Values&... values) const {
    if (IsEmpty()) return "";
    if constexpr (sizeof...(values) > 0) return TextOf(table, key, {values...});
    return TextOf(table, key, arguments);
  }
};

}  // namespace engine
