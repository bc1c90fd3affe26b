#include "backend/loginaccess/login_access_controller.h"

#include <gmock/gmock.h>

#include "app/storage/file_base_data_storage.h"
#include "backend/browser/browser_test.h"
#include "backend/oauth/login_exception.h"
#include "backend/oauth/oauth_http_listener.h"
#include "backend/oauth/oauth_manager.h"
#include "backend/userbackend/user_services.h"
#include "engine/device.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace backend::loginaccess {
namespace {
using engine::Soon;
using engine::WebServer;
using testing::HasSubstr;
using testing::Not;
using userbackend::IUserInfo;
using userbackend::UserTeacherService;

WebServer::Answer NewToken(const std::string& accessToken,
                           const std::string& refreshToken = "hush-old") {
  return WebServer::Reply("200 OK", R"({"access_token":")" + accessToken +
                                        R"(","expires_in":3600,"refresh_token":")" + refreshToken +
                                        R"("})");
}
WebServer::Answer User(const std::string& id) {
  return WebServer::Reply("200 OK", R"({"id":")" + id + R"(","first_name":"Eva"})");
}

/// Whoever logs in is a teacher.
struct UserService : engine::Object, userbackend::IUserService<IUserInfo> {
  explicit UserService(const std::string& endPoint)
      : teachers(
            Make<UserTeacherService>(endPoint, std::make_shared<app::storage::JsonSerializor>())) {}
  std::shared_ptr<app::IAuthenticator> Authenticator() const override {
    return teachers->Authenticator();
  }
  void SetAuthenticator(std::shared_ptr<app::IAuthenticator> to) override {
    teachers->SetAuthenticator(std::move(to));
  }
  engine::Task<UserPtr> GetUserInfo(engine::Token cancellation) override {
    co_return co_await teachers->GetUserInfo(cancellation);
  }
  const std::shared_ptr<UserTeacherService> teachers;
};

class LoginAccessControllerTest : public engine::FilesTest {
 protected:
  /// The program begins. One that ran before was killed: nothing is written at its end.
  LoginAccessController& Start() {
    ReadLog();
    program.reset();
    program.emplace(engine::SceneSetup{.build = [this](engine::Scene& scene) { Build(scene); }});
    return program->GetScene().container.Need<LoginAccessController>();
  }
  LoginAccessController& Start(std::deque<WebServer::Answer> answers) {
    server.emplace(std::move(answers));
    return Start();
  }
  void Build(engine::Scene& scene) {
    auto& manager = oauth::BuildOAuthManager(scene.root);
    manager.OverrideSettings({.authorizationEndpoint = "https://login.example",
                              .tokenEndpoint = server->Url("/token"),
                              .redirectUri = browser::FreeAddress(),
                              .sessionDestructionEndpoint = "https://login.example/logout"});
    scene.container.Bind<oauth::IOAuthManager>(manager);
    scene.container.BindNew<UserService, userbackend::IUserService<IUserInfo>>(server->Url(""));
    store = std::make_shared<app::storage::FileBaseDataStorage>(
        std::make_shared<app::storage::ObjectFileStorer>(
            std::make_shared<app::storage::JsonUtilitySerializor>(), folder / "app.json"));
    if (std::filesystem::exists(folder / "app.json")) store->Load();
    scene.container.Bind<app::storage::IFullDataStorage>(store).Named("App");
    scene.container.Bind<app::storage::ISecureKeyStore>(
        std::make_shared<app::storage::FileKeyStore>(keyFile));
    scene.container.BindNew<LoginAccessController>();
  }
  ~LoginAccessControllerTest() override { ReadLog(); }

  /// In the browser somebody logs in.
  void GoThroughBrowser() const {
    const auto parameter = [&](auto* name) {
      return oauth::GetParameterValueFromUrl(browser->opened.back(), name);
    };
    const auto visit = engine::Send(
        {.url = parameter("redirect_uri") + "?code=hush-code&state=" + parameter("state")});
    EXPECT_TRUE(Soon([&] { return visit.Ended(); }));
  }
  /// The id of the user that it gave, "cancelled", or its error and what led to that.
  static std::string EndOf(const engine::Task<UserPtr>& task) {
    EXPECT_TRUE(Soon([&] { return task.Ended(); }));
    try {
      return task.Get()->Id();
    } catch (const engine::Cancelled&) {
      EXPECT_TRUE(task.WasCancelled());
      return "cancelled";
    } catch (const engine::Exception& error) {
      return std::string(error.what()) +
             (error.Inner() ? " < " + engine::ErrorText(error.Inner()) : "");
    }
  }
  std::string LogIn(LoginAccessController& logins) const {
    const auto login = logins.Login({});
    GoThroughBrowser();
    return EndOf(login);
  }
  std::string Stored() const { return engine::ReadFile(folder / "app.json"); }
  /// No run of the program tells a secret.
  void ReadLog() {
    if (!program) return;
    for (auto& entry : program->TakeLog()) EXPECT_THAT(entry.text, Not(HasSubstr("hush")));
    if (std::filesystem::exists(folder / "app.json")) EXPECT_THAT(Stored(), Not(HasSubstr("hush")));
  }

  const browser::PlayedBrowser browser;
  std::filesystem::path keyFile = folder / "config/key";
  std::optional<WebServer> server;
  std::shared_ptr<app::storage::FileBaseDataStorage> store;
  std::optional<engine::Rehearsal> program;
};

TEST_F(LoginAccessControllerTest, KnowsTheUserUntilLogout) {
  auto* logins =
      &Start({NewToken("hush-1"), User("t1"), NewToken("hush-2", "hush-new"), User("t1")});
  logins->LoadSession();
  EXPECT_FALSE(logins->LoggedIn());
  EXPECT_TRUE(logins->SessionExpired());
  EXPECT_EQ(EndOf(CheckOrRefreshSession(*logins, {})), "No session to refresh");
  logins->OnCurrentUserChanged().Add(
      logins, [](const UserPtr&) { throw engine::InvalidOperationException("A view is broken"); });
  EXPECT_EQ(LogIn(*logins), "t1");
  EXPECT_THAT(server->Requests().at(1), HasSubstr("\r\nAuthorization: Bearer hush-1\r\n"));

  logins = &Start();
  logins->LoadSession();
  ASSERT_TRUE(logins->LoggedIn());
  EXPECT_EQ(logins->CurrentUser()->UserName(), "Eva ");
  EXPECT_EQ(EndOf(CheckOrRefreshSession(*logins, {})), "t1");
  EXPECT_EQ(server->Requests().size(), 2);

  const auto clock = engine::DateTime::clock;
  const engine::Finally back([&] { engine::DateTime::clock = clock; });
  engine::DateTime::clock = [=] { return clock() + engine::TimeSpan::Seconds(3601); };
  EXPECT_TRUE(logins->SessionExpired());
  EXPECT_EQ(EndOf(CheckOrRefreshSession(*logins, {})), "t1");
  EXPECT_THAT(server->Requests().at(2), HasSubstr("&refresh_token=hush-old&"));
  EXPECT_THAT(server->Requests().at(3), HasSubstr("\r\nAuthorization: Bearer hush-2\r\n"));

  logins = &Start();
  logins->LoadSession();
  EXPECT_EQ(logins->AuthorizationToken()->refresh_token, "hush-new");
  EXPECT_FALSE(logins->SessionExpired());
  EXPECT_EQ(EndOf(logins->Logout({}, false)), "t1");
  EXPECT_EQ(browser->opened.back(), "https://login.example/logout");
  EXPECT_EQ(EndOf(logins->Logout({}, false)), "No user to sign out");

  logins = &Start();
  logins->LoadSession();
  EXPECT_FALSE(logins->LoggedIn());
}

TEST_F(LoginAccessControllerTest, StaysLoggedInWhateverARenewalMeets) {
  const struct {
    WebServer::Answer answer;
    std::string error;
  } cases[] = {
      {WebServer::Reply("400 No", R"({"error_description":"Invalid grant"})"),
       "Error 400 --> Invalid grant"},
      {WebServer::Reply("502 Away"), "Error 502 --> "},
      {WebServer::Reply("200 OK", "{}"), "The reply has no access_token"},
      {{"HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\n{\"access_token\":\"hush"}, "Error 0 --> "},
      {{"no server"}, "Error 0 --> "},
  };
  std::deque<WebServer::Answer> answers{NewToken("hush-1"), User("t1")};
  for (auto& each : cases) answers.push_back(each.answer);
  auto& logins = Start(answers);
  LogIn(logins);
  const std::string stored = Stored();
  for (auto& each : cases) {
    EXPECT_EQ(EndOf(logins.RefreshSession({})),
              "Something went wrong when refreshing < OAuthException: " + each.error);
    EXPECT_EQ(Stored(), stored);
    EXPECT_TRUE(LoggedInAndSessionValid(logins));
  }
}

TEST_F(LoginAccessControllerTest, SavesARenewedTokenAtOnce) {
  auto* logins = &Start({NewToken("hush-1"), User("t1"), NewToken("hush-2", "hush-new"),
                         WebServer::Reply("503 Busy"), NewToken("hush-3", "hush-newer")});
  LogIn(*logins);
  // The server has forgotten the old one.
  EXPECT_THAT(EndOf(logins->RefreshSession({})), HasSubstr("refreshing < BackendException: "));
  logins = &Start();
  logins->LoadSession();
  EXPECT_EQ(logins->AuthorizationToken()->refresh_token, "hush-new");

  // Nobody waits for it any more, and what is stored is read once more meanwhile.
  engine::CancellationSource cancellation;
  const auto left = logins->RefreshSession(cancellation);
  cancellation.Cancel();
  logins->LoadSession();
  EXPECT_EQ(EndOf(left), "cancelled");
  EXPECT_TRUE(Soon([&] { return logins->AuthorizationToken()->access_token == "hush-3"; }));
  logins = &Start();
  logins->LoadSession();
  EXPECT_EQ(logins->AuthorizationToken()->refresh_token, "hush-newer");
}

TEST_F(LoginAccessControllerTest, StoresNothingWithoutAKey) {
  auto* logins = &Start({NewToken("hush-1"), User("t1"), NewToken("hush-2"), User("t2")});
  LogIn(*logins);
  keyFile = folder / "app.json/key";  // can't be
  logins = &Start();
  EXPECT_EQ(LogIn(*logins), "t2");
  EXPECT_TRUE(LoggedInAndSessionValid(*logins));
  logins = &Start();
  logins->LoadSession();
  EXPECT_FALSE(logins->LoggedIn());
}

TEST_F(LoginAccessControllerTest, LogsInOnceAtATime) {
  auto& logins = Start({NewToken("hush-1"), WebServer::Reply("404 Nobody"), NewToken("hush-2"),
                        User("t1"), NewToken("hush-3"), WebServer::Reply("404 Nobody")});
  std::string heard;
  logins.OnCurrentUserChanged().Add(&logins, [&](const UserPtr& user) {
    heard += (user ? user->Id() : "nobody") + (logins.LoggingIn() ? " logging in, " : ", ");
  });
  engine::CancellationSource cancellation, cancelled;
  cancelled.Cancel();
  const auto first = logins.Login(cancellation);
  EXPECT_EQ(EndOf(logins.Login(cancelled)), "An Authentication Attempt is already running !");
  EXPECT_TRUE(logins.LoggingIn());
  EXPECT_FALSE(first.Ended());
  cancellation.Cancel();
  EXPECT_FALSE(logins.LoggingIn());
  const auto second = logins.Login({});
  EXPECT_EQ(EndOf(first), "cancelled");
  EXPECT_TRUE(logins.LoggingIn());
  GoThroughBrowser();
  EXPECT_THAT(EndOf(second),
              HasSubstr("Something went wrong when logging in < BackendException: "));
  EXPECT_FALSE(logins.LoggingIn());
  EXPECT_EQ(heard, "");
  EXPECT_EQ(LogIn(logins), "t1");
  EXPECT_EQ(heard, "t1 logging in, ");

  // Who is logged in goes on with a token of his own when somebody else fails.
  EXPECT_THAT(LogIn(logins), HasSubstr("BackendException"));
  EXPECT_EQ(logins.CurrentUser()->Id() + logins.AuthorizationToken()->access_token, "t1hush-2");
}

TEST_F(LoginAccessControllerTest, LogsOutForGood) {
  auto& logins = Start({NewToken("hush-1"), User("t1"), {""}});
  LogIn(logins);
  const auto renewal = logins.RefreshSession({});
  const auto login = logins.Login({});
  const auto logout = logins.Logout({}, true);
  const auto next = logins.Login({});  // somebody else, at once
  EXPECT_EQ(EndOf(logout), "t1");
  EXPECT_EQ(EndOf(renewal), "cancelled");
  EXPECT_EQ(EndOf(login), "cancelled");
  EXPECT_FALSE(next.Ended());
  EXPECT_TRUE(logins.LoggingIn());
  EXPECT_FALSE(logins.LoggedIn());
  EXPECT_FALSE(store->HasKey("LoginAccess.Save"));
}

TEST_F(LoginAccessControllerTest, EndsTheLoginOnTheServerWithoutWaitingForIt) {
  auto& logins = Start({NewToken("hush-1"), User("t1"), {""}, {""}});
  auto& manager = program->Get<oauth::OAuthManager>();
  oauth::OAuthSettings settings = manager.Settings();
  settings.revokeTokenEndpoint = server->Url("/revoke");
  manager.OverrideSettings(settings);
  LogIn(logins);
  manager.SetCurrentToken(std::make_shared<oauth::AuthorizationToken>());  // somebody else's
  EXPECT_TRUE(logins.Logout({}, false).Succeeded());
  EXPECT_TRUE(Soon([&] { return server->Requests().size() == 3; }));
  EXPECT_THAT(server->Requests().at(2), HasSubstr("token=Bearer%20hush-1&"));
}

TEST_F(LoginAccessControllerTest, ForgetsLateAnswersAboutWhoWasThereBefore) {
  const auto late = [](WebServer::Answer answer) {
    answer.between = std::chrono::milliseconds(2);
    return answer;
  };
  auto* logins = &Start({NewToken("hush-1"), User("t1"), late(NewToken("hush-2", "hush-new")),
                         User("t2"), NewToken("hush-3", "hush-new"), late(User("t1")),
                         late(WebServer::Reply("400 No", R"({"error":"invalid_grant"})"))});
  LogIn(*logins);
  for (const size_t asked : {3, 6, 7}) {
    const auto renewal = logins->RefreshSession({});
    EXPECT_TRUE(Soon([&] { return server->Requests().size() == asked; }));
    program->Get<oauth::OAuthManager>().SetCurrentToken(
        std::make_shared<oauth::AuthorizationToken>());
    EXPECT_EQ(EndOf(renewal), "cancelled");
    // Until somebody else has logged in whole, the next start knows who was there.
    logins = &Start();
    logins->LoadSession();
    EXPECT_EQ(logins->CurrentUser()->Id() + logins->AuthorizationToken()->refresh_token,
              "t1hush-new");
  }
}

TEST_F(LoginAccessControllerTest, ReadsARecordWholeOrNotAtAll) {
  const std::string
      token = R"({"token":{"access_token":"hush"},"userInfo":)",
      user = R"({"$type":"FERV.Backend.UserBackend.UserStudentInfo, Pexaro.UserBackend",)";
  auto& logins = Start({});
  for (const std::string& wrong :
       {std::string(), std::string("null"), std::string("encrypted:AAAA"), token, token + "7}",
        token + R"({"$type":"System.Diagnostics.Process, System"}})", token + R"({"id":"s1"}})"}) {
    store->SetString("LoginAccess.Save", wrong);
    EXPECT_THROW(logins.LoadSession(), engine::ArgumentException) << wrong;
    EXPECT_EQ(logins.AuthorizationToken(), nullptr);
    EXPECT_EQ(store->GetString("LoginAccess.Save"), wrong);
  }
  store->SetString("LoginAccess.Save", token + user + R"("id":"s1","identifier":"Ann"}})");
  logins.LoadSession();
  EXPECT_EQ(logins.CurrentUser()->UserName(), "Ann");
  EXPECT_EQ(logins.AuthorizationToken()->access_token, "hush");
  store->SetString("LoginAccess.Save", R"({"token":{"access_token":"hush-2"},"userInfo":null})");
  logins.LoadSession();
  EXPECT_FALSE(logins.LoggedIn());
  EXPECT_EQ(logins.AuthorizationToken()->access_token, "hush-2");
  program->TakeLog();
}

TEST_F(LoginAccessControllerTest, EndsTheLoginOfTheBrowserToo) {
  using enum engine::Device::Platform;
  using oauth::OAuthSettings;
  auto& logins = Start({});
  auto& manager = program->Get<oauth::OAuthManager>();
  auto& platform = engine::Device::Present().platform;
  const engine::Finally back([&, before = platform] {
    platform = before;
    LoginAccessController::isInEditor = false;
  });
  const struct {
    engine::Device::Platform platform;
    bool isFullscreen, isInEditor, opensInEditor;
    size_t opened;
    int cleared;
  } cases[] = {{Linux, false, false, false, 1, 0},  {Linux, false, true, false, 0, 0},
               {Android, true, true, true, 1, 0},   {Android, true, false, true, 0, 1},
               {Android, false, false, true, 0, 0}, {IPhone, true, false, false, 0, 1}};
  for (auto& each : cases) {
    browser->opened.clear();
    browser->cleared = 0;
    OAuthSettings settings = manager.Settings();
    settings.iOSBrowserSettings = OAuthSettings::IOSBrowserSettings(each.isFullscreen);
    settings.androidBrowserSettings = OAuthSettings::AndroidBrowserSettings(each.isFullscreen);
    manager.OverrideSettings(settings);
    platform = each.platform;
    LoginAccessController::isInEditor = each.isInEditor;
    logins.settings->sessionDestructionOnEditor = each.opensInEditor;
    logins.SetUser(std::make_shared<userbackend::UserStudentInfo>("s1", "Ann"));
    EXPECT_EQ(EndOf(logins.Logout({}, false)), "s1");
    EXPECT_EQ(browser->opened.size(), each.opened);
    EXPECT_EQ(browser->cleared, each.cleared);
  }
}

}  // namespace
}  // namespace backend::loginaccess
