#include "context/unlisted_profiles.h"

#include "app/profiles/profile_file.h"
#include "app/profiles/profile_manager_storer.h"
#include "app/storage/recovery.h"
#include "context/profile_file_migration.h"
#include "context/profile_state_manager.h"
#include "engine/earlier_file.h"
#include "engine/files.h"
#include "engine/guid.h"
#include "engine/random.h"
#include "engine/texts.h"
#include "family/kids/characters.h"
#include "family/kids/profile_auto_state_transferor.h"
#include "family/kids/wumba_profile_metadata.h"

namespace context {
using namespace app;
namespace {

using ProfilePtr = std::shared_ptr<Profile>;

bool HasProgress(const Profile& profile) {
  return context::HasProgress(ReadCommit(ProfileFile(profile.Id())));
}

/// A second name for its files takes no room on the disk, and they are never written in place.
ProfilePtr WithOwnId(const ProfilePtr& automatic) {
  const auto profile = std::make_shared<Profile>(engine::NewGuid(), automatic->Nickname());
  const auto file = ProfileFile(automatic->Id()), own = ProfileFile(profile->Id());
  std::error_code error;
  create_hard_link(engine::EarlierFile(file), engine::EarlierFile(own), error);
  create_hard_link(file, own, error);
  if (error) engine::WriteFile(own, ReadCommit(file).Data());
  return profile;
}

/// By their names, where another frame knows them.
std::vector<ProfilePtr> FindProfiles(storage::IFullDataStorage& applicationStorage, bool isSpoilt,
                                     const std::string& nameless) {
  std::vector<ProfilePtr> found;
  const auto known = storage::GetOrCreateSafe<ProfileManagerState>(
      applicationStorage, ProfileManagerStorer::defaultStorageKey);
  for (auto& profile : known->profiles) {
    MigrateFromOldProfile(profile->Id());
    found.push_back(std::make_shared<Profile>(profile->Id(), profile->Nickname()));
  }
  if (!isSpoilt) return found;
  for (auto& id : IdsOfFiles()) {
    const auto profile = std::make_shared<Profile>(id, nameless);
    const bool isKnown = std::ranges::any_of(found, [&](auto& each) { return *each == *profile; });
    if (!isKnown && !family::kids::IsDefaultProfile(*profile) && id != oldDefaultProfileId &&
        HasProgress(*profile))
      found.push_back(profile);
  }
  return found;
}

}  // namespace

std::vector<std::string> IdsOfFiles() {
  const std::string begin = "profile_", end = ".json";
  const auto folder = ProfileFile(Profile::DefaultId).parent_path();
  std::vector<std::string> ids;
  if (!exists(folder)) return ids;
  for (auto& file : engine::FilesIn(folder)) {
    const std::string name = file.filename();
    if (name.starts_with(begin) && name.ends_with(end))
      ids.push_back(name.substr(begin.size(), name.size() - begin.size() - end.size()));
  }
  return ids;
}

void TakeOverUnlistedProfiles(storage::IFullDataStorage& applicationStorage, bool isSpoilt,
                              size_t capacity,
                              const std::function<void(ProfileManagerState&)>& store) {
  const std::string nameless = engine::TextOf("WumbaFamily", "default_child_profile_name");
  ProfileManagerState state;
  auto& profiles = state.profiles = FindProfiles(applicationStorage, isSpoilt, nameless);
  if (profiles.empty()) return;
  const auto automatic = std::make_shared<Profile>(Profile::DefaultId, nameless);
  if (HasProgress(*automatic)) profiles.push_back(automatic);
  std::ranges::stable_sort(profiles, std::greater(),
                           [](auto& profile) { return LastPlayed(*profile); });
  profiles.resize(std::min(profiles.size(), capacity));
  const auto taken = std::ranges::find(profiles, automatic);
  std::shared_ptr<Profile> moved;
  if (taken != profiles.end()) {
    engine::Guarded([&] { moved = WithOwnId(automatic); });
    if (moved)
      *taken = moved;
    else
      profiles.erase(taken);  // the others come all the same
  }
  const auto characters = family::kids::Characters();
  for (auto& profile : profiles)
    family::kids::SetAvatar(*profile, engine::random.Element(characters).name);
  state.current = profiles.front()->Id();
  store(state);
  if (moved) engine::DeleteWithEarlier(ProfileFile(automatic->Id()));
}

}  // namespace context
