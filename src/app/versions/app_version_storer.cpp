#include "app/versions/app_version_storer.h"

#include "app/storage/recovery.h"

namespace app {

void AppVersionStorer::Load() {
  const Version build = GetBuildVersion();
  const bool isUnreadable = storage->WasReset() || storage->HasKey(appVersionDataKey);
  const Version unknown = isUnreadable ? build : AppVersion::empty;
  auto record = storage::GetOrCreateSafe<AppVersion>(
      *storage, appVersionDataKey,
      {.activator = [unknown] { return std::make_shared<AppVersion>(unknown); }});
  record->build = build;
  appVersion->SetState(std::move(record));
}

void AppVersionStorer::Save() {
  storage->Set(appVersionDataKey, appVersion->GetState());
  dataStorageManager->PersistChanges();
}

void AppVersionStorer::Initialize() {
  Load();
  Save();
  subscription = appVersion->Subscribe(*this);
}

}  // namespace app
