#include "app/profiles/profile_manager_storer.h"

#include "app/storage/recovery.h"

namespace app {

void ProfileManagerStorer::Initialize() {
  const auto state = storage::GetOrCreateSafe<ProfileManagerState>(storage, storageKey);
  const auto earlier = storage.GetEarlier<ProfileManagerState>(storageKey);
  manager.SetState(!state->HasItsPictures() && earlier ? earlier : state);
  subscription = manager.Subscribe(*this);
}

}  // namespace app
