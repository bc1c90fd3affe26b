#include "app/profiles/profile_file.h"

#include "engine/errors.h"
#include "engine/files.h"

namespace app {

std::filesystem::path ProfileFile(const std::string& id) {
  using namespace std::string_view_literals;
  if (id.find_first_of("/\\\0"sv) != id.npos || id == "App")
    throw engine::ArgumentException("A profile can't have the id \"" + id + "\"");
  return engine::PersistentDataPath() / "data" / ("profile_" + id + ".json");
}

std::filesystem::file_time_type LastPlayed(const IProfile& profile) {
  std::error_code error;
  const auto time = last_write_time(ProfileFile(profile.Id()), error);
  return error ? std::filesystem::file_time_type::min() : time;
}

std::filesystem::path OldProfileFile(const std::string& id) {
  return engine::PersistentDataPath() / ProfileFile(id).filename();
}

}  // namespace app
