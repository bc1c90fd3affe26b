#include "app/diagnostics/file_logger.h"
#include "app/installer.h"
#include "engine/files.h"

namespace app {

Installer DescribeLogs() {
  return {.application = [](engine::Container& container) {
    container.Install<FileLoggerInstaller>(
        FileLogger::Settings{engine::PersistentDataPath() / "data" / "debugger.log"});
  }};
}

}  // namespace app
