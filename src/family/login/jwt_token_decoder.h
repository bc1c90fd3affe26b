// Reads the tokens that logins give. It trusts them: whoever gave them has checked them.
#pragma once

#include <string>
#include <utility>

namespace family::login {

struct JWTHeader {
  std::string kid, typ, alg;
  template <class V>
  void Describe(V&& field) {
    field("kid", kid);
    field("typ", typ);
    field("alg", alg);
  }
};

struct JWTPayload {
  std::string sub, iss;     // whose it is, and who gave it
  double exp = 0, iat = 0;  // seconds since 1970, also parts of them: its end and its beginning
  std::string jti, sid;     // its own id, and that of the login
  template <class V>
  void Describe(V&& field) {
    field("sub", sub);
    field("iss", iss);
    field("exp", exp);
    field("iat", iat);
    field("jti", jti);
    field("sid", sid);
  }
};

/// An ArgumentException or a FormatException tells of a token that can't be read.
struct JWTTokenDecoder {
  static std::pair<JWTHeader, JWTPayload> Decode(const std::string& accessToken);
  static std::string ExtractUserIDFromToken(const std::string& accessToken) {
    return Decode(accessToken).second.sub;
  }
};

}  // namespace family::login
