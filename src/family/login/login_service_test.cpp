#include "family/login/login_service.h"

#include "family/login/household_test.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/wumba_family_service_stub.h"

namespace family::login {
namespace {
using engine::Task;
using engine::Token;

/// Refuses as often as it is told to.
struct Server : service::WumbaFamilyServiceStub {
  int refusesAccounts = 0, refusesUsers = 0;
  int asked = 0;

  void Refuse(int& times) {
    asked++;
    if (times && times--)
      throw engine::WebRequestException(
          engine::WebRequestException::Kind::Protocol, "Busy",
          {.status = 500, .body = R"({"error":"busy","errorCode":7})"});
  }
  Task<AuthorizationToken> CreateStubUser(Token cancellation) override {
    Refuse(refusesAccounts);
    co_return co_await WumbaFamilyServiceStub::CreateStubUser(cancellation);
  }
  Task<core::UserData> GetUserData(std::string id, Token cancellation) override {
    Refuse(refusesUsers);
    co_return co_await WumbaFamilyServiceStub::GetUserData(id, cancellation);
  }
};

struct Home : Household {
  Home() { Manager().Service = server; }
  LoginService& Logins() const { return *Manager().LoginService; }
  bool LoggedIn() const { return Manager().LoginAccessController->LoggedIn(); }
  const std::shared_ptr<Server> server = engine::Object::Make<Server>();
};

struct LoginServiceTest : NewDeviceTest {};

TEST_F(LoginServiceTest, AFamilyWithoutAnAccountGetsOneThatLasts) {
  {
    Home home;
    home.Await(home.Logins().CreateStubUser());
    EXPECT_EQ(home.Manager().ProfileManager->Count(), 1u);
    EXPECT_TRUE(home.Manager().Spinner->Sources().empty());
    EXPECT_THROW(home.Await(home.Logins().CreateStubUser()), InvalidLoginOperationException);
    EXPECT_FALSE(home.Question());
  }
  Home home;
  home.Manager().LoginAccessController->LoadSession();
  EXPECT_TRUE(home.LoggedIn());
}

TEST_F(LoginServiceTest, AFailureIsToldAndTriedAgainAsOftenAsPeopleLike) {
  Home home;
  home.server->refusesAccounts = 2;
  const auto login = home.Logins().CreateStubUser();
  for (int i = 0; i < 2; i++) {
    ASSERT_TRUE(home.Question());
    EXPECT_TRUE(home.Manager().Spinner->Sources().empty());
    home.Answer(0);
  }
  home.Await(login);
  EXPECT_TRUE(home.LoggedIn());
}

TEST_F(LoginServiceTest, WhoGivesUpOrIsntAskedGoesOnWithoutAnAccount) {
  Home home;
  home.server->refusesAccounts = 2;
  EXPECT_THROW(home.Await(home.Logins().CreateStubUser({}, false, LoginService::Failures::Quiet)),
               LoginException);
  EXPECT_FALSE(home.Question());
  const auto login = home.Logins().CreateStubUser();
  home.Answer(1);
  EXPECT_THROW(home.Await(login), LoginException);
  EXPECT_FALSE(home.LoggedIn());
}

TEST_F(LoginServiceTest, ALoginThatFailsHalfwayChangesNothing) {
  Home home;
  home.Await(home.Logins().CreateStubUser());
  const auto kids = home.Manager().ProfileManager->Profiles();
  home.server->refusesUsers = 1;
  EXPECT_THROW(home.Await(home.Logins().CreateStubUser({}, true, LoginService::Failures::Quiet)),
               LoginException);
  EXPECT_TRUE(home.LoggedIn());
  EXPECT_EQ(home.Manager().ProfileManager->Profiles(), kids);
}

}  // namespace
}  // namespace family::login
