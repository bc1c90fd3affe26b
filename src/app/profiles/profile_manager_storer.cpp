#include "app/profiles/profile_manager_storer.h"

#include "app/storage/recovery.h"

namespace app {

void ProfileManagerStorer::Initialize() {
  manager.SetState(storage::GetOrCreateSafe<ProfileManagerState>(storage, storageKey));
  subscription = manager.Subscribe(*this);
}

}  // namespace app
