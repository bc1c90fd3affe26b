#include "context/profile_state_manager.h"

#include <charconv>

#include "app/build_env.h"
#include "app/profiles/profile_file.h"
#include "app/storage/file_base_data_storage.h"
#include "core/activities/activity_play_info.h"
#include "core/inventories/inventory.h"
#include "core/modes/challenge_mode_data.h"
#include "core/modes/training_mode_progression_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/earlier_file.h"
#include "engine/files.h"

namespace context {
using namespace app;
using storage::DataPersistenceObjectModel;

// ---------------------------------------------------------------- commits

namespace {

template <class T>
std::shared_ptr<T> Read(const DataPersistenceObjectModel& model, const std::string& key) {
  const auto record = model.GetOrCreate<T>(key);
  return record ? record : std::make_shared<T>();
}

}  // namespace

ProfileProgression::ProfileProgression(const DataPersistenceObjectModel& model) {
  const auto learner = Read<core::ProgressionMultiplicationTable>(model, "progressionData");
  brainLevel = learner->BrainLevel();
  brainCount = learner->BrainCount();
  dataGeneration = learner->Version();
  const auto challenges = Read<core::ChallengeModeData>(model, "challengeModeData");
  challengeChapter = challenges->currentChapter;
  challengeCount = challenges->currentChallenge;
  const auto training =
      Read<core::TrainingModeProgressionData>(model, "trainingModeProgressionData");
  trainingModeChallenges = training->ChallengeCompleteCount();
  trainingModeHighScoreAverage = training->ChallengeHighScoreAverage();
  const auto inventory = Read<core::InventoryData>(model, "inventoryData");
  for (auto& item : inventory->items) {
    inventoryItems += item.amount > 0;
    inventoryItemsSeen += item.amount > 0 && item.seen;
  }
}

ProfileCommit::ProfileCommit(DataPersistenceObjectModel& model) : data(engine::ToJson(model)) {
  ProfileProgression progression(model);
  metadata["progression"] = engine::ToJson(progression);
  metadata["data_generation"] = std::to_string(progression.dataGeneration);
  metadata["data_format_int"] = "1";
  metadata["app_version"] = BuildEnv::Instance().GetBuildVersion();
}

int ProfileCommit::CompareTo(const ICommit& other) const {
  const auto entry = [](const ICommit& commit, const char* key) {
    const auto found = commit.Metadata().find(key);
    return found == commit.Metadata().end() ? "" : found->second.value_or("");
  };
  const auto generation = [&](const ICommit& commit) {
    const std::string text = entry(commit, "data_generation");
    int number = -1;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (!text.empty() && (error != std::errc() || end != text.data() + text.size()))
      throw engine::FormatException("\"" + text + "\" is no data generation");
    return number;
  };
  const auto progress = [&](const ICommit& commit) {
    const std::string text = entry(commit, "progression");
    auto told =
        text.starts_with("{") ? engine::FromJson<ProfileProgression>(text) : ProfileProgression();
    told.dataGeneration = 0;
    std::vector<int> numbers;
    told.Describe([&](const char*, int& number) { numbers.push_back(number); });
    return numbers;
  };
  const auto order = [](const auto& mine, const auto& others) {
    return mine == others ? 0 : mine > others ? -1 : 1;
  };
  const int byGeneration = order(generation(*this), generation(other));
  return byGeneration ? byGeneration : order(progress(*this), progress(other));
}

namespace {

/// A commit tells of this record, so it must be one.
template <class T>
void Mend(storage::IFullDataStorage& store, const std::string& key) {
  if (!store.HasKey(key) || std::dynamic_pointer_cast<T>(store.Get(key))) return;
  if (const auto earlier = store.GetEarlier<T>(key)) store.Set(key, earlier);
}

DataPersistenceObjectModel ModelOf(storage::IFullDataStorage& store) {
  DataPersistenceObjectModel model;
  for (auto& key : store.GetAllKeys()) model.GetData()[key] = store.Get(key);
  return model;
}

}  // namespace

ProfileCommit ReadCommit(const std::filesystem::path& file) {
  storage::FileBaseDataStorage store(std::make_shared<storage::ObjectFileStorer>(
      std::make_shared<storage::JsonUtilitySerializor>(), file));
  try {
    store.Load();
  } catch (const engine::FileNotFoundException&) {
  } catch (const engine::DirectoryNotFoundException&) {
  }
  Mend<core::ProgressionMultiplicationTable>(store, "progressionData");
  Mend<core::ChallengeModeData>(store, "challengeModeData");
  Mend<core::TrainingModeProgressionData>(store, "trainingModeProgressionData");
  Mend<core::InventoryData>(store, "inventoryData");
  auto model = ModelOf(store);
  return ProfileCommit(model);
}

bool HasProgress(const ICommit& commit) {
  const auto model = engine::FromJson<DataPersistenceObjectModel>(commit.Data());
  ProfileProgression reached(model);
  reached.dataGeneration = 0;
  reached.inventoryItems = reached.inventoryItemsSeen = 0;  // the first ones are gifts
  bool hasAny = false;
  reached.Describe([&](const char*, int number) { hasAny |= number > 0; });
  const auto games = Read<core::ActivityPlayInfoCollection>(model, "activityInfoDataKey");
  const auto learner = Read<core::ProgressionMultiplicationTable>(model, "progressionData");
  return hasAny ||
         std::ranges::any_of(games->infos, [](auto& game) { return game->playCount > 0; }) ||
         std::ranges::any_of(learner->Elements(), [](auto* fact) {
           return fact->Level() > 0 || fact->Progression() > 0;
         });
}

// ---------------------------------------------------------------- the state of a profile

void ProfileStateManager::Initialize() {
  dataStorageManager.onDataModelPersisted.Add(this, &ProfileStateManager::OnPersisted);
  dataStorageManager.onFailedToPersist.Add(this, &ProfileStateManager::OnFailedToPersist);
  dataStorageManager.onReplaced.Add(this, &ProfileStateManager::OnReplaced);
}

void ProfileStateManager::Dispose() {
  dataStorageManager.onDataModelPersisted.RemoveAll(this);
  dataStorageManager.onFailedToPersist.RemoveAll(this);
  dataStorageManager.onReplaced.RemoveAll(this);
}

CommitPtr ProfileStateManager::GetState() {
  // Until its scene closes, the store alone knows what the child did last.
  const auto store = dataStorageManager.Get(GetProfile().Id());
  if (!session->IsPlaying() && store) dataStorageManager.PersistChanges();
  if (isFileBehind && store) {
    auto model = ModelOf(*store);
    return std::make_shared<ProfileCommit>(model);
  }
  if (!commit) commit = std::make_shared<ProfileCommit>(ReadCommit(ProfileFile(GetProfile().Id())));
  return commit;
}

void ProfileStateManager::SetState(CommitPtr to) {
  if (to) return Restore(*to);
  engine::Log(engine::Format("===> Profile {0} State reset", GetProfile()));
  Replace([this](auto& file) {
    engine::DeleteFile(OldProfileFile(GetProfile().Id()));  // it would move to the file's place
    engine::DeleteWithEarlier(file);
  });
  dataStorageManager.SetDirty(GetProfile().Id(), false);  // it may still wait for room on the disk
}

/// A store that is still open would write its own state again: it is switched off, unless the
/// profile plays on.
void ProfileStateManager::Replace(const std::function<void(const std::filesystem::path&)>& change) {
  const std::string& id = GetProfile().Id();
  if (!session->IsPlaying()) dataStorageManager.SetEnabled(id, false);
  try {
    change(ProfileFile(id));
  } catch (...) {
    dataStorageManager.SetEnabled(id, true);
    throw;
  }
  dataStorageManager.onReplaced(id);
}

/// Also by another manager of this profile: whoever synchronises it has one of its own.
void ProfileStateManager::OnReplaced(const std::string& id) {
  if (id != GetProfile().Id()) return;
  isFileBehind = false;
  commit = nullptr;
}

/// Only what can be read again replaces the file.
void ProfileStateManager::Restore(const ICommit& to) {
  if (session->IsPlaying())
    throw ProfileStateSynchronizationException(
        session->GetProfile(), "unable to restore commit during profile play session");
  engine::FromJson<DataPersistenceObjectModel>(to.Data());
  Replace([&](auto& file) {
    engine::WriteFile(file, to.Data());
    engine::DeleteFile(engine::EarlierFile(file));  // it belongs to what was replaced
  });
  commit = std::make_shared<ProfileCommit>(to);
}

Subscription ProfileStateManager::Subscribe(IObserver<CommitPtr>& observer) {
  observers.Add(observer);
  return observers.SubscriptionOf(observer);
}

void ProfileStateManager::OnPersisted(const std::string& id, storage::IFullDataStorage& store) {
  if (id != GetProfile().Id()) return;
  isFileBehind = false;
  TakeFrom(store);
}

void ProfileStateManager::OnFailedToPersist(const std::string& id,
                                            storage::IFullDataStorage& store) {
  if (id != GetProfile().Id()) return;
  isFileBehind = true;
  TakeFrom(store);
}

void ProfileStateManager::TakeFrom(storage::IFullDataStorage& store) {
  commit = nullptr;
  // Whoever asks later gets it from the file.
  if (!session->IsPlaying() || observers.IsEmpty()) return;
  auto model = ModelOf(store);
  commit = std::make_shared<ProfileCommit>(model);
  observers.Tell(commit);
}

std::shared_ptr<IProfileStateManager> ProfileStateManager::Factory::Create(ProfilePtr profile) {
  const auto manager = engine::Object::Make<ProfileStateManager>(
      profileSessionManager.GetOrCreate(profile), dataStorageManager);
  manager->Initialize();
  return manager;
}

}  // namespace context
