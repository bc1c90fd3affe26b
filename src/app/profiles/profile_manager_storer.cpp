#include "app/profiles/profile_manager_storer.h"

namespace app {

void ProfileManagerStorer::Initialize() {
  ProfileManagerStatePtr stored;
  if (storage.HasKey(storageKey)) stored = storage.Get<ProfileManagerState>(storageKey);
  manager.SetState(stored ? stored : std::make_shared<ProfileManagerState>());
  subscription = manager.Subscribe(*this);
}

}  // namespace app
