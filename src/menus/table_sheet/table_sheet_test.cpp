#include <gmock/gmock.h>

#include "engine/input.h"
#include "main/screen_rehearsal.h"
#include "menus/table_sheet/table_sheet_view_controller.h"

namespace menus::table_sheet {
namespace {
using Settings = TableSheetViewController::Settings;
using engine::Scene;

struct Sheet : ScreenRehearsal {
  explicit Sheet(const Settings& settings, const std::string& learner = "Week")
      : ScreenRehearsal("ScTableSheet", learner, 1, [=](engine::Container& container) {
          container.Bind(std::make_shared<Settings>(settings));
        }) {}
};

TEST(TableSheetTest, MarksWhatWillBeAsked) {
  const std::vector all{1, 2, 3, 4, 5, 6, 7, 8, 9, 10};
  for (auto& [multipliers, marked] : std::vector<std::pair<std::vector<int>, std::vector<int>>>{
           {{7, 3, 7, 11}, {3, 7}}, {{}, all}}) {
    Sheet sheet({.table = 6, .multipliers = multipliers});
    sheet.Frames(1);
    const auto& rows = sheet.Get<TableSheetOperationView>();
    std::vector<int> selected;
    for (size_t i = 0; i < rows.views.size(); i++)
      if (rows.views[i]->Selected()) selected.push_back(int(i) + 1);
    EXPECT_EQ(selected, marked);
    EXPECT_EQ(rows.textTargetTable->text, "x6");
    const auto& third = *rows.views[2];
    EXPECT_EQ(third.textTable->text + third.textOperation->text + third.textResult->text, "6x 318");
  }
}

TEST(TableSheetTest, HasOneWayOut) {
  const Settings settings{.table = 6};
  Sheet sheet(settings);
  sheet.Seconds(.3);
  sheet.Tap("TimerButton");  // too early
  sheet.Seconds(1);
  EXPECT_FALSE(settings.task.Ended());
  sheet.Tap("TimerButton");
  sheet.Tap("TimerButton");
  sheet.PressBack();
  sheet.Seconds(1);
  EXPECT_TRUE(settings.task.Ended());
  EXPECT_FALSE(Scene::Find("ScTrainingMode"));
}

TEST(TableSheetTest, LeadsBackWhoeverHasWonAChallenge) {
  for (const bool hasWon : {false, true}) {
    const Settings settings{.table = 6};
    Sheet sheet(settings, hasWon ? "Week" : "New");
    sheet.Seconds(.2);
    sheet.PressBack();  // while it still comes
    sheet.Seconds(.5);
    if (hasWon) sheet.Tap("TimerButton");
    sheet.Seconds(1);
    EXPECT_EQ(Scene::Find("ScTrainingMode") != nullptr, hasWon);
    EXPECT_FALSE(settings.task.Ended());
  }
}

}  // namespace
}  // namespace menus::table_sheet
