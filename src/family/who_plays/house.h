#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::who_plays {

/// With these children at its windows.
void ShowHouse(engine::Scene& scene,
               std::shared_ptr<cloudsync::profiles::ISyncProfileManager> children);

}  // namespace family::who_plays
