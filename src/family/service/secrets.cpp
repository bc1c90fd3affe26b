#include "family/service/secrets.h"

namespace family::service {
namespace {

constexpr const char* secretNames[] = {
    "token", "access_token", "refresh_token", "id_token", "device_secret", "subject_token", "code",
    "actor_token", "code_verifier", "stubUserToken", "password", "client_secret",
    // and who it is about: a server may repeat what it was sent
    "name", "nickname", "username", "email"};

bool IsPartOfName(char letter) { return std::isalnum(uint8_t(letter)) || letter == '_'; }

/// Where the value behind a name begins: `name=value`, `"name":"value"`. Nowhere if none does.
size_t ValueBehind(const std::string& text, size_t at) {
  const size_t sign = text.find_first_not_of("\"' \t\n", at);
  if (sign == text.npos || (text[sign] != '=' && text[sign] != ':')) return text.npos;
  return text.find_first_not_of(" \t\n", sign + 1);
}

void MaskWord(std::string& text, size_t from, const char* mask) {
  const size_t end = std::min(text.find_first_of("\"'&, \t\n{}[]", from), text.size());
  if (end > from) text.replace(from, end - from, mask);
}

/// A record can still be read.
void MaskValue(std::string& text, size_t from) {
  const char quote = text[from];
  if (quote != '"' && quote != '\'') {
    const bool isInRecord = text[text.find_last_not_of(" \t\n", from - 1)] == ':';
    return MaskWord(text, from, isInRecord ? "\"***\"" : "***");
  }
  size_t end = from + 1;
  while (end < text.size() && text[end] != quote) end += text[end] == '\\' ? 2 : 1;
  end = std::min(end, text.size());
  if (end > from + 1) text.replace(from + 1, end - from - 1, "***");
}

}  // namespace

std::string WithoutSecrets(std::string text) {
  for (const std::string name : secretNames)
    for (size_t at = 0; (at = text.find(name, at)) != text.npos; at += name.size()) {
      const bool isWhole =
          (at == 0 || !IsPartOfName(text[at - 1])) &&
          (at + name.size() == text.size() || !IsPartOfName(text[at + name.size()]));
      const size_t value = isWhole ? ValueBehind(text, at + name.size()) : text.npos;
      if (value != text.npos) MaskValue(text, value);
    }
  const std::string bearer = "Bearer ";
  for (size_t at = 0; (at = text.find(bearer, at)) != text.npos;)
    MaskWord(text, at += bearer.size(), "***");
  return text;
}

}  // namespace family::service
