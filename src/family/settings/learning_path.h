// What comes after this game: another of the publisher's apps goes on with what a child has learnt.
#pragma once

#include "family/apps/apps.h"
#include "family/kids/kid.h"

namespace family::settings {

/// From this game to the app that goes on. None exists yet: parents hear of no path while this is
/// empty.
inline apps::AppItems learningPath;

/// In front of the page of that child.
void OpenLearningPath(engine::Scene& scene, const kids::Kid& kid,
                      const apps::AppItems& path = learningPath);

}  // namespace family::settings
