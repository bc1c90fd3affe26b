#pragma once

#include "engine/scene.h"
#include "family/apps/apps.h"

namespace family::apps {

/// These apps as islands, this game first. What is there is played, the rest is fetched.
void ShowLaunchpad(engine::Scene& scene, const AppItems& apps);

}  // namespace family::apps
