#include "app/debugger/debugger_look.h"

#include "app/look/widgets.h"
#include "app/versions/app_version_displayer.h"
#include "app/views/view_handlers.h"
#include "engine/layout.h"

namespace app {
using namespace look;
using engine::Node;

namespace {

constexpr Size control{140, 64};

}  // namespace

DebuggerModeView& BuildDebuggerModeView(Node& parent) {
  Node& canvas = parent.AddChild("DebuggerMode");
  canvas.Add<engine::Canvas>();
  canvas.Add<engine::Group>().order = 2;
  auto& place = AddWidget(canvas, "Panel", {.5f, 1}, {0, -8}, {484, 0});
  place.pivot = {.5f, 1};
  Node& panel = place.node;
  panel.Add<PanelPicture>(26.f).isTouchable = true;
  auto& rows = panel.Add<engine::Column>();
  rows.gap = 12;
  rows.before = 14;
  rows.after = 20;
  auto& view = canvas.Add<DebuggerModeView>();
  view.root = &panel;
  view.invisibleOnStart = true;
  Node& container = AddWidget(panel, "Debuggers", {452, 0}).node;
  container.Add<engine::Column>().gap = 12;
  view.debuggerContainer = &container;
  Node& last = AddDebuggerRow(panel, "Last");
  canvas.Add<ViewOverlay>().overlay = &AddDebuggerButton(last, "Close");
  Node& build = AddWidget(last, "Build", {300, control.height}).node;
  auto& displayer = build.Add<AppVersionDisplayer>();
  displayer.text = &build.Add<engine::Label>("", 24.f);
  displayer.alwaysDisplayAppInfo = true;
  panel.Switch(false);
  return view;
}

Node& AddDebuggerRow(Node& parent, std::string name) {
  Node& row = AddWidget(parent, std::move(name), control).node;
  row.Add<engine::Row>().gap = 12;
  return row;
}

engine::Button& AddDebuggerButton(Node& row, std::string text) {
  auto [button, face] = AddCard(row, text, control);
  AddFilling(face, "Text", {.left = 14, .right = 14}).node.Add<engine::Label>(text, 30.f);
  return button;
}

engine::Toggle& AddDebuggerToggle(Node& row, std::string text) {
  Node& node = AddWidget(row, text, {2.2f * control.width, control.height}).node;
  auto& toggle = node.Add<engine::Toggle>();
  node.Add<engine::TouchArea>();
  node.Add<engine::Drawing>([&toggle](Painter& paint, Size size) {
    const float x = 40 - size.width / 2, side = toggle.Value() ? 1 : -1;
    paint.RoundBox({x, 0}, {80, 46}, 23, toggle.Value() ? palette::leaf : palette::creamLip);
    paint.Ellipse({x + side * 17, 0}, {38, 38}, palette::white);
  });
  auto& label = AddFilling(node, "Text", {.left = 92}).node.Add<engine::Label>(text, 30.f);
  label.align.x = 0;
  return toggle;
}

}  // namespace app
