// For testers: a phone with all notifications that wait, a form that sends more, and what happened.
#include "app/look/text_line.h"
#include "engine/layout.h"
#include "engine/scroll_area.h"
#include "services/notifications/demo/notification_console.h"

namespace services::notifications::demo {
using namespace app::look;
using engine::Node;

namespace {

constexpr float gap = 20, inset = 24;

/// A part of the rectangle above, but for its margins.
Node& AddPart(Node& parent, std::string name, engine::Part part, engine::Margins margins = {}) {
  auto& widget = AddFilling(parent, std::move(name), margins);
  widget.anchorMin = part.corner;
  widget.anchorMax = {part.corner.x + part.size.width, part.corner.y + part.size.height};
  return widget.node;
}

engine::Label& AddText(Node& parent, std::string name, engine::Margins margins, float height) {
  auto& label = AddFilling(parent, std::move(name), margins).node.Add<engine::Label>("", height);
  label.align = {0, .5f};
  return label;
}

/// As wide as the list that it stands in.
Node& AddEntry(Node& list, std::string name, float height) {
  auto& entry = AddFilling(list, std::move(name));
  entry.anchorMin.y = entry.anchorMax.y;
  entry.sizeDelta.height = height;
  return entry.node;
}

Node& AddList(Node& parent, engine::Margins margins) {
  auto& list = engine::AddScrollArea<engine::Column>(AddFilling(parent, "List", margins));
  list.gap = 12;
  list.before = list.after = 6;
  return list.node;
}

engine::Button& AddRoundButton(Node& parent, std::string name, Vector2 anchor, Vector2 at,
                               const ButtonStyle& style) {
  Node& node = AddWidget(parent, std::move(name), anchor, at, {88, 88}).node;
  auto& button = node.Add<engine::Button>();
  node.Add<ButtonFace>(style, 80.f);
  return button;
}

// ---------------------------------------------------------------- the phone

void Phone(Painter& paint, Size size) {
  paint.SoftBox({0, 12}, size, 64, 20, palette::ink.Faded(.3f));
  paint.RoundBox({0, 0}, size, 64, {0x3F4078_rgb, palette::ink, 0x1B1C40_rgb, 6});
  paint.RoundBox({0, 0}, {size.width - 32, size.height - 32}, 50, {0x8FD8F0_rgb, 0xCDBBF5_rgb});
  paint.RoundBox({0, 40 - size.height / 2}, {130, 22}, 11, palette::ink);
}

PendingNotificationItem& AddNotification(Node& list) {
  Node& node = AddEntry(list, "Notification", 200);
  node.Add<PanelPicture>(30.f);
  auto& item = node.Add<PendingNotificationItem>();
  item.titleLabel = &AddText(node, "Title", {inset, 108, 10, 98}, 40);
  item.timeLabel = &AddText(node, "Time", {inset, inset, 102, 54}, 36);
  item.idLabel = &AddText(node, "Id", {inset, inset, 146, 10}, 36);
  for (auto* label : {item.timeLabel, item.idLabel}) label->color = palette::softInk;
  AddRoundButton(node, "Cancel", {1, 1}, {-58, -56}, closeButton)
      .onClick.Add(&item, &PendingNotificationItem::Cancel);
  return item;
}

Node& AddPhone(Node& parent) {
  Node& phone = AddPart(parent, "Phone", {{0, 0}, {.48f, 1}}, {gap, gap / 2, gap, gap});
  phone.Add<engine::Drawing>(Phone);
  return AddList(phone, {28, 28, 64, 28});
}

// ---------------------------------------------------------------- beside it

constexpr float line = 88, step = line + 12, formHeight = 2 * inset + 2 * step + line;

void AddForm(Node& parent) {
  const float below = engine::Canvas::GetSize().height - gap - formHeight;
  Node& panel = AddPart(parent, "Form", {{.48f, 0}, {.52f, 1}}, {gap / 2, gap, gap, below});
  panel.Add<PanelPicture>();
  auto& sender = panel.Add<NotificationCustomSender>();
  const auto add = [&](int row, engine::Part part, engine::Margins margins, const char* name) {
    margins.top = inset + row * step;
    margins.bottom = formHeight - margins.top - line;
    return &AddTextLine(AddPart(panel, "Line", part, margins), name, name);
  };
  sender.titleField = add(0, {}, {inset, inset}, "Title");
  sender.timeField = add(1, {{0, 0}, {.53f, 1}}, {inset, 6}, "Minutes");
  sender.badgeField = add(1, {{.53f, 0}, {.47f, 1}}, {6, inset}, "Badge");
  sender.bodyField = add(2, {}, {inset, inset + step}, "Text");
  sender.sendButton =
      &AddRoundButton(panel, "Send", {1, 0}, {-inset - line / 2, inset + line / 2}, confirmButton);
}

NotificationEventItem& AddEvent(Node& list) {
  Node& node = AddEntry(list, "Event", 135);
  node.SetSiblingIndex(0);  // the newest stands on top
  auto& item = node.Add<NotificationEventItem>();
  item.eventLabel = &AddText(node, "Text", {}, 36);
  return item;
}

}  // namespace

void BuildNotificationConsole(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Room);
  Node& desk = engine::AddSafeArea(canvas).node;
  auto& console = desk.Add<NotificationConsoleView>();
  console.pendingNotificationsListParent = &AddPhone(desk);
  console.pendingNotificationPrefab = AddNotification;
  AddForm(desk);
  Node& events =
      AddPart(desk, "Events", {{.48f, 0}, {.52f, 1}}, {gap / 2, gap, 2 * gap + formHeight, gap});
  events.Add<PanelPicture>();
  console.pendingEventParent = &AddList(events, {inset, 100, 8, 8});
  console.eventPrefab = AddEvent;
  console.clearEventButton = &AddRoundButton(events, "Clear", {1, 1}, {-56, -56}, closeButton);
}

}  // namespace services::notifications::demo
