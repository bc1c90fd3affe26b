#include "context/profile_system_installer.h"

#include "app/profiles/profile_file.h"
#include "app/profiles/profile_manager_storer.h"
#include "context/family_profile.h"
#include "context/profile_file_migration.h"
#include "context/profile_state_manager.h"
#include "context/unlisted_profiles.h"
#include "engine/files.h"
#include "engine/preferences.h"

namespace context {
using namespace app;

/// Given by this family's own service to the children that it makes.
static bool IsNumber(const std::string& id) {
  return id.find_first_not_of("0123456789") == id.npos;
}

ProfileSystemInstaller::ProfileSystemInstaller() {
  // Those that the service knows: else the first synchronisation would remove them all.
  profileManagerStorageKey = app::ProfileManagerStorer::defaultStorageKey;
  startProfile = engine::Object::Make<LaunchProfileContextCommand>();
  reloadProfile = engine::Object::Make<ReloadProfileContextCommand>();
  quitProfile = engine::Object::Make<QuitProfileContextCommand>();
}

void ProfileSystemInstaller::Install(family::core::WumbaFamilyManager& manager, StorePtr storage) {
  using namespace family::core;
  // Without a server nobody else knows anything. Testers choose for themselves.
  const bool isAlone = manager.BackendSettings().Environment() == BackendEnvironment::stub;
  if (isAlone && !testSettings.TestEnvironment) syncMode = SyncMode::Local;
  engine::Guarded([&] {
    // What older versions stored elsewhere waits for the first child, too.
    MigrateFromOldProfile(Profile::DefaultId);
    const bool isSpoilt = storage->HasKey(profileManagerStorageKey) ||
                          std::ranges::any_of(IdsOfFiles(), IsNumber) ||
                          exists(engine::PersistentDataPath() / "preferences.json.broken");
    if (family::kids::ProfileManagerStorer::Stored(*storage, profileManagerStorageKey)) return;
    const auto store = [&](ProfileManagerState& state) {
      storage->SetString(profileManagerStorageKey, engine::ToJson(state));
      engine::preferences.Save();
    };
    TakeOverUnlistedProfiles(*applicationStorage, isSpoilt, capacity, store);
  });
  family::kids::ProfileSystemInstaller::Install(manager, std::move(storage));
}

std::shared_ptr<family::kids::ProfileStateManagerFactory>
ProfileSystemInstaller::ResolveProfileStateManagerFactory() {
  if (!profileStateManagerFactory)
    profileStateManagerFactory = std::make_shared<ProfileStateManager::Factory>(
        *ResolveProfileSessionManager(), *dataStorageManager);
  return profileStateManagerFactory;
}

}  // namespace context
