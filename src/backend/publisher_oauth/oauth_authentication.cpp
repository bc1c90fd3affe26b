#include "backend/publisher_oauth/oauth_authentication.h"

#include "backend/browser/browser.h"
#include "backend/deeplink/deep_link_manager.h"
#include "backend/http/web_request_builder.h"
#include "backend/oauth/authorization_request_builder.h"
#include "backend/oauth/oauth_http_listener.h"
#include "backend/oauth/pkce.h"
#include "engine/loop.h"

namespace backend::publisher_oauth {
using engine::FormFields;
using engine::Task;
using engine::Token;
using http::WebRequestBuilder;

// ---------------------------------------------------------------- the login page

namespace {

/// What the login page leads back with. Of several the last counts.
struct Redirect {
  std::string code, state, error;
};

class AuthTokenListener : public engine::Living, public deeplink::IDeepLinkListener {
 public:
  explicit AuthTokenListener(std::function<void(Redirect)> onAuthorizationCodeReceived)
      : onAuthorizationCodeReceived(std::move(onAuthorizationCodeReceived)) {}

  Task<void> OnLaunchWithDeepLink(std::string) override {
    throw engine::NotImplementedException("No login waits when the program starts");
  }
  Task<void> OnDeepLinkActivated(std::string url) override {
    const auto value = [&](const char* name) { return oauth::GetParameterValueFromUrl(url, name); };
    const Redirect redirect{value("code"), value("state"), value("error")};
    const bool isRedirect = !redirect.code.empty() || !redirect.error.empty();
    if (isRedirect && onAuthorizationCodeReceived) onAuthorizationCodeReceived(redirect);
    co_return;
  }
  void Dispose() override { onAuthorizationCodeReceived = nullptr; }

 private:
  std::function<void(Redirect)> onAuthorizationCodeReceived;
};

void VerifyState(const std::string& sent, const std::string& received) {
  if (sent != received)
    throw OAuthException(
        "Error: State did not match - If you receive a response with a state that doesn't match, "
        "you can infer that you may be the target of an attack because this is either a response "
        "for an unsolicited request or someone trying to forge the response.");
}

}  // namespace

Task<AuthorizationToken> OAuthAuthentication::PerformBrowserAuthentication(
    Headers additionalHeaders, Token cancellationToken) {
  engine::Log("PerformBrowserAuthentication");
  std::optional<oauth::OAuthHttpListener> listener(std::in_place, settings->redirectUri);
  // At once: the next login may begin in the same frame, and listens there, too.
  const auto cancelling = cancellationToken.OnCancel([&] { listener.reset(); });
  const std::string codeVerifier = oauth::GenerateCodeVerifier(secureRandom);
  const std::string code =
      co_await RequestAuthorizationCode(oauth::ShaAndUrlEncode(codeVerifier), cancellationToken);
  if (cancellationToken.Requested()) std::rethrow_exception(engine::cancelled);
  co_return co_await ExchangeAuthorizationCodeForAccessToken(
      code, codeVerifier, std::move(additionalHeaders), cancellationToken);
}

Task<std::string> OAuthAuthentication::RequestAuthorizationCode(std::string codeChallenge,
                                                                Token cancellationToken) {
  engine::Log("RequestAuthorizationCode");
  const std::string state = std::to_string(secureRandom.Next(INT32_MAX));
  std::optional<Redirect> redirect;
  const auto deepLinkManager = engine::Object::Make<deeplink::DeepLinkManager>();
  const engine::Finally forget([&] { deepLinkManager->Dispose(); });
  deepLinkManager->AddListener(
      std::make_shared<AuthTokenListener>([&](Redirect received) { redirect = received; }));

  browser::BrowserUtils::PlatformBrowser->OpenURL(
      oauth::AuthorizationRequestBuilder::Build(*settings, state, codeChallenge),
      /*autoClose=*/false, /*fullscreen=*/true);
  co_await engine::Until([&] { return redirect.has_value(); }, cancellationToken);
  VerifyState(state, redirect->state);
  if (!redirect->error.empty()) throw OAuthException::Refusal(redirect->error);
  co_return redirect->code;
}

// ---------------------------------------------------------------- tokens

Task<AuthorizationToken> OAuthAuthentication::ExchangeAuthorizationCodeForAccessToken(
    std::string authorizationCode, std::string codeVerifier, Headers additionalHeaders,
    Token cancellationToken) {
  engine::Log("ExchangeAuthorizationCodeForAccessToken");
  FormFields form{{"grant_type", "authorization_code"},
                  {"code", std::move(authorizationCode)},
                  {"redirect_uri", settings->redirectUri}};
  AddClient(form);
  form.emplace_back("code_verifier", std::move(codeVerifier));
  return RequestAuthorizationToken(std::move(form), std::move(additionalHeaders),
                                   std::move(cancellationToken));
}

Task<AuthorizationToken> OAuthAuthentication::RefreshAccessToken(std::string refreshToken,
                                                                 Headers additionalHeaders,
                                                                 Token cancellationToken) {
  engine::Log("RefreshAccessToken");
  FormFields form{{"grant_type", "refresh_token"}, {"refresh_token", refreshToken}};
  AddClient(form);
  AuthorizationToken renewed = co_await RequestAuthorizationToken(
      std::move(form), std::move(additionalHeaders), cancellationToken);
  // Servers leave it out where it stays the same.
  if (renewed.refresh_token.empty()) renewed.refresh_token = std::move(refreshToken);
  co_return renewed;
}

Task<AuthorizationToken> OAuthAuthentication::RequestAuthorizationToken(FormFields form,
                                                                        Headers additionalHeaders,
                                                                        Token cancellationToken) {
  engine::Log("RequestAuthorizationToken");
  if (!additionalHeaders) additionalHeaders = std::make_shared<engine::WebHeaders>();
  additionalHeaders->Set("Accept", "application/json");
  additionalHeaders->Set("Content-Type", "application/x-www-form-urlencoded");
  const engine::WebReply reply =
      co_await Post(settings->tokenEndpoint, std::move(form), additionalHeaders, cancellationToken);
  auto token = WebRequestBuilder::DeserializeJsonResponse<AuthorizationToken>(reply);
  if (const std::string error = ErrorIn(reply).value_or(""); !error.empty())
    throw OAuthException::Refusal(error);
  if (token.access_token.empty()) throw OAuthException("The login server sent no access token");
  co_return token;
}

Task<void> OAuthAuthentication::RevokeAuthorizationTokens(
    std::optional<AuthorizationToken> authorizationToken, Headers additionalHeaders,
    Token cancellationToken) {
  engine::Log("RevokeAuthorizationTokens");
  if (settings->revokeTokenEndpoint.empty())
    throw engine::InvalidOperationException("RevokeTokenEndpoint is null");
  if (!authorizationToken)
    throw engine::InvalidOperationException("AuthorizationToken cannot be null");
  std::vector<Task<void>> revocations;
  const auto revoke = [&](const std::string& token, const char* tokenTypeHint) {
    revocations.push_back(RevokeToken(token, tokenTypeHint, additionalHeaders, cancellationToken));
  };
  revoke("Bearer " + authorizationToken->access_token, "access_token");
  if (!authorizationToken->refresh_token.empty())
    revoke(authorizationToken->refresh_token, "refresh_token");
  // The server hears of both, whatever it says of one.
  for (auto& revocation : co_await engine::OutcomesOf(revocations)) revocation.Get();
}

Task<void> OAuthAuthentication::RevokeToken(std::string token, std::string tokenTypeHint,
                                            Headers headers, Token cancellationToken) {
  FormFields form{{"token", std::move(token)}, {"token_type_hint", std::move(tokenTypeHint)}};
  AddClient(form);
  co_await Post(settings->revokeTokenEndpoint, std::move(form), std::move(headers),
                std::move(cancellationToken));
}

void OAuthAuthentication::AddClient(FormFields& form) const {
  form.emplace_back("client_id", settings->clientId);
  if (!settings->clientSecret.empty()) form.emplace_back("client_secret", settings->clientSecret);
}

Task<engine::WebReply> OAuthAuthentication::Post(std::string endpoint, FormFields form,
                                                 Headers headers, Token cancellationToken) {
  engine::WebRequest request{.method = "POST",
                             .url = std::move(endpoint),
                             .timeout = timeout,
                             .longestReply = http::longestRecord,
                             .redirects = engine::Redirects::Refuse};
  request.SetFields(form);
  WebRequestBuilder::SetHeaders(request, headers.get());
  try {
    co_return co_await engine::Send(std::move(request), std::move(cancellationToken));
  } catch (const engine::WebRequestException& failure) {
    throw OAuthException(failure);
  }
}

}  // namespace backend::publisher_oauth
