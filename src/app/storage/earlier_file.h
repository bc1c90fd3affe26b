// What stood in a file before it was last written stays beside it: a disk may spoil what it holds.
#pragma once

#include <filesystem>

namespace app::storage {

/// "profile_7.json.earlier"
std::filesystem::path EarlierFile(const std::filesystem::path& file);
/// Before a file is written anew: what stands in it takes the place of what was earlier. Where that
/// fails, the older one stays.
void KeepEarlier(const std::filesystem::path& file);
/// For whoever means to delete what a file holds. One that isn't there is no error.
void DeleteWithEarlier(const std::filesystem::path& file);

}  // namespace app::storage
