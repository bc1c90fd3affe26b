#include "context/profile_file_migration.h"

#include "app/profiles/profile_file.h"
#include "app/versions/app_version_storer.h"
#include "context/profile_state_manager.h"
#include "engine/earlier_file.h"
#include "engine/files.h"

namespace context {
using namespace app;
namespace {

using std::filesystem::path;

/// None for what is damaged.
std::optional<ProfileCommit> CommitOf(const path& file) {
  try {
    return ReadCommit(file);
  } catch (const engine::IOException&) {
    throw;  // it may be whole, and then it counts
  } catch (const std::exception& error) {
    engine::LogWarning(file.string() + " can't be read: " + error.what());
    return {};
  }
}

enum class Equal { StaysOut, Wins };

/// Takes a source over if it is further than the file, or if that can't be read, and tells whether
/// it was. The source is gone then, and who lost is kept. None for a source that can't be read.
std::optional<bool> Merge(const path& source, const path& file, Equal equal) {
  const auto commit = CommitOf(source), present = CommitOf(file);
  const int order = commit && present ? present->CompareTo(*commit) : 1;
  const bool isAhead = commit && (order == 1 || (order == 0 && equal == Equal::Wins));
  if (!isAhead) {
    engine::Guarded([&] {  // without room for a copy it waits for the next start
      engine::KeepBroken(source);
      engine::DeleteWithEarlier(source);
    });
    return commit ? std::optional(false) : std::nullopt;
  }
  if (exists(file)) engine::KeepBroken(file);
  const path earlier = engine::EarlierFile(source);
  if (exists(earlier)) rename(earlier, engine::EarlierFile(file));
  rename(source, file);
  return true;
}

/// Whether this program would write the very same text: it knows all names, and none is missing.
/// Nobody knows of what can't be read, or has names of a newer version.
std::optional<bool> IsComplete(const path& file) {
  const std::string text = engine::ReadFile(file);
  try {
    auto model = engine::FromJson<storage::DataPersistenceObjectModel>(text);
    const auto version = model.GetOrCreate<AppVersion>(AppVersionStorer::appVersionDataKey);
    if (version && version->runtime > GetBuildVersion()) return {};
    return engine::ToJson(model) == text;
  } catch (const engine::Exception&) {
    return {};
  }
}

/// Progress only grows. A file that is behind what it was before holds a wrong number, or another
/// running copy of the game wrote it; one that lacks what was there before has a wrong name in it.
/// Without it, the store takes the earlier one.
void LeaveOutIfSpoilt(const path& file) {
  const path earlier = engine::EarlierFile(file);
  if (!exists(file) || !exists(earlier)) return;
  const auto present = CommitOf(file), before = CommitOf(earlier);
  if (!present || !before) return;
  const bool isBehind = present->CompareTo(*before) == 1;
  if (!isBehind && !(IsComplete(file) == false && IsComplete(earlier) == true)) return;
  engine::LogWarning(file.string() + " is behind what it was before, or lacks some of it");
  engine::KeepBroken(file);
  engine::DeleteFile(file);
}

}  // namespace

path MigrateFromOldProfile(const std::string& id) {
  const path file = ProfileFile(id), old = OldProfileFile(id);
  if (is_regular_file(old)) {
    Merge(old, file, Equal::Wins);
    engine::Log("Migration case n°1 : Delete " + old.string());
  } else if (id == Profile::DefaultId) {
    for (const path& source :
         {OldProfileFile(oldDefaultProfileId), ProfileFile(oldDefaultProfileId)})
      if (is_regular_file(source))
        if (const auto isAhead = Merge(source, file, Equal::StaysOut)) {
          engine::Log(
              engine::Format("Migration case n°2 : IsOldProgressionMoreAdvanced = {0} | Delete {1}",
                             *isAhead, source.string()));
          break;
        }
  }
  engine::Guarded([&] { LeaveOutIfSpoilt(file); });
  return file;
}

}  // namespace context
