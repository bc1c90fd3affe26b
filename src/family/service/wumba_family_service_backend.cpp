#include "family/service/wumba_family_service_backend.h"

#include "app/analytics/app_info_utility.h"
#include "backend/http/web_request_builder.h"
#include "engine/blanks.h"
#include "engine/loop.h"
#include "family/service/requests.h"
#include "family/service/wumba_backend_exception.h"

namespace family::service {
using backend::http::WebRequestBuilder;
using engine::Task;
using engine::Token;
using engine::WebRequest;
using login::LoginException;

namespace {

constexpr int patience = 10;  // seconds

/// An answer that isn't about a name fails.
struct UsernameAnswer {
  std::optional<bool> isUsernameAvailable;
  template <class V>
  void Describe(V&& field) {
    field("isUsernameAvailable", isUsernameAvailable);
  }
};

}  // namespace

WumbaFamilyServiceBackend::WumbaFamilyServiceBackend(core::BackendSettings settings, Access access,
                                                     std::string xWumbaTracking, int timeout)
    : settings(std::move(settings)),
      access(std::move(access)),
      xWumbaTracking(std::move(xWumbaTracking)),
      timeout(timeout),
      stubUserService(this->settings.oauthSettings->clientId,
                      this->settings.oauthSettings->redirectUri, this->settings.userDataEndPoint,
                      this->settings.TokenEndPoint(), timeout) {}

void WumbaFamilyServiceBackend::Initialize() {
  access->OnAuthenticatorSet().Add(this, [this](auto& announced) { authenticator = announced; });
}

// ---------------------------------------------------------------- requests

Task<WebRequest> WumbaFamilyServiceBackend::Request(std::string method, std::string url,
                                                    Token cancellation) const {
  if (!authenticator) throw engine::InvalidOperationException("Nobody is logged in");
  co_await RenewExpiredSession(access, cancellation);
  WebRequest request{.method = std::move(method),
                     .url = std::move(url),
                     .timeout = patience,
                     .longestReply = backend::http::longestRecord};
  authenticator->AuthenticateRequestHeaders(request.headers);
  request.headers.Set("X-Wumba-Tracking", xWumbaTracking);
  co_return request;
}

// ---------------------------------------------------------------- who is logged in

Task<std::string> WumbaFamilyServiceBackend::GetEmail(Token cancellation) {
  const auto reply = co_await SendRequest(
      "GetEmail", co_await Request("GET", settings.authenticateEndPoint, cancellation),
      cancellation);
  const auto answer = WebRequestBuilder::DeserializeJsonResponse<AuthenticateData>(reply);
  if (answer.user.email.empty()) throw engine::ArgumentException("The answer has no email");
  co_return answer.user.email;
}

Task<core::UserData> WumbaFamilyServiceBackend::GetUserData(std::string userID,
                                                            Token cancellation) {
  engine::Log("Fetching UserData...");
  const std::string url = settings.userDataEndPoint + "/" + userID + "/data";
  const auto reply =
      co_await SendRequest("GetUserData", co_await Request("GET", url, cancellation), cancellation);
  co_return WebRequestBuilder::DeserializeJsonResponse<core::UserData>(reply);
}

Task<bool> WumbaFamilyServiceBackend::UsernameAvailable(std::string username, Token cancellation) {
  if (engine::IsBlank(username))
    throw engine::ArgumentException("username cannot be null or whitespace");
  const auto reply = co_await SendRequest(
      "UsernameAvailable",
      {.url = settings.usernameAvailableEndPoint,
       .headers = {{"X-Wumba-User-Identifier", username}, {"X-Wumba-Tracking", xWumbaTracking}},
       .timeout = patience,
       .longestReply = backend::http::longestRecord},
      cancellation);
  const auto answer = WebRequestBuilder::DeserializeJsonResponse<UsernameAnswer>(reply);
  if (!answer.isUsernameAvailable)
    throw engine::ArgumentException("Failed to parse: " + reply.body);
  co_return *answer.isUsernameAvailable;
}

// ---------------------------------------------------------------- shared logins

namespace {

/// People can read it, and another attempt would end the same way.
LoginException Final(const std::string& message, std::exception_ptr inner) {
  return LoginException(message, std::move(inner), true);
}

}  // namespace

/// Those of other accounts stay: all apps on this device need them.
void WumbaFamilyServiceBackend::ForgetSharedLogin(const std::string& idToken) {
  const auto known = access->GetUsersFromSharedKeystore(true, false, "");
  for (auto* users : {&known.users, &known.stubUsers})
    for (auto& user : *users)
      if (user.oauth.id_token == idToken) access->RemoveUserFromSharedKeystore(user.uuid);
}

Task<AuthorizationToken> WumbaFamilyServiceBackend::SharedLoginTokenExchange(
    std::string idToken, std::string deviceSecret, std::string oauthClientId, Token cancellation) {
  WebRequest request{.method = "POST",
                     .url = settings.TokenEndPoint(),
                     .timeout = timeout,
                     .longestReply = backend::http::longestRecord,
                     .redirects = engine::Redirects::Refuse};
  request.SetFields({{"client_id", oauthClientId},
                     {"grant_type", "urn:ietf:params:oauth:grant-type:token-exchange"},
                     {"subject_token", idToken},
                     {"subject_token_type", "urn:ietf:params:oauth:token-type:id_token"},
                     {"actor_token", deviceSecret},
                     {"actor_token_type", "urn:x-oath:params:oauth:token-type:device-secret"},
                     {"audience", settings.apiAddress}});
  for (int retries = 2;; retries--) {
    engine::Log("SharedLoginTokenExchange");
    const auto reply =
        co_await engine::Outcome(SendRequest("SharedLoginTokenExchange", request, cancellation));
    if (reply.WasCancelled()) std::rethrow_exception(engine::cancelled);
    std::exception_ptr error = reply.result->error;
    try {
      co_return WebRequestBuilder::DeserializeJsonResponse<AuthorizationToken>(reply.Get());
    } catch (const engine::WebRequestException& failure) {
      const auto said =
          WumbaBackendException::In(failure.reply.body).value_or(WumbaBackendException());
      const bool isGrant = said.error.find("grant") != std::string::npos;
      if (said.errorCode == 91 && !isGrant)
        throw Final("SharedLoginTokenExchange failed with unknown OAuth error: " + said.error,
                    error);
      if (said.errorCode == 214 && engine::IsBlank(deviceSecret)) {  // all others are good
        engine::LogWarning("DeviceSecret is not set!");
        throw Final("Saved session data is corrupted. Please restart app and log in again", error);
      }
      if (said.errorCode == 91 || said.errorCode == 214) {
        engine::LogWarning("invalid grant means credentials are invalid or expired");
        ForgetSharedLogin(idToken);
        throw Final(
            "Saved session data is corrupt or invalid, invalid data has been cleared. Please "
            "restart app and log in again",
            error);
      }
    } catch (const engine::Exception&) {
      error = std::current_exception();
      engine::LogWarning(engine::ErrorText(error));
    }
    engine::Log("Request failed - Remaining attempts: " + std::to_string(retries));
    if (!retries) throw Final("SharedLoginTokenExchange failed", error);
    co_await engine::DelayUnscaled(1, cancellation);
    engine::Log("Retrying... POST: " + request.url);
  }
}

// ---------------------------------------------------------------- what is kept for a child

Task<std::string> WumbaFamilyServiceBackend::UploadAppReport(std::string userID,
                                                             std::string profileId,
                                                             std::string json, Token cancellation) {
  WebRequest request =
      co_await Request("POST",
                       settings.familyServiceRoute + "/" + userID + "/family/" + profileId +
                           "/report/" + app::AppInfoUtility::GetBundleId(),
                       cancellation);
  request.headers.Set("Content-Type", "application/json");
  request.body = std::move(json);
  engine::Log("Post : " + request.url);
  co_return (co_await SendRequest("UploadAppReport", std::move(request), cancellation)).body;
}

namespace {

std::string LearningPath(const core::BackendSettings& settings, const std::string& userId,
                         const std::string& profileId, const std::string& appId) {
  return settings.familyServiceRoute + "/" + userId + "/family/" + profileId + "/storage/" + appId;
}

}  // namespace

Task<LearningPathPayload> WumbaFamilyServiceBackend::GetLearningPath(std::string userId,
                                                                     std::string profileId,
                                                                     std::string appId,
                                                                     Token cancellation) {
  const auto reply = co_await SendRequest(
      "GetLearningPath",
      co_await Request("GET", LearningPath(settings, userId, profileId, appId) + "/LEARNING_PATH",
                       cancellation),
      cancellation);
  co_return WebRequestBuilder::DeserializeJsonResponse<LearningPathPayload>(reply);
}

Task<std::string> WumbaFamilyServiceBackend::PostLearningPath(std::string userId,
                                                              std::string profileId,
                                                              std::string appId,
                                                              LearningPathPayload payload,
                                                              Token cancellation) {
  WebRequest request =
      co_await Request("PUT", LearningPath(settings, userId, profileId, appId), cancellation);
  request.headers.Set("Content-Type", "application/json");
  request.body = engine::ToJson(payload);
  co_return (co_await SendRequest("PostLearningPath", std::move(request), cancellation)).body;
}

}  // namespace family::service
