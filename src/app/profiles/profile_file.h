// Where the progress of a profile is stored.
#pragma once

#include <filesystem>
#include <string>

#include "app/profiles/profile.h"

namespace app {

/// In the folder "data" of the device's data path. An ArgumentException tells of an id that can be
/// no part of a file's name, or is that of the application's own store.
std::filesystem::path ProfileFile(const std::string& id);
/// When its progress was stored last; the beginning of time for those who never played.
std::filesystem::file_time_type LastPlayed(const IProfile& profile);
/// Where older versions stored it: directly in the data path.
std::filesystem::path OldProfileFile(const std::string& id);

}  // namespace app
