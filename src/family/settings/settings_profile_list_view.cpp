#include "family/settings/settings_profile_list_view.h"

#include "engine/layout.h"
#include "engine/scene.h"
#include "family/kids/kid_button.h"
#include "family/settings/pages.h"

namespace family::settings {
using app::look::Size;
using engine::Node;

namespace {

constexpr Size cell{196, 226};

}  // namespace

void SettingsProfileListView::Start() {
  subscription = manager.ProfileManager->Subscribe(*this);
  manager.OnLocaleChanged().Add(this, &SettingsProfileListView::Refill);
}

void SettingsProfileListView::OnNext(const app::ProfileManagerStatePtr& to) {
  state = to;
  Refill();
}

void SettingsProfileListView::Refill() {
  for (Node* old : std::vector(node.Children())) engine::Destroy(*old), old->Switch(false);
  const auto fill = [this](Node& parent) -> Node& {
    for (auto& profile : state->profiles) {
      auto& button = kids::AddKidButton(parent, kids::ToKid(*profile), cell);
      const auto& kid = button.kid;
      button.isCurrent = kid.id == state->current;
      if (button.isCurrent)
        button.below = engine::TextOf("Parents", "PlaysNow");
      else if (kid.age)
        button.below = engine::TextOf("Parents", "Years", {kid.age});
      button.node.Need<engine::Button>().onClick.Add(this, [this, id = kid.id] { onChosen(id); });
    }
    if (state->profiles.size() < manager.ProfileManager->Capacity())
      kids::AddNewKidButton(parent, {"Parents", "AddKid"}, cell)
          .onClick.Add(this, &SettingsProfileListView::OnCreateProfileClick);
    return parent;
  };
  engine::Instantiate(fill, node);
}

void SettingsProfileListView::OnCreateProfileClick() {
  const auto tell = [&family = manager](const app::ProfilePtr& profile) {
    if (profile)
      family.Analytics->LogEvent("Add Child Profile", {{"app_name", family.Settings->wumbaAppName},
                                                       {"position", "app settings"}});
  };
  manager.OpenProfileCreate(tell, [] {});
}

SettingsProfileListView& AddSettingsProfileListView(Node& rows) {
  Node& grid = AddWidget(rows, "Grid", {app::look::columnWidth, 0}).node;
  auto& cells = grid.Add<engine::Grid>();
  cells.cell = cell;
  cells.gap = {22, 18};
  return grid.Add<SettingsProfileListView>();
}

}  // namespace family::settings
