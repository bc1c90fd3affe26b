#include "accounts/profiles/profile_list_item_view.h"

#include "accounts/profiles/synchronization_status_view.h"
#include "app/look/icons.h"
#include "app/look/text_buttons.h"
#include "engine/layout.h"

namespace accounts::profiles {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;

void ProfileListItemView::Start() {
  for (auto* view : actions)
    view->onProfileListItemAction.Add(this, &ProfileListItemView::OnAction);
  if (selection) selection->onValueChanged.Add(this, &ProfileListItemView::OnSelected);
}

void ProfileListItemView::SetProfile(ProfileViewData to) {
  profile = std::move(to);
  auto& group = node.Need<engine::Group>();
  group.isInteractable = profile.interactable;
  group.alpha = profile.interactable ? 1 : .5f;
  if (selection) selection->SetValue(profile.selected);
  if (profileName) profileName->SetProfile(profile);
}

ProfileListItemActionView& ProfileListItemView::AddAction(engine::Button& button,
                                                          std::string action) {
  auto& view = button.node.Add<ProfileListItemActionView>();
  view.action = std::move(action);
  actions.push_back(&view);
  return view;
}

ProfileListItemActionView* ProfileListItemView::GetAction(std::string_view name) const {
  const auto found = std::ranges::find(actions, name, &ProfileListItemActionView::action);
  return found == actions.end() ? nullptr : *found;
}

// ---------------------------------------------------------------- how it looks

namespace {

void DrawNameAndClasses(Painter& paint, const ProfileViewData& profile, Size size) {
  const float left = size.width / -2, room = size.width;
  std::string classes;
  for (const auto& group : profile.groups)
    if (!group.IsLocal()) classes += (classes.empty() ? "" : ", ") + group.name;
  const float wide = std::min(room, Painter::TextWidth(profile.name, 32));
  NameLine(paint, profile.name, {left + wide / 2, classes.empty() ? 0.f : -15}, 32, room, ink);
  if (classes.empty()) return;
  const auto lines = engine::SetText(
      classes, {.size = 24, .smallest = 1, .isBold = false, .align = {0, .5f}}, {room, 30});
  paint.Text(lines, {0, 19}, softInk);
}

}  // namespace

ProfileListItemView& AddProfileListItem(Node& column, const std::string& id) {
  auto& widget = engine::AddFilling(column, id);
  widget.anchorMin.y = widget.anchorMax.y = 1;
  widget.sizeDelta.height = 88;
  Node& row = widget.node;
  row.Add<engine::Group>();
  auto& item = row.Add<ProfileListItemView>();
  row.Add<engine::Drawing>([&item](Painter& paint, Size size) {
    paint.RoundBox({0, size.height / 2 - 1}, {size.width - 24, 2}, 1, 0xEDEFF6_rgb);
    auto place = paint.Place({size.width / -2 + 50, -1});
    AvatarBadge(paint, item.GetProfile().Picture(), 70);
  });
  engine::AddFilling(row, "Name", {.left = 104, .right = 560})
      .node.Add<engine::Drawing>([&item](Painter& paint, Size size) {
        DrawNameAndClasses(paint, item.GetProfile(), size);
      });
  AddSynchronizationStatus(AddWidget(row, "State", {1, .5f}, {-240 - 155, 0}, {310, 64}).node,
                           item);
  float x = -184;
  const auto add = [&](const char* what, const char* action, const char* icon, Color color) {
    Node& place = AddWidget(row, "Place", {1, .5f}, {x, 0}, {64, 64}).node;
    x += 70;
    item.AddAction(AddIconButton(place, what + id, icon, color), action);
  };
  // As keys reach them: what can't be undone comes last.
  add("Synchronize", "synchronize", icons::sync, 0x4A5AA8_rgb);
  add("Edit", "edit", icons::pencil, 0x4A5AA8_rgb);
  add("Delete", "delete", icons::bin, 0xC8423A_rgb);
  return item;
}

}  // namespace accounts::profiles
