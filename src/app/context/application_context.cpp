#include "app/context/application_context.h"

#include "app/installer.h"

namespace app::context {

engine::SceneSetup ApplicationSetup() {
  return {.name = "Application", .bindings = [](engine::Container& container) {
            installerCatalog.InstallApplication(container);
          }};
}

}  // namespace app::context
