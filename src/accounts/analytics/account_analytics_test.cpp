// What analytics hear of the screens around the game, and of people.
#include <gmock/gmock.h>

#include "accounts/analytics/analytics_manager.h"
#include "accounts/visit_test.h"
#include "engine/files_test.h"
#include "engine/texts.h"
#include "services/localization/locale_selection_menu.h"

namespace accounts::analytics {
namespace {
using testing::HasSubstr;

struct AccountAnalyticsTest : engine::FilesTest {};

TEST_F(AccountAnalyticsTest, HearsOfScreensAndOfPlayersByTheirIds) {
  const InMode offline("Offline", "");
  Visit run;
  const auto heard = [&] {
    std::string text;
    for (auto& entry : run.TakeLog()) text += entry.text + "\n";
    EXPECT_THAT(text, Not(HasSubstr("Ann")));
    return text;
  };
  EXPECT_THAT(heard(), HasSubstr("Load Scene with properties [scene_name] = MainMenu"));
  run.Add("Ann");
  const std::string added = heard();
  const std::string who = "[profile_name] = " + ToText(*run.Children().Current());
  EXPECT_THAT(added, HasSubstr("profile_count = 1"));
  EXPECT_THAT(added, HasSubstr("Add Profile with properties " + who));
  EXPECT_THAT(added, HasSubstr("Select Profile with properties " + who));
  EXPECT_THAT(added, HasSubstr("currentProfile: " + run.Children().Current()->Id()));
  run.Children().Remove(*run.Children().Current());
  EXPECT_THAT(heard(), HasSubstr("profile_count = 0"));
  run.Tap("GrownUps");
  EXPECT_THAT(heard(), HasSubstr("Navigate Menu with properties [element_name] = GrownUps, "
                                 "[element_group_name] = Main, [element_scene_name] = MainMenu"));
}

TEST_F(AccountAnalyticsTest, HearsWhichLanguageIsChosen) {
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  const InMode offline("Offline", "");
  Visit run;
  engine::Scene::Load("Languages", engine::LoadMode::Additive);
  ASSERT_TRUE(run.Until([] { return engine::Scene::Find("Languages") != nullptr; }, 5));
  run.TakeLog();
  run.Get<services::localization::LocaleSelectionMenu>().onLocaleSelected("de");
  const auto log = run.TakeLog();
  EXPECT_TRUE(
      std::ranges::count(log, "Analytics Event: Select Locale with properties [culture_name] = de",
                         &engine::LogEntry::text));
}

TEST_F(AccountAnalyticsTest, AnotherFrameHasItsOwn) {
  Visit run;
  EXPECT_FALSE(engine::Scene::Application()->container.Has<app::IAnalytics>());
  EXPECT_FALSE(engine::Scene::Application()->container.Has<AnalyticsManager>());
}

}  // namespace
}  // namespace accounts::analytics
