#include "family/frame/launch_controller.h"

#include <gmock/gmock.h>

#include "accounts/accessibility/words.h"
#include "app/analytics/app_info_utility.h"
#include "app/build_env.h"
#include "app/look/dialogs.h"
#include "backend/publisher_oauth/oauth_exception.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/login/login_access_controller_stub.h"
#include "family/login/login_service.h"
#include "family/service/wumba_family_service_stub.h"
#include "family/visit_test.h"

namespace family::frame {
namespace {
using app::AppInfoUtility;
using backend::publisher_oauth::OAuthException;
using engine::Scene;
using engine::Task;
using login::TokenPtr;

/// A login that has expired, and whose server says what the test says.
struct ExpiredLogin : login::LoginAccessControllerStub {
  std::function<Task<TokenPtr>()> server;
  bool isExpired = true;
  int logouts = 0;

  using LoginAccessControllerStub::LoginAccessControllerStub;
  bool SessionExpired() const override { return isExpired; }
  Task<TokenPtr> RefreshSession(engine::Token) override { return server(); }
  Task<std::string> Logout(engine::Token token, bool forceLogout, bool destroys) override {
    logouts++;
    return LoginAccessControllerStub::Logout(token, forceLogout, destroys);
  }
  void SetTokenAndUser(TokenPtr token) override {
    isExpired = false;
    LoginAccessControllerStub::SetTokenAndUser(std::move(token));
  }
};

Task<TokenPtr> Fail(bool isRefusal) {
  throw OAuthException("The server says no", isRefusal);
  co_return nullptr;
}

/// A family with one child, Ann, who has played before.
struct LaunchTest : engine::FilesTest {
  LaunchTest() {
    engine::preferences.DeleteAll();
    visit.emplace();
    auto& manager = visit->Manager();
    visit->Await(manager.LoginService->CreateStubUser());
    ann = visit->Await(manager.ProfileManager->SynchronizedCreate("Ann"));
    access = engine::Object::Make<ExpiredLogin>(keystore, manager.Session);
    access->LoadSession();
    manager.LoginAccessController->SetLoginAccessControllerImplementation(access);
  }
  /// For as long as a child waits at most.
  bool Comes(const char* scene) {
    return visit->Until([=] { return Scene::Find(scene) != nullptr; }, 10);
  }

  std::optional<FamilyVisit> visit;
  app::ProfilePtr ann;
  const std::shared_ptr<login::SharedLoginStorageStub> keystore =
      std::make_shared<login::SharedLoginStorageStub>();
  std::shared_ptr<ExpiredLogin> access;
};

TEST_F(LaunchTest, WhateverTheServerLacksWhoWasLoggedInPlaysOnUnasked) {
  const std::pair<const char*, std::function<Task<TokenPtr>()>> servers[] = {
      {"busy", [] { return Fail(false); }},
      {"silent", [] { return engine::CompletionSource<TokenPtr>(); }},
      {"broken off",
       [] {
         const engine::CompletionSource<TokenPtr> answer;
         answer.Cancel();
         return answer;
       }},
  };
  for (auto& [what, server] : servers) {
    SCOPED_TRACE(what);
    access->server = server;
    visit->Manager().GoToWumbaFamilyIntro();
    ASSERT_TRUE(Comes("WumbaFamilyIntro"));
    ASSERT_TRUE(Comes("ScHub"));
    EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>(), *ann);
    EXPECT_EQ(access->logouts, 0);
    EXPECT_TRUE(app::look::Modal::AllOn().empty());
    visit->Seconds(1);  // until the cover has gone
  }
}

TEST_F(LaunchTest, WhereNoAccountCanBeMadeTheGameBeginsWithoutOne) {
  auto& manager = visit->Manager();
  manager.ProfileManager->Clear();
  access->server = [] { return Fail(false); };
  for (const int latency : {0, 1000}) {
    SCOPED_TRACE(latency);
    manager.Session->Data.userData.reset();
    access->LoadSession();
    manager.Service = engine::Object::Make<service::WumbaFamilyServiceStub>(!latency, latency);
    manager.GoToWumbaFamilyIntro();
    ASSERT_TRUE(Comes("WumbaFamilyIntro"));
    const double begin = engine::loop.realTime;
    ASSERT_TRUE(Comes("ScHub"));
    EXPECT_LT(engine::loop.realTime - begin, app::longestSilence + 1);
    EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>().Id(), app::Profile::DefaultId);
    EXPECT_TRUE(app::look::Modal::AllOn().empty());
    visit->Seconds(1);
  }
  manager.GoToSettingMenu();
  ASSERT_TRUE(Comes("WumbaSettingsPage")) << "although the server is silent";
  visit->Seconds(1);
  manager.Service = engine::Object::Make<service::WumbaFamilyServiceStub>(false, 3);  // it is slow
  manager.GoToSettingMenu();
  visit->Seconds(app::longestWait);
  EXPECT_TRUE(access->LoggedIn()) << "parents can make children, and log in";
}

TEST_F(LaunchTest, ASlowServerThatAnswersMakesAnAccount) {
  auto& manager = visit->Manager();
  manager.ProfileManager->Clear();
  manager.Session->Data.userData.reset();
  access->LoadSession();
  manager.Service = engine::Object::Make<service::WumbaFamilyServiceStub>(false, 3);
  manager.GoToWumbaFamilyIntro();
  ASSERT_TRUE(Comes("WumbaFamilyIntro"));
  EXPECT_TRUE(Comes("ScHub"));
  EXPECT_TRUE(access->LoggedIn());
}

TEST_F(LaunchTest, OnlyARefusalEndsALoginAndParentsHearOfIt) {
  access->server = [] { return Fail(true); };
  visit->Manager().GoToWumbaFamilyIntro();
  ASSERT_TRUE(Comes("WumbaFamilyIntro"));
  ASSERT_TRUE(visit->Until([] { return !app::look::Modal::AllOn().empty(); }, 10));
  EXPECT_THAT(accounts::accessibility::TextBelow(app::look::Modal::AllOn()[0]->node),
              testing::HasSubstr("Please log in again."));
  visit->Seconds(1);
  app::look::Modal::AllOn()[0]->node.Need<app::look::Dialog>().Give(0);
  ASSERT_TRUE(Comes("ScHub"));
  EXPECT_EQ(access->logouts, 1);
  EXPECT_TRUE(access->LoggedIn()) << "with a new account";
  EXPECT_FALSE(access->SessionExpired());
}

/// Another of the publisher's apps has left logins here, and may have opened this one.
struct SharedLaunchTest : LaunchTest {
  SharedLaunchTest() {
    AppInfoUtility::launchAddress = "";
    access->isExpired = false;
  }
  ~SharedLaunchTest() override { AppInfoUtility::launchAddress = ""; }
  void Begin(login::SharedLoginUsersList known, const std::string& link = "") {
    keystore->SetUsersListJson(engine::ToJson(known));
    AppInfoUtility::launchAddress = link;
    visit->Manager().GoToWumbaFamilyIntro();
    ASSERT_TRUE(Comes("WumbaFamilyIntro"));
  }
  void LogOut() {
    visit->Manager().Session->Data.userData.reset();
    access->LoadSession();
  }
  const login::SharedLoginUser parent{.username = "parent", .uuid = "8"};
};

TEST_F(SharedLaunchTest, WhoIsKnownIsOfferedTheirAccountAndMayGoOnWithoutIt) {
  for (const char* choice : {"AnotherAccount", "Continue"}) {
    SCOPED_TRACE(choice);
    LogOut();
    Begin({.users = {parent}});
    ASSERT_TRUE(Comes("WumbaFamilyLoginMenu"));
    visit->Seconds(1.5);
    visit->Tap(choice);
    ASSERT_TRUE(Comes("ScHub"));
    EXPECT_TRUE(access->LoggedIn());
    visit->Seconds(1);
  }
}

TEST_F(SharedLaunchTest, ALinkLogsInWhomItNamesAndChoosesTheirChild) {
  auto& profiles = *visit->Manager().ProfileManager;
  const auto ben = visit->Await(profiles.SynchronizedCreate("Ben"));
  profiles.SetCurrent(*ann);
  LogOut();
  Begin({.users = {parent}}, "game://play?userId=8&referrerProfile=" + ben->Id());
  ASSERT_TRUE(Comes("ScHub"));
  EXPECT_TRUE(access->LoggedIn());
  EXPECT_EQ(*profiles.Current(), *ben);
  visit->Seconds(1);
  EXPECT_FALSE(Scene::Find("WumbaFamilyQuickGameMenu")) << "it is known who plays";
}

/// As a server keeps them.
struct ServedProfiles : cloudsync::profiles::SyncProfileManager {
  std::function<bool()> answers;
  bool isSilent = false;

  explicit ServedProfiles(std::function<bool()> answers)
      : SyncProfileManager(std::make_shared<app::ProfileManager>(10), nullptr,
                           core::WumbaFamilyManager::Need().ProfileSynchronizerManager),
        answers(std::move(answers)) {}
  Task<std::vector<app::ProfilePtr>> Synchronize(engine::Token token, CatchException) override {
    co_await engine::Until([this] { return !isSilent; }, token);
    if (!answers()) throw engine::IOException("No answer");
    co_return {};
  }
  ProfileTask Synchronize(app::ProfilePtr profile, engine::Token) override { co_return profile; }
};

TEST_F(SharedLaunchTest, ALinkToWhoeverPlaysHereNeedsNoServer) {
  const auto profiles = engine::Object::Make<ServedProfiles>([] { return false; });
  profiles->AddAndSelect(ann);
  visit->Manager().ProfileManager = profiles;
  for (const bool isSilent : {false, true}) {
    profiles->isSilent = isSilent;
    Begin({}, "game://play?userId=" + access->CurrentUserID().value());
    const double begin = engine::loop.realTime;
    EXPECT_TRUE(Comes("ScHub"));
    EXPECT_LT(engine::loop.realTime - begin, app::longestSilence + 1);
    visit->Seconds(1);
  }
}

TEST_F(SharedLaunchTest, ALinkToSomebodyWhoHasLoggedOutSinceKeepsNobodyFromBeginning) {
  visit->Manager().ProfileManager =
      engine::Object::Make<ServedProfiles>([this] { return access->LoggedIn(); });
  LogOut();
  Begin({}, "game://play?userId=8");
  EXPECT_TRUE(Comes("OnboardingProfile"));
  EXPECT_TRUE(access->LoggedIn()) << "with a new account";
}

TEST_F(SharedLaunchTest, NobodyLosesAnythingByALinkOfTesters) {
  app::isDevelopmentBuild = false;
  const engine::Finally back([] { app::isDevelopmentBuild = true; });
  visit->Manager().Session->Data.deviceSecret = "secret";
  visit->Manager().Session->Save();
  visit.reset();
  AppInfoUtility::launchAddress =
      "game://play?testDomain=qa&deleteSharedLoginData=&DeleteDeviceSecret=";
  visit.emplace();
  visit->Manager().GoToWumbaFamilyIntro();
  ASSERT_TRUE(Comes("ScHub"));
  EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>(), *ann);
  EXPECT_EQ(visit->Manager().Session->Data.deviceSecret, "secret");
}

}  // namespace
}  // namespace family::frame
