#include "accounts/profiles/profile_multi_list.h"

#include "app/look/notes.h"
#include "engine/scroll_area.h"

namespace accounts::profiles {

std::string ProfileMultiList::CurrentTab() const {
  return tabs->titles.empty() ? "" : tabs->titles[tabs->Chosen()];
}

/// Whoever looks at a class goes on doing so while it has anybody.
void ProfileMultiList::OnItemsChanged() {
  const std::string chosen = CurrentTab();
  std::vector<std::string> titles;
  if (!everybody.empty()) titles.push_back(everybody);
  for (const auto* item : ProfileItems())
    for (const auto& group : item->GetProfile().groups)
      if (!group.IsLocal() && !std::ranges::count(titles, group.name)) titles.push_back(group.name);
  const auto still = std::ranges::find(titles, chosen);
  tabs->titles = titles;
  tabs->Choose(still == titles.end() ? 0 : int(still - titles.begin()));
  const bool hasTabs = titles.size() > (everybody.empty() ? 0 : 1);
  tabs->node.Switch(hasTabs);
  const float top = hasTabs ? 80 : 4;
  window->sizeDelta.height = -top - foot;
  window->SetAnchoredPosition({0, (foot - top) / 2});
  RefreshProfiles();
}

void ProfileMultiList::RefreshProfiles() {
  const bool showsAll = !everybody.empty() && tabs->Chosen() == 0;
  const std::string tab = CurrentTab();
  for (auto* item : ProfileItems())
    item->node.Switch(showsAll || std::ranges::count(item->GetProfile().groups, tab,
                                                     &ProfileViewData::Group::name));
}

void ProfileMultiList::ScrollTo(const std::string& id) {
  tabs->Choose(0);
  if (const auto* item = GetProfileItem(id))
    window->node.Need<engine::ScrollArea>().GoTo(int(item->node.SiblingIndex()), .4f);
}

ProfileMultiList& AddProfileMultiList(engine::Node& place, engine::LocalizedText nobody) {
  auto& list = place.Add<ProfileMultiList>();
  list.tabs = &app::look::AddTabs(place, {});
  list.window = &engine::AddFilling(place, "Players");
  engine::Node& message = engine::AddWidget(place, "Nobody", {.5f, .5f}, {0, 0}, {700, 120}).node;
  message.Add<app::look::Note>("", 32.f).Say(std::move(nobody)).align = {.5f, .5f};
  list.emptyMessage = &message.Add<engine::Group>();
  list.emptyMessage->alpha = 0;
  return list;
}

}  // namespace accounts::profiles
