#include "app/profiles/profile_manager.h"

#include "engine/checksum.h"

namespace app {

void ProfileManagerState::AfterRead() {
  std::erase(profiles, nullptr);
  if (checksum && checksum != Sum())
    throw engine::ArgumentException("The list of profiles is damaged");
}

uint32_t ProfileManagerState::Sum() const {
  std::vector<std::string> texts{current};
  for (auto& profile : profiles)
    if (profile) texts.insert(texts.end(), {profile->Id(), profile->Nickname()});
  return engine::Checksum(std::move(texts));
}

ProfilePtr IProfileManager::Get(const std::string& id) const {
  for (auto& profile : Profiles())
    if (profile->Id() == id) return profile;
  return nullptr;
}

void ProfileManager::Need(const IProfile& profile, const char* otherwise) const {
  if (!Contains(profile)) throw ProfileException(otherwise, profile);
}

void ProfileManager::TellObservers() {
  if (!observers.IsEmpty()) observers.Tell(GetState());
}

void ProfileManager::Add(ProfilePtr profile) {
  if (profiles.size() >= Capacity())
    throw ProfileException("{0} would provoke an excess of capacity", *profile);
  if (Contains(*profile)) throw ProfileException("{0} has already been added", *profile);
  profiles.push_back(profile);
  onAdded(*profile);
  TellObservers();
}

void ProfileManager::Remove(IProfile& profile) {
  Need(profile, "{0} has not been added");
  const ProfilePtr held = Get(profile.Id());  // the argument may be this one
  std::erase(profiles, held);
  onRemoved(profile);
  TellObservers();
}

void ProfileManager::Clear() {
  profiles.clear();
  current.clear();
  TellObservers();
}

void ProfileManager::Update(IProfile& profile) {
  Need(profile, "{0} not added");
  onUpdated(profile);
  TellObservers();
}

void ProfileManager::SetCurrent(IProfile& profile) {
  Need(profile, "{0} not added");
  if (std::exchange(current, profile.Id()) == profile.Id()) return;
  onSelected(profile);
  TellObservers();
}

void ProfileManager::SetState(ProfileManagerStatePtr state) {
  capacity = Capacity();
  profiles.assign(state->profiles.begin(), state->profiles.end());
  current = state->current;
}

ProfileManagerStatePtr ProfileManager::GetState() {
  auto state = std::make_shared<ProfileManagerState>();
  for (auto& profile : profiles)
    state->profiles.push_back(
        std::make_shared<Profile>(profile->Id(), profile->Nickname(), profile->Metadata()));
  state->current = current;
  return state;
}

Subscription ProfileManager::Subscribe(IObserver<ProfileManagerStatePtr>& observer) {
  if (observers.Add(observer)) observer.OnNext(GetState());
  return observers.SubscriptionOf(observer);
}

}  // namespace app
