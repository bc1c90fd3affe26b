#include "backend/oauth/authorization_request_builder.h"

#include "engine/uri.h"
#include "engine/web_request.h"

namespace backend::oauth {

const std::string& AuthorizationRequestBuilder::LoginPage(const OAuthSettings& settings) {
  if (!engine::IsConfidential(settings.authorizationEndpoint))
    throw engine::InvalidOperationException("The address of a login page begins with https://");
  return settings.authorizationEndpoint;
}

std::string AuthorizationRequestBuilder::Build(const OAuthSettings& settings,
                                               const std::string& state,
                                               const std::string& codeChallenge) {
  const std::string& endpoint = LoginPage(settings);
  std::string address = endpoint + (endpoint.find('?') == endpoint.npos ? "?" : "&") +
                        "response_type=code&client_id=" + settings.clientId +
                        "&code_challenge=" + codeChallenge +
                        "&code_challenge_method=S256&state=" + state;
  if (!settings.redirectUri.empty()) address += "&redirect_uri=" + settings.redirectUri;
  const std::string scope = ScopeText(settings);
  if (!scope.empty()) address += "&scope=" + scope;
  return address;
}

std::string AuthorizationRequestBuilder::ScopeText(const OAuthSettings& settings) {
  std::string text;
  for (auto& scope : settings.scope) text += (text.empty() ? "" : " ") + scope;
  return engine::EscapeUri(text);
}

}  // namespace backend::oauth
