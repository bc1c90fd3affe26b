// The ways between the family's screens, and into the game.
#include "app/look/dialogs.h"
#include "cloudsync/synchronization/synchronizer_test.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/login_service.h"
#include "family/visit_test.h"

namespace family::core {
namespace {
using engine::Scene;
using engine::Task;

/// A game that can't begin as often as the test says.
struct Sessions : app::ProfileSessionManager {
  struct Session : app::ProfileSession {
    int& failures;
    Session(app::ProfilePtr profile, int& failures)
        : ProfileSession(std::move(profile)), failures(failures) {}
    Task<app::PlaySessionPtr> Start() override {
      if (failures && failures--) throw engine::IOException("The disk is gone");
      Setup();
      co_await Scene::Load("FamilyCharacters")->opened;
      co_return playSession;
    }
    Task<app::PlaySessionPtr> Reload() override { return Start(); }
    Task<app::PlaySessionPtr> Quit() override { return TearDown(); }
  };
  int failures = 0, begun = 0;

  using ProfileSessionManager::ProfileSessionManager;
  app::ProfileSessionPtr CreateProfileContext(app::ProfilePtr profile) override {
    begun++;
    return std::make_shared<Session>(std::move(profile), failures);
  }
};

/// A server that never answers.
struct SilentProfiles : cloudsync::profiles::SyncProfileManager {
  using SyncProfileManager::SyncProfileManager;
  ProfileTask Synchronize(app::ProfilePtr, engine::Token) override {
    return engine::CompletionSource<app::ProfilePtr>();
  }
};

struct NavigationTest : engine::FilesTest {
  NavigationTest() {
    engine::preferences.DeleteAll();
    visit.emplace("FamilyCharacters");
    manager = &visit->Manager();
    manager->ProfileSessionManager = sessions;
    Scene::onLoaded.Add(sessions.get(),
                        [this](Scene& scene, auto) { opened.push_back(scene.Name()); });
  }
  app::look::Dialog* Question() {
    visit->Seconds(1);
    const auto open = app::look::Modal::AllOn();
    return open.empty() ? nullptr : &open.back()->node.Need<app::look::Dialog>();
  }

  std::optional<FamilyVisit> visit;
  WumbaFamilyManager* manager;
  const std::shared_ptr<Sessions> sessions =
      engine::Object::Make<Sessions>(std::make_shared<app::ProfileManager>(10));
  std::vector<std::string> opened;
};

TEST_F(NavigationTest, WhileOneWayIsGoneOthersAreIgnored) {
  manager->GoToLaunchpadMenu(true);
  manager->GoToLaunchpadMenu(true);
  manager->GoToIslandsOverview();
  manager->GoToGame(true);
  visit->Seconds(3);
  EXPECT_EQ(opened, std::vector<std::string>{"WumbaFamilyLaunchpad"});
  manager->GoToIslandsOverview();
  visit->Seconds(.2);
  EXPECT_EQ(opened.back(), "WumbaFamilyIslandsOverview");
}

TEST_F(NavigationTest, WhatFailsUncoversTheScreenAndCanBeTriedAgain) {
  sessions->failures = 1;
  const auto game = manager->GoToGameWithoutKid();
  game.Ignore();
  auto* question = Question();
  ASSERT_TRUE(question);
  EXPECT_TRUE(game.Ended() && !game.Succeeded());
  EXPECT_FALSE(Scene::Application()->root.FindChild("FamilyCover"));
  EXPECT_TRUE(opened.empty());
  question->Give(0);
  visit->Seconds(2);
  EXPECT_EQ(opened, std::vector<std::string>{"FamilyCharacters"});
  EXPECT_EQ(Question(), nullptr);
  visit->TakeLog();
}

TEST_F(NavigationTest, WhoeverHasLeftTheGameNoLongerPlays) {
  for (const std::string scene : {"WumbaFamilyLaunchpad", "WumbaSettingsPage"}) {
    visit->Await(manager->GoToGameWithoutKid());
    ASSERT_TRUE(sessions->GetCurrent());
    scene == "WumbaSettingsPage" ? manager->GoToSettingMenu() : manager->GoToLaunchpadMenu(true);
    visit->Seconds(2);
    EXPECT_EQ(opened.back(), scene);
    EXPECT_FALSE(sessions->GetCurrent()) << "Newer progress could not come";
  }
}

TEST_F(NavigationTest, ASilentServerKeepsNobodyFromPlaying) {
  visit->Await(manager->LoginService->CreateStubUser());
  using namespace cloudsync::synchronization;
  const auto make = [](const app::ProfilePtr& kid) {
    return engine::Object::Make<ToldSynchronizer>(kid);
  };
  manager->ProfileSynchronizerManager = engine::Object::Make<ProfileSynchronizerManager>(
      std::make_shared<app::FuncFactory<SynchronizerPtr, app::ProfilePtr>>(make));
  const auto profiles = engine::Object::Make<SilentProfiles>(
      std::make_shared<app::ProfileManager>(10), nullptr, manager->ProfileSynchronizerManager);
  profiles->AddAndSelect(std::make_shared<app::Profile>("7", "Ann"));
  manager->ProfileManager = profiles;
  const auto cloud = manager->ProfileSynchronizerManager->TryGet(*profiles->Current());
  const auto request = Synchronize(*cloud);
  manager->GoToGame(true);
  visit->Seconds(app::longestSilence - 1);
  EXPECT_TRUE(opened.empty());
  visit->Seconds(2);
  EXPECT_EQ(opened, std::vector<std::string>{"FamilyCharacters"});
  EXPECT_TRUE(sessions->Get(*profiles->Current())->IsPlaying());

  dynamic_cast<ToldSynchronizer&>(*cloud).Answer();
  manager->GoToGame(true);
  visit->Seconds(app::longestWait - 1);
  EXPECT_EQ(opened.size(), 1) << "a slow server isn't silent";
  visit->Seconds(2);
  EXPECT_EQ(opened.size(), 2);
  dynamic_cast<ToldSynchronizer&>(*cloud).End(SynchronizationState::Synchronized);
  visit->Await(request);
}

}  // namespace
}  // namespace family::core
