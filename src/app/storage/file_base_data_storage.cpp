#include "app/storage/file_base_data_storage.h"

#include "engine/format.h"
#include "engine/log.h"
#include "engine/type_name.h"

namespace app::storage {
using engine::Format;
using engine::InvalidCastException;
using engine::SharedRecord;

// ---------------------------------------------------------------- changing

void FileBaseDataStorage::Set(const std::string& key, std::shared_ptr<SharedRecord> value) {
  model->GetData()[key] = nonPersistedModelSets[key] = std::move(value);
  onDataChanged(*this);
}

void FileBaseDataStorage::DeleteKey(const std::string& key) {
  model->GetData().erase(key);
  nonPersistedModelSets.erase(key);
  earlier.erase(key);
  onDataChanged(*this);
}

void FileBaseDataStorage::DeleteAll() {
  model->GetData().clear();
  nonPersistedModelSets.clear();
  earlier.clear();
  ofs->Forget();
  onDataChanged(*this);
}

// ---------------------------------------------------------------- asking

bool FileBaseDataStorage::HasKey(const std::string& key) const {
  return model->GetData().contains(key);
}

std::vector<std::string> FileBaseDataStorage::GetAllKeys() const {
  const auto keys = std::views::keys(model->GetData());
  return {keys.begin(), keys.end()};
}

std::optional<std::string> FileBaseDataStorage::GetString(const std::string& key) {
  const auto wrapper = HasKey(key) ? Get<StringWrapper>(key) : nullptr;
  return wrapper ? std::optional(wrapper->wrapped) : std::nullopt;
}

std::shared_ptr<SharedRecord> FileBaseDataStorage::Find(const std::string& key,
                                                        const Wanted& wanted) {
  try {
    return wanted.From(model->GetData(), key);
  } catch (const InvalidCastException&) {
    const SharedRecord& found = *model->GetData()[key];
    const std::string message =
        Format("Failed casting data fetching: key:{0} TargetType:{1} FoundType:{2}", key,
               engine::FullName(wanted.type), engine::FullName(typeid(found)));
    engine::LogException(
        std::make_exception_ptr(InvalidCastException(message, std::current_exception())));
  }
  engine::LogError("Force reload attempting to recover...");
  return Reload(key, wanted, 1);
}

std::shared_ptr<SharedRecord> FileBaseDataStorage::Reload(const std::string& cause,
                                                          const Wanted& wanted,
                                                          int remainingRetries) {
  auto fresh = ofs->LoadObject<DataPersistenceObjectModel>();
  std::shared_ptr<SharedRecord> value;
  try {
    value = wanted.From(fresh.GetData(), cause);
  } catch (const InvalidCastException&) {
    if (remainingRetries == 0) throw;
    engine::LogError(Format("RemainingRetries: {0}", remainingRetries));
    engine::LogException(std::current_exception());
    return Reload(cause, wanted, remainingRetries - 1);
  }
  // What was set since the last save is newer than the file.
  for (auto& [key, stored] : fresh.GetData()) {
    if (!HasKey(key)) continue;
    const auto set = nonPersistedModelSets.find(key);
    model->GetData()[key] = set == nonPersistedModelSets.end() ? stored : set->second;
  }
  nonPersistedModelSets.clear();
  return value;
}

std::shared_ptr<SharedRecord> FileBaseDataStorage::FindEarlier(const std::string& key) {
  const auto entry = earlier.find(key);
  return entry == earlier.end() ? nullptr : entry->second;
}

// ---------------------------------------------------------------- its file

void FileBaseDataStorage::Save() {
  if (onCheckConsistency) onCheckConsistency(*model, "Pre Save");
  IObjectFileStorer::ContentCallback tell;
  if (onDataSaved.HasHandlers())
    tell = [this](const std::string& content) { onDataSaved(*this, content); };
  ofs->SaveObject(*model, tell);
  nonPersistedModelSets.clear();
}

void FileBaseDataStorage::Load() {
  DataPersistenceObjectModel before;
  const bool hasEarlier = ofs->LoadEarlier(before);
  std::exception_ptr fault;
  try {
    model =
        std::make_shared<DataPersistenceObjectModel>(ofs->LoadObject<DataPersistenceObjectModel>());
    wasReset = false;
  } catch (const engine::FileNotFoundException&) {
    fault = std::current_exception();
  } catch (const engine::IOException&) {
    throw;  // it may be readable in a moment
  } catch (...) {
    fault = std::current_exception();
    hasLost = true;
    wasReset = !hasEarlier;
  }
  if (fault && !hasEarlier) std::rethrow_exception(fault);
  earlier = before.GetData();
  hasLost = fault != nullptr;
  if (hasLost) {
    engine::LogWarning(ToString() + " goes back to what it was before the last save. " +
                       engine::ErrorText(fault));
    model = std::make_shared<DataPersistenceObjectModel>(before);
  }
  if (onCheckConsistency) onCheckConsistency(*model, "Post Load");
}

}  // namespace app::storage
