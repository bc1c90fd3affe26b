// Children whom another frame of this program knows become children of the family.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/storage/data_storage.h"

namespace app::context {

/// Those who played last, as many as there is room for, and the very last is in front. They keep
/// their ids, and with them their progress; the others stay where they are. Whoever played without
/// being chosen is one of them, and gets an id. Stores them, if that frame knows anybody.
void TakeOverAccountsProfiles(storage::IFullDataStorage& applicationStorage, size_t capacity,
                              const std::function<void(ProfileManagerState&)>& store);

}  // namespace app::context
