// Shows a login server that who exchanges the code is who asked for it (RFC 7636, method S256).
#pragma once

#include <string>

#include "backend/oauth/crypto_random.h"

namespace backend::oauth {

/// Base64 that stands in addresses as it is, without "=" at its end.
struct Base64Url {
  static std::string Encode(const std::string& arg);
  static std::string ToBase64(std::string arg);
  /// A FormatException tells of anything else.
  static std::string Decode(const std::string& arg);
};

/// The secret of one login: 43 characters.
std::string GenerateCodeVerifier(CryptoRandom& random);
/// What the server is told of it at first.
std::string ShaAndUrlEncode(const std::string& codeVerifier);

}  // namespace backend::oauth
