// How a child of the family comes into the game, and out of it.
#pragma once

#include "accounts/profiles/profile_start_command.h"

namespace app::context {

/// What the game knows of the family's frame around it. There must be one.
void BindFamily(engine::Container& container);

class LaunchProfileContextCommand : public accounts::profiles::ProfileStartCommand {
  ISceneContextLoader::Bindings FrameBindings() const override { return BindFamily; }
};

struct QuitProfileContextCommand : LoadSceneCommand {
  QuitProfileContextCommand() { scene = "WumbaFamilyGameMenu"; }
};

}  // namespace app::context
