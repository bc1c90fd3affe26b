#pragma once

#include "engine/scene.h"
#include "family/apps/apps.h"

namespace family::apps {

/// These apps on a wheel, this game in front.
void ShowAppsHub(engine::Scene& scene, const AppItems& apps);

}  // namespace family::apps
