#include "app/debugger/debugger.h"
#include "app/installer.h"

namespace app {

Installer DescribeDebugger() {
  return {.application = [](engine::Container& container) {
    container.Install<DebuggerModeInstaller>();
  }};
}

}  // namespace app
