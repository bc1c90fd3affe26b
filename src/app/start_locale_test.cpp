#include "app/start_locale.h"

#include <gtest/gtest.h>

#include "engine/files_test.h"
#include "engine/preferences.h"
#include "engine/texts.h"

namespace app {
namespace {

class StartLocaleTest : public engine::FilesTest {
 protected:
  ~StartLocaleTest() override {
    engine::Culture::Ui() = device;
    engine::GetTexts().Select("en");
  }
  static std::string StartOn(const std::string& device) {
    engine::Culture::Ui() = {device};
    OverrideLocale();
    return engine::GetTexts().Selected();
  }

 private:
  const engine::Culture device = engine::Culture::Ui();
};

TEST_F(StartLocaleTest, TheGameSpeaksTheLanguageOfTheDevice) {
  for (auto& [device, selected] : std::vector<std::pair<std::string, std::string>>{
           {"de", "de"}, {"de-AT", "de"}, {"pt-PT", "pt-BR"}, {"fr-CA", "fr"}, {"el-GR", "en"}})
    EXPECT_EQ(StartOn(device), selected) << device;
}

TEST_F(StartLocaleTest, ALanguageIsFoundAsItIsSpokenAnywhere) {
  const struct {
    std::string culture;
    std::vector<std::string> available;
    std::optional<std::string> found;
  } cases[] = {{"pt-BR", {"en", "pt-PT", "pt", "pt-BR"}, "pt-BR"},
               {"pt-BR", {"en", "pt-PT", "pt"}, "pt"},
               {"pt-BR", {"en", "pt-PT"}, "pt-PT"},
               {"nb", {"en", "nb-NO"}, "nb-NO"},
               {"da", {"en", "de"}, {}}};
  for (auto& each : cases) EXPECT_EQ(FindLocale(each.culture, each.available), each.found);
}

TEST_F(StartLocaleTest, AChoiceLastsUntilTheDeviceDecidesAgain) {
  StartOn("fr");
  ChangeLocale("sv");
  EXPECT_EQ(engine::GetTexts().Selected(), "sv");
  EXPECT_EQ(engine::Preferences().Get("saved-locale"), "sv");  // in the file, at once
  EXPECT_EQ(StartOn("de"), "sv");

  ChangeLocale({});
  EXPECT_EQ(engine::GetTexts().Selected(), "de");
  EXPECT_FALSE(engine::Preferences().Has("saved-locale"));

  engine::preferences.Set("saved-locale", "tlh");  // once on offer, or written by somebody else
  EXPECT_EQ(StartOn("fr"), "fr");
}

}  // namespace
}  // namespace app
