#include "app/installer.h"
#include "core/activities/activity_play_info.h"

namespace core {

app::Installer DescribeActivities() {
  return {.application = [](engine::Container& container) {
    container.Bind<IActivityPlayInfoCollection>(
        engine::Object::Make<ActivityPlayInfoCollectionScriptable>());
  }};
}

}  // namespace core
