// Children of whom the family's list doesn't tell: another frame of this program made them, or a
// disk has spoilt the list.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/storage/data_storage.h"

namespace context {

/// Whose progress the folder holds, whatever any list tells.
std::vector<std::string> IdsOfFiles();

/// For a family without a list. Where that was spoilt, all come whose progress is here. Those who
/// played last come, as many as there is room for, and the very last is in front. They keep their
/// ids, and with them their progress; the others stay where they are. Whoever played without being
/// chosen is one of them, and gets an id; alone, it waits for the first child. Calls `store` if
/// there is anybody.
void TakeOverUnlistedProfiles(app::storage::IFullDataStorage& applicationStorage, bool isSpoilt,
                              size_t capacity,
                              const std::function<void(app::ProfileManagerState&)>& store);

}  // namespace context
