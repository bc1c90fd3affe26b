#include "backend/oauth/oauth_manager.h"

#include <gmock/gmock.h>

#include "backend/browser/browser_test.h"
#include "backend/oauth/login_exception.h"
#include "backend/oauth/oauth_http_listener.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"
#include "engine/texts.h"
#include "engine/uri.h"

namespace backend::oauth {
namespace {
using engine::Soon;
using engine::WebServer;
using testing::HasSubstr;
using testing::StartsWith;

std::string TokenReply(const std::string& accessToken, const std::string& refreshToken = "") {
  return R"({"access_token":")" + accessToken + R"(","expires_in":3600,"refresh_token":")" +
         refreshToken + R"(","token_type":"Bearer"})";
}

class OAuthManagerTest : public engine::FilesTest {
 protected:
  /// The server that is asked for tokens says this, one after the other.
  OAuthManager& Manager(std::deque<WebServer::Answer> answers) {
    server.emplace(std::move(answers));
    OAuthSettings settings;
    settings.authorizationEndpoint = "https://login.example/authorize";
    settings.tokenEndpoint = server->Url("/token");
    settings.revokeTokenEndpoint = server->Url("/revoke");
    settings.clientId = "game";
    settings.clientSecret = "hush-client";
    settings.redirectUri = browser::FreeAddress();
    OAuthManager& manager = rehearsal.Get<OAuthManager>();
    manager.OverrideSettings(settings);
    return manager;
  }
  /// What the login page was asked for last.
  std::string Asked(const std::string& name) const {
    return GetParameterValueFromUrl(browser->opened.back(), name);
  }
  /// The browser goes where the login page sends it, and shows what it finds there.
  std::string Redirect(const std::string& query) const {
    const auto visit = engine::Send({.url = Asked("redirect_uri") + query, .timeout = 5});
    EXPECT_TRUE(Soon([&] { return visit.Ended(); }));
    return visit.Get().body;
  }
  std::string RedirectWithCode() const {
    return Redirect("?code=hush%2Fcode&state=" + Asked("state"));
  }
  /// How it ended: the text of its error, "cancelled", or the access token.
  template <class Ending>
  static std::string EndOf(const Ending& ending) {
    try {
      EXPECT_TRUE(Soon([&] { return ending.Ended(); }));
      return ending.Get()->access_token;
    } catch (const engine::Cancelled&) {
      return "cancelled";
    } catch (const std::exception& error) {
      return error.what();
    }
  }

  const browser::PlayedBrowser browser;
  std::optional<WebServer> server;
  engine::Rehearsal rehearsal{
      {.build = [](engine::Scene& scene) { BuildOAuthManager(scene.root); }}};
};

TEST_F(OAuthManagerTest, LogsInThroughTheBrowser) {
  OAuthManager& manager = Manager({WebServer::Reply("200 OK", TokenReply("hush-token"))});
  const auto login = AuthenticateAsync(manager, {});
  EXPECT_EQ(manager.Authenticate().result, manager.Authenticate().result);
  ASSERT_EQ(browser->opened.size(), 1);
  EXPECT_THAT(
      browser->opened[0],
      testing::MatchesRegex("https://login.example/authorize\\?response_type=code&client_id=game"
                            "&code_challenge=[-_A-Za-z0-9]{43}&code_challenge_method=S256"
                            "&state=[0-9]+&redirect_uri=http://127.0.0.1:[0-9]+/login"
                            "&scope=public&prompt=login"));

  // Browsers open connections that they never use, and ask for icons. Who opens many loses them.
  std::vector<int> unused(100);
  const engine::Finally closing([&] { std::ranges::for_each(unused, close); });
  const sockaddr_in address{
      .sin_family = AF_INET,
      .sin_port = htons(uint16_t(engine::Uri::FromText(Asked("redirect_uri")).port)),
      .sin_addr = {htonl(INADDR_LOOPBACK)}};
  for (int& each : unused) {
    each = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    ASSERT_EQ(connect(each, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
  }
  const auto wasClosed = [](int each) {
    char byte;
    return recv(each, &byte, 1, MSG_DONTWAIT) == 0;
  };
  EXPECT_TRUE(Soon([&] { return std::ranges::count_if(unused, wasClosed) >= 36; }));
  EXPECT_THROW(Redirect("/favicon.ico"), engine::WebRequestException);
  EXPECT_THAT(RedirectWithCode(), HasSubstr("Back to the game!"));
  EXPECT_EQ(EndOf(login), "hush-token");
  EXPECT_EQ(browser->dismissed, 1);
  EXPECT_EQ(manager.CurrentToken()->access_token, "hush-token");
  EXPECT_FALSE(manager.CurrentToken()->Expired());

  const std::string request = server->Requests().at(0);
  EXPECT_THAT(request, StartsWith("POST /token HTTP/1.1\r\n"));
  EXPECT_THAT(request, HasSubstr("\r\nAccept: application/json\r\n"));
  EXPECT_THAT(request,
              HasSubstr("\r\n\r\ngrant_type=authorization_code&code=hush%2Fcode&redirect_uri=" +
                        engine::EscapeUri(Asked("redirect_uri")) +
                        "&client_id=game&client_secret=hush-client&code_verifier="));
  EXPECT_EQ(ShaAndUrlEncode(GetParameterValueFromUrl("?" + request, "code_verifier")),
            Asked("code_challenge"));
  for (auto& entry : rehearsal.TakeLog()) EXPECT_THAT(entry.text, Not(HasSubstr("hush")));
}

TEST_F(OAuthManagerTest, TellsWhyALoginFailedAndCanTryAgain) {
  const struct {
    WebServer::Answer answer;
    std::string error;
    bool isRefusal;
  } cases[] = {
      {WebServer::Reply("400 No",
                        R"({"error":"invalid_grant","error_description":"Invalid grant"})"),
       "Error 400 --> Invalid grant", true},
      {WebServer::Reply("400 No", R"({"error_description":"Who sent hush/code?"})"),
       "Error 400 --> (The server repeats a secret)", true},
      {WebServer::Reply("200 OK", R"({"error":"code=hush%2Fcode"})"),
       "Error : (The server repeats a secret)\n", true},
      {WebServer::Reply("401 No"), "Error 401 --> ", true},
      {WebServer::Reply("200 OK", R"({"error":"slow_down"})"), "Error : slow_down\n", true},
      {WebServer::Reply("503 Busy", "{}"), "Error 503 --> ", false},
      {WebServer::Reply("307 There\r\nLocation: /elsewhere", R"({"error":"invalid_grant"})"),
       "Error 0 --> ", false},
      {WebServer::Reply("403 Blocked", "<html>hush"),
       "OAuthAuthentication : Failed to parse data : ' 10 characters ' into JsonError", false},
      {WebServer::Reply("200 OK", "<html>hush"),
       "OAuthAuthentication : Failed to parse data : ' 10 characters ' into JsonError", false},
      {WebServer::Reply("200 OK", "{}"), "The reply has no access_token", false},
      {WebServer::Reply("200 OK"), "The reply has no access_token", false},
      {WebServer::Reply("200 OK", TokenReply(std::string(2 << 20, 'x'))), "Error 0 --> ", false},
      {{"HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\n{\"access_token\":\"hush"},
       "Error 0 --> ",
       false},
  };
  std::deque<WebServer::Answer> answers;
  for (auto& each : cases) answers.push_back(each.answer);
  answers.push_back(WebServer::Reply("200 OK", TokenReply("token")));
  OAuthManager& manager = Manager(answers);
  std::string told;
  manager.AuthorizationError.Add(&manager, [&](const std::string& error) { told = error; });
  for (auto& each : cases) {
    const auto login = AuthenticateAsync(manager, {});
    RedirectWithCode();
    EXPECT_EQ(EndOf(login), each.error);
    EXPECT_EQ(told, each.error);
    EXPECT_EQ(OAuthException(each.error).WasRefused(), each.isRefusal) << each.error;
    EXPECT_EQ(manager.CurrentToken(), nullptr);
  }
  const auto login = AuthenticateAsync(manager, {});
  RedirectWithCode();
  EXPECT_EQ(EndOf(login), "token");
}

TEST_F(OAuthManagerTest, TakesNoAnswerButThatOfItsPage) {
  OAuthManager& manager = Manager({});
  for (auto* answer : {"?code=1", "?error=access_denied"}) {
    const auto forged = AuthenticateAsync(manager, {});
    Redirect(answer + ("&state=2&xstate=" + Asked("state")));
    EXPECT_EQ(EndOf(forged), "failed authentication status check");
  }

  const auto refused = AuthenticateAsync(manager, {});
  Redirect("?error=access_denied&error_description=not+now&state=" + Asked("state"));
  EXPECT_EQ(EndOf(refused), "Error : access_denied\nnot now");
  EXPECT_EQ(browser->dismissed, 3);

  const auto waiting = AuthenticateAsync(manager, {});
  engine::application.onDeepLink("game://open?error_code=5&barcode=3");
  engine::application.onDeepLink("game://open?code=");
  EXPECT_THROW(Redirect("?"), engine::WebRequestException);
  EXPECT_FALSE(waiting.Ended());
  EXPECT_EQ(server->Requests().size(), 0);
  manager.CancelAuthentication();
  EXPECT_EQ(EndOf(waiting), "cancelled");
}

TEST_F(OAuthManagerTest, CanBeCancelledAndBeginAnewAtOnce) {
  OAuthManager& manager = Manager({{""}, WebServer::Reply("200 OK", TokenReply("token"))});
  int cancelled = 0;
  manager.AuthenticationCancelled.Add(&manager, [&] { cancelled++; });
  engine::CancellationSource cancellation;
  const auto asked = AuthenticateAsync(manager, cancellation);
  RedirectWithCode();
  EXPECT_TRUE(Soon([&] { return server->Requests().size() == 1; }));  // it never answers
  cancellation.Cancel();
  EXPECT_EQ(EndOf(asked), "cancelled");

  // A login that nobody wanted from the start leaves no page for the next one to wait for.
  EXPECT_EQ(EndOf(AuthenticateAsync(manager, cancellation)), "cancelled");
  const auto left = AuthenticateAsync(manager, {});
  manager.RestartAuthentication();
  EXPECT_EQ(EndOf(left), "cancelled");
  const auto login = AuthenticateAsync(manager, {});
  RedirectWithCode();
  EXPECT_EQ(EndOf(login), "token");
  EXPECT_EQ(browser->opened.size(), 3);
  EXPECT_EQ(cancelled, 3);
  manager.CancelAuthentication();
  EXPECT_EQ(cancelled, 3);
}

TEST_F(OAuthManagerTest, SaysThatItsPortIsTaken) {
  OAuthManager& manager = Manager({});
  const WebServer other({});
  OAuthSettings settings = manager.Settings();
  const std::string port = other.Url("/login").substr(std::string("http://127.0.0.1").size());
  for (std::string host : {"http://127.0.0.1", "http://localhost"}) {
    settings.redirectUri = host + port;
    manager.OverrideSettings(settings);
    EXPECT_THAT(EndOf(AuthenticateAsync(manager, {})), HasSubstr("Address already in use"));
  }
  EXPECT_EQ(browser->opened.size(), 0);
}

TEST_F(OAuthManagerTest, RenewsATokenOnceForAllWhoAsk) {
  OAuthManager& manager =
      Manager({WebServer::Reply("200 OK", TokenReply("second")),
               WebServer::Reply("200 OK", TokenReply("third", "hush-new")),
               WebServer::Reply("400 No", "{}"), WebServer::Reply("200 OK", TokenReply("late"))});
  EXPECT_EQ(EndOf(RefreshTokenAsync(manager, {})),
            "Refresh token can only be done if a valid access token has already been received.");
  const auto token = std::make_shared<AuthorizationToken>();
  manager.SetCurrentToken(token);
  EXPECT_EQ(EndOf(RefreshTokenAsync(manager, {})), "Refresh token is null or not granted");

  token->refresh_token = "hush-old";
  engine::CancellationSource cancellation;
  const auto left = RefreshTokenAsync(manager, cancellation);
  const auto renewal = RefreshTokenAsync(manager, {});
  cancellation.Cancel();
  EXPECT_EQ(EndOf(left), "cancelled");
  EXPECT_EQ(EndOf(renewal), "second");
  EXPECT_EQ(renewal.Get(), token);
  EXPECT_EQ(token->refresh_token, "hush-old");  // the server needn't send it again
  EXPECT_EQ(EndOf(RefreshTokenAsync(manager, {})), "third");
  EXPECT_EQ(token->refresh_token, "hush-new");
  EXPECT_EQ(EndOf(RefreshTokenAsync(manager, {})), "Error 400 --> ");
  EXPECT_EQ(token->access_token, "third");

  // Somebody else logs in before the answer comes.
  const auto late = RefreshTokenAsync(manager, {});
  const auto other = std::make_shared<AuthorizationToken>();
  manager.SetCurrentToken(other);
  EXPECT_EQ(EndOf(late), "late");
  EXPECT_EQ(other->access_token, "");

  EXPECT_THAT(server->Requests().at(1),
              testing::EndsWith("\r\n\r\ngrant_type=refresh_token&refresh_token=hush-old"
                                "&client_id=game&client_secret=hush-client"));
  EXPECT_EQ(server->Requests().size(), 4);
  for (auto& entry : rehearsal.TakeLog()) EXPECT_THAT(entry.text, Not(HasSubstr("hush")));
}

TEST_F(OAuthManagerTest, RevokesBothTokensWhateverBecomesOfOne) {
  OAuthManager& manager = Manager({WebServer::Reply("401 Unauthorized"), WebServer::Reply("200 OK"),
                                   WebServer::Reply("200 OK"), WebServer::Reply("200 OK")});
  std::string told;
  manager.TokenRevokeError.Add(&manager, [&](const std::string& error) { told = error; });
  manager.TokenRevokeComplete.Add(&manager, [&] { told = "done"; });
  const auto token = std::make_shared<AuthorizationToken>();
  token->access_token = "access";
  token->refresh_token = "refresh";
  manager.RevokeToken();
  manager.SetCurrentToken(token);
  manager.RevokeToken();
  EXPECT_TRUE(Soon([&] { return !told.empty(); }));
  EXPECT_EQ(told, "Error revoking access_token 401 --> HTTP/1.1 401 Unauthorized");
  manager.RevokeToken();
  EXPECT_TRUE(Soon([&] { return told == "done"; }));
  const auto requests = server->Requests();
  const std::string client = "&client_id=game&client_secret=hush-client";
  EXPECT_THAT(requests.at(0), testing::EndsWith("\r\n\r\ntoken=Bearer%20access&token_type_hint="
                                                "access_token" +
                                                client));
  EXPECT_THAT(requests.at(1),
              testing::EndsWith("\r\n\r\ntoken=refresh&token_type_hint=refresh_token" + client));
}

TEST_F(OAuthManagerTest, WritesTheAddressOfItsPage) {
  OAuthManager& manager = Manager({});
  const auto opened = [&](const OAuthSettings& settings) {
    manager.OverrideSettings(settings);
    manager.Authenticate();
    manager.CancelAuthentication();
    engine::loop.Frame();
    return browser->opened.back();
  };
  OAuthSettings settings{.authorizationEndpoint = "https://a.example/?x=1",
                         .scope = {"openid", "a/b"}};
  std::string page = opened(settings);
  EXPECT_THAT(page, StartsWith("https://a.example/?x=1&response_type=code&client_id=&"));
  EXPECT_THAT(page,
              testing::EndsWith("&state=" + Asked("state") + "&scope=openid%20a%2Fb&prompt=login"));

  settings.disablePKCE = true;
  settings.redirectUri = "game://login";
  settings.additionalAuthorizationParameters = {{"prompt", "none"}, {"locale", "sv"}};
  page = opened(settings);
  EXPECT_EQ(
      page,
      "https://a.example/?x=1?response_type=code&scope=openid%20a%2Fb&redirect_uri=game://login"
      "&client_id=&access_type=offline&prompt=none&locale=sv&state=" +
          Asked("state"));
  EXPECT_NE(Asked("state"), "");
  settings.additionalAuthorizationParameters = {{"state", "mine"}, {"locale", "sv"}};
  EXPECT_THAT(opened(settings), testing::EndsWith("&prompt=login%20consent&state=mine&locale=sv"));
}

}  // namespace
}  // namespace backend::oauth
