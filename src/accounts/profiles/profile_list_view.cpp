#include "accounts/profiles/profile_list_view.h"

#include "app/look/notes.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "engine/scroll_area.h"

namespace accounts::profiles {

void ProfileListView::Awake() { tabs->onChosen.Add(this, &ProfileListView::OnTabChosen); }

ProfileListItemView* ProfileListView::GetProfileItem(const std::string& id) const {
  const auto found = std::ranges::find(items, id, [](auto* item) { return item->GetProfile().id; });
  return found == items.end() ? nullptr : *found;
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
    const bool isNew = !item;
    if (isNew)
      item = &engine::Instantiate(
          [&](engine::Node & parent) -> auto& { return AddProfileListItem(parent, profile.id); },
          *column);
    item->SetProfile(profile);
    item->node.SetSiblingIndex(ordered.size());
    ordered.push_back(item);
    if (isNew) onAdded(*item);
  }
  items = std::move(ordered);
  emptyMessage->Switch(items.empty());
  RefreshTabs();
}

/// Whoever looks at a class goes on doing so while it has anybody.
void ProfileListView::RefreshTabs() {
  const std::string chosen = tabs->titles[tabs->Chosen()];
  auto& titles = tabs->titles;
  titles.resize(1);
  for (const auto* item : items)
    for (const auto& group : item->GetProfile().groups)
      if (!group.IsLocal() && !std::ranges::count(titles, group.name)) titles.push_back(group.name);
  const auto still = std::ranges::find(titles, chosen);
  tabs->Choose(still == titles.end() ? 0 : int(still - titles.begin()));
  const bool hasTabs = titles.size() > 1;
  tabs->node.Switch(hasTabs);
  const float top = hasTabs ? 80 : 4;
  window->sizeDelta.height = -top - foot;
  window->SetAnchoredPosition({0, (foot - top) / 2});
  RefreshVisible();
}

void ProfileListView::RefreshVisible() {
  const int tab = tabs->Chosen();
  for (auto* item : items) {
    const auto& groups = item->GetProfile().groups;
    item->node.Switch(!tab ||
                      std::ranges::count(groups, tabs->titles[tab], &ProfileViewData::Group::name));
  }
}

void ProfileListView::ScrollTo(const std::string& id) {
  tabs->Choose(0);
  if (const auto* item = GetProfileItem(id))
    column->FindAbove<engine::ScrollArea>()->GoTo(int(item->node.SiblingIndex()), .4f);
}

ProfileListView& AddProfileList(engine::Node& body) {
  auto& list = body.Add<ProfileListView>();
  list.tabs = &app::look::AddTabs(body, {engine::GetTexts().Get("Accounts", "ThisDevice")});
  list.window = &engine::AddFilling(body, "Players", {.left = 12, .right = 12});
  auto& column = engine::AddScrollArea<engine::Column>(*list.window);
  column.after = 30;
  engine::Node& nobody = engine::AddWidget(body, "Nobody", {.5f, .5f}, {0, 0}, {800, 100}).node;
  nobody.Add<app::look::Note>("", 34.f).Say({"Accounts", "NoPlayers"}).align = {.5f, .5f};
  list.emptyMessage = &nobody;
  list.column = &column.node;
  return list;
}

}  // namespace accounts::profiles
