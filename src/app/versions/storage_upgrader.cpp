#include "app/versions/storage_upgrader.h"

#include "engine/format.h"
#include "engine/log.h"

namespace app {

bool AppVersionStorageUpgrader::IsNeeded() const {
  if (settings->latestCompatibleVersion > appVersion->BuildVersion()) {
    engine::LogWarning(
        "The LatestCompatibleVersion needs to be smaller than the current build version");
    return false;
  }
  return settings->forceUpgrade || appVersion->RuntimeVersion() < settings->latestCompatibleVersion;
}

void AppVersionStorageUpgrader::TryUpgrade() {
  if (IsNeeded()) {
    storageUpgrader->UpgradeStorage();
    appVersion->SetLatestUpgradedVersion(appVersion->RuntimeVersion());
  }
  if (appVersion->RuntimeVersion() < appVersion->BuildVersion())
    appVersion->SetRuntimeVersion(appVersion->BuildVersion());
}

void ClearModelStorageUpgrader::UpgradeStorage() {
  engine::LogWarning(engine::Format("{0}: deleting all keys of {1}", "ClearModelStorageUpgrader",
                                    storage->ToString()));
  storage->DeleteAll();
}

}  // namespace app
