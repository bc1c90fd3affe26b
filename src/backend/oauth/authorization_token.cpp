#include "backend/oauth/authorization_token.h"

#include "engine/format.h"

namespace backend::oauth {

engine::DateTime AuthorizationToken::ExpiresAt() const {
  using engine::DateTime;
  const auto issuedAt = std::clamp(IssuedAt(), DateTime::Least(), DateTime::Greatest());
  return issuedAt + engine::TimeSpan::Seconds(expires_in);
}

bool AuthorizationToken::Expired() const {
  const auto now = engine::DateTime::Now();
  return ExpiresAt() < now || now + engine::TimeSpan::Seconds(60) < IssuedAt();
}

std::vector<std::string> AuthorizationToken::Scope() const {
  std::vector<std::string> scopes;
  if (scope.empty()) return scopes;
  std::istringstream text(scope + " ");
  for (std::string each; std::getline(text, each, ' ');) scopes.push_back(each);
  return scopes;
}

void AuthorizationToken::Refresh(const AuthorizationToken& refreshToken) {
  *this = refreshToken;
  if (IssuedAtIsNull()) SetIssuedAt(engine::DateTime::Now());
}

std::string AuthorizationToken::ToString() const {
  return engine::Format(
      R"(- Access token   : {0}
- Expires in     : {1}
- Issued at      : {2}
-                 -> {3}
- Refresh token  : {4}
- Scope          : {5}
- Token type     : {6}
- ID Token       : {7}
- Device secret  : {8}
)",
      {access_token.size(), expires_in, issued_at, IssuedAt().ToText("MM/dd/yyyy HH:mm:ss"),
       refresh_token.size(), scope, token_type, id_token.size(), device_secret.size()});
}

}  // namespace backend::oauth
