#include "accounts/profiles/profile_list_item_view.h"

#include "app/look/icons.h"
#include "app/look/text_buttons.h"
#include "engine/layout.h"
#include "engine/loop.h"

namespace accounts::profiles {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;
using State = SynchronizationStatusView::State;

namespace {

constexpr char cloud[] = R"(<svg viewBox='0 0 64 48'><path d='M18 42 A12 12 0 0 1 15 19
  A16 16 0 0 1 45 15 A13.5 13.5 0 0 1 48 42 Z' fill='#fff' stroke='#fff' stroke-width='4'
  stroke-linejoin='round'/></svg>)";

/// As large as there is room for it.
void Line(Painter& paint, const std::string& text, Vector2 left, float room, float size,
          bool isBold, Color color, int lineCount = 1) {
  const auto lines =
      engine::SetText(text, {.size = size, .smallest = 1, .isBold = isBold, .align = {0, .5f}},
                      {room, size * engine::lineHeight * lineCount});
  paint.Text(lines, {left.x + room / 2, left.y}, color);
}

/// It is whole while it turns.
void DrawCloud(Painter& paint, State state, float turn) {
  constexpr Color colors[] = {0xD9483F_rgb, 0xB4BACD_rgb, 0xE08A10_rgb, deepLeaf};
  paint.Svg(cloud, {0, 0}, {60, 45}, turn < 0 ? colors[int(state)] : 0x6C7FD0_rgb);
  constexpr Vector2 middle{0, 4};
  if (turn >= 0) {
    auto place = paint.Place(middle, turn * 360);
    return Icon(paint, icons::sync, {0, 0}, 28, white);
  }
  switch (state) {
    case State::Faulted:
      paint.Line({0, -8}, {0, 4}, 6, white);
      return paint.Ellipse({0, 13}, {7, 7}, white);
    case State::None:
      return paint.Line({-8, 4}, {8, 4}, 6, white);
    case State::NonSynchronized:
      paint.Line({0, -4}, {0, 13}, 6, white);
      paint.Line({0, -5}, {-8, 3}, 6, white);
      return paint.Line({0, -5}, {8, 3}, 6, white);
    case State::Synchronized:
      return Icon(paint, icons::tick, middle, 28, white);
  }
}

void DrawNameAndClasses(Painter& paint, const ProfileViewData& profile, Size size) {
  const float left = size.width / -2, room = size.width;
  std::string classes;
  for (const auto& group : profile.groups)
    if (!group.IsLocal()) classes += (classes.empty() ? "" : ", ") + group.name;
  Line(paint, profile.name, {left, classes.empty() ? 0.f : -15}, room, 32, true, ink);
  if (!classes.empty()) Line(paint, classes, {left, 19}, room, 24, false, softInk);
}

}  // namespace

void SynchronizationStatusView::Draw(Painter& paint) {
  const float left = GetSize().width / -2, room = GetSize().width - 76;
  {
    auto place = paint.Place({left + 32, 0}, 0, .86f);
    DrawCloud(paint, state, isBusy ? std::fmod(float(engine::loop.time), 1.f) : -1);
  }
  const std::string text = engine::GetTexts().Get("Accounts", "State", {int(state)});
  Line(paint, text, {left + 70, 0}, room, 25, false,
       state == State::Faulted ? 0xB93A32_rgb : softInk, 2);
}

ProfileListItemView& AddProfileListItem(Node& column, const std::string& id) {
  auto& widget = engine::AddFilling(column, id);
  widget.anchorMin.y = widget.anchorMax.y = 1;
  widget.sizeDelta.height = ProfileListItemView::height;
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
  item.status = &AddWidget(row, "State", {1, .5f}, {-240 - 155, 0}, {310, 64})
                     .node.Add<SynchronizationStatusView>();
  float x = -44;
  const auto add = [&](const char* what, const char* icon, Color color) {
    Node& place = AddWidget(row, "Place", {1, .5f}, {x, 0}, {64, 64}).node;
    x -= 70;
    return &AddIconButton(place, what + id, icon, color);
  };
  item.remove = add("Delete", icons::bin, 0xC8423A_rgb);
  item.edit = add("Edit", icons::pencil, 0x4A5AA8_rgb);
  item.synchronize = add("Synchronize", icons::sync, 0x4A5AA8_rgb);
  return item;
}

}  // namespace accounts::profiles
