#include "family/login/jwt_token_decoder.h"

#include "backend/oauth/pkce.h"
#include "engine/record.h"

namespace family::login {

std::pair<JWTHeader, JWTPayload> JWTTokenDecoder::Decode(const std::string& accessToken) {
  using backend::oauth::Base64Url;
  const size_t first = accessToken.find('.'), second = accessToken.find('.', first + 1);
  if (std::ranges::count(accessToken, '.') != 2)
    throw engine::ArgumentException("Token must consist from 3 delimited by dot parts");
  return {engine::FromJson<JWTHeader>(Base64Url::Decode(accessToken.substr(0, first))),
          engine::FromJson<JWTPayload>(
              Base64Url::Decode(accessToken.substr(first + 1, second - first - 1)))};
}

}  // namespace family::login
