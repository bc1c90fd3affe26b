#include "app/profiles/profile_manager_storer.h"

#include "app/storage/recovery.h"

namespace app {
namespace {

std::string PicturesOf(const ProfileManagerState& state) {
  std::string pictures;
  for (auto& profile : state.profiles)
    for (auto& item : profile->Metadata()) pictures += item->Picture() + "\n";
  return pictures;
}

}  // namespace

void ProfileManagerStorer::Initialize() {
  const auto state = storage::GetOrCreateSafe<ProfileManagerState>(storage, storageKey);
  const auto earlier = storage.GetEarlier<ProfileManagerState>(storageKey);
  const auto pictures = storage::GetOrCreateSafe<storage::StringWrapper>(storage, picturesKey);
  const bool isSpoilt = !storage.HasKey(storageKey) ||  // the disk may have spoilt the key
                        (!pictures->wrapped.empty() && pictures->wrapped != PicturesOf(*state));
  manager.SetState(isSpoilt && earlier ? earlier : state);
  subscription = manager.Subscribe(*this);
}

void ProfileManagerStorer::OnNext(const ProfileManagerStatePtr& state) {
  storage.Set(storageKey, state);
  storage.SetString(picturesKey, PicturesOf(*state));
}

}  // namespace app
