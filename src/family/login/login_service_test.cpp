#include "family/login/login_service.h"

#include "accounts/accessibility/words.h"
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
  Task<AuthorizationToken> SharedLoginTokenExchange(std::string, std::string, std::string,
                                                    Token) override {
    const engine::CompletionSource<AuthorizationToken> reply;
    reply.Fail(std::make_exception_ptr(LoginException("invalid grant", nullptr, true)));
    return reply;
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

TEST_F(LoginServiceTest, WhoeverWaitsForASilentServerSeesItAndMayGiveUp) {
  for (const int latency : {6, 1000}) {
    Home home;
    home.Manager().Session->Delete();
    home.Manager().LoginAccessController->LoadSession();
    home.Manager().Service = engine::Object::Make<service::WumbaFamilyServiceStub>(false, latency);
    home.Seconds(.1);
    const auto login = home.Logins().CreateStubUser();
    home.Seconds(1);
    EXPECT_TRUE(home.Manager().Spinner->Visible());
    home.Seconds(3);
    ASSERT_TRUE(home.Question());
    if (latency == 1000) home.Answer(0);
    home.Seconds(10);
    EXPECT_EQ(login.Succeeded(), latency == 6);
    EXPECT_EQ(login.WasCancelled(), latency == 1000);
    EXPECT_EQ(home.LoggedIn(), latency == 6);
    EXPECT_FALSE(home.Question());
    EXPECT_TRUE(home.Manager().Spinner->Sources().empty());
  }
}

TEST_F(LoginServiceTest, PeopleAreToldInTheirLanguageWhatToDo) {
  Home home;
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  engine::GetTexts().Select("de");
  const auto says = [&] {
    auto* const question = home.Question();
    return question ? accounts::accessibility::TextBelow(question->node) : "";
  };
  const auto known = home.Logins().LoginWithSharedLoginUserResult({});
  EXPECT_EQ(says(), "Etwas ist schiefgegangen Bitte melden Sie sich noch einmal an.");
  home.Answer(0);
  EXPECT_TRUE(home.Await(known));
  home.server->refusesAccounts = 1;
  const auto login = home.Logins().CreateStubUser();
  EXPECT_EQ(says(), "Etwas ist schiefgegangen Bitte später noch einmal versuchen.");
  home.Answer(0);
  home.Await(login);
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

TEST_F(LoginServiceTest, AChildThatTheServerHasForgottenKeepsNobodyOut) {
  using namespace cloudsync::synchronization;
  struct Forgotten : ProfileSynchronizerStub {
    using ProfileSynchronizerStub::ProfileSynchronizerStub;
    Task<SynchronizationState> Synchronize(SynchronizationState from, Token) override {
      using Error = engine::WebRequestException;
      throw SynchronizationException(
          from, std::make_exception_ptr(Error(Error::Kind::Protocol, "Not here", {.status = 404})));
      co_return from;
    }
  };
  struct Factory : ProfileSynchronizerFactoryStub {
    SynchronizerPtr Create(app::ProfilePtr profile) override {
      if (profile->Nickname() == "Ben") return engine::Object::Make<Forgotten>(profile);
      return ProfileSynchronizerFactoryStub::Create(profile);
    }
  };
  Home home;
  auto& kids = home.Manager().ProfileManager;
  kids = engine::Object::Make<cloudsync::profiles::SyncProfileManager>(
      std::make_shared<app::ProfileManager>(10),
      std::make_shared<app::ProfileServiceStub>(std::vector<app::ProfilePtr>{
          std::make_shared<app::Profile>("7", "Ann"), std::make_shared<app::Profile>("8", "Ben")}),
      engine::Object::Make<ProfileSynchronizerManager>(std::make_shared<Factory>()));
  home.Await(home.Logins().CreateStubUser({}, false, LoginService::Failures::Quiet));
  ASSERT_EQ(kids->Count(), 1u);
  EXPECT_EQ(kids->Profiles().front()->Nickname(), "Ann");
}

}  // namespace
}  // namespace family::login
