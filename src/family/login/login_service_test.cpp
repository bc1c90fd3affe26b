#include "family/login/login_service.h"

#include "app/look/dialogs.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/wumba_family_service_stub.h"
#include "family/visit_test.h"

namespace family::login {
namespace {
using engine::Task;
using engine::Token;

/// Refuses as often as it is told to.
struct Server : service::WumbaFamilyServiceStub {
  int refusesAccounts = 0, refusesUsers = 0;
  int asked = 0;
  std::string body = R"({"error":"busy","errorCode":7})";

  void Refuse(int& times) {
    asked++;
    if (times && times--)
      throw engine::WebRequestException(engine::WebRequestException::Kind::Protocol, "Busy",
                                        {.status = 500, .body = body});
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

struct Household : FamilyVisit {
  Household() {
    Seconds(.5);
    Manager().Service = server;
    const std::vector<app::ProfilePtr> kids{std::make_shared<app::Profile>("7", "Ann")};
    using namespace cloudsync::synchronization;
    Manager().ProfileManager = engine::Object::Make<cloudsync::profiles::SyncProfileManager>(
        std::make_shared<app::ProfileManager>(10), std::make_shared<app::ProfileServiceStub>(kids),
        engine::Object::Make<ProfileSynchronizerManager>(
            std::make_shared<ProfileSynchronizerFactoryStub>()));
  }
  LoginService& Logins() const { return *Manager().LoginService; }
  bool LoggedIn() const { return Manager().LoginAccessController->LoggedIn(); }
  app::look::Dialog* Question() {
    Seconds(.5);
    const auto open = app::look::Modal::AllOn();
    return open.empty() ? nullptr : &open.back()->node.Need<app::look::Dialog>();
  }
  const std::shared_ptr<Server> server = engine::Object::Make<Server>();
};

TEST(LoginServiceTest, AFamilyWithoutAnAccountGetsOneThatLasts) {
  {
    Household home;
    home.Await(home.Logins().CreateStubUser());
    EXPECT_EQ(home.Manager().ProfileManager->Count(), 1u);
    EXPECT_TRUE(home.Manager().Spinner->Sources().empty());
    EXPECT_THROW(home.Await(home.Logins().CreateStubUser()), InvalidLoginOperationException);
    EXPECT_FALSE(home.Question());
  }
  Household home;
  home.Manager().LoginAccessController->LoadSession();
  EXPECT_TRUE(home.LoggedIn());
}

TEST(LoginServiceTest, AFailureIsToldAndTriedAgainAsOftenAsPeopleLike) {
  Household home;
  home.server->refusesAccounts = 2;
  const auto login = home.Logins().CreateStubUser();
  for (int i = 0; i < 2; i++) {
    auto* question = home.Question();
    ASSERT_TRUE(question);
    EXPECT_TRUE(home.Manager().Spinner->Sources().empty());
    question->Give(0);
  }
  home.Await(login);
  EXPECT_TRUE(home.LoggedIn());
}

TEST(LoginServiceTest, WhoGivesUpOrIsntAskedGoesOnWithoutAnAccount) {
  Household home;
  home.server->refusesAccounts = 2;
  EXPECT_THROW(home.Await(home.Logins().CreateStubUser({}, false, LoginService::Failures::Quiet)),
               LoginException);
  EXPECT_FALSE(home.Question());
  const auto login = home.Logins().CreateStubUser();
  home.Question()->Give(1);
  EXPECT_THROW(home.Await(login), LoginException);
  EXPECT_FALSE(home.LoggedIn());
  home.TakeLog();
}

TEST(LoginServiceTest, ALoginThatFailsHalfwayChangesNothing) {
  Household home;
  home.Await(home.Logins().CreateStubUser());
  const auto kids = home.Manager().ProfileManager->Profiles();
  home.server->refusesUsers = 1;
  home.server->body = R"({"access_token":"a secret"})";
  EXPECT_THROW(home.Await(home.Logins().CreateStubUser({}, true, LoginService::Failures::Quiet)),
               LoginException);
  EXPECT_TRUE(home.LoggedIn());
  EXPECT_EQ(home.Manager().ProfileManager->Profiles(), kids);
  for (auto& entry : home.TakeLog())
    EXPECT_EQ(entry.text.find("a secret"), std::string::npos) << entry.text;
}

}  // namespace
}  // namespace family::login
