// Which file a profile opens. Older versions kept it elsewhere, and a disk may have spoilt it.
#pragma once

#include <filesystem>
#include <string>

namespace context {

/// Whoever played without being chosen, in those versions.
inline constexpr char oldDefaultProfileId[] = "default";

/// Moves the progress of a profile to where it belongs, unless what is there is further, and gives
/// that place. A profile that nobody chose takes over what was once played without one, if that is
/// further. An IOException tells that a file is there and can't be read.
std::filesystem::path MigrateFromOldProfile(const std::string& id);

}  // namespace context
