// What children have just reached, on its way to the disk.
#pragma once

#include "app/storage/data_storage_manager.h"

namespace accounts::profiles {

/// It is in their files then, as when the program is put away. False where that failed.
bool SaveAll(app::storage::IDataStorageManager& dataStorageManager);

}  // namespace accounts::profiles
