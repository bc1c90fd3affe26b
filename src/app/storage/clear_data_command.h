// Deletes all that is stored, but for the log.
#pragma once

#include "app/commands/command.h"

namespace app::storage {

class ClearDataCommand : public CommandScriptableObject {
 public:
  std::string persistentDataDirectoryPath = "data";  // below the device's data path
  engine::Task<void> Execute(engine::Token, Progress) override;
};

}  // namespace app::storage
