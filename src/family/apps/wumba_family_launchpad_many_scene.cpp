#include "family/apps/imagined_apps.h"
#include "family/apps/launchpad.h"

namespace family::apps {

void BuildWumbaFamilyLaunchpadMany(engine::Scene& scene) { ShowLaunchpad(scene, ImaginedApps()); }

}  // namespace family::apps
