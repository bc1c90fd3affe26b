// Changes what is known of a child: on this device at once, then wherever else it plays.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::kids {

/// What can't be sent now stays here, and is sent the next time.
engine::Task<void> ChangeProfile(core::WumbaFamilyManager& manager, app::ProfilePtr profile,
                                 std::function<void(app::IProfile&)> change);

}  // namespace family::kids
