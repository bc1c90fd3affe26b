/*
 * Answers questions of language through ICU. The constructor checks the name and keeps the two
 * number signs as UTF-8, which `ReadNumber` then uses without ICU, while the other methods build a
 * locale from the name when they are called. The cultures of the device are made from the system's
 * locale at first use.
 */
#include "engine/culture.h"

#include "engine/blanks.h"

#include <unicode/coll.h>
#include <unicode/dcfmtsym.h>

#include <charconv>

namespace engine {
namespace {

// The status goes unread, because the constructor has checked the name before it gets here.
icu::Locale LocaleOf(const std::string& name) {
  UErrorCode status = U_ZERO_ERROR;
  return icu::Locale::forLanguageTag(name, status);
}

std::string ToUtf8(const icu::UnicodeString& text) {
  std::string utf8;
  return text.toUTF8String(utf8);
}

Culture OfDevice() {
  const icu::Locale& locale = icu::Locale::getDefault();
  const std::string language = locale.getLanguage(), country = locale.getCountry();
  if (language.size() < 2) return Culture("en-US");  // nothing is set
  try {
    // Only language and country are kept, as in "nb-NO". The constructor decides whether they make
    // a name.
    return Culture(country.empty() ? language : language + "-" + country);
  } catch (const ArgumentException&) {  // like "norwegian": some systems take any word
    return Culture("en-US");
  }
}

}  // namespace

Culture::Culture(std::string from) : name(std::move(from)) {
  char locale[ULOC_FULLNAME_CAPACITY];
  int32_t read = 0;
  UErrorCode status = U_ZERO_ERROR;
  uloc_forLanguageTag(name.c_str(), locale, sizeof locale, &read, &status);
  // ICU stops at a part it can't read without calling that a failure. So the length it has read
  // must be the whole name, which "nb-NO.UTF-8" doesn't reach.
  if (U_FAILURE(status) || read != int32_t(name.size()))
    throw ArgumentException("No culture is called \"" + name + "\"");
  const icu::DecimalFormatSymbols signs(LocaleOf(name), status);
  decimalSign = ToUtf8(signs.getConstSymbol(signs.kDecimalSeparatorSymbol));
  thousandsSign = ToUtf8(signs.getConstSymbol(signs.kGroupingSeparatorSymbol));
}

Culture& Culture::Device() {
  // One object for the whole process, handed out by reference: who assigns to it changes it for
  // later callers, but not the one in `Ui`.
  static Culture culture = OfDevice();
  return culture;
}

Culture& Culture::Ui() {
  static Culture culture = OfDevice();
  return culture;
}

std::string Culture::EnglishName() const {
  icu::UnicodeString text;
  return ToUtf8(LocaleOf(name).getDisplayName(icu::Locale::getEnglish(), text));
}

std::string Culture::NativeName() const {
  icu::UnicodeString text;
  const icu::Locale locale = LocaleOf(name);
  return ToUtf8(locale.getDisplayName(locale, text));
}

std::string Culture::NativeCountry() const {
  icu::UnicodeString text;
  const icu::Locale locale = LocaleOf(name);
  return ToUtf8(locale.getDisplayCountry(locale, text));
}

std::optional<double> Culture::ReadNumber(std::string_view text) const {
  // Leaves out the letters of "nan" and "inf", which `from_chars` would take for numbers.
  constexpr std::string_view others = "0123456789+-eE";
  text = Trimmed(text);

  std::string plain;  // as from_chars reads it
  while (!text.empty()) {
    size_t length = 1;
    // Both signs count only until the decimal sign has come: "1.5.5" ends in none at its second
    // point. German "1.234,5" becomes "1234.5". A sign can be several bytes long, as a no-break
    // space is, so its own size is skipped.
    if (plain.find('.') == plain.npos && text.starts_with(decimalSign))
      plain += '.', length = decimalSign.size();
    else if (plain.find('.') == plain.npos && text.starts_with(thousandsSign))
      length = thousandsSign.size();
    else if (others.find(text.front()) != others.npos)
      plain += text.front();
    else
      return {};
    text.remove_prefix(length);
  }
  // `from_chars` takes no plus in front. "+-5" keeps its plus and so is refused, where it would
  // otherwise read as -5.
  if (plain.starts_with('+') && !plain.starts_with("+-")) plain.erase(0, 1);
  double number = 0;
  const auto read = std::from_chars(plain.data(), plain.data() + plain.size(), number);
  // Reading may stop early without an error: "1e" gives 1 and leaves the "e". Only a text used up
  // to its end counts.
  if (read.ec != std::errc() || read.ptr != plain.data() + plain.size()) return {};
  return number;
}

int Culture::Compare(std::string_view one, std::string_view other) const {
  static std::map<std::string, std::unique_ptr<icu::Collator>> collators;
  UErrorCode status = U_ZERO_ERROR;
  // A collator is costly to make, so each name gets one at its first comparison, and equal
  // cultures share it.
  auto& collator = collators[name];
  if (!collator) collator.reset(icu::Collator::createInstance(LocaleOf(name), status));
  return collator->compareUTF8(one, other, status);
}

std::string Culture::Upper(std::string_view text) const {
  return ToUtf8(icu::UnicodeString::fromUTF8(text).toUpper(LocaleOf(name)));
}

}  // namespace engine
