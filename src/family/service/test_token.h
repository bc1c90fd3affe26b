// A login for where there is no server.
#pragma once

#include "backend/oauth/pkce.h"
#include "backend/publisher_oauth/authorization_token.h"

namespace family::service {

/// It looks like a server's, but nobody has signed it.
inline backend::publisher_oauth::AuthorizationToken TestToken() {
  using backend::oauth::Base64Url;
  backend::publisher_oauth::AuthorizationToken token;
  token.access_token = Base64Url::Encode(R"({"alg":"RS256","typ":"JWT"})") + "." +
                       Base64Url::Encode(R"({"sub":"UserStub"})") + "." +
                       Base64Url::Encode(std::string(313, '-'));
  token.expires_in = 1234;
  token.refresh_token = "dummyRefreshToken";
  token.scope = "dummyScope";
  token.token_type = "dummyTokenType";
  return token;
}

}  // namespace family::service
