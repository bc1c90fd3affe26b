#include "backend/oauth/pkce.h"

#include "engine/crypto.h"

namespace backend::oauth {

std::string Base64Url::Encode(const std::string& arg) {
  std::string text = engine::Base64(arg);
  text.resize(std::min(text.size(), text.find('=')));
  std::ranges::replace(text, '/', '_');
  std::ranges::replace(text, '+', '-');
  return text;
}

std::string Base64Url::ToBase64(std::string arg) {
  arg.resize((arg.size() + 3) / 4 * 4, '=');
  std::ranges::replace(arg, '_', '/');
  std::ranges::replace(arg, '-', '+');
  return arg;
}

std::string Base64Url::Decode(const std::string& arg) { return engine::FromBase64(ToBase64(arg)); }

std::string GenerateCodeVerifier(CryptoRandom& random) {
  constexpr std::string_view validCharacters =
      "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789-_.~";
  std::string verifier(43, '\0');
  for (char& letter : verifier) letter = validCharacters[random.Next(validCharacters.size())];
  return verifier;
}

std::string ShaAndUrlEncode(const std::string& codeVerifier) {
  return Base64Url::Encode(engine::Sha256(codeVerifier));
}

}  // namespace backend::oauth
