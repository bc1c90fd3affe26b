// A disk may spoil what it holds, so there is a second file beside those that nobody can do
// without.
#pragma once

#include <filesystem>
#include <string>

namespace engine {

/// "profile_7.json.earlier"
std::filesystem::path EarlierFile(const std::filesystem::path& file);
/// Before a file is written anew: what stands in it takes the place of what was earlier. Where that
/// fails, the older one stays.
void KeepEarlier(const std::filesystem::path& file);
/// Writes the file as `WriteFile` does, and then the same beside it. What this text lacks was
/// deleted, and comes back from neither.
void WriteTwice(const std::filesystem::path& file, const std::string& text);
/// For whoever means to delete what a file holds. One that isn't there is no error.
void DeleteWithEarlier(const std::filesystem::path& file);
/// For a file that can't be read: it gets another name where the earlier one can, which counts
/// then. Otherwise this gives false.
bool PutAside(const std::filesystem::path& file);

}  // namespace engine
