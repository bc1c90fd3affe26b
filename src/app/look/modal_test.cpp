#include "app/look/modal.h"

#include <gtest/gtest.h>

#include "engine/layout.h"
#include "engine/rehearsal.h"
#include "engine/scroll_area.h"

namespace app::look {
namespace {

void AddLongList(engine::Node& panel) {
  auto& list = engine::AddScrollArea<engine::Column>(engine::AddFilling(panel, "Rows"));
  for (int i = 0; i < 20; i++) AddWidget(list.node, std::to_string(i), {380, 100});
}

/// Those that stay for the next time, maybe for somebody else.
TEST(ModalTest, ListsBeginAtTheTopWheneverItOpens) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    auto& drawer = AddCanvas(scene, "Drawer", 500).Add<Drawer>();
    AddDrawerPanel(drawer, Drawer::Right, {400, 0});
    auto& sheet = AddCanvas(scene, "Sheet", 500).Add<Modal>();
    AddModalPanel(sheet, {400, 600});
    for (Modal* modal : {static_cast<Modal*>(&drawer), &sheet}) {
      AddLongList(*modal->panel);
      modal->node.Switch(false);
    }
  }});
  auto& drawer = rehearsal.Get<Drawer>("Drawer");
  auto& sheet = rehearsal.Get<Modal>("Sheet");
  const auto read = [&](const Modal& modal) {
    rehearsal.Seconds(1);
    auto& list = *modal.panel->FindBelow<engine::ScrollArea>();
    EXPECT_EQ(list.Offset(), 0);
    const engine::Vector2 at = rehearsal.PixelOf(list.node);
    rehearsal.Drag(at, at + engine::Vector2{0, 250});
    EXPECT_GT(list.Offset(), 100);
  };
  for (int times = 0; times < 2; times++) {
    drawer.Open();
    read(drawer);
    drawer.Close();
    rehearsal.Seconds(1);
    sheet.Come();
    read(sheet);
    sheet.Hide();
    rehearsal.Seconds(1);
  }
}

}  // namespace
}  // namespace app::look
