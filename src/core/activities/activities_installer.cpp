#include "app/installer.h"
#include "core/activities/activity_play_info.h"

namespace core {

/// For rounds outside of all profiles: each profile has its own.
app::Installer DescribeActivities() {
  return {.application = [](engine::Container& container) {
    container.Bind<IActivityPlayInfoCollection>(
        engine::Object::Make<ActivityPlayInfoCollectionScriptable>());
  }};
}

}  // namespace core
