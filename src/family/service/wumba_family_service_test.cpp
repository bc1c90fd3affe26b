#include <gmock/gmock.h>

#include "backend/oauth/oauth_http_listener.h"
#include "backend/oauth/pkce.h"
#include "engine/files_test.h"
#include "engine/web_server_test.h"
#include "family/login/login_access_controller_stub.h"
#include "family/login/wumba_authenticator.h"
#include "family/service/requests.h"
#include "family/service/secrets.h"
#include "family/service/wumba_family_service_backend.h"

namespace family::service {
namespace {
using engine::Object;
using engine::WebServer;
using testing::HasSubstr;
using testing::Not;

/// Announces whoever logs in, as with a server.
struct Access : login::LoginAccessControllerStub {
  Access() : LoginAccessControllerStub(nullptr, nullptr) {}
  login::SharedLoginUsersList GetUsersFromSharedKeystore(bool, bool, std::string) override {
    return {.users = {{.uuid = "8", .oauth = {.id_token = "other"}}},
            .stubUsers = {{.uuid = "7", .oauth = {.id_token = "s3cret-id"}}}};
  }
  void RemoveUserFromSharedKeystore(std::string uuid) override { forgotten += uuid; }
  void ClearSharedKeystore() override { forgotten += "all"; }
  void LogIn() {
    currentToken = std::make_shared<AuthorizationToken>();
    currentToken->access_token = "s3cret";
    onAuthenticatorSet(std::make_shared<login::WumbaAuthenticator>(*this));
  }
  std::string forgotten;
};

class FamilyServiceTest : public engine::FilesTest {
 protected:
  FamilyServiceTest() {
    engine::OnLog().Add(ear.get(), [this](auto& entry) { said += entry.text + "\n"; });
  }
  ~FamilyServiceTest() override {
    engine::CloseConnections();
    EXPECT_THAT(said, Not(HasSubstr("s3cret")));
  }
  WumbaFamilyServiceBackend& Ask(const WebServer& server) {
    core::BackendSettings settings;
    settings.authenticateEndPoint = server.Url("/me");
    settings.userDataEndPoint = server.Url("/users");
    settings.familyServiceRoute = server.Url("/families");
    settings.usernameAvailableEndPoint = server.Url("/name");
    settings.oauthSettings->tokenEndpoint = server.Url("/token");
    settings.oauthSettings->clientId = "game";
    settings.apiAddress = "https://api.example";
    const auto proxy = Object::Make<login::LoginAccessControllerProxy>();
    service = Object::Make<WumbaFamilyServiceBackend>(settings, proxy, "App/7", 1);
    service->Initialize();
    proxy->SetLoginAccessControllerImplementation(access);
    return *service;
  }
  template <class T>
  T Await(const engine::Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    return task.Get();
  }

  const std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
  std::string said;
  const std::shared_ptr<Access> access = Object::Make<Access>();
  std::shared_ptr<WumbaFamilyServiceBackend> service;
};

TEST_F(FamilyServiceTest, AsksAsWhoeverIsLoggedIn) {
  const WebServer server({WebServer::Reply("200 OK", R"({"user":{"uuid":"7","more":{}}})"),
                          WebServer::Reply("200 OK", R"({"user":{"email":"a@b.example"}})"),
                          WebServer::Reply("200 OK", R"({"isUsernameAvailable":false})"),
                          WebServer::Reply("200 OK", "{}"), WebServer::Reply("200 OK", "stored"),
                          WebServer::Reply("500 No", R"({"access_token":"s3cret"})")});
  auto& asked = Ask(server);
  EXPECT_THROW(Await(asked.GetEmail()), engine::InvalidOperationException);
  access->LogIn();
  EXPECT_EQ(Await(asked.GetUserData("7")).user.uuid, "7");
  EXPECT_EQ(Await(asked.GetEmail()), "a@b.example");
  EXPECT_FALSE(Await(asked.UsernameAvailable("ann")));
  EXPECT_THROW(Await(asked.UsernameAvailable("ann")), engine::ArgumentException);
  EXPECT_THROW(Await(asked.UsernameAvailable(" ")), engine::ArgumentException);
  EXPECT_EQ(Await(asked.PostLearningPath("7", "1", "game", {.lastPlayTime = 5})), "stored");
  EXPECT_THROW(Await(asked.GetEmail()), engine::WebRequestException);

  const auto requests = server.Requests();
  EXPECT_THAT(requests.at(0), testing::StartsWith("GET /users/7/data "));
  EXPECT_THAT(requests.at(0), HasSubstr("Authorization: Bearer s3cret\r\nX-Wumba-Tracking: App/7"));
  EXPECT_THAT(requests.at(2), Not(HasSubstr("Authorization")));
  EXPECT_THAT(requests.at(4), testing::StartsWith("PUT /families/7/family/1/storage/game "));
  EXPECT_THAT(requests.at(4),
              testing::EndsWith(R"({"type":"LEARNING_PATH","version":1,"readingSkill":null,)"
                                R"("mathSkill":null,"lastPlayTime":5,"lastPlayDuration":null,)"
                                R"("cumulativePlayDuration":null})"));
}

TEST_F(FamilyServiceTest, MakesAccountsWithATokenOfTheirOwn) {
  const WebServer server({WebServer::Reply("200 OK", R"({"access_token":"s3cret-code"})"),
                          WebServer::Reply("200 OK", R"({"access_token":"s3cret-token"})"),
                          WebServer::Reply("200 OK", R"({"access_token":"s3cret-code"})"),
                          WebServer::Reply("400 No", R"({"code":"s3cret"})")});
  auto& asked = Ask(server);
  const auto hasAnswered = HasAnswered();
  EXPECT_EQ(Await(asked.CreateStubUser()).access_token, "s3cret-token");
  EXPECT_TRUE(hasAnswered());
  EXPECT_THROW(Await(asked.CreateStubUser()), engine::WebRequestException);
  const auto requests = server.Requests();
  const auto value = [&](int request, const char* name) {
    return backend::oauth::GetParameterValueFromUrl(requests.at(request), name);
  };
  EXPECT_THAT(requests.at(0), testing::StartsWith("POST /users/stub?client_id=game&redirect_uri="));
  EXPECT_THAT(requests.at(0), HasSubstr("&scope=openid+device_sso&state="));
  EXPECT_THAT(requests.at(0),
              testing::ContainsRegex("\r\n\r\n\\{'password':'[^']{12}','primary_usage':'social',"
                                     "'primary_usage_type':'FAMILY'\\}$"));
  EXPECT_EQ(value(1, "code"), "s3cret-code");
  EXPECT_THAT(requests.at(0),
              HasSubstr(backend::oauth::ShaAndUrlEncode(value(1, "code_verifier"))));
  EXPECT_NE(value(1, "code_verifier"), value(3, "code_verifier"));
}

TEST_F(FamilyServiceTest, ExchangesSharedLoginsAndForgetsOnlyThoseThatTheServerRefuses) {
  const auto no = [](const char* body) { return WebServer::Reply("400 No", body); };
  const struct {
    std::deque<WebServer::Answer> script;
    std::string end;
    std::string forgotten = {};
    std::string device = "s3cret-device";
  } cases[] = {
      {{WebServer::Reply("503 Later"), WebServer::Reply("200 OK", R"({"access_token":"new"})")},
       "new"},
      {{no(R"({"errorCode":91,"error":"invalid_grant"})")}, "Saved session data", "7"},
      {{no(R"({"errorCode":91,"error":"client"})")}, "SharedLoginTokenExchange failed with"},
      {{no(R"({"errorCode":214})")}, "Saved session data", "7"},
      {{no(R"({"errorCode":214})")}, "Saved session data is corrupted.", "", " "},
      {{no(R"({"code":7,"fields":null,"errorCode":91,"error":"invalid_grant","errorId":null})")},
       "Saved session data",
       "7"},
      {{no("later"), no("{}"), no("")}, "SharedLoginTokenExchange failed"},
  };
  for (auto& each : cases) {
    access->forgotten.clear();
    const WebServer server(each.script);
    std::string end;
    try {
      end = Await(Ask(server).SharedLoginTokenExchange("s3cret-id", each.device, "game"))
                .access_token;
    } catch (const login::LoginException& error) {
      EXPECT_TRUE(error.ExposeMessageToUser && !error.Retryable);
      end = error.what();
    }
    EXPECT_THAT(end, testing::StartsWith(each.end));
    EXPECT_EQ(access->forgotten, each.forgotten) << each.end;
    EXPECT_EQ(server.Requests().size(), each.script.size()) << each.end;
    EXPECT_THAT(server.Requests().at(0), HasSubstr("&audience=https%3A%2F%2Fapi.example"));
  }
}

TEST(WithoutSecretsTest, KeepsAllButTheValuesOfSecrets) {
  const std::pair<const char*, const char*> cases[] = {
      {"https://a.b/?code=x&lang=de&stubUserToken=y.z",
       "https://a.b/?code=***&lang=de&stubUserToken=***"},
      {R"({"id_token": "x", "expires_in": 5, "errorCode":7})",
       R"({"id_token": "***", "expires_in": 5, "errorCode":7})"},
      {"{'password':'x!','a':1} Bearer abc", "{'password':'***','a':1} Bearer ***"},
      {R"({"code":""})", R"({"code":""})"},
      {R"({"error":"too long","fields":{"nickname":"Mia"}})",
       R"({"error":"too long","fields":{"nickname":"***"}})"},
      {R"({"password":"my dog, Rex","code":7,"token":null})",
       R"({"password":"***","code":"***","token":"***"})"},
      {"the code is wrong, token", "the code is wrong, token"},
      {"", ""},
  };
  for (auto& [text, shown] : cases) EXPECT_EQ(WithoutSecrets(text), shown);
}

}  // namespace
}  // namespace family::service
