#include "accounts/profiles/profile_selector_view.h"

namespace accounts::profiles {

int ProfileSelectorView::GetProfileIndex(const std::string& id) const {
  const auto found = std::ranges::find(profiles, id, &ProfileViewData::id);
  return found == profiles.end() ? -1 : int(found - profiles.begin());
}

void ProfileSelectorView::Populate(const std::vector<ProfileViewData>& with) {
  for (const auto& profile : with) {
    const int known = GetProfileIndex(profile.id);
    if (known < 0)
      profiles.push_back(profile);
    else
      profiles[known] = profile;
  }
  Refresh();
}

void ProfileSelectorView::RemoveProfile(const std::string& id) {
  const int removed = GetProfileIndex(id);
  if (removed < 0) return;
  profiles.erase(profiles.begin() + removed);
  if (removed == profileIndex && !profiles.empty()) SelectProfile(0);
  Refresh();
}

void ProfileSelectorView::RemoveAllProfiles() {
  profiles.clear();
  Refresh();
}

void ProfileSelectorView::SelectProfile(int index) {
  if (index < 0 || index >= int(profiles.size()))
    throw engine::ArgumentException("Invalid profile index " + std::to_string(index));
  const int before = std::exchange(profileIndex, index);
  if (before >= 0 && before != index) onProfileSelected(std::string(profiles[index].id));
}

void ProfileSelectorView::SelectProfile(const std::string& id) {
  const int index = GetProfileIndex(id);
  if (index < 0) throw engine::ArgumentException("Invalid profile identifier " + id);
  SelectProfile(index);
}

void ProfileSelectorView::Step(int by) {
  const int count = profiles.size();
  if (count) SelectProfile((profileIndex + by + count) % count);
}

void ProfileSelectorView::Launch() {
  if (profileIndex >= 0) onProfileLaunched(std::string(InFront().id));
}

void ProfileSelectorView::Refresh() {
  profileIndex = profiles.empty() ? -1 : std::clamp(profileIndex, 0, int(profiles.size()) - 1);
}

}  // namespace accounts::profiles
