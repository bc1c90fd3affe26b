#include "app/context/application_context.h"

namespace app::context {

engine::SceneSetup ApplicationSetup() { return {.name = "Application"}; }

}  // namespace app::context
