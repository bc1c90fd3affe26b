#include <gmock/gmock.h>

#include "engine/web_request.h"
#include "family/login/household_test.h"
#include "family/login/login_access_controller_stub.h"
#include "family/login/login_service.h"
#include "family/login/logout.h"
#include "family/login/wumba_account_management_view_controller.h"
#include "family/login/wumba_family_login_menu_controller.h"
#include "family/service/wumba_family_service_stub.h"

namespace family::login {
namespace {
using engine::Task;

/// Its logins and log-outs go wrong as often as the test likes.
struct Account : LoginAccessControllerStub {
  using LoginAccessControllerStub::LoginAccessControllerStub;
  int failures = 0;
  bool isSilent = false;
  std::vector<bool> forced;
  Task<TokenPtr> Login(engine::Token cancellation) override {
    if (failures && failures--) co_return nullptr;
    co_return co_await LoginAccessControllerStub::Login(cancellation);
  }
  Task<std::string> Logout(engine::Token cancellation, bool force, bool destroy) override {
    forced.push_back(force);
    if (isSilent) co_await engine::Until([] { return false; }, cancellation);
    if (!force && failures && failures--)
      throw LoginAccessException("Not all is sent",
                                 std::make_exception_ptr(engine::IOException("No room")));
    co_return co_await LoginAccessControllerStub::Logout(cancellation, force, destroy);
  }
};

struct Parents : Household {
  using Controller = WumbaFamilyLoginMenuController;
  explicit Parents(const std::string& scene = "WumbaFamilyLoginMenu", std::string known = "")
      : Household(scene),
        account(engine::Object::Make<Account>(std::make_shared<SharedLoginStorageStub>(known),
                                              Manager().Session)) {
    Manager().LoginAccessController->SetLoginAccessControllerImplementation(account);
  }
  void Begin(Controller::Actions destination = Controller::Actions::ChooseSignupLoginOrSkip) {
    auto& menu = Get<Controller>();
    menu.Destination = destination;
    menu.OnLoginSuccessCallback = [this] { end += "in"; };
    menu.OnLoginFailedCallback = [this] { end += "out"; };
    menu.Initialize();
    Seconds(1);
  }
  void Press(const char* button) {
    Tap(button);
    Seconds(1);
  }
  const std::shared_ptr<Account> account;
  std::string end;
};

WumbaAccountManagementViewController& AddAccountButton(Household& home) {
  const auto build = [](engine::Node & parent) -> auto& {
    return app::look::AddTextButton(parent, "Account", {}, app::look::quietButton)
        .node.Add<WumbaAccountManagementViewController>();
  };
  return engine::Instantiate(build, home.GetScene().root);
}

struct LoginMenuTest : NewDeviceTest {};
struct LogoutTest : NewDeviceTest {};

TEST_F(LoginMenuTest, WhoNeedsNoAccountGoesOnWithoutOne) {
  Parents parents;
  parents.Begin();
  parents.Press("NotNow");
  parents.Press("WithoutAccount");
  parents.Press("WithoutAccount");
  EXPECT_EQ(parents.end, "out");
  EXPECT_THAT(parents.TakeEvents("Authentication"),
              testing::Each(testing::EndsWith("Popup Choice with properties [choice:] = Skip")));
}

TEST_F(LoginMenuTest, ALoginInTheBrowserIsTriedAgainUntilItWorks) {
  Parents parents;
  parents.account->failures = 1;
  parents.Begin(Parents::Controller::Actions::Login);
  EXPECT_EQ(parents.Get<Parents::Controller>().steps->Shown()->name, "Failed");
  parents.Press("Retry");
  EXPECT_TRUE(parents.Until([&] { return !parents.end.empty(); }, 5));
  EXPECT_EQ(parents.end, "in");
}

TEST_F(LoginMenuTest, KnownAccountsAreOfferedOneByOne) {
  SharedLoginUsersList known;
  for (const char* name : {"ann", "bob"}) known.users.push_back({.username = name, .uuid = name});
  Parents parents("WumbaFamilyLoginMenu", engine::ToJson(known));
  parents.Begin(Parents::Controller::Actions::SharedLoginOnly);
  EXPECT_EQ(parents.Get<Parents::Controller>().account->text, "ann");
  parents.PressBack();
  parents.Seconds(1);
  EXPECT_EQ(parents.Get<Parents::Controller>().account->text, "bob");
  parents.Press("Continue");
  EXPECT_EQ(parents.end, "in");
}

TEST_F(LoginMenuTest, LeadsOnWhereThereIsNothingToChoose) {
  Household home;
  auto& manager = home.Manager();
  home.Seconds(.5);
  manager.GoToWumbaFamilyLoginMenu(LoginScreenLaunchData::Actions::SharedLoginOnly, false, true, {},
                                   [&] { manager.GoToSettingMenu(); });
  EXPECT_TRUE(home.Until([] { return engine::Scene::Find("WumbaSettingsPage"); }, 5));
}

TEST_F(LogoutTest, WhatCantBeSentKeepsParentsFromLeavingOnlyUntilTheyInsist) {
  Parents parents("FamilyCharacters");
  parents.account->Login({}).Get();
  parents.account->failures = 2;
  const auto logout = LogoutWithUserDialog(parents.Manager(), "a@b.example", 1, true);
  parents.Answer(0);  // log out
  parents.Answer(0);  // try again
  EXPECT_TRUE(parents.account->LoggedIn());
  parents.Answer(0);  // log out anyway
  parents.Await(logout);
  EXPECT_EQ(parents.account->forced, (std::vector{false, false, true}));
  EXPECT_FALSE(parents.account->LoggedIn());
  const auto tellsWhy = [](auto& entry) { return entry.text.ends_with("IOException: No room"); };
  EXPECT_EQ(std::ranges::count_if(parents.TakeLog(), tellsWhy), 2) << "for who reads their report";
}

TEST_F(LogoutTest, WhoMayNotTryAgainIsToldWhyBeforeInsisting) {
  Parents parents("FamilyCharacters");
  parents.account->Login({}).Get();
  parents.account->failures = 1;
  const auto logout = LogoutWithUserDialog(parents.Manager(), "a@b.example", 0, true);
  parents.Answer(0);  // log out
  parents.Answer(0);  // it didn't work
  EXPECT_TRUE(parents.account->LoggedIn());
  parents.Answer(0);  // log out anyway
  parents.Await(logout);
  EXPECT_FALSE(parents.account->LoggedIn());
}

TEST_F(LogoutTest, OnlyAnAccountThatTheServerNoLongerKnowsIsLeft) {
  struct Server : service::WumbaFamilyServiceStub {
    int status = 0;
    Text GetEmail(engine::Token) override {
      using Error = engine::WebRequestException;
      if (status >= 0) throw Error(Error::Kind::Protocol, "No", {.status = status});
      co_return "";
    }
  };
  Parents parents("FamilyCharacters");
  const auto server = engine::Object::Make<Server>();
  parents.Manager().Service = server;
  parents.account->Login({}).Get();
  auto& account = AddAccountButton(parents);
  for (const int status : {0, 500, 401}) {
    EXPECT_TRUE(parents.account->LoggedIn()) << status;
    server->status = status;
    const auto checked = account.OnBrowserClosed();
    ASSERT_TRUE(parents.Until([&] { return checked.Ended(); }, 5));
    EXPECT_EQ(checked.Succeeded(), status == 401);
    checked.Ignore();
  }
  EXPECT_FALSE(parents.account->LoggedIn());
  EXPECT_FALSE(parents.Manager().Spinner->Visible());
}

TEST_F(LogoutTest, WhoeverWaitsForASilentServerMayStay) {
  Parents parents("FamilyCharacters");
  parents.account->Login({}).Get();
  parents.account->isSilent = true;
  const auto logout = LogoutWithUserDialog(parents.Manager(), "a@b.example", 1, true);
  parents.Answer(0);  // log out
  parents.Seconds(4);
  parents.Answer(0);  // give up
  EXPECT_TRUE(logout.WasCancelled());
  EXPECT_TRUE(parents.account->LoggedIn());
}

TEST_F(LogoutTest, NobodyWhoChangesTheirMindIsLoggedOut) {
  for (const int yes : {0, 1, 2}) {
    Parents parents("FamilyCharacters");
    parents.account->Login({}).Get();
    parents.account->failures = 2;
    const auto logout = LogoutWithUserDialog(parents.Manager(), "a@b.example", 1, true);
    for (int i = 0; i < yes; i++) parents.Answer(0);
    parents.Answer(1);
    EXPECT_TRUE(logout.WasCancelled());
    EXPECT_TRUE(parents.account->LoggedIn());
  }
}

TEST_F(LogoutTest, AFamilyThatLeavesItsAccountGoesOnWithANewOne) {
  Household home;
  auto& manager = home.Manager();
  home.Await(manager.LoginService->CreateStubUser());
  auto& account = AddAccountButton(home);
  account.Initialize(1);
  EXPECT_FALSE(account.node.IsOn()) << "the game doesn't offer it";
  manager.Settings->logoutEnabled = true;
  account.Initialize(0);
  EXPECT_FALSE(account.node.IsOn()) << "nobody plays";
  account.Initialize(1);
  home.Seconds(.1);
  EXPECT_TRUE(account.node.IsOn());
  account.Open();
  home.Answer(0);  // log out
  home.Answer(0);  // really
  EXPECT_TRUE(home.Until([] { return engine::Scene::Find("WumbaFamilyLoginMenu"); }, 5));
  EXPECT_TRUE(manager.LoginAccessController->LoggedIn());

  // Parents log in with one that has no children yet.
  const app::ProfilePtr ann = manager.ProfileManager->Profiles().front();
  home.Await(manager.ProfileManager->SynchronizedDelete(ann));
  manager.LoginAccessController->SetLoginAccessControllerImplementation(
      engine::Object::Make<Account>(std::make_shared<SharedLoginStorageStub>(""), manager.Session));
  home.Seconds(1);
  home.Get<WumbaFamilyLoginMenuController>().Choose(WumbaFamilyLoginMenuController::Choice::LogIn);
  EXPECT_TRUE(home.Until([] { return engine::Scene::Find("OnboardingProfile"); }, 5));
}

}  // namespace
}  // namespace family::login
