#include "accounts/profiles/profile_list_view.h"

#include "engine/scene.h"
#include "engine/tween.h"

namespace accounts::profiles {

ProfileListItemView* ProfileListView::GetProfileItem(const std::string& id) const {
  const auto found = std::ranges::find(items, id, [](auto* item) { return item->GetProfile().id; });
  return found == items.end() ? nullptr : *found;
}

ProfileListItemView& ProfileListView::CreateProfileItem(const std::string& id) {
  auto& item = engine::Instantiate(
      [&](engine::Node & parent) -> auto& { return profileListItemPrefab(parent, id); }, *content);
  item.onProfileAction.Add(this, &ProfileListView::OnAction);
  return item;
}

void ProfileListView::Populate(const std::vector<ProfileViewData>& profiles) {
  std::erase_if(items, [&](auto* item) {
    const bool isGone = !std::ranges::count(profiles, item->GetProfile().id, &ProfileViewData::id);
    if (isGone) engine::Destroy(item->node);
    return isGone;
  });
  std::vector<ProfileListItemView*> ordered;
  for (const auto& profile : profiles) {
    auto* item = GetProfileItem(profile.id);
    if (!item) item = &CreateProfileItem(profile.id);
    item->SetProfile(profile);
    item->node.SetSiblingIndex(ordered.size());
    ordered.push_back(item);
  }
  items = std::move(ordered);
}

void ProfileListView::Update() {
  const bool isNeeded = emptyMessageEnabled && items.empty();
  if (std::exchange(isMessageShown, isNeeded) == isNeeded) return;
  engine::Tween::KillAll(this);
  engine::Tween::Value(*this, emptyMessage->alpha, isNeeded ? 1 : 0, .25f);
}

}  // namespace accounts::profiles
