#include "app/look/bars.h"

#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/rehearsal.h"

namespace app::look {
namespace {

TEST(TitleBarTest, ComesAndGoesOnce) {
  using Triggers = std::vector<std::string>;
  for (bool showOnStart : {true, false}) {
    engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
      auto& bar = AddTitleBar(AddCanvas(scene, "Buttons", 0), {"Menus", "MiniGames"});
      bar.showOnStart = showOnStart;
    }});
    rehearsal.Frames(1);
    auto& bar = rehearsal.Get<TitleBarView>();
    for (bool show : {showOnStart, true, false, false}) bar.Show(show);
    EXPECT_EQ(bar.animator->Triggers(),
              showOnStart ? Triggers({"show", "hide"}) : Triggers({"idle", "show", "hide"}));
  }
}

}  // namespace
}  // namespace app::look
