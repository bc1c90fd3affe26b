#include <gtest/gtest.h>

#include "app/look/dialogs.h"
#include "app/storage/memory_data_storage.h"
#include "backend/browser/browser_test.h"
#include "engine/crypto.h"
#include "engine/device.h"
#include "engine/files.h"
#include "engine/preferences.h"
#include "family/core/browser_dialog.h"
#include "family/core/date_time_extensions.h"
#include "family/core/family_store.h"
#include "family/core/internet_gate.h"
#include "family/core/logged_in_status_provider.h"
#include "family/core/test_settings.h"
#include "family/core/ui_compatibility_manager.h"
#include "family/login/login_service.h"
#include "family/visit_test.h"

namespace family::core {
namespace {

TEST(BackendSettingsTest, EveryAddressOfTheDomainFollowsTheEnvironmentAndNoneComesBack) {
  BackendSettings settings;
  settings.productionDomain = "house.example";
  settings.loginEndPoint = "https://house.example/login?next=https://house.example/";
  settings.usernameAvailableEndPoint = settings.familyServiceRoute = "https://house.example/a";
  settings.cdnEndpoint = "https://cdn.house.example/";
  settings.oauthSettings->tokenEndpoint = "https://house.example/token";
  BackendSettings qa = settings.Copy();
  qa.SetEnvironment(BackendEnvironment::qa);
  EXPECT_EQ(qa.loginEndPoint, "https://house-qa.example/login?next=https://house-qa.example/");
  EXPECT_EQ(qa.TokenEndPoint(), "https://house-qa.example/token");
  EXPECT_EQ(settings.TokenEndPoint(), "https://house.example/token");
  EXPECT_EQ(qa.usernameAvailableEndPoint, "https://house.example/a");
  EXPECT_EQ(qa.familyServiceRoute, "https://house.example/a");
  EXPECT_EQ(qa.cdnEndpoint, "https://cdn.house.example/");
  qa.SetEnvironment(BackendEnvironment::production);
  EXPECT_EQ(qa.TokenEndPoint(), "https://house-qa.example/token");
  settings.SetEnvironment(BackendEnvironment::stage);
  EXPECT_EQ(settings.cdnEndpoint, "https://cdn.house-stage.example/");
}

TEST(BackendSettingsTest, EnvironmentsAreFoundByNameAndNumber) {
  EXPECT_EQ(FindEnvironment("qa"), BackendEnvironment::qa);
  EXPECT_EQ(FindEnvironment("4"), BackendEnvironment::stub);
  for (const char* name : {"", "QA", "5", "-1", "4x"}) EXPECT_FALSE(FindEnvironment(name)) << name;
}

TEST(DateTimeExtensionsTest, CountsWholeMillisecondsAndBack) {
  using engine::DateTime;
  const DateTime begin({.year = 1970, .month = 1, .day = 1, .fraction = 15'000},
                       DateTime::Kind::Utc);
  EXPECT_EQ(DateTimeExtensions::ToUnixTimestampMilliseconds(begin), 1);
  EXPECT_EQ(DateTimeExtensions::ToUnixTimestampMilliseconds(begin.ToLocal()), 1);
  const DateTime later = DateTimeExtensions::UnixTimeStampToDateTime(1'766'478'600'000);
  EXPECT_EQ(later.kind, DateTime::Kind::Local);
  EXPECT_EQ(later.ToUtc().ToIso(), "2025-12-23T08:30:00.0000000Z");
  EXPECT_EQ(DateTimeExtensions::UnixTimeStampToDateTime(INT64_MAX).ToUtc().Parts().year, 9999);
}

/// One device.
struct FamilySessionTest : testing::Test {
  struct Keys : app::storage::ISecureKeyStore {
    std::optional<std::string> key = std::string(engine::encryptionKeySize, 'k');
    std::optional<std::string> Key() override { return key; }
  };
  const std::shared_ptr<Keys> keys = std::make_shared<Keys>();
  const std::shared_ptr<app::storage::IDataStorage> storage =
      std::make_shared<app::storage::MemoryDataStorage>();
  std::vector<std::string> told;  // who is logged in now

  std::shared_ptr<Session> Begin() {
    const auto session = engine::Object::Make<Session>(storage, keys);
    session->OnUserIdModified.Add(session.get(), [this](const std::optional<std::string>& id) {
      told.push_back(id.value_or(""));
    });
    return session;
  }
  static UserData Parent(const std::string& uuid) {
    return {{.uuid = uuid, .username = "stub_user_1"}};
  }
};

TEST_F(FamilySessionTest, ALoginComesBackAtTheNextStartAndIsNowhereInTheClear) {
  const auto session = Begin();
  session->Data.GenerateDefaultUserId();
  for (int times = 0; times < 2; times++) session->Save();
  EXPECT_EQ(session->Data.defaultUserId.size(), 41u);
  EXPECT_EQ(told, std::vector{session->Data.defaultUserId});
  session->Data.userData = Parent("7");
  session->Data.token.emplace().access_token = "a secret";
  session->Save();
  session->Save();
  EXPECT_EQ(told.back(), "7");
  EXPECT_EQ(told.size(), 2u);
  EXPECT_EQ(storage->GetString("Session")->find("secret"), std::string::npos);
  EXPECT_EQ(session->ToString().find("secret"), std::string::npos);

  const auto next = Begin();
  EXPECT_EQ(next->AuthorizationToken()->access_token, "a secret");
  EXPECT_TRUE(next->Data.IsStubUser());
  next->Delete();
  EXPECT_FALSE(next->Data.userId());
  next->Save();
  next->Data.GenerateDefaultUserId();
  next->Save();
  EXPECT_EQ(told.back(), next->Data.defaultUserId) << "nobody is in, but under another name";
}

TEST_F(FamilySessionTest, ALoginIsOnTheDiskAtOnceAndNeverHalf) {
  const auto store = std::make_shared<FamilyStore>("Test");
  const auto session = engine::Object::Make<Session>(store, keys);
  const auto written = [] {
    return engine::ReadFile(engine::PersistentDataPath() / "preferences.json");
  };
  session->Save();
  const std::string before = written();
  EXPECT_NE(before.find("TestSession"), std::string::npos);
  store->Hold();
  session->Data.userData = Parent("7");
  session->Save();
  EXPECT_EQ(written(), before);
  store->Release();
  EXPECT_NE(written(), before);
  store->DeleteKey("Session");
}

TEST_F(FamilySessionTest, WhatCantBeReadIsSetAsideAndNobodyElseLosesAnything) {
  storage->SetString("Profiles", "three children");
  for (const char* broken : {"{\"sessionCount\":", "encrypted:AAAA", ""}) {
    storage->SetString("Session", broken);
    const auto session = Begin();
    EXPECT_FALSE(session->IsStored());
    EXPECT_EQ(storage->GetString("SessionUnreadable"), broken);
    session->Save();
    EXPECT_TRUE(Begin()->IsStored());
  }
  const auto key = std::exchange(keys->key, std::nullopt);
  Begin()->Save();
  keys->key = key;
  EXPECT_TRUE(Begin()->IsStored()) << "while no key can be had";
  Begin()->Delete();
  EXPECT_EQ(storage->GetString("Profiles"), "three children");
}

TEST(FamilyInstallerTest, MakesOneManagerWhoseServicesWork) {
  FamilyVisit visit;
  auto& manager = visit.Manager();
  EXPECT_EQ(&frame::InstallFamily(), &manager);
  EXPECT_TRUE(visit.Until([&] { return manager.Initialized(); }, 1));
  EXPECT_TRUE(manager.IsInternetReachable());
  EXPECT_EQ(manager.LocalizeText("retry"), "Try again");
  EXPECT_FALSE(manager.LocalizeText("nobody knows this"));
  EXPECT_TRUE(manager.Settings->XWumbaTracking().starts_with("Platform/"));
}

TEST(FamilyInstallerTest, AGameThatTellsNothingOfItselfIsNamedAsTheFault) {
  const auto install = [](auto&) {
    engine::Scene::Application()->container.Unbind<WumbaFamilyProductSettings>();
    EXPECT_THROW(frame::InstallFamily(), engine::Exception);
  };
  engine::Rehearsal rehearsal("FamilyCharacters", {.bindings = install});
  EXPECT_FALSE(WumbaFamilyManager::Instance());
}

TEST(FamilyInstallerTest, OnlyPhonesComeBackFromTheLoginByALink) {
  using enum engine::Device::Platform;
  auto& platform = engine::Device::Present().platform;
  const engine::Finally back([&, before = platform] { platform = before; });
  for (const auto each : {Linux, Windows, Android}) {
    platform = each;
    engine::Rehearsal rehearsal(
        "FamilyCharacters", {.bindings = [](auto&) {
          auto& product =
              engine::Scene::Application()->container.Need<WumbaFamilyProductSettings>();
          product.backendSettings.oauthSettings->redirectUri = "http://127.0.0.1:1/";
          product.oauthRedirectUriMobile = "game://login";
          frame::InstallFamily();
        }});
    EXPECT_EQ(WumbaFamilyManager::Need().BackendSettings().oauthSettings->redirectUri,
              each == Android ? "game://login" : "http://127.0.0.1:1/");
  }
}

TEST(FamilyInstallerTest, TellsOthersWhetherAnybodyIsLoggedIn) {
  const engine::Finally forgotten([] { engine::preferences.DeleteAll(); });
  FamilyVisit visit;
  const LoggedInStatusProvider status(visit.Manager());
  EXPECT_FALSE(status.IsUserLoggedIn() || status.IsStubUser());
  visit.Await(visit.Manager().LoginService->CreateStubUser());
  EXPECT_TRUE(status.IsUserLoggedIn());
  visit.Manager().Session->Data.userData = UserData{{.username = "stub_user_1"}};
  EXPECT_TRUE(status.IsStubUser());
}

TEST(BrowserDialogTest, EndsWithWhoeverHasSeenThePage) {
  const backend::browser::PlayedBrowser browser;
  FamilyVisit visit;
  const auto seen = RequestBrowserDialog(*visit.Manager().UserDialogManager, "https://a.example");
  visit.Seconds(.5);
  EXPECT_EQ(browser->opened, std::vector<std::string>{"https://a.example"});
  EXPECT_FALSE(seen.Ended() || browser->dismissed);
  app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>().Give(0);
  EXPECT_EQ(visit.Await(seen), BrowserDialogResult::ClosedByUser);
  EXPECT_EQ(browser->dismissed, 1);
  EXPECT_EQ(visit.TakeEvents("Browser Dialog "), (std::vector<std::string>{"Shown", "Closed"}));
}

TEST(FamilyInstallerTest, OnlyAStoredLoginOfAnotherEnvironmentIsForgotten) {
  const engine::Finally forgotten([] {
    engine::preferences.DeleteAll();
    engine::preferences.Save();
  });
  engine::preferences.Set("saved-locale", "sv");
  const std::string kids = R"({"profiles":[{"id":"7","nickname":"Mia","data":[]}],"current":"7")";
  engine::preferences.Set("WumbaFamilyprofileManagerState", kids + "}");
  const auto isKnown = [] {
    FamilyVisit visit;
    return visit.Manager().Session->Data.sessionCount == 3;
  };
  {
    FamilyVisit visit;
    visit.Manager().Session->Data.sessionCount = 3;
    visit.Manager().Session->Save();
  }
  EXPECT_TRUE(isKnown());
  {
    FamilyVisit visit;
    visit.Manager().Session->Data.backendEnvironment = BackendEnvironment::qa;
    visit.Manager().Session->Save();
  }
  EXPECT_FALSE(isKnown());
  EXPECT_EQ(engine::preferences.Get("saved-locale"), "sv");
  EXPECT_TRUE(engine::preferences.Get("WumbaFamilyprofileManagerState")->starts_with(kids));
}

TEST(FamilyInstallerTest, ItsLogTakesThePlaceOfTheProgramsOwn) {
  engine::Rehearsal run({.bindings = [](engine::Container& container) {
    container.Need<WumbaFamilyProductSettings>().loggerEnabled = true;
    frame::InstallFamily();
  }});
  const auto file = engine::PersistentDataPath() / "data" / "debugger.log";
  engine::WriteFile(file, std::string(2 << 20, '-'));
  engine::Log("Hello");
  const std::string written = engine::ReadFile(file);
  EXPECT_GT(written.size(), 2u << 20) << "its own size counts";
  EXPECT_EQ(written.find("Hello"), written.rfind("Hello"));
}

TEST(UICompatibilityManagerTest, TheGameRestsFromTheFirstToTheLast) {
  struct Count : app::CommandScriptableObject {
    int calls = 0;
    engine::Task<void> Execute(engine::Token, Progress) override {
      calls++;
      co_return;
    }
  };
  const auto before = engine::Object::Make<Count>(), after = engine::Object::Make<Count>();
  const auto modals = engine::Object::Make<UICompatibilityManager>(before, after);
  for (const char* source : {"gate", "gate", "menu"}) modals->ShowUIModal(source);
  EXPECT_EQ(before->calls, 1);
  modals->CloseUIModal("gate");
  EXPECT_EQ(after->calls, 0);
  modals->CloseUIModal("menu");
  EXPECT_EQ(after->calls, 1);

  struct Wait : app::CommandScriptableObject {
    engine::CompletionSource<void> end;
    engine::Task<void> Execute(engine::Token, Progress) override { return end; }
  };
  const auto wait = engine::Object::Make<Wait>();
  const auto slow = engine::Object::Make<UICompatibilityManager>(wait, nullptr);
  for (int i = 0; i < 2; i++) slow->ShowUIModal("gate");
  wait->end.Complete();
  engine::loop.Frame();
  EXPECT_EQ(slow->Sources(), std::vector<std::string>{"gate"});
}

TEST(InternetGateTest, AsksUntilThereIsInternet) {
  FamilyVisit visit;
  auto& manager = visit.Manager();
  visit.Seconds(.5);
  bool isOnline = false;
  int reached = 0;
  manager.InternetReachabilityProvider =
      std::make_shared<InternetReachabilityProvider>([&] { return isOnline; });
  const auto reach = [&] { reached++; };
  manager.InternetGate->EnsureInternetReachable(reach, false);
  const auto answer = [&] {
    visit.Seconds(.5);
    app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>().Give(0);
    visit.Seconds(.5);
  };
  answer();
  EXPECT_EQ(reached, 0);
  isOnline = true;
  answer();
  EXPECT_EQ(reached, 1);
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
  manager.InternetGate->EnsureInternetReachable(reach, true);
  EXPECT_EQ(reached, 2);
  isOnline = false;
  manager.InternetGate->EnsureInternetReachable(reach, true);
  visit.Seconds(.5);
  EXPECT_EQ(app::look::Modal::AllOn().size(), 1u);
  manager.InternetGate->Dispose();
  visit.Seconds(.5);
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
}

}  // namespace
}  // namespace family::core
