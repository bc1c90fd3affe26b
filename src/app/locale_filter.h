// Which of the languages that there are texts for a child may choose.
#pragma once

#include <algorithm>
#include <string_view>

#include "engine/texts.h"

namespace app {

/// The settings take those that it rejects off the list.
class ProjectLocaleFilter {
 public:
  virtual ~ProjectLocaleFilter() = default;
  virtual bool IsSupportedLocale(const std::string& locale) const = 0;
};

/// Leaves out languages that only testers read, and those without the game's own texts.
class MultiplicationLocaleFilter : public ProjectLocaleFilter {
 public:
  std::string multiplicationLocalizedTable = "MultiplicationLocalization";

  bool IsSupportedLocale(const std::string& locale) const override {
    constexpr std::string_view invented = "pseudo";
    const auto isSameLetter = [](unsigned char one, unsigned char other) {
      return std::tolower(one) == other;
    };
    return std::ranges::search(locale, invented, isSameLetter).empty() &&
           engine::GetTexts().HasTable(locale, multiplicationLocalizedTable);
  }
};

}  // namespace app
