// Cultures: how people write numbers, sort words and form capitals, and what they call their
// language. What is stored, sent or logged goes without one: see format.h.
#pragma once

#include "engine/format.h"

namespace engine {

class Culture {
 public:
  /// By a name like "nb-NO", or "fr" for all who speak it. Without one, numbers look as in files.
  /// An ArgumentException tells of a text that is no such name.
  Culture(std::string name = "");

  /// The one that the device is set to, for numbers and words. Tests set it.
  static Culture& Device();
  /// The one in whose language the device itself speaks. Tests set it.
  static Culture& Ui();

  const std::string& Name() const { return name; }
  /// "Norwegian Bokmål (Norway)"
  std::string EnglishName() const;
  /// "norsk bokmål (Norge)"
  std::string NativeName() const;
  /// "Norge"
  std::string NativeCountry() const;

  /// `Culture::Device().Format("{0}", 5.5)` is "5,5" in France. For the patterns see format.h.
  std::string Format(std::string_view pattern, const std::vector<FormatValue>& values) const {
    return engine::Format(pattern, values, decimalSign);
  }
  template <std::convertible_to<FormatValue>... Values>
  std::string Format(std::string_view pattern, const Values&... values) const {
    return Format(pattern, std::vector<FormatValue>{FormatValue(values)...});
  }
  /// It may have blanks around it, a sign, signs between thousands and an exponent. Anything else
  /// gives none.
  std::optional<double> ReadNumber(std::string_view text) const;

  /// Below 0 if `one` comes first in a dictionary, 0 if they are the same word.
  int Compare(std::string_view one, std::string_view other) const;
  std::string Upper(std::string_view text) const;

  bool operator==(const Culture&) const = default;

 private:
  std::string name, decimalSign, thousandsSign;
};

}  // namespace engine
