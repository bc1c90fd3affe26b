// The progress of a profile as commits, which travel to its other devices.
#pragma once

#include <filesystem>

#include "app/profiles/profile_session_manager.h"
#include "app/storage/data_persistence_object_model.h"
#include "app/storage/data_storage_manager.h"
#include "app/sync/profile_state_manager.h"

namespace context {

/// How far the child has come. The first difference decides which of two commits is ahead.
struct ProfileProgression {
  int brainLevel = 0, brainCount = 0;
  int challengeChapter = 0, challengeCount = 0;
  int trainingModeChallenges = 0, trainingModeHighScoreAverage = 0;
  int inventoryItems = 0, inventoryItemsSeen = 0;
  int dataGeneration = 0;  // how often the child began anew

  explicit ProfileProgression(const storage::DataPersistenceObjectModel& model);
  ProfileProgression() = default;
  template <class V>
  void Describe(V&& field) {
    field("brainLevel", brainLevel);
    field("brainCount", brainCount);
    field("challengeChapter", challengeChapter);
    field("challengeCount", challengeCount);
    field("trainingModeChallenges", trainingModeChallenges);
    field("trainingModeHighScoreAverage", trainingModeHighScoreAverage);
    field("inventoryItems", inventoryItems);
    field("inventoryItemsSeen", inventoryItemsSeen);
    field("dataGeneration", dataGeneration);
  }
};

/// A later beginning wins, then who is further.
class ProfileCommit : public ICommit {
 public:
  explicit ProfileCommit(storage::DataPersistenceObjectModel& model);
  explicit ProfileCommit(const ICommit& commit)
      : data(commit.Data()), metadata(commit.Metadata()) {}
  const std::string& Data() const override { return data; }
  const MetadataMap& Metadata() const override { return metadata; }
  int CompareTo(const ICommit& other) const override;

 private:
  std::string data;
  MetadataMap metadata;
};

/// Of what is stored in the file of a profile; an empty one where there is none. What can't be read
/// comes from before the last save.
ProfileCommit ReadCommit(const std::filesystem::path& file);

/// Observers get a commit each time the profile's store was written while the profile plays, also
/// where the disk is full: other devices have room for it.
class ProfileStateManager : public engine::Object, public IProfileStateManager {
 public:
  class Factory;

  ProfileStateManager(ProfileSessionPtr session, storage::IDataStorageManager& dataStorageManager)
      : session(std::move(session)), dataStorageManager(dataStorageManager) {}
  /// Right after its making.
  void Initialize();
  void Dispose() override;

  CommitPtr GetState() override;
  /// Not while the profile plays.
  void SetState(CommitPtr commit) override;
  Subscription Subscribe(IObserver<CommitPtr>& observer) override;

 private:
  const IProfile& GetProfile() const { return *session->GetProfile(); }
  void Restore(const ICommit& commit);
  void Replace(const std::function<void(const std::filesystem::path& file)>& change);
  void OnPersisted(const std::string& id, storage::IFullDataStorage& store);
  void OnFailedToPersist(const std::string& id, storage::IFullDataStorage& store);
  void TakeFrom(storage::IFullDataStorage& store);

  const ProfileSessionPtr session;
  storage::IDataStorageManager& dataStorageManager;
  CommitPtr commit;
  bool isFileBehind = false;  // it could not take what the store has
  Observers<CommitPtr> observers;
};

class ProfileStateManager::Factory
    : public IFactory<std::shared_ptr<IProfileStateManager>, ProfilePtr> {
 public:
  Factory(IProfileSessionManager& profileSessionManager,
          storage::IDataStorageManager& dataStorageManager)
      : profileSessionManager(profileSessionManager), dataStorageManager(dataStorageManager) {}
  std::shared_ptr<IProfileStateManager> Create(ProfilePtr profile) override;

 private:
  IProfileSessionManager& profileSessionManager;
  storage::IDataStorageManager& dataStorageManager;
};

}  // namespace context
