#include "app/versions/delete_data_directory_storage_upgrader.h"

#include "app/storage/clear_data_command.h"

namespace app {

void DeleteDataDirectoryStorageUpgrader::UpgradeStorage() {
  engine::LogWarning("DeleteDataDirectoryStorageUpgrader: deleting all files in data directory");
  engine::Object::Make<storage::ClearDataCommand>()->Execute({}, {});
  storage->DeleteAll();
}

}  // namespace app
