/*
 * Reads queries into names with their values, and writes them back. ParseQueryString splits the
 * text first and decodes the parts afterwards, so an encoded "&" or "=" stays within its part. The
 * collection looks names up through IsSame, and ToString encodes again on request. Decoding goes
 * through UTF-16, because "%u" codes are units of it, while the other codes are bytes of UTF-8.
 */
#include "backend/http/http_utility.h"

#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <charconv>

namespace backend::http {
namespace {

// The absent name equals just itself, not the empty one. Others are compared with their case
// folded as Unicode has it, so "É" is "é".
bool IsSame(const HttpValueCollection::Key& one, const HttpValueCollection::Key& other) {
  if (!one || !other) return one == other;
  const auto text = icu::UnicodeString::fromUTF8(*one);
  return text.caseCompare(icu::UnicodeString::fromUTF8(*other), U_FOLD_CASE_DEFAULT) == 0;
}

/// The number that so many hexadecimal digits behind the mark make.
std::optional<uint16_t> CodeAfter(std::string_view mark, size_t digits, std::string_view text) {
  if (!text.starts_with(mark) || text.size() < mark.size() + digits) return {};
  const char* const end = text.data() + mark.size() + digits;
  uint16_t code = 0;
  // Stops at the first sign that is no digit, so "%4z" ends short of end and is refused. A minus
  // is refused as well, since the number is unsigned.
  const auto read = std::from_chars(end - digits, end, code, 16);
  if (read.ptr != end) return {};
  return code;
}

}  // namespace

// Adds the name if it is new; a known one keeps its first spelling and its place. The reference
// holds until another name is added, which may move the entries.
std::vector<std::string>& HttpValueCollection::Values(const Key& key) {
  const auto known =
      std::ranges::find_if(entries, [&](auto& entry) { return IsSame(entry.key, key); });
  return known == entries.end() ? entries.emplace_back(key).values : known->values;
}

std::vector<std::string> HttpValueCollection::GetValues(const Key& key) const {
  for (auto& entry : entries)
    if (IsSame(entry.key, key)) return entry.values;
  return {};
}

std::string HttpValueCollection::ToString(bool urlencoded,
                                          const std::set<std::string>& excludeKeys) const {
  constexpr char viewState[] = "__VIEWSTATE";
  // Unlike looking up a name, this minds the case.
  const auto isExcluded = [&](const std::string& key) {
    return excludeKeys.contains(key) ||
           (excludeKeys.contains(viewState) && key.starts_with(viewState));
  };
  const auto written = [&](const std::string& part) {
    return urlencoded ? HttpUtility::UrlEncode(part) : part;
  };
  std::string text;
  for (auto& [key, values] : entries) {
    if (key && isExcluded(*key)) continue;
    // Asks whether anything is written yet, not whether this is the first entry: "&a=1" begins
    // with an empty value without a name, which writes nothing, and so comes back as "a=1".
    if (!text.empty()) text += '&';
    for (size_t i = 0; i < values.size(); i++)
      text += (i ? "&" : "") + (key ? written(*key) + "=" : "") + written(values[i]);
  }
  return text;
}

std::string HttpUtility::UrlEncode(std::string_view text) {
  constexpr std::string_view hex = "0123456789abcdef";
  constexpr std::string_view stay =
      "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-_.!*()";
  std::string encoded;
  // Goes byte by byte: "é" is the two bytes c3 and a9 and becomes "%c3%a9". The casts below keep
  // bytes above 127 from giving a negative index where char is signed.
  for (const char letter : text) {
    if (letter == ' ')
      encoded += '+';
    else if (stay.find(letter) != stay.npos)
      encoded += letter;
    else
      encoded += {'%', hex[uint8_t(letter) / 16], hex[uint8_t(letter) % 16]};
  }
  return encoded;
}

std::string HttpUtility::UrlDecode(std::string_view value) {
  icu::UnicodeString decoded;
  std::string bytes;  // several of them may make one letter
  // Turns the collected bytes into letters. Must run before a "%u" unit is added and once at the
  // end, or letters would change places or be lost.
  const auto readBytes = [&] {
    decoded += icu::UnicodeString::fromUTF8(bytes);
    bytes.clear();
  };
  for (size_t length; !value.empty(); value.remove_prefix(length)) {
    if (const auto unit = CodeAfter("%u", 4, value)) {
      readBytes();
      // Two units in a row may make one letter, as "%uD83D%uDE00" does. One left alone becomes
      // U+FFFD when the text is written as UTF-8.
      decoded += char16_t(*unit);
      length = 6;
    } else if (const auto byte = CodeAfter("%", 2, value)) {
      bytes += char(*byte);
      length = 3;
    } else {
      // Signs that are no code join the bytes, too, so letters in plain UTF-8 stay whole. Of a
      // broken code just the "%" is taken here, and reading goes on behind it.
      bytes += value[0] == '+' ? ' ' : value[0];
      length = 1;
    }
  }
  readBytes();
  std::string text;
  return decoded.toUTF8String(text);
}

HttpValueCollection HttpUtility::ParseQueryString(std::string_view query, bool urlencoded) {
  const auto read = [&](std::string_view part) {
    return urlencoded ? UrlDecode(part) : std::string(part);
  };
  HttpValueCollection values;
  if (query.starts_with('?')) query.remove_prefix(1);
  if (query.empty()) return values;
  for (const auto part : std::views::split(query, '&')) {
    const std::string_view pair(part.begin(), part.end());
    // The first "=" divides: "a=b=%26" is the name "a" with the value "b=&".
    const size_t sign = pair.find('=');
    if (sign == pair.npos)
      values.Add({}, read(pair));
    else
      values.Add(read(pair.substr(0, sign)), read(pair.substr(sign + 1)));
  }
  return values;
}

}  // namespace backend::http
