#include "app/context/profile_file_migration.h"

#include "app/context/profile_state_manager.h"
#include "app/profiles/profile_file.h"
#include "engine/files.h"

namespace app::context {
namespace {

using std::filesystem::path;

/// Directly in the data path, without a folder.
path OldFile(const std::string& id) {
  return engine::PersistentDataPath() / ProfileFile(id).filename();
}

/// An empty one for a file that isn't there, none for one that can't be read.
std::optional<ProfileCommit> CommitOf(const path& file) {
  storage::DataPersistenceObjectModel model;
  try {
    if (exists(file)) engine::ReadJson(engine::ReadFile(file), model);
    return ProfileCommit(model);
  } catch (const std::exception& error) {
    engine::LogWarning(file.string() + " can't be read: " + error.what());
    return {};
  }
}

/// Takes a source over if it is further than the file, or that can't be read. It is gone then.
bool Merge(const path& source, const path& file) {
  const auto commit = CommitOf(source);
  if (!commit) {
    engine::KeepBroken(source);
    engine::DeleteFile(source);
    return false;
  }
  const auto present = CommitOf(file);
  const bool isAhead = !present || present->CompareTo(*commit) == 1;
  if (!present) engine::KeepBroken(file);
  if (isAhead) rename(source, file);
  engine::Log(engine::Format("Migration case n°2 : IsOldProgressionMoreAdvanced = {0} | Delete {1}",
                             isAhead, source.string()));
  engine::DeleteFile(source);
  return true;
}

}  // namespace

path MigrateFromOldProfile(const std::string& id) {
  const path file = ProfileFile(id), old = OldFile(id);
  if (exists(old)) {
    rename(old, file);
    engine::Log("Migration case n°1 : Delete " + old.string());
  } else if (id == Profile::DefaultId) {
    constexpr char oldDefaultProfileId[] = "default";
    for (const path& source : {OldFile(oldDefaultProfileId), ProfileFile(oldDefaultProfileId)})
      if (exists(source) && Merge(source, file)) break;
  }
  return file;
}

}  // namespace app::context
