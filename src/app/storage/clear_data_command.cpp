#include "app/storage/clear_data_command.h"

#include "engine/files.h"

namespace app::storage {

engine::Task<void> ClearDataCommand::Execute(engine::Token, Progress) {
  const auto folder = engine::PersistentDataPath() / persistentDataDirectoryPath;
  if (!exists(folder)) co_return;
  for (auto& file : engine::FilesIn(folder))
    if (file.filename().string().find("debugger") == std::string::npos) engine::DeleteFile(file);
  engine::Log("Clearing all files in " + folder.string());
}

}  // namespace app::storage
