#include "backend/oauth/oauth_authentication.h"

#include "backend/browser/browser.h"
#include "backend/http/web_request_builder.h"
#include "backend/oauth/authorization_request_builder.h"
#include "backend/oauth/oauth_http_listener.h"
#include "engine/ordered_map.h"
#include "engine/type_name.h"
#include "engine/uri.h"

namespace backend::oauth {
namespace {
using engine::WebReply;
using engine::WebRequest;
using engine::WebRequestException;

/// The server sends it back. That shows which login a redirect belongs to.
std::string NewState(CryptoRandom& random) { return std::to_string(random.Next(INT32_MAX)); }

/// Nothing for an empty text.
template <engine::Record T>
std::optional<T> ParseFromJson(const std::string& data) {
  if (data.empty()) return {};
  try {
    return engine::FromJson<T>(data);
  } catch (const engine::ArgumentException&) {
    throw OAuthException("OAuthAuthentication : Failed to parse data : ' " +
                             std::to_string(data.size()) + " characters ' into " +
                             engine::ShortName(typeid(T)),
                         std::current_exception());
  }
}

/// Servers may repeat what they refuse, and errors are logged.
std::string WithoutSecrets(const std::string& text, const std::string& form) {
  for (auto* name : {"code", "refresh_token", "client_secret", "code_verifier"}) {
    const std::string secret = GetParameterValueFromUrl("?" + form, name);
    const auto holds = [&](const std::string& part) { return text.find(part) != text.npos; };
    if (!secret.empty() && (holds(secret) || holds(engine::EscapeUri(secret))))
      return "(The server repeats a secret)";
  }
  return text;
}

AuthorizationToken ReadToken(const WebReply& reply, const std::string& form) {
  const JsonError refusal = ParseFromJson<JsonError>(reply.body).value_or(JsonError());
  const std::string description = WithoutSecrets(refusal.error_description, form);
  if (reply.status != 200)
    throw OAuthException("Error " + std::to_string(reply.status) + " --> " + description);
  if (!refusal.error.empty())
    throw OAuthException("Error : " + WithoutSecrets(refusal.error, form) + "\n" + description);
  auto token = ParseFromJson<AuthorizationToken>(reply.body).value_or(AuthorizationToken());
  if (token.access_token.empty()) throw OAuthException("The reply has no access_token");
  if (token.IssuedAtIsNull()) token.SetIssuedAt(engine::DateTime::Now());
  return token;
}

engine::Task<AuthorizationToken> GetToken(engine::Component&, WebRequest request,
                                          engine::Token token) {
  WebReply reply;
  try {
    reply = co_await engine::Send(request, token);
  } catch (const WebRequestException& error) {
    if (error.kind == WebRequestException::Kind::Protocol) reply = error.reply;
  }
  co_return ReadToken(reply, request.body);
}

/// By what the server is told of them.
using Revocations = std::vector<std::pair<std::string, WebRequest>>;

engine::Task<void> RevokeAll(engine::Component&, Revocations revocations) {
  std::exception_ptr failure;
  for (auto& [tokenTypeHint, request] : revocations) {
    WebReply reply;
    std::string error;
    try {
      reply = co_await engine::Send(request);
    } catch (const WebRequestException& exception) {
      reply = exception.reply;
      error = exception.error;
    }
    if ((reply.status != 200 || !error.empty()) && !failure)
      failure =
          std::make_exception_ptr(OAuthException("Error revoking " + tokenTypeHint + " " +
                                                 std::to_string(reply.status) + " --> " + error));
  }
  if (failure) std::rethrow_exception(failure);
}

}  // namespace

void OAuthAuthentication::SendAuthorizationRequest() {
  const std::string address = settings.disablePKCE ? AddressWithoutPkce() : AddressWithPkce();
  browser::BrowserUtils::PlatformBrowser->OpenURL(address, false, settings.IsFullscreen());
}

std::string OAuthAuthentication::AddressWithPkce() {
  codeVerifier = GenerateCodeVerifier(secureRandom);
  state = NewState(secureRandom);
  return AuthorizationRequestBuilder::Build(settings, *state, ShaAndUrlEncode(codeVerifier)) +
         "&prompt=login";
}

std::string OAuthAuthentication::AddressWithoutPkce() {
  engine::OrderedMap<std::string, std::string> parameters;
  parameters["response_type"] = "code";
  parameters["scope"] = AuthorizationRequestBuilder::ScopeText(settings);
  parameters["redirect_uri"] = settings.redirectUri;
  parameters["client_id"] = settings.clientId;
  parameters["access_type"] = "offline";
  parameters["prompt"] = "login%20consent";
  for (auto& [key, value] : settings.additionalAuthorizationParameters) parameters[key] = value;
  std::string& sent = parameters["state"];
  if (sent.empty()) sent = NewState(secureRandom);
  state = engine::UnescapeUri(sent);  // as it comes back
  std::string address;
  for (auto& [key, value] : parameters)
    address += (address.empty() ? "?" : "&") + key + "=" + value;
  return AuthorizationRequestBuilder::LoginPage(settings) + address;
}

bool OAuthAuthentication::VerifyAndResetState(const std::string& authorizationState) {
  const auto sent = std::exchange(state, {});
  return !sent || sent == authorizationState;
}

WebRequest OAuthAuthentication::Request(const std::string& endpoint,
                                        engine::FormFields form) const {
  form.emplace_back("client_id", settings.clientId);
  if (!settings.clientSecret.empty()) form.emplace_back("client_secret", settings.clientSecret);
  if (!codeVerifier.empty()) form.emplace_back("code_verifier", codeVerifier);
  WebRequest request{.method = "POST",
                     .url = endpoint,
                     .timeout = 10,
                     .longestReply = http::longestRecord,
                     .redirects = engine::Redirects::Refuse};
  request.headers.Set("Accept", "application/json");
  request.SetFields(form);
  for (auto& [name, value] : additionalHeadersParameters) request.headers.Set(name, value);
  return request;
}

engine::Task<AuthorizationToken> OAuthAuthentication::DoTokenRequest(engine::Component& on,
                                                                     const std::string& code,
                                                                     engine::Token token) const {
  return GetToken(on,
                  Request(settings.tokenEndpoint, {{"grant_type", "authorization_code"},
                                                   {"code", code},
                                                   {"redirect_uri", settings.redirectUri}}),
                  token);
}

engine::Task<AuthorizationToken> OAuthAuthentication::DoRefreshRequest(
    engine::Component& on, const std::string& refreshToken) const {
  return GetToken(on,
                  Request(settings.tokenEndpoint,
                          {{"grant_type", "refresh_token"}, {"refresh_token", refreshToken}}),
                  {});
}

engine::Task<void> OAuthAuthentication::DoRevokeToken(engine::Component& on,
                                                      const AuthorizationToken& token) const {
  Revocations revocations;
  const auto add = [&](const std::string& value, const std::string& hint) {
    revocations.emplace_back(
        hint, Request(settings.revokeTokenEndpoint, {{"token", value}, {"token_type_hint", hint}}));
  };
  add("Bearer " + token.access_token, "access_token");
  if (!token.refresh_token.empty()) add(token.refresh_token, "refresh_token");
  return RevokeAll(on, std::move(revocations));
}

}  // namespace backend::oauth
