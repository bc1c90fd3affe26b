#include <gtest/gtest.h>

#include "app/profiles/profile_file.h"
#include "app/storage/file_base_data_storage.h"
#include "app/storage/recovery.h"
#include "app/storage/storer.h"
#include "app/versions/app_version_storer.h"
#include "context/profile_file_migration.h"
#include "context/profile_state_manager.h"
#include "core/activities/activity_play_info.h"
#include "core/inventories/inventory.h"
#include "core/modes/challenge_mode_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/earlier_file.h"
#include "engine/errors_test.h"
#include "engine/files_test.h"
#include "engine/random.h"
#include "engine/rehearsal.h"

namespace context {
using namespace app;
namespace {

using engine::ErrorOf;
using storage::DataPersistenceObjectModel;

/// A child with so many brains.
std::string Progress(int brains, int version = 0,
                     std::shared_ptr<storage::StringWrapper> more = {}) {
  DataPersistenceObjectModel model;
  if (more) model.GetData()["more"] = more;
  auto learner = std::make_shared<core::ProgressionMultiplicationTable>();
  learner->SetBrainCount(brains);
  learner->SetVersion(version);
  model.GetData()["progressionData"] = learner;
  return engine::ToJson(model);
}

ProfileCommit CommitOf(const std::string& text) {
  auto model = engine::FromJson<DataPersistenceObjectModel>(text);
  return ProfileCommit(model);
}

struct Told : ICommit {
  std::string data;
  MetadataMap metadata;
  const std::string& Data() const override { return data; }
  const MetadataMap& Metadata() const override { return metadata; }
  int CompareTo(const ICommit&) const override { return 0; }
};

TEST(Commits, WinByBeginningThenByProgress) {
  const auto compare = [](auto&& one, auto&& other) { return one.CompareTo(other); };
  EXPECT_EQ(compare(CommitOf(Progress(5)), CommitOf(Progress(5))), 0);
  EXPECT_EQ(compare(CommitOf(Progress(6)), CommitOf(Progress(5))), -1);
  EXPECT_EQ(compare(CommitOf(Progress(6)), CommitOf(Progress(1, 1))), 1);
  Told other;
  EXPECT_EQ(compare(CommitOf(Progress(0)), other), -1) << "no generation counts least";
  other.metadata = {{"data_generation", "0"}, {"progression", "null"}};
  EXPECT_EQ(compare(CommitOf(Progress(0)), other), 0);
  other.metadata["data_generation"] = "soon";
  EXPECT_THROW(compare(CommitOf(Progress(0)), other), engine::FormatException);

  const auto commit = CommitOf(Progress(7, 2));
  EXPECT_EQ(commit.Metadata().begin()->second,
            R"({"brainLevel":0,"brainCount":7,"challengeChapter":0,"challengeCount":0,)"
            R"("trainingModeChallenges":0,"trainingModeHighScoreAverage":0,"inventoryItems":0,)"
            R"("inventoryItemsSeen":0,"dataGeneration":2})");
}

TEST(Commits, KnowWhatWouldBeLostWithThem) {
  const auto learner = std::make_shared<core::ProgressionMultiplicationTable>();
  const auto games = std::make_shared<core::ActivityPlayInfoCollection>();
  const auto inventory = std::make_shared<core::InventoryData>();
  const auto hasProgress = [&] {
    DataPersistenceObjectModel model;
    model.GetData()["progressionData"] = learner;
    model.GetData()["activityInfoDataKey"] = games;
    model.GetData()["inventoryData"] = inventory;
    return HasProgress(ProfileCommit(model));
  };
  inventory->items.push_back({.item = "a gift", .amount = 1});
  const auto game = std::make_shared<core::ActivityPlayInfo>();
  games->infos.push_back(game);
  EXPECT_FALSE(hasProgress());
  game->playCount = 1;
  EXPECT_TRUE(hasProgress());
  game->playCount = 0;
  learner->At({3, 4}).SetProgression(.1f);
  EXPECT_TRUE(hasProgress());
  learner->At({3, 4}).Reset();
  learner->SetBrainCount(1);
  EXPECT_TRUE(hasProgress());
}

struct ProgressTest : engine::FilesTest, IObserver<CommitPtr> {
  engine::Rehearsal rehearsal{engine::SceneSetup{}};
  std::shared_ptr<storage::DataStorageManager> stores =
      engine::Object::Make<storage::DataStorageManager>(
          std::make_shared<storage::DataStorageManager::Settings>());
  std::shared_ptr<ProfileSessionManagerStub::Session> session =
      std::make_shared<ProfileSessionManagerStub::Session>(std::make_shared<Profile>("7", "Ann"));
  std::shared_ptr<ProfileStateManager> state =
      engine::Object::Make<ProfileStateManager>(session, *stores);
  int commits = 0;
  void OnNext(const CommitPtr&) override { commits++; }

  /// The profile's own, with Ann's name written to its file.
  std::shared_ptr<storage::IDataStorage> OpenStore() {
    const auto store = std::make_shared<storage::FileBaseStorageWithId>(
        std::make_shared<storage::ObjectFileStorer>(
            std::make_shared<storage::JsonUtilitySerializor>(), ProfileFile("7")),
        "7");
    stores->InitializeAndAdd(store, "7");
    store->SetString("name", "Ann");
    stores->PersistChanges();
    return store;
  }
};

TEST_F(ProgressTest, IsKeptApartForEachProfile) {
  const ProfilePtr ann = std::make_shared<Profile>("1"), ben = std::make_shared<Profile>("2");
  const auto sessions = engine::Object::Make<ProfileSessionManagerStub>(
      std::make_shared<ProfileManager>(std::vector{ann, ben}));
  ProfileStateManager::Factory factory(*sessions, *stores);
  factory.Create(ann)->SetState(std::make_shared<ProfileCommit>(CommitOf(Progress(3))));
  EXPECT_EQ(factory.Create(ann)->GetState()->Data(), Progress(3));
  EXPECT_NE(factory.Create(ben)->GetState()->Data(), Progress(3));
}

TEST_F(ProgressTest, IsTakenFromTheFileAndPutBack) {
  state->Initialize();
  EXPECT_EQ(state->GetState()->Data(), R"({"dataKeys":[],"dataValues":[]})");
  Told remote;
  remote.data = Progress(30);
  state->SetState(std::make_shared<ProfileCommit>(remote));
  EXPECT_EQ(engine::ReadFile(ProfileFile("7")), Progress(30));

  for (std::string unreadable : {"", "<html>", R"({"message":"Not found"})"}) {
    remote.data = unreadable;
    EXPECT_NE(ErrorOf([&] { state->SetState(std::make_shared<ProfileCommit>(remote)); }), "");
  }
  EXPECT_EQ(engine::ReadFile(ProfileFile("7")), Progress(30));
  EXPECT_EQ(state->GetState()->Data(), Progress(30));

  session->Start();
  EXPECT_EQ(ErrorOf([&] { state->SetState(state->GetState()); }),
            "Profile(7): unable to restore commit during profile play session");
  session->Quit();
  state->SetState(nullptr);
  EXPECT_FALSE(exists(ProfileFile("7")));
  state->Dispose();
}

TEST_F(ProgressTest, IsTakenFromTheSaveBeforeWhereAFileIsBroken) {
  state->Initialize();
  const auto store = OpenStore();
  const std::string before = engine::ReadFile(ProfileFile("7"));
  store->SetString("name", "Anna");
  stores->PersistChanges();
  engine::WriteFile(ProfileFile("7"), "half a fi");
  EXPECT_EQ(state->GetState()->Data(), before);
  engine::WriteFile(OldProfileFile("7"), before);
  state->SetState(nullptr);
  MigrateFromOldProfile("7");
  EXPECT_EQ(state->GetState()->Data(), R"({"dataKeys":[],"dataValues":[]})") << "it is deleted";
  state->Dispose();
}

TEST_F(ProgressTest, IsToldWhileTheProfilePlays) {
  state->Initialize();
  const auto subscription = state->Subscribe(*this);
  const auto store = OpenStore();
  EXPECT_EQ(commits, 0);
  session->Start();
  store->SetString("name", "Anna");
  stores->PersistChanges();
  EXPECT_EQ(commits, 1);
  EXPECT_EQ(state->GetState()->Data(), engine::ReadFile(ProfileFile("7")));
  session->Quit();
  store->SetString("name", "Hannah");  // as stores do when they close
  stores->PersistChanges();
  EXPECT_EQ(commits, 1);
  EXPECT_EQ(state->GetState()->Data(), engine::ReadFile(ProfileFile("7")));
  state->Dispose();
  stores->LateDispose();
}

TEST_F(ProgressTest, IsNotWrittenAgainByAStoreThatIsStillOpen) {
  for (auto& commit :
       {CommitPtr(), CommitPtr(std::make_shared<ProfileCommit>(CommitOf(Progress(3))))}) {
    const auto store = OpenStore();
    state->SetState(commit);
    store->SetString("name", "Anna");
    stores->Remove("7");
    EXPECT_EQ(exists(ProfileFile("7")) ? engine::ReadFile(ProfileFile("7")) : "",
              commit ? Progress(3) : "");
  }
  const auto store = OpenStore();
  session->Start();
  store->SetString("name", "Anna");
  state->SetState(nullptr);
  stores->PersistChanges();
  EXPECT_FALSE(exists(ProfileFile("7"))) << "by a profile that plays on";
}

/// Its scene closes a moment after the play session.
TEST_F(ProgressTest, HasWhatTheChildDidLast) {
  state->Initialize();
  session->Start();
  const auto store = OpenStore();
  const std::string before = state->GetState()->Data();
  store->SetString("name", "Anna");
  EXPECT_EQ(state->GetState()->Data(), before);
  session->Quit();
  EXPECT_NE(state->GetState()->Data().find("Anna"), std::string::npos);
  state->Dispose();
}

TEST_F(ProgressTest, IsTakenFromTheStoreWhileItCanNotBeWritten) {
  state->Initialize();
  const auto store = OpenStore();
  const auto file = ProfileFile("7");
  std::filesystem::remove(file);
  std::filesystem::create_directory(file);  // in its way, like a full disk
  const auto has = [&](const char* name) {
    return state->GetState()->Data().find(name) != std::string::npos;
  };
  const auto subscription = state->Subscribe(*this);
  session->Start();
  store->SetString("name", "Anna");
  stores->PersistChanges();
  EXPECT_EQ(commits, 1) << "the cloud has room for it";
  EXPECT_TRUE(has("Anna"));
  session->Quit();
  EXPECT_TRUE(has("Anna"));
  std::filesystem::remove(file);
  state->SetState(std::make_shared<ProfileCommit>(CommitOf(Progress(3))));
  store->SetString("name", "Hannah");
  EXPECT_EQ(state->GetState()->Data(), Progress(3)) << "its store is replaced";
  rehearsal.TakeLog();
  state->Dispose();
}

/// A full disk is one reason.
TEST_F(ProgressTest, StaysWhereAnotherCanNotBeWritten) {
  OpenStore()->SetString("name", "Anna");
  stores->PersistChanges();
  const auto file = ProfileFile("7"), earlier = engine::EarlierFile(file);
  const std::string before = engine::ReadFile(earlier);
  std::filesystem::remove(file);
  std::filesystem::create_directory(file);  // in its way
  EXPECT_THROW(state->SetState(std::make_shared<ProfileCommit>(CommitOf(Progress(3)))),
               engine::IOException);
  EXPECT_EQ(engine::ReadFile(earlier), before);
}

TEST_F(ProgressTest, MovesToItsFolder) {
  const auto old = [&](const std::string& id) { return folder / ("profile_" + id + ".json"); };
  const std::string equal = Progress(3, 0, std::make_shared<storage::StringWrapper>());
  struct Case {
    std::string old, present, wins;
  };
  for (auto& [oldText, present, wins] : {Case{Progress(3), "", Progress(3)},
                                         {Progress(3), Progress(9), Progress(9)},
                                         {Progress(9), Progress(3), Progress(9)},
                                         {equal, Progress(3), equal},
                                         {"half a fi", Progress(9), Progress(9)},
                                         {"", Progress(9), Progress(9)},
                                         {Progress(3), "half a fi", Progress(3)}}) {
    SCOPED_TRACE(oldText + " and " + present);
    engine::WriteFile(old("7"), oldText);
    if (!present.empty()) engine::WriteFile(ProfileFile("7"), present);
    EXPECT_EQ(MigrateFromOldProfile("7"), ProfileFile("7"));
    EXPECT_EQ(engine::ReadFile(ProfileFile("7")), wins);
    EXPECT_FALSE(exists(old("7")));
    for (auto& [file, text] : {std::pair(old("7"), oldText), {ProfileFile("7"), present}}) {
      const std::filesystem::path kept = file.string() + ".broken";
      if (exists(kept)) EXPECT_EQ(engine::ReadFile(kept), text);
      EXPECT_EQ(exists(kept), text != wins && (file == old("7") || !text.empty()));
      engine::DeleteFile(kept);
    }
    engine::DeleteFile(ProfileFile("7"));
  }

  engine::WriteFile(ProfileFile("auto"), Progress(3));
  engine::WriteFile(ProfileFile("default"), Progress(2));
  MigrateFromOldProfile("auto");
  EXPECT_EQ(engine::ReadFile(ProfileFile("auto")), Progress(3)) << "the default wasn't further";
  EXPECT_FALSE(exists(ProfileFile("default")));

  engine::WriteFile(ProfileFile("auto"), "half a fi");
  engine::WriteFile(ProfileFile("default"), Progress(2));
  MigrateFromOldProfile("auto");
  EXPECT_EQ(engine::ReadFile(ProfileFile("auto")), Progress(2)) << "better than nothing";
  EXPECT_EQ(engine::ReadFile(ProfileFile("auto").string() + ".broken"), "half a fi");

  engine::WriteFile(old("default"), "half a fi");
  engine::WriteFile(ProfileFile("default"), Progress(9));
  MigrateFromOldProfile("auto");
  EXPECT_EQ(engine::ReadFile(ProfileFile("auto")), Progress(9));
  EXPECT_EQ(engine::ReadFile(old("default").string() + ".broken"), "half a fi");
  EXPECT_FALSE(exists(old("default")));
}

TEST_F(ProgressTest, IsPlayedWhileThereIsNoRoomToKeepAnOldFile) {
  const auto old = OldProfileFile("7");
  engine::WriteFile(old, Progress(3));
  engine::WriteFile(ProfileFile("7"), Progress(9));
  const std::filesystem::path copy = old.string() + ".broken";
  std::filesystem::create_directory(copy);  // in its way, like a full disk
  for (const bool isFull : {true, false}) {
    EXPECT_EQ(engine::ReadFile(MigrateFromOldProfile("7")), Progress(9));
    EXPECT_EQ(exists(old), isFull);
    std::filesystem::remove(copy);
  }
  rehearsal.TakeLog();
}

/// Whoever goes back to this version finds what the newer one saved.
TEST_F(ProgressTest, IsNotSpoiltByNamesOfANewerVersion) {
  const auto saved = [](int brains, const std::string& version, const std::string& more) {
    DataPersistenceObjectModel model;
    const auto learner = std::make_shared<core::ProgressionMultiplicationTable>();
    learner->SetBrainCount(brains);
    model.GetData()["progressionData"] = learner;
    model.GetData()["appVersionData"] = std::make_shared<AppVersion>(Version::Parse(version));
    std::string text = engine::ToJson(model);
    const std::string name = R"("fields":{)";
    return text.insert(text.find(name) + name.size(), more);
  };
  const std::string present = GetBuildVersion().ToString();
  const auto file = ProfileFile("7");
  for (auto& [version, isTaken] :
       {std::pair<std::string, bool>("99.0.0", true), {present, false}}) {
    engine::WriteFile(engine::EarlierFile(file), saved(3, present, ""));
    const std::string newer = saved(4, version, R"("garden":{"trees":3},)");
    engine::WriteFile(file, newer);
    MigrateFromOldProfile("7");
    EXPECT_EQ(exists(file), isTaken) << version;
  }
  rehearsal.TakeLog();
}

/// A single one, anywhere in the file. There is the save before, too.
TEST_F(ProgressTest, SurvivesABadBit) {
  const auto played = [](int brains) {
    DataPersistenceObjectModel model;
    const auto learner = std::make_shared<core::ProgressionMultiplicationTable>();
    for (auto* cell : learner->Elements()) cell->SetLevel(5);
    learner->SetBrainLevel(8);
    learner->SetBrainCount(brains);
    const auto challenges = std::make_shared<core::ChallengeModeData>();
    challenges->currentChallenge = 20 + brains / 100;
    challenges->currentChapter = 4;
    model.GetData()["progressionData"] = learner;
    model.GetData()["challengeModeData"] = challenges;
    return engine::ToJson(model);
  };
  const std::string text = played(170), earlier = played(150);
  const auto spoil = [&](size_t byte, int bit) {
    std::string spoilt = text;
    spoilt[byte] ^= char(1 << bit);
    SCOPED_TRACE(spoilt.substr(byte < 20 ? 0 : byte - 20, 40));
    engine::WriteFile(ProfileFile("7"), spoilt);
    engine::WriteFile(engine::EarlierFile(ProfileFile("7")), earlier);
    storage::FileBaseDataStorage store(std::make_shared<storage::ObjectFileStorer>(
        std::make_shared<storage::JsonUtilitySerializor>(), MigrateFromOldProfile("7")));
    store.Load();
    const auto learner =
        storage::GetOrCreateSafe<core::ProgressionMultiplicationTable>(store, "progressionData");
    EXPECT_GE(learner->BrainLevel(), 8);
    EXPECT_GE(learner->BrainLevel() * 1000 + learner->BrainCount(), 8150);
    EXPECT_GE(learner->TotalFactLevel(), 495) << "more than one fact was lost";
    const auto challenges =
        storage::GetOrCreateSafe<core::ChallengeModeData>(store, "challengeModeData");
    EXPECT_GE(challenges->currentChapter, 4);
    rehearsal.TakeLog();
  };
  for (int i = 0; i < 100; i++)
    spoil(engine::random.Integer(0, int(text.size())), engine::random.Integer(0, 8));
  // What stands only once counts most.
  for (const char* part : {R"("progressionData")", R"("dataValues")", R"("$references")",
                           R"("fields":{"range")", R"("elements")", R"("brain":)", R"("level":8)"})
    for (size_t i = 0; i < std::string(part).size(); i++) spoil(text.find(part) + i, int(i % 7));
  spoil(text.find(R"("level":8)") + 8, 3);  // 0
}

TEST_F(ProgressTest, OfTheWholeProgramHasAStoreForWhoeverStoresSomething) {
  struct Model : storage::Storer {
    void Load() override {}
    void Save() override { storage->SetString("model", "saved"); }
  };
  const auto opening = engine::Scene::Open({.bindings = [](engine::Container& container) {
    container.BindNew<Model, engine::IInitialize, engine::IDispose>();
  }});
  rehearsal.Frames(2);
  opening.Get();
  auto& stored = engine::Scene::Application()->container.Need<storage::DataStorageManager>();
  EXPECT_EQ(stored.Get("App")->GetString("model"), "saved");
}

}  // namespace
}  // namespace context
