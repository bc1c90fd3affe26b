// What parents change of a child, once they have said so: it goes on when they leave the page, and
// they are told where it fails.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::settings {

/// Here at once, then wherever else the child plays. A blank name, no age and no character leave
/// them as they are.
engine::Task<void> ChangeDetails(core::WumbaFamilyManager& manager, app::ProfilePtr profile,
                                 std::string nickname, std::optional<int> age,
                                 std::string character);
/// With all that the child has reached.
engine::Task<void> DeleteProfile(core::WumbaFamilyManager& manager, app::ProfilePtr profile);
/// The child stays, and begins anew.
engine::Task<void> ResetGameProgress(core::WumbaFamilyManager& manager, app::ProfilePtr profile);

}  // namespace family::settings
