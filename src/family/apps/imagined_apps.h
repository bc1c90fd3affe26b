// For testers: how the screens look when the publisher has more apps than this game. Nobody is
// offered these, as they don't exist.
#pragma once

#include "family/apps/apps.h"

namespace family::apps {

/// This game is the third of them.
const AppItems& ImaginedApps();

}  // namespace family::apps
