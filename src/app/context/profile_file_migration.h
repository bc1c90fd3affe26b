// Older versions kept the files of profiles elsewhere.
#pragma once

#include <filesystem>
#include <string>

namespace app::context {

/// Moves the progress of a profile to where it belongs, and gives that place. A profile that nobody
/// chose takes over what was once played without one, if that is further.
std::filesystem::path MigrateFromOldProfile(const std::string& id);

}  // namespace app::context
