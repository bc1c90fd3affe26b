#include "app/storage/data_storage_manager.h"

#include <thread>

#include "app/storage/data_persistence_object_model.h"
#include "engine/application.h"
#include "engine/format.h"
#include "engine/preferences.h"

namespace app::storage {
using engine::Format;
using engine::LogError;
using engine::LogWarning;
namespace {

const std::string managerName = "DataStorageManager";

/// Of a store that its container keeps.
std::shared_ptr<IFullDataStorage> Share(IFullDataStorage& storage) {
  return {std::shared_ptr<void>(), &storage};
}

bool Holds(const std::vector<SceneField>& scenes, const engine::Scene& scene) {
  return std::ranges::find(scenes, scene.Name(), &SceneField::sceneName) != scenes.end();
}

}  // namespace

// ---------------------------------------------------------------- its life

DataStorageManager::DataStorageManager(std::shared_ptr<Settings> settings)
    : sleep([](auto time) { std::this_thread::sleep_for(time); }), settings(std::move(settings)) {}

void DataStorageManager::Initialize() {
  Debug("Initialize");
  engine::Scene::onClosed.Add(this, &DataStorageManager::OnSceneUnloaded);
  engine::Scene::onLoaded.Add(this, &DataStorageManager::OnSceneLoaded);
  engine::application.onPause.Add(this, &DataStorageManager::OnPause);
  engine::application.onFocus.Add(this, &DataStorageManager::OnFocus);
  engine::application.onQuit.Add(this, &DataStorageManager::OnQuit);
  for (auto* storage : storages) InitializeAndAdd(Share(*storage), storage->ToString());
}

void DataStorageManager::LateDispose() {
  Debug("LateDispose");
  engine::Scene::onClosed.RemoveAll(this);
  engine::Scene::onLoaded.RemoveAll(this);
  engine::application.onPause.RemoveAll(this);
  engine::application.onFocus.RemoveAll(this);
  engine::application.onQuit.RemoveAll(this);
  PersistChanges();
  states.clear();
}

void DataStorageManager::Debug(const std::string& line) const {
  if (settings->debug) engine::Log(managerName + ": " + line);
}

// ---------------------------------------------------------------- its stores

void DataStorageManager::Add(std::shared_ptr<IFullDataStorage> storage, const std::string& id,
                             bool initialize) {
  const auto left = Find(id);
  if (left && !left->isLeft) return;
  if (initialize) Load(*storage);
  std::erase(states, left);
  storage->onDataChanged.Add(this, &DataStorageManager::OnDataChanged);
  states.push_back(std::make_shared<DataStorageState>(DataStorageState{id, storage}));
  if (left && left->enabled && left->changed)
    for (auto& key : left->storage->GetAllKeys()) storage->Set(key, left->storage->Get(key));
}

void DataStorageManager::Load(IFullDataStorage& storage) {
  const std::string name = storage.ToString();
  auto reset = [&](const std::exception& error) {
    LogError(Format("{0}: Could not load dataStorage {1} \n {2} \n Reset model.", managerName, name,
                    error.what()));
    engine::LogException(std::current_exception());
  };
  try {
    return storage.Load();
  } catch (const engine::DirectoryNotFoundException&) {
    return LogWarning(Format("{0}: dataStorage directory does not exist {1}", managerName, name));
  } catch (const engine::FileNotFoundException&) {
    return LogWarning(Format("{0}: dataStorage file does not exist {1}", managerName, name));
  } catch (const engine::InvalidOperationException& error) {
    return reset(error);
  } catch (const engine::ArgumentException& error) {
    return reset(error);
  } catch (const engine::IOException& error) {
    LogError(Format("{0}: Could not load dataStorage {1} \n {2} \n Retry loading.", managerName,
                    name, error.what()));
  } catch (const std::exception& error) {
    const engine::InvalidOperationException unexpected(
        Format("Unexpected storage initialization exception: {0}\nForce quit application\n{1}",
               name, error.what()),
        std::current_exception());
    engine::LogException(std::make_exception_ptr(unexpected));
    engine::application.Quit();
    throw unexpected;
  }
  sleep(std::chrono::seconds(5));
  try {
    storage.Load();
  } catch (const engine::IOException& error) {
    LogError(Format("{0}: Could not load dataStorage {1}\n {2}", managerName, name, error.what()));
    throw;
  }
}

void DataStorageManager::Remove(const std::string& id) {
  const auto state = Find(id);
  if (!state) return;
  Debug(Format("Removing storage {0}, changed {1}, persist on removal {2}", id, state->changed,
               settings->persistOnRemoval));
  const bool isWritten = state->enabled && settings->persistOnRemoval;
  if (state->changed && isWritten) Persist(*state);
  state->storage->onDataChanged.RemoveAll(this);
  const bool isBorrowed = state->storage.use_count() == 0;
  if (state->changed && isWritten && !isBorrowed)
    Leave(*state);
  else
    std::erase(states, state);
}

/// Its records are a scene's, which ends now.
void DataStorageManager::Leave(DataStorageState& state) {
  DataPersistenceObjectModel model;
  for (auto& key : state.storage->GetAllKeys()) model.GetData()[key] = state.storage->Get(key);
  auto copy = engine::FromJson<DataPersistenceObjectModel>(engine::ToJson(model));
  for (auto& [key, record] : copy.GetData()) state.storage->Set(key, record);
  state.isLeft = true;
}

std::shared_ptr<DataStorageManager::DataStorageState> DataStorageManager::Find(
    const std::string& id) const {
  const auto state = std::ranges::find(states, id, &DataStorageState::id);
  return state == states.end() ? nullptr : *state;
}

bool DataStorageManager::Contains(const IFullDataStorage& storage) const {
  return std::ranges::any_of(states, [&](auto& state) { return state->storage.get() == &storage; });
}

std::shared_ptr<IFullDataStorage> DataStorageManager::Get(const std::string& id) {
  const auto state = Find(id);
  return state ? state->storage : nullptr;
}

void DataStorageManager::Clear(const std::string& id) {
  if (const auto state = Find(id)) state->storage->DeleteAll();
}

bool DataStorageManager::IsDirty(const std::string& id) const {
  const auto state = Find(id);
  return state && state->changed;
}

void DataStorageManager::SetDirty(const std::string& id, bool dirty) {
  if (const auto state = Find(id)) state->changed = dirty;
}

void DataStorageManager::SetEnabled(const std::string& id, bool enabled) {
  if (const auto state = Find(id)) state->enabled = enabled;
}

void DataStorageManager::OnDataChanged(IFullDataStorage& storage) {
  Debug(Format("Storage Changed {0})", storage.ToString()));
  const auto state = Find(storage.ToString());
  if (!state) return;
  state->changed = true;
  onDataModelChanged(state->id, storage);
}

// ---------------------------------------------------------------- writing

void DataStorageManager::PersistChanges() {
  Debug(Format("PersistChanges: {0} storages", states.size()));
  for (auto& state : std::vector(states))
    if (state->changed && state->enabled) Persist(*state);
  std::erase_if(states, [](auto& state) { return state->isLeft && !state->changed; });
  engine::Guarded([] { engine::preferences.Save(); });  // had they no room, they may have it now
}

void DataStorageManager::Persist(DataStorageState& state) {
  Debug(Format("{0} in dirty storage {1}", "PersistChanges", state.id));
  bool isSaved = false;
  engine::Guarded([&] {
    Save(*state.storage);
    isSaved = true;
    state.changed = false;
    onDataModelPersisted(state.id, *state.storage);
  });
  if (!isSaved) onFailedToPersist(state.id, *state.storage);
}

/// On a full disk the previous log is what everybody can do without.
void DataStorageManager::Save(IFullDataStorage& storage) {
  try {
    return storage.Save();
  } catch (const engine::IOException&) {
    std::error_code error;
    if (!logger || !std::filesystem::remove(logger->FilePreviousPath(), error)) throw;
  }
  storage.Save();
}

void DataStorageManager::PersistAfterwards() {
  const engine::CompletionSource<void> event;
  PersistAfter(event);
  event.Complete();
}

engine::Task<void> DataStorageManager::PersistAfter(engine::Task<void> event) {
  co_await event;
  PersistChanges();
}

void DataStorageManager::OnPause(bool paused) {
  if (!paused || !settings->persistOnPause) return;
  Debug(Format("{0} {1} {2}", "OnPause", "paused", paused));
  PersistAfterwards();
}

void DataStorageManager::OnFocus(bool hasFocus) {
  if (hasFocus || !settings->persistOnFocusLost) return;
  Debug(Format("{0} {1} {2}", "OnApplicationFocus", "hasFocus", hasFocus));
  PersistAfterwards();
}

void DataStorageManager::OnQuit() {
  if (!settings->persistOnQuit) return;
  Debug("OnApplicationQuit");
  PersistAfterwards();
}

void DataStorageManager::OnSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (!Holds(settings->persistOnLoadedScenes, scene)) return;
  Debug("OnSceneLoaded: " + scene.Name());
  PersistAfterwards();
}

void DataStorageManager::OnSceneUnloaded(engine::Scene& scene) {
  if (!Holds(settings->persistOnUnloadedScenes, scene)) return;
  Debug("OnSceneUnloaded: " + scene.Name());
  PersistAfterwards();
}

// ---------------------------------------------------------------- around it

/// The id may still have the store of a scene that failed to open. That of an open one stays.
void DataStorageManagerAdderAndRemover::Initialize() {
  if (dataStorageManager->Contains(*dataStorage)) return;
  for (auto* scene : engine::Scene::All())
    if (auto* other = scene->container.Find<DataStorageManagerAdderAndRemover>();
        other && other != this && other->dataStorage->ToString() == dataStorage->ToString())
      return;
  dataStorageManager->Remove(dataStorage->ToString());
  dataStorageManager->InitializeAndAdd(own ? own : Share(*dataStorage), dataStorage->ToString());
}

void DataStorageManagerAdderAndRemover::LateDispose() {
  if (dataStorageManager->Contains(*dataStorage)) dataStorageManager->Remove(*dataStorage);
}

void DataStorageManagerScriptableProxy::SetImplementation(IDataStorageManager* to) {
  Dispose();
  implementation = to ? engine::Ref(*to) : engine::Ref<IDataStorageManager>();
  if (!to) return;
  to->onDataModelChanged.Add(this,
                             [this](auto& id, auto& store) { onDataModelChanged(id, store); });
  to->onDataModelPersisted.Add(this,
                               [this](auto& id, auto& store) { onDataModelPersisted(id, store); });
  to->onFailedToPersist.Add(this, [this](auto& id, auto& store) { onFailedToPersist(id, store); });
}

void DataStorageManagerScriptableProxy::Dispose() {
  if (!implementation) return;
  implementation->onDataModelChanged.RemoveAll(this);
  implementation->onDataModelPersisted.RemoveAll(this);
  implementation->onFailedToPersist.RemoveAll(this);
}

void DataStorageManagerScriptableProxy::SetEnabled(const std::string& id, bool enabled) {
  if (implementation) implementation->SetEnabled(id, enabled);
}

void DataStorageManagerScriptableProxy::SetDirty(const std::string& id, bool dirty) {
  if (implementation) implementation->SetDirty(id, dirty);
}

void DataStorageManagerScriptableProxy::PersistChanges() {
  if (implementation) implementation->PersistChanges();
}

std::shared_ptr<IFullDataStorage> DataStorageManagerScriptableProxy::Get(const std::string& id) {
  return implementation ? implementation->Get(id) : nullptr;
}

void DataStorageManagerInstaller::InstallBindings(engine::Container& container) {
  container
      .BindNew<DataStorageManager, IDataStorageManager, engine::IInitialize, engine::ILateDispose>(
          settings);
}

}  // namespace app::storage
