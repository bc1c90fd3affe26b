#include "accounts/profiles/profile_list_view.h"

#include "accounts/profiles/profile_records.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace accounts::profiles {

ProfileListItemView* ProfileListView::GetProfileItem(const std::string& id) const {
  const auto found = std::ranges::find(items, id, [](auto* item) { return item->GetProfile().id; });
  return found == items.end() ? nullptr : *found;
}

ProfileListItemView& ProfileListView::Add(const ProfileViewData& profile) {
  auto& item = engine::Instantiate(
      [&](engine::Node & parent) -> auto& { return profileListItemPrefab(parent, profile.id); },
      *content);
  item.onProfileAction.Add(this, &ProfileListView::OnAction);
  item.onProfileSelectionChanged.Add(this, &ProfileListView::OnSelectionChanged);
  item.SetProfile(profile);
  items.push_back(&item);
  return item;
}

void ProfileListView::Remove(const std::string& id) {
  auto* item = GetProfileItem(id);
  std::erase(items, item);
  engine::Destroy(item->node);
}

void ProfileListView::ArrangeAs(const std::vector<ProfileViewData>& profiles) {
  std::ranges::sort(items, {}, [&](auto* item) {
    return std::ranges::find(profiles, item->GetProfile().id, &ProfileViewData::id);
  });
  for (size_t i = 0; i < items.size(); i++) items[i]->node.SetSiblingIndex(i);
}

void ProfileListView::Populate(const std::vector<ProfileViewData>& profiles) {
  for (const auto* item : std::vector(items))
    if (const std::string id = item->GetProfile().id;
        !std::ranges::count(profiles, id, &ProfileViewData::id))
      Remove(id);
  for (const auto& profile : profiles)
    if (auto* known = GetProfileItem(profile.id))
      known->SetProfile(profile);
    else
      Add(profile);
  ArrangeAs(profiles);
  OnItemsChanged();
}

ProfileListItemView& ProfileListView::CreateProfileItem(const ProfileViewData& profile) {
  if (GetProfileItem(profile.id))
    throw engine::ArgumentException("Profile item with id " + profile.id + " already exists");
  auto& item = Add(profile);
  OnItemsChanged();
  return item;
}

void ProfileListView::RemoveProfileItem(const std::string& id) {
  if (!GetProfileItem(id))
    throw engine::ArgumentException("Profile item with id " + id + " does not exist");
  Remove(id);
  OnItemsChanged();
}

void ProfileListView::OrderBy(const std::function<std::string(const ProfileViewData&)>& text) {
  std::vector<ProfileViewData> profiles;
  for (const auto* item : items) profiles.push_back(item->GetProfile());
  SortBy(text, profiles);
  ArrangeAs(profiles);
}

void ProfileListView::Update() {
  const bool isNeeded = emptyMessageEnabled && items.empty();
  if (std::exchange(isMessageShown, isNeeded) == isNeeded) return;
  engine::Tween::KillAll(this);
  engine::Tween::Value(*this, emptyMessage->alpha, isNeeded ? 1 : 0, .25f);
}

}  // namespace accounts::profiles
