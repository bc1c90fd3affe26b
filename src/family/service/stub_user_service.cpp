#include "family/service/stub_user_service.h"

#include "backend/http/http_utility.h"
#include "backend/http/web_request_builder.h"
#include "backend/oauth/pkce.h"
#include "family/service/requests.h"

namespace family::service {
using backend::http::WebRequestBuilder;
using engine::Task;
using engine::Token;

namespace {

std::string WithQuery(std::string address, const engine::FormFields& fields) {
  for (auto& [name, value] : fields)
    address += (address.find('?') == address.npos ? "?" : "&") + name + "=" +
               backend::http::HttpUtility::UrlEncode(value);
  return address;
}

}  // namespace

std::string GeneratePassword(backend::oauth::CryptoRandom& random, size_t length) {
  constexpr std::string_view letters =
      "abcdefghijklmnopqrstuvwxyz0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_<>!:";
  std::string password(length, ' ');
  for (char& letter : password) letter = letters[random.Next(letters.size())];
  return password;
}

Task<AuthorizationToken> StubUserService::CreateStubUser(Token cancellation) {
  const std::string codeVerifier = backend::oauth::GenerateCodeVerifier(random);
  engine::WebRequest creation{
      .method = "POST",
      .url = WithQuery(userDataEndPoint + "/stub",
                       {{"client_id", oAuthClientId},
                        {"redirect_uri", redirectUri},
                        {"response_type", "code"},
                        {"scope", "openid device_sso"},
                        {"state", std::to_string(random.Next(INT32_MAX))},
                        {"code_challenge", backend::oauth::ShaAndUrlEncode(codeVerifier)},
                        {"code_challenge_method", "S256"}}),
      // The server reads it in this form alone.
      .body = "{'password':'" + GeneratePassword(random, 12) +
              "','primary_usage':'social','primary_usage_type':'FAMILY'}",
      .timeout = timeout,
      .longestReply = backend::http::longestRecord,
      .redirects = engine::Redirects::Refuse};
  creation.headers.Set("Content-Type", "application/json");
  engine::Log("RequestAuthorizationCode");
  const auto created = co_await SendRequest("CreateStubUser", std::move(creation), cancellation);
  const auto account = WebRequestBuilder::DeserializeJsonResponse<AuthenticateData>(created);

  engine::WebRequest exchange{.method = "POST",
                              .url = tokenEndPoint,
                              .timeout = timeout,
                              .longestReply = backend::http::longestRecord,
                              .redirects = engine::Redirects::Refuse};
  exchange.SetFields({{"grant_type", "authorization_code"},
                      {"code", account.access_token},
                      {"redirect_uri", redirectUri},
                      {"client_id", oAuthClientId},
                      {"code_verifier", codeVerifier}});
  engine::Log("GetOAuthTokens");
  const auto reply = co_await SendRequest("CreateStubUser", std::move(exchange), cancellation);
  co_return WebRequestBuilder::DeserializeJsonResponse<AuthorizationToken>(reply);
}

Task<void> StubUserService::MigrateStubUser(std::string sourceUserId,
                                            std::string sourceUserAccessToken,
                                            std::string destinationUserId, Token cancellation) {
  engine::WebRequest request{
      .method = "POST",
      .url = WithQuery(userDataEndPoint + "/stub/" + sourceUserId + "/migrate",
                       {{"destUserId", destinationUserId}}),
      .headers = {{"Authorization", "Bearer " + sourceUserAccessToken},
                  {"Content-Type", "application/json"}},
      .timeout = timeout};
  engine::Log("MigrateStubUser: POST: " + request.url);
  const auto reply = co_await SendRequest("MigrateStubUser", std::move(request), cancellation);
  engine::Log("MigrateStubUser ended with " + std::to_string(reply.status));
}

}  // namespace family::service
