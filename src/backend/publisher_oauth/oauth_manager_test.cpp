#include "backend/publisher_oauth/oauth_manager.h"

#include <gmock/gmock.h>

#include "backend/browser/browser_test.h"
#include "backend/oauth/oauth_http_listener.h"
#include "backend/oauth/pkce.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/format.h"
#include "engine/rehearsal.h"
#include "engine/uri.h"
#include "engine/web_server_test.h"

namespace backend::publisher_oauth {
namespace {
using engine::Task;
using engine::WebServer;
using testing::EndsWith;
using testing::HasSubstr;
using Answer = WebServer::Answer;

/// Every secret of these tests has this in it.
constexpr char secret[] = "s3cret";

class PublisherLoginTest : public engine::FilesTest {
 protected:
  PublisherLoginTest() {
    engine::OnLog().Add(ear.get(), [this](auto& entry) { said += entry.text + "\n"; });
    settings->authorizationEndpoint = "https://login.example/page?lang=en";
    settings->clientId = "game";
    settings->redirectUri = browser::FreeAddress();
  }
  ~PublisherLoginTest() override {
    engine::CloseConnections();
    EXPECT_THAT(said, Not(HasSubstr(secret)));
  }

  void Use(const WebServer& server) {
    settings->tokenEndpoint = server.Url("/token");
    settings->revokeTokenEndpoint = server.Url("/revoke");
  }
  /// Its value, or what became of it.
  template <class T>
  std::string EndOf(const Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    try {
      task.Get();
      return "done";
    } catch (const engine::Cancelled&) {
      return "cancelled";
    } catch (const OAuthException& error) {
      if (error.webRequestException) said += error.webRequestException->what();
      said += error.what();
      return std::string(error.wasRefused ? "refused: " : "failed: ") + error.what();
    } catch (const std::exception& error) {
      said += error.what();
      return engine::ErrorText(std::current_exception());
    }
  }
  /// What the login page was asked for last.
  std::string Asked(const std::string& name) const {
    return oauth::GetParameterValueFromUrl(browser->opened.back(), name);
  }
  /// The login page leads back with this, where {0} is the state that it was given.
  Task<AuthorizationToken> Login(const std::string& answer = "code=s3cret%2Fcode&state={0}",
                                 engine::Token cancellation = {}) {
    const auto login = manager->LoginWithOAuth(headers, cancellation);
    const std::string query = engine::Format(answer, Asked("state"));
    EXPECT_EQ(EndOf(engine::Send({.url = Asked("redirect_uri") + "?" + query})), "done");
    return login;
  }

  const std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
  std::string said;  // in the log and by errors
  const browser::PlayedBrowser browser;
  const std::shared_ptr<OAuthSettings> settings = std::make_shared<OAuthSettings>();
  std::shared_ptr<OAuthManager> manager = engine::Object::Make<OAuthManager>(settings);
  const IOAuthManager::Headers headers = std::make_shared<engine::WebHeaders>();
};

TEST_F(PublisherLoginTest, LogsInThroughTheBrowser) {
  WebServer server({WebServer::Reply("200 OK", R"({"access_token": "s3cret-access", "more": [1],
      "refresh_token": "s3cret-refresh", "expires_in": 60, "token_type": "bearer"})")});
  Use(server);
  settings->clientSecret = "s3cret client";
  settings->scope = {"openid", "device_sso"};
  headers->Set("X-Tracking", "7");
  const auto login = Login();
  EXPECT_EQ(EndOf(login), "done");
  AuthorizationToken token = login.Get();
  EXPECT_EQ(engine::ToJson(token),
            R"({"access_token":"s3cret-access","expires_in":60,"issued_at":0,)"
            R"("refresh_token":"s3cret-refresh","scope":"","token_type":"bearer",)"
            R"("id_token":"","device_secret":""})");

  EXPECT_THAT(browser->opened.at(0),
              testing::MatchesRegex(
                  "https://login.example/page\\?lang=en&response_type=code&client_id=game"
                  "&code_challenge=[-_A-Za-z0-9]{43}&code_challenge_method=S256&state=[0-9]+"
                  "&redirect_uri=http://127.0.0.1:[0-9]+/login&scope=openid%20device_sso"));
  const std::string request = server.Requests().at(0);
  const std::string verifier = oauth::GetParameterValueFromUrl(request, "code_verifier");
  EXPECT_EQ(oauth::ShaAndUrlEncode(verifier), Asked("code_challenge"));
  EXPECT_THAT(said, Not(HasSubstr(verifier)));
  EXPECT_THAT(request, testing::StartsWith("POST /token"));
  EXPECT_THAT(request, HasSubstr("X-Tracking: 7\r\nAccept: application/json\r\n"));
  EXPECT_THAT(request,
              EndsWith("\r\n\r\ngrant_type=authorization_code&code=s3cret%2Fcode"
                       "&redirect_uri=" +
                       engine::EscapeUri(settings->redirectUri) +
                       "&client_id=game&client_secret=s3cret%20client&code_verifier=" + verifier));
}

TEST_F(PublisherLoginTest, TellsWhyALoginFailedAndTriesAgain) {
  const std::string yes = "code=s3cret&state={0}";
  const std::string forged = "failed: Error: State did not match";
  const struct {
    std::string redirect;
    std::optional<Answer> answer;
    std::string end;
  } cases[] = {
      {"code=s3cret&state=7{0}", {}, forged},
      {"code=s3cret&xstate={0}", {}, forged},
      {"error=access_denied&state={0}", {}, "refused: The login server refused: access_denied"},
      {"error=s3cret&state={0}", {}, "refused: The login server refused: another error"},
      {yes,
       WebServer::Reply("400 No", R"({"error": "invalid_grant", "error_description": "s3cret"})"),
       "refused: HTTP/1.1 400 No\ninvalid_grant"},
      {yes, WebServer::Reply("200 OK", R"({"error": "invalid_grant"})"),
       "refused: The login server refused: invalid_grant"},
      {yes, WebServer::Reply("503 Later", R"({"error": "s3cret"})"),
       "failed: HTTP/1.1 503 Later\n"},
      {yes, WebServer::Reply("307 There\r\nLocation: /elsewhere", R"({"error": "invalid_grant"})"),
       "failed: "},
      {yes, WebServer::Reply("401 No"), "refused: HTTP/1.1 401 No\n"},
      {yes, WebServer::Reply("403 No", "<p>s3cret"), "failed: HTTP/1.1 403 No\n"},
      {yes, WebServer::Reply("200 OK", "<p>s3cret"), "ArgumentException: Unreadable JSON"},
      {yes, WebServer::Reply("200 OK", R"({"refresh_token": "s3cret"})"),
       "failed: The login server sent no access token"},
      {yes, WebServer::Reply("200 OK"),
       "InvalidOperationException: There is no json body to deserialize"},
      {yes, Answer{"HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\n{\"access_token\": \"s3cret"},
       "failed: "},
      {yes, WebServer::Reply("200 OK", R"({"access_token": "s3cret"})"), "done"},
  };
  std::deque<Answer> script;
  for (auto& each : cases)
    if (each.answer) script.push_back(*each.answer);
  WebServer server(script);
  Use(server);
  for (auto& each : cases) EXPECT_THAT(EndOf(Login(each.redirect)), testing::StartsWith(each.end));
  EXPECT_EQ(server.Requests().size(), script.size());
}

TEST_F(PublisherLoginTest, EndsWhenItIsCancelledOrNobodyAnswers) {
  WebServer server({{""}, {""}});
  Use(server);
  engine::CancellationSource first, second;
  const auto login = manager->LoginWithOAuth(headers, first);
  engine::loop.Frame();
  EXPECT_FALSE(login.Ended());
  first.Cancel();
  const auto exchange = Login("code=s3cret&state={0}", second);  // in the same frame
  EXPECT_EQ(EndOf(login), "cancelled");
  EXPECT_TRUE(engine::Soon([&] { return server.Requests().size() == 1; }));
  second.Cancel();
  EXPECT_EQ(EndOf(exchange), "cancelled");

  manager = engine::Object::Make<OAuthManager>(settings, /*timeout=*/1);
  EXPECT_EQ(EndOf(manager->RefreshToken("s3cret", {}, {})), "failed: Request timeout");
}

TEST_F(PublisherLoginTest, EndsWithTheSceneThatItIsAskedIn) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene&) {}});
  const auto living = rehearsal.GetScene().container.New<OAuthManager>(settings);
  const auto login = living->LoginWithOAuth({}, {});
  rehearsal.GetScene().Close();
  EXPECT_EQ(EndOf(login), "cancelled");
}

TEST_F(PublisherLoginTest, HearsOfEveryDeepLinkButTakesOnlyRedirects) {
  WebServer server({WebServer::Reply("200 OK", R"({"access_token": "s3cret"})")});
  Use(server);
  settings->redirectUri = "game://login";
  const auto login = manager->LoginWithOAuth(headers, {});
  engine::application.onDeepLink("game://open?error_code=5&barcode=7#code");
  engine::loop.Frame();
  EXPECT_FALSE(login.Ended());
  engine::application.onDeepLink("game://login?state=" + Asked("state") + "&code=s3cret");
  EXPECT_EQ(EndOf(login), "done");
}

TEST_F(PublisherLoginTest, KeepsTheRefreshTokenThatStaysTheSame) {
  WebServer server({WebServer::Reply("200 OK", R"({"access_token": "s3cret1"})"),
                    WebServer::Reply("200 OK", R"({"access_token": "s3cret2",
                                                   "refresh_token": "s3cret-new"})")});
  Use(server);
  const auto renewed = manager->RefreshToken("s3cret&old", {}, {});
  EXPECT_EQ(EndOf(renewed), "done");
  EXPECT_EQ(renewed.Get().refresh_token, "s3cret&old");
  const auto again = manager->RefreshToken("s3cret&old", {}, {});
  EXPECT_EQ(EndOf(again), "done");
  EXPECT_EQ(again.Get().refresh_token, "s3cret-new");
  EXPECT_THAT(server.Requests()[0],
              EndsWith("grant_type=refresh_token&refresh_token=s3cret%26old&client_id=game"));
}

TEST_F(PublisherLoginTest, RevokesBothTokensWhateverBecomesOfOne) {
  WebServer server({WebServer::Reply("503 Later"), WebServer::Reply("200 OK"),
                    WebServer::Reply("200 OK"), WebServer::Reply("200 OK")});
  Use(server);
  AuthorizationToken token;
  token.access_token = "s3cret-a";
  token.refresh_token = "s3cret-r";
  EXPECT_EQ(EndOf(manager->RevokeToken(token, headers, {})), "failed: HTTP/1.1 503 Later\n");
  EXPECT_EQ(EndOf(manager->RevokeToken(token, {}, {})), "done");
  EXPECT_THAT(server.Requests(),
              testing::IsSupersetOf(
                  {EndsWith("token=Bearer%20s3cret-a&token_type_hint=access_token&client_id=game"),
                   EndsWith("token=s3cret-r&token_type_hint=refresh_token&client_id=game")}));

  EXPECT_EQ(EndOf(manager->RevokeToken({}, headers, {})),
            "InvalidOperationException: AuthorizationToken cannot be null");
  settings->revokeTokenEndpoint.clear();
  EXPECT_EQ(EndOf(manager->RevokeToken(token, headers, {})),
            "InvalidOperationException: RevokeTokenEndpoint is null");
  EXPECT_EQ(server.Requests().size(), 4);
}

}  // namespace
}  // namespace backend::publisher_oauth
