#include "app/storage/data_storage_manager.h"

#include <gtest/gtest.h>

#include "app/storage/memory_data_storage.h"
#include "engine/application.h"
#include "engine/rehearsal.h"

namespace app::storage {
namespace {
using engine::application;
using engine::Rehearsal;

/// Tells what is done with it, and fails as it is told.
class Notebook : public MemoryDataStorage {
 public:
  Notebook(std::string id, std::string& told) : id(std::move(id)), told(told) {}
  std::string ToString() const override { return id; }
  void Save() override {
    told += "save " + id + " ";
    if (fault) throw engine::IOException("No space left");
  }
  void Load() override {
    told += "load " + id + " ";
    if (loads < faults.size()) faults[loads++]();
  }

  bool fault = false;
  std::vector<std::function<void()>> faults;

 private:
  const std::string id;
  std::string& told;
  size_t loads = 0;
};

template <class Error>
void Throw() {
  throw Error("why");
}

class StorageManagers : public testing::Test {
 protected:
  StorageManagers() {
    manager.sleep = [this](std::chrono::seconds time) {
      told += "sleep " + std::to_string(time.count()) + " ";
    };
    manager.onDataModelPersisted.Add(
        &manager, [this](const std::string& id, IFullDataStorage&) { told += id + " saved "; });
  }
  std::shared_ptr<Notebook> Add(const std::string& id) {
    auto store = std::make_shared<Notebook>(id, told);
    manager.Add(store, id, false);
    return store;
  }
  std::string Take() { return std::exchange(told, ""); }

  std::string told;
  std::shared_ptr<DataStorageManager::Settings> settings =
      std::make_shared<DataStorageManager::Settings>(DataStorageManager::Settings{
          .persistOnUnloadedScenes = {{"Game"}}, .persistOnLoadedScenes = {{"ScHub"}}});
  Rehearsal rehearsal{
      engine::SceneSetup{.name = "Start", .bindings = [this](engine::Container& container) {
                           container.Install<DataStorageManagerInstaller>(settings);
                         }}};
  DataStorageManager& manager = rehearsal.GetScene().container.Need<DataStorageManager>();
};

TEST_F(StorageManagers, WriteWhatHasChangedWhenTheGameIsPutAway) {
  const auto ada = Add("Ada"), app = Add("App");
  engine::Ref<engine::Scene> game;
  auto open = [&](const std::string& name) {
    const auto opening = engine::Scene::Open({.name = name});
    rehearsal.Frames(3);
    game = opening.Get();
  };
  struct Case {
    const char* what;
    std::function<void()> happens;
    bool isWritten;
  };
  const Case cases[] = {
      {"focus lost", [] { application.Focus(false); }, true},
      {"focus back", [] { application.Focus(true); }, false},
      {"paused", [] { application.Pause(true); }, true},
      {"resumed", [] { application.Pause(false); }, false},
      {"another scene", [&] { open("Game"); }, false},
      {"a listed scene closed", [&] { game->Close(), rehearsal.Frames(2); }, true},
      {"a listed scene", [&] { open("ScHub"); }, true},
      {"quit",
       [] {
         application.onQuit();
         engine::Flow::RunReady();
       },
       true},
  };
  for (auto& [what, happens, isWritten] : cases) {
    ada->SetString("key", what);
    happens();
    EXPECT_EQ(Take(), isWritten ? "save Ada Ada saved " : "") << what;
    manager.PersistChanges();
    EXPECT_EQ(Take(), isWritten ? "" : "save Ada Ada saved ") << what;
  }
}

TEST_F(StorageManagers, WriteWhatOthersPutInAtTheLastMoment) {
  const auto ada = Add("Ada");
  application.onPause.Add(&manager, [&](bool) {
    ada->SetString("stage", "won");
    throw engine::Exception("a handler fails");
  });
  application.Pause(true);
  EXPECT_EQ(Take(), "save Ada Ada saved ");
  application.Pause(false);
  rehearsal.TakeLog();
}

TEST_F(StorageManagers, TryAgainWhatCouldntBeWritten) {
  const auto ada = Add("Ada"), ben = Add("Ben");
  ada->SetString("key", "value");
  ben->SetString("key", "value");
  ada->fault = true;
  manager.PersistChanges();
  EXPECT_EQ(Take(), "save Ada save Ben Ben saved ");
  EXPECT_EQ(rehearsal.TakeLog().back().text, "IOException: No space left");
  ada->fault = false;
  manager.SetEnabled("Ada", false);
  manager.PersistChanges();
  EXPECT_EQ(Take(), "");
  manager.SetEnabled("Ada", true);
  manager.PersistChanges();
  EXPECT_EQ(Take(), "save Ada Ada saved ");

  manager.SetDirty("Ben", true);
  manager.Remove("Ben");
  manager.Remove(*ada);
  EXPECT_EQ(Take(), "save Ben Ben saved ");
  ada->SetString("key", "other");
  EXPECT_FALSE(manager.IsDirty("Ada"));
}

/// Children change while a disk is full, or go through the menus and come back.
TEST_F(StorageManagers, ForgetNothingThatHadNoRoomWhenItsSceneClosed) {
  const auto leave = [&] {
    const auto ada = Add("Ada");
    ada->SetString("stars", "7");
    ada->fault = true;
    manager.Remove("Ada");
    rehearsal.TakeLog();
    Take();
    return ada;
  };
  leave();
  const auto next = std::make_shared<Notebook>("Ada", told);
  manager.InitializeAndAdd(next, "Ada");
  EXPECT_EQ(next->GetString("stars"), "7");
  manager.Remove("Ada");
  EXPECT_EQ(Take(), "load Ada save Ada Ada saved ");

  leave()->fault = false;
  manager.PersistChanges();
  EXPECT_EQ(Take(), "save Ada Ada saved ");
  EXPECT_FALSE(manager.Contains("Ada"));

  for (auto forget : {&DataStorageManager::SetEnabled, &DataStorageManager::SetDirty}) {
    leave();
    (manager.*forget)("Ada", false);  // somebody has replaced or deleted the file
    EXPECT_FALSE(Add("Ada")->HasKey("stars"));
    manager.Remove("Ada");
  }
}

TEST_F(StorageManagers, BearAnyFile) {
  using namespace engine;
  struct Case {
    std::vector<std::function<void()>> faults;
    std::string does;
    bool isAdded = true, quits = false;
  };
  const Case cases[] = {
      {{}, "load A "},
      {{Throw<DirectoryNotFoundException>}, "load A "},
      {{Throw<FileNotFoundException>}, "load A "},
      {{Throw<ArgumentException>}, "load A "},
      {{Throw<InvalidOperationException>}, "load A "},
      {{Throw<IOException>}, "load A sleep 5 load A "},
      {{Throw<IOException>, Throw<IOException>}, "load A sleep 5 load A ", false},
      {{Throw<std::runtime_error>}, "load A ", false, true},
  };
  for (auto& [faults, does, isAdded, quits] : cases) {
    const auto store = std::make_shared<Notebook>("A", told);
    store->faults = faults;
    if (isAdded)
      manager.InitializeAndAdd(store, "A");
    else
      EXPECT_ANY_THROW(manager.InitializeAndAdd(store, "A"));
    manager.InitializeAndAdd(Add("A"), "A");
    EXPECT_EQ(Take(), does);
    EXPECT_EQ(manager.Contains(*store), isAdded);
    EXPECT_EQ(application.IsQuitting(), quits);
    manager.Remove("A");
    rehearsal.TakeLog();
  }
}

TEST_F(StorageManagers, KnowAStoreAsLongAsItsSceneIsOpen) {
  const auto store = std::make_shared<Notebook>("Ada", told);
  const auto proxy = engine::Object::Make<DataStorageManagerScriptableProxy>();
  proxy->PersistChanges();
  proxy->SetImplementation(&manager);
  proxy->onDataModelPersisted.Add(
      proxy.get(), [this](const std::string&, IFullDataStorage&) { told += "(commit) "; });
  const auto opening =
      engine::Scene::Open({.name = "Profile",
                           .under = {rehearsal.GetScene()},
                           .bindings = [&](engine::Container& container) {
                             container.Bind<IFullDataStorage>(store);
                             container.BindNew<DataStorageManagerAdderAndRemover,
                                               engine::IInitialize, engine::ILateDispose>();
                           }});
  rehearsal.Frames(3);
  EXPECT_EQ(Take(), "load Ada ");
  EXPECT_EQ(proxy->Get("Ada"), store);
  store->SetString("key", "value");
  opening.Get()->Close();
  rehearsal.Frames(3);
  EXPECT_EQ(Take(), "save Ada Ada saved (commit) ");
  EXPECT_EQ(proxy->Get("Ada"), nullptr);
}

}  // namespace
}  // namespace app::storage
