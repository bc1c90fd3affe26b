#include <gtest/gtest.h>

#include "app/context/profile_file_migration.h"
#include "app/context/profile_state_manager.h"
#include "app/profiles/profile_file.h"
#include "app/storage/file_base_data_storage.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/errors_test.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace app::context {
namespace {

using engine::ErrorOf;
using storage::DataPersistenceObjectModel;

/// A child with so many brains.
std::string Progress(int brains, int version = 0) {
  DataPersistenceObjectModel model;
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
}

TEST_F(ProgressTest, MovesToItsFolder) {
  const auto old = [&](const std::string& id) { return folder / ("profile_" + id + ".json"); };
  engine::WriteFile(old("7"), Progress(3));
  EXPECT_EQ(MigrateFromOldProfile("7"), ProfileFile("7"));
  EXPECT_EQ(engine::ReadFile(ProfileFile("7")), Progress(3));
  EXPECT_FALSE(exists(old("7")));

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

}  // namespace
}  // namespace app::context
