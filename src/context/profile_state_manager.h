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

  explicit ProfileProgression(const app::storage::DataPersistenceObjectModel& model);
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
class ProfileCommit : public app::ICommit {
 public:
  explicit ProfileCommit(app::storage::DataPersistenceObjectModel& model);
  explicit ProfileCommit(const app::ICommit& commit)
      : data(commit.Data()), metadata(commit.Metadata()) {}
  const std::string& Data() const override { return data; }
  const MetadataMap& Metadata() const override { return metadata; }
  int CompareTo(const app::ICommit& other) const override;

 private:
  std::string data;
  MetadataMap metadata;
};

/// Of what is stored in the file of a profile; an empty one where there is none. What can't be read
/// comes from before the last save.
ProfileCommit ReadCommit(const std::filesystem::path& file);
/// Whether anything would be lost with it: whoever only looks around has gifts, and a file.
bool HasProgress(const app::ICommit& commit);

/// Observers get a commit each time the profile's store was written while the profile plays, also
/// where the disk is full: other devices have room for it.
class ProfileStateManager : public engine::Object, public app::IProfileStateManager {
 public:
  class Factory;

  ProfileStateManager(app::ProfileSessionPtr session,
                      app::storage::IDataStorageManager& dataStorageManager)
      : session(std::move(session)), dataStorageManager(dataStorageManager) {}
  /// Right after its making.
  void Initialize();
  void Dispose() override;

  app::CommitPtr GetState() override;
  /// Not while the profile plays.
  void SetState(app::CommitPtr commit) override;
  bool HasProgress() override { return context::HasProgress(*GetState()); }
  app::Subscription Subscribe(app::IObserver<app::CommitPtr>& observer) override;

 private:
  const app::IProfile& GetProfile() const { return *session->GetProfile(); }
  void Restore(const app::ICommit& commit);
  void Replace(const std::function<void(const std::filesystem::path& file)>& change);
  void OnPersisted(const std::string& id, app::storage::IFullDataStorage& store);
  void OnFailedToPersist(const std::string& id, app::storage::IFullDataStorage& store);
  void OnReplaced(const std::string& id);
  void TakeFrom(app::storage::IFullDataStorage& store);

  const app::ProfileSessionPtr session;
  app::storage::IDataStorageManager& dataStorageManager;
  app::CommitPtr commit;
  bool isFileBehind = false;  // it could not take what the store has
  app::Observers<app::CommitPtr> observers;
};

class ProfileStateManager::Factory
    : public app::IFactory<std::shared_ptr<app::IProfileStateManager>, app::ProfilePtr> {
 public:
  Factory(app::IProfileSessionManager& profileSessionManager,
          app::storage::IDataStorageManager& dataStorageManager)
      : profileSessionManager(profileSessionManager), dataStorageManager(dataStorageManager) {}
  std::shared_ptr<app::IProfileStateManager> Create(app::ProfilePtr profile) override;

 private:
  app::IProfileSessionManager& profileSessionManager;
  app::storage::IDataStorageManager& dataStorageManager;
};

}  // namespace context
