#include <gtest/gtest.h>

#include "accounts/profiles/profile_start_command.h"
#include "app/analytics/analytics.h"
#include "app/look/dialogs.h"
#include "app/profiles/profile_file.h"
#include "app/storage/data_persistence_object_model.h"
#include "app/storage/memory_data_storage.h"
#include "context/data_storages.h"
#include "context/profile_context.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace context {
using namespace app;
namespace {

using engine::Scene;

struct ContextTest : engine::FilesTest {
  static std::shared_ptr<storage::DataPersistenceObjectModel> Stored(
      const std::filesystem::path& file) {
    auto model = std::make_shared<storage::DataPersistenceObjectModel>();
    engine::ReadJson(engine::ReadFile(file), *model);
    return model;
  }
};

TEST_F(ContextTest, TheProfileSceneAloneLandsInTheHub) {
  {
    engine::Rehearsal rehearsal("ScProfile");
    ASSERT_TRUE(rehearsal.Until([] { return Scene::Find("ScHub") != nullptr; }, 2));
    EXPECT_EQ(Scene::Active()->Name(), "ScHub");
    auto& hub = Scene::Find("ScHub")->container;
    EXPECT_EQ(hub.Need<IProfile>().Id(), "auto");
    hub.Need<storage::IFullDataStorage>("Profile").SetString("test", "kept");
    engine::application.Pause(true);
    rehearsal.Frames(1);
    EXPECT_TRUE(Stored(ProfileFile("auto"))->GetData().contains("test")) << "put away is stored";
    engine::application.Pause(false);
    hub.Need<storage::IFullDataStorage>("Profile").SetString("test", "at the end");
  }
  const auto stored = Stored(ProfileFile("auto"));
  EXPECT_EQ(stored->GetOrCreate<storage::StringWrapper>("test")->wrapped, "at the end");
  EXPECT_EQ(stored->GetOrCreate<AppVersion>("appVersionData")->runtime, GetBuildVersion());
  EXPECT_TRUE(Stored(folder / "data" / "app.json")->GetData().contains("appVersionData"));
}

/// The file of the program is broken: all profiles stay.
TEST_F(ContextTest, ABrokenFileCostsNoProfile) {
  engine::WriteFile(folder / "data" / "app.json", "{\"dataKeys\":[\"appVer");
  engine::WriteFile(ProfileFile("7"), "{}");
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  EXPECT_TRUE(exists(ProfileFile("7")));
  EXPECT_TRUE(exists(folder / "data" / "app.json.broken"));
  rehearsal.TakeLog();
}

/// Where older data than that of this very version can't be used.
TEST_F(ContextTest, ARecordOfVersionsThatCantBeReadCostsNothing) {
  struct Case {
    const char* what;
    std::function<void(storage::IFullDataStorage&)> spoil;
    bool isCleared;
  };
  const std::string& key = AppVersionStorer::appVersionDataKey;
  for (auto& [what, spoil, isCleared] :
       {Case{"missing", [](auto&) {}, true},
        {"older", [&](auto& store) { store.Set(key, std::make_shared<AppVersion>()); }, true},
        {"empty", [&](auto& store) { store.Set(key, nullptr); }, false},
        {"of another class", [&](auto& store) { store.SetString(key, "0.1.0"); }, false}}) {
    const auto store = std::make_shared<storage::MemoryDataStorage>();
    store->SetString("progress", "*");
    spoil(*store);
    engine::Rehearsal rehearsal(engine::SceneSetup{.bindings = [&](engine::Container& container) {
      container.Bind<storage::IFullDataStorage>(store).Named("Profile");
      container.Bind<storage::IFullDataStorage>(store).OnlyFor<storage::Storer>();
      container.Bind(std::make_shared<AppVersionStorageUpgrader::Settings>(
          AppVersionStorageUpgrader::Settings{.latestCompatibleVersion = GetBuildVersion()}));
      BindVersion<ClearModelStorageUpgrader>(container);
    }});
    EXPECT_EQ(store->HasKey("progress"), !isCleared) << what;
    EXPECT_EQ(store->Get<AppVersion>(key)->runtime, GetBuildVersion()) << what;
    rehearsal.TakeLog();
  }
}

/// A folder lies in its place, as a right could be missing.
TEST_F(ContextTest, TheGameEndsAtOnceWithoutAProfileThatIsThere) {
  std::filesystem::create_directories(ProfileFile("auto"));
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  const auto begin = std::chrono::steady_clock::now();
  const auto opened = Scene::Load("ScProfile")->opened;
  rehearsal.Frames(2);
  EXPECT_THROW(opened.Get(), engine::InvalidOperationException);
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(4));
  EXPECT_TRUE(engine::application.IsQuitting());
  EXPECT_TRUE(std::exchange(endsWithoutStore, false));
  rehearsal.TakeLog();
}

TEST_F(ContextTest, TheHubSaysOnceThatNothingCanBeStored) {
  engine::Rehearsal rehearsal("ScProfile");
  rehearsal.Until([] { return Scene::Find("ScHub") != nullptr; });
  rehearsal.FollowNewest();
  auto& store = Scene::Find("ScHub")->container.Need<storage::IFullDataStorage>("Profile");
  const auto file = ProfileFile("auto");
  engine::DeleteFile(file);
  std::filesystem::create_directory(file);  // in its way, like a full disk
  const auto say = [&] {
    store.SetString("stars", "*");
    engine::application.Pause(true);
    rehearsal.Frames(1);
    engine::application.Pause(false);
    rehearsal.Seconds(1);
    return rehearsal.GetScene().root.FindBelow<look::Dialog>() != nullptr;
  };
  EXPECT_TRUE(say());
  rehearsal.Tap("Answer1");
  rehearsal.Seconds(1);
  EXPECT_FALSE(say());
  std::filesystem::remove(file);
  say();
  EXPECT_TRUE(Stored(file)->GetData().contains("stars")) << "it is tried again";
  rehearsal.TakeLog();
}

/// On the way to the hub.
TEST_F(ContextTest, TheHubSaysNothingOfWhatCouldBeStoredAfterAll) {
  for (const bool hasRoom : {true, false}) {
    engine::Rehearsal rehearsal("ScProfile", {.bindings = [](engine::Container& container) {
                                  container.Bind(std::make_shared<FirstScreen>("ScStoryline"));
                                }});
    rehearsal.Until([] { return Scene::Find("ScStoryline") != nullptr; });
    rehearsal.FollowNewest();
    Scene::Find("ScProfile")
        ->container.Need<storage::IFullDataStorage>("Profile")
        .SetString("stars", hasRoom ? "*" : "**");
    const auto file = ProfileFile("auto");
    engine::DeleteFile(file);
    std::filesystem::create_directory(file);  // in its way, like a full disk
    engine::application.Pause(true);
    rehearsal.Frames(1);
    engine::application.Pause(false);
    if (hasRoom) std::filesystem::remove(file);
    rehearsal.PressBack();
    rehearsal.Until([] { return Scene::Find("ScHub") != nullptr; });
    rehearsal.Seconds(1);
    EXPECT_EQ(Scene::Find("ScHub")->root.FindBelow<look::Dialog>() != nullptr, !hasRoom);
    rehearsal.TakeLog();
    std::filesystem::remove(file);
  }
}

TEST_F(ContextTest, TheHubSaysOnceThatSomethingWasLost) {
  for (int day = 0; day < 2; day++) {
    engine::Rehearsal rehearsal("ScProfile");
    rehearsal.Until([] { return Scene::Find("ScHub") != nullptr; });
    Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>().SetBrainCount(
        day);
  }
  engine::WriteFile(ProfileFile("auto"), "half a fi");
  for (const bool isNew : {true, false}) {
    engine::Rehearsal rehearsal("ScProfile");
    rehearsal.Until([] { return Scene::Find("ScHub") != nullptr; });
    rehearsal.Seconds(1);
    EXPECT_EQ(Scene::Find("ScHub")->root.FindBelow<look::Dialog>() != nullptr, isNew);
  }
}

TEST_F(ContextTest, ProfilesPlayOneAfterTheOther) {
  const auto manager = std::make_shared<ProfileManager>(2);
  const auto sessions = engine::Object::Make<ProfileSessionManagerStub>(manager);
  sessions->Initialize();
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  auto& application = Scene::Application()->container;
  application.Bind<IProfileSessionManager>(sessions);
  const auto start = engine::Object::Make<accounts::profiles::ProfileStartCommand>();
  application.Inject(*start);
  const auto play = [&](const std::string& id) {
    sessions->Start(std::make_shared<Profile>(id));
    const auto started = start->Execute({}, {});
    ASSERT_TRUE(rehearsal.Until([&] { return started.Ended(); }, 3));
    started.Get();
    EXPECT_EQ(Scene::Find("ScHub")->container.Need<IProfile>().Id(), id);
  };
  for (std::string id : {"Zoë", "Zoë", "8"}) {
    play(id);
    auto& store = Scene::Find("ScHub")->container.Need<storage::IFullDataStorage>("Profile");
    const auto before = store.GetString("name").value_or("");
    EXPECT_EQ(before.size(), id == "8" ? 0 : before.size());
    store.SetString("name", before + id);
    auto& learner = Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>();
    EXPECT_EQ(learner.BrainCount(), before.size());
    learner.SetBrainCount(int(before.size() + id.size()));
  }
  EXPECT_EQ(Stored(ProfileFile("Zoë"))->GetOrCreate<storage::StringWrapper>("name")->wrapped,
            "ZoëZoë");
  sessions->Start(std::make_shared<Profile>("../8"));
  const auto refused = start->Execute({}, {});
  rehearsal.Frames(20);
  EXPECT_THROW(refused.Get(), engine::ArgumentException);
  EXPECT_EQ(Scene::Find("ScProfile")->container.Need<IProfile>().Id(), "8") << "it plays on";
  sessions->Dispose();
}

TEST_F(ContextTest, AProfileOpensOverItself) {
  {
    engine::Rehearsal rehearsal("ScProfile");
    const auto store = [] {
      return Scene::Find("ScProfile")->container.Find<storage::IFullDataStorage>("Profile");
    };
    const auto learner = []() -> auto& {
      return Scene::Find("ScProfile")->container.Need<core::IProgressionMultiplicationTable>();
    };
    for (int times = 0; times < 3; times++) {
      store()->SetString("stars", store()->GetString("stars").value_or("") + "*");
      learner().SetBrainCount(learner().BrainCount() + 1);
      Scene::Load("ScProfile");
      rehearsal.Frames(10);
    }
    // One that can't open leaves nothing behind that would be saved in place of the next.
    Scene::Load(
        "ScProfile", engine::LoadMode::Single,
        {.lateBindings =
             [](engine::Container&) { throw engine::InvalidOperationException("no luck"); }})
        ->opened.Ignore();
    rehearsal.Frames(10);
    rehearsal.TakeLog();
    Scene::Load("ScProfile");
    rehearsal.Frames(10);
    store()->SetString("stars", *store()->GetString("stars") + "*");
    EXPECT_EQ(learner().BrainCount(), 3);
  }
  EXPECT_EQ(Stored(ProfileFile("auto"))->GetOrCreate<storage::StringWrapper>("stars")->wrapped,
            "****");
}

TEST_F(ContextTest, OnlyOneProfilePlays) {
  {
    engine::Rehearsal rehearsal("ScProfile");
    auto& store = rehearsal.GetScene().container.Need<storage::IFullDataStorage>("Profile");
    const auto second = Scene::Load("ScProfile", engine::LoadMode::Additive)->opened;
    rehearsal.Frames(2);
    second.Get()->Close();
    rehearsal.Frames(2);
    const auto log = rehearsal.TakeLog();
    EXPECT_TRUE(std::ranges::any_of(log, [](auto& entry) {
      return entry.text.find("We only support one single profile context") != std::string::npos;
    }));
    store.SetString("stars", "*");
  }
  EXPECT_EQ(Stored(ProfileFile("auto"))->GetOrCreate<storage::StringWrapper>("stars")->wrapped, "*")
      << "the first is still stored";
}

}  // namespace
}  // namespace context
