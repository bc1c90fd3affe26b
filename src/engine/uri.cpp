#include "engine/uri.h"

#include <charconv>

#include "engine/errors.h"

namespace engine {
namespace {

constexpr std::string_view letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";
constexpr std::string_view digits = "0123456789";

bool IsIn(char letter, std::string_view letters) { return letters.find(letter) != letters.npos; }

/// The number that all of the text is.
std::optional<int> Number(std::string_view text, int base = 10) {
  int number = 0;
  const char* const end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, number, base);
  if (error != std::errc() || stop != end || number < 0) return {};
  return number;
}

/// Takes what stands before the first of these marks off the text. The mark stays.
std::string_view TakeUntil(std::string_view& text, std::string_view marks) {
  const std::string_view taken = text.substr(0, text.find_first_of(marks));
  text.remove_prefix(taken.size());
  return taken;
}

}  // namespace

std::string EscapeUri(std::string_view data) {
  constexpr std::string_view hex = "0123456789ABCDEF";
  std::string text;
  for (const char letter : data) {
    const auto byte = uint8_t(letter);
    if (IsIn(letter, letters) || IsIn(letter, digits) || IsIn(letter, "-_.~"))
      text += letter;
    else
      text += {'%', hex[byte / 16], hex[byte % 16]};
  }
  return text;
}

std::string UnescapeUri(std::string_view text) {
  std::string data;
  for (size_t i = 0; i < text.size(); i++) {
    const auto code =
        text[i] == '%' && i + 2 < text.size() ? Number(text.substr(i + 1, 2), 16) : std::nullopt;
    data += code ? char(*code) : text[i];
    if (code) i += 2;
  }
  return data;
}

Uri Uri::FromText(std::string_view text) {
  for (const char letter : text)
    if (uint8_t(letter) <= ' ' || letter == '\x7f')
      throw FormatException("An address has no blanks");
  Uri uri;
  uri.scheme = TakeUntil(text, ":/?#");
  const auto belongs = [](char letter) {
    return IsIn(letter, letters) || IsIn(letter, digits) || IsIn(letter, "+-.");
  };
  if (!text.starts_with(':') || uri.scheme.empty() || !IsIn(uri.scheme[0], letters) ||
      !std::ranges::all_of(uri.scheme, belongs))
    throw FormatException("An address begins with a scheme");
  std::ranges::transform(uri.scheme, uri.scheme.begin(), [](char letter) {
    return letter >= 'A' && letter <= 'Z' ? char(letter + 'a' - 'A') : letter;
  });
  text.remove_prefix(1);

  if (text.starts_with("//")) {
    text.remove_prefix(2);
    std::string_view server = TakeUntil(text, "/?#");
    server.remove_prefix(server.rfind('@') + 1);  // who asks
    const size_t bracket = server.rfind(']'), colon = server.rfind(':');
    if (colon != server.npos && (bracket == server.npos || bracket < colon)) {
      const auto port = Number(server.substr(colon + 1));
      if (!port || *port > 65535) throw FormatException("The port of an address is a number");
      uri.port = *port;
      server = server.substr(0, colon);
    }
    if (server.starts_with('[') && server.ends_with(']')) server = server.substr(1, bracket - 1);
    uri.host = server;
  }
  uri.path = TakeUntil(text, "?#");
  if (text.starts_with('?')) uri.query = TakeUntil(text, "#").substr(1);
  if (text.starts_with('#')) uri.fragment = text.substr(1);
  return uri;
}

}  // namespace engine
