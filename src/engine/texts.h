// What people read, in their language. The tables are the files of resources/texts/, one a locale.
#pragma once

#include "engine/event.h"
#include "engine/format.h"

namespace engine {

class Texts {
 public:
  /// "fr-CA" falls back to "fr", and everything to English.
  static constexpr char fallback[] = "en";

  Event<> onChange;  // of the locale

  /// What such a file holds.
  void Add(const std::string& locale, const std::string& json);
  std::vector<std::string> Locales() const;
  const std::string& Selected() const { return selected; }
  void Select(const std::string& locale);

  /// A missing one is logged and shows its key.
  std::string Get(const std::string& table, const std::string& key,
                  const std::vector<FormatValue>& arguments = {}) const;

 private:
  friend Texts& GetTexts();
  const std::string* Find(std::string locale, const std::string& table,
                          const std::string& key) const;

  std::string selected = fallback;
  std::map<std::string, std::map<std::string, std::map<std::string, std::string>>> tables;
};
/// Those of the program.
Texts& GetTexts();

/// A text that is looked up whenever it is read.
struct LocalizedText {
  std::string table, key;
  std::vector<FormatValue> arguments = {};

  bool IsEmpty() const { return key.empty(); }
  std::string Text() const { return IsEmpty() ? "" : GetTexts().Get(table, key, arguments); }
};

}  // namespace engine
