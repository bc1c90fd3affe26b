#include "family/apps/apps_hub.h"
#include "family/apps/imagined_apps.h"

namespace family::apps {

void BuildWumbaFamilyAppsHubMany(engine::Scene& scene) { ShowAppsHub(scene, ImaginedApps()); }

}  // namespace family::apps
