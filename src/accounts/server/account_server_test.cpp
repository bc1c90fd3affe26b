#include <gtest/gtest.h>

#include "accounts/server/connection_checker.h"
#include "accounts/visit_test.h"
#include "app/build_env.h"
#include "backend/oauth/i_oauth_manager.h"
#include "backend/userbackend/services.h"
#include "engine/device.h"
#include "engine/errors_test.h"
#include "engine/texts.h"
#include "engine/web_server_test.h"
#include "services/localization/locale_manager.h"

namespace accounts::server {
namespace {

TEST(ConnectionCheckerTest, AnyAnswerIsAConnection) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  engine::WebServer server(
      {engine::WebServer::Reply("200 OK"), engine::WebServer::Reply("404 Not Found")});
  const auto ping = [](const std::string& address) {
    const auto checker = engine::Object::Make<ConnectionChecker>(address);
    const auto answer = checker->Ping({});
    EXPECT_TRUE(engine::Soon([&] { return answer.Ended(); }));
    return answer.Get();
  };
  EXPECT_TRUE(ping(server.Url()));
  EXPECT_TRUE(ping(server.Url()));
  EXPECT_FALSE(ping("http://127.0.0.1:1/"));
}

TEST(AccountServerTest, AModeWithoutItsAddressesSaysSo) {
  EXPECT_EQ(engine::ErrorOf([] { ReadBackendSettings(); }),
            "BUILD_LOGIN_MODE needs a server, and AccountServer.json has no host");
}

TEST(AccountServerTest, EachDeviceComesBackFromTheLoginInItsOwnWay) {
  using enum engine::Device::Platform;
  auto& platform = engine::Device::Present().platform;
  auto& build = app::BuildEnv::Instance();
  const engine::Finally back([&, before = platform, its = build] {
    platform = before;
    build = its;
  });
  const struct {
    engine::Device::Platform platform;
    std::string product, redirectUri, clientId;
  } cases[] = {{Linux, "game-dev", "http://127.0.0.1:1/", "game"},
               {Windows, "game", "http://127.0.0.1:1/", "game"},
               {Android, "game", "game://login", "game"},
               {IPhone, "game-Dev", "test://oauth/callback", "testers"}};
  for (auto& each : cases) {
    platform = each.platform;
    build = app::BuildEnv(R"({"BUILD_CUSTOM_URI_SCHEME":"test","BUILD_PRODUCT_ID":")" +
                          each.product + "\"}");
    BackendSettings settings{.oauthSettings = {.clientId = "game", .redirectUri = "game://login"},
                             .oAuthOverrideSettings = {"http://127.0.0.1:1/", "testers", "hush"}};
    OverrideOAuthSettings(settings);
    EXPECT_EQ(settings.oauthSettings.redirectUri, each.redirectUri);
    EXPECT_EQ(settings.oauthSettings.clientId, each.clientId);
  }
}

TEST(AccountServerTest, RequestsAreSignedAndTheLoginPageKnowsWhoComes) {
  engine::WebServer server(
      {engine::WebServer::Reply("200 OK", R"({"id":"s1","identifier":"Mia"})")});
  const InMode online("FullLogin", server.Url(""));
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  auto& login = Need<backend::oauth::IOAuthManager>();
  const auto parameters = [&] {
    std::string all;
    for (auto& each : login.Settings().additionalAuthorizationParameters)
      all += each.key + "=" + each.value + " ";
    return all;
  };
  EXPECT_EQ(parameters(), "locale=en user_type=user ");
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  Need<services::localization::LocaleManager>().SetLocaleUI("pt-BR");
  EXPECT_EQ(parameters(), "locale=pt user_type=profile ");
  engine::GetTexts().Select("en");

  login.SetCurrentToken(std::make_shared<backend::oauth::AuthorizationToken>());
  login.CurrentToken()->access_token = "secret";
  const auto mia = Need<backend::userbackend::IStudentService>().GetStudent("s1", {});
  ASSERT_TRUE(engine::Soon([&] { return mia.Ended(); }));
  EXPECT_EQ(mia.Get()->UserName(), "Mia");
  EXPECT_NE(server.Requests()[0].find("Bearer secret"), std::string::npos);
}

}  // namespace
}  // namespace accounts::server
