#include "main/proofreader.h"

#include "engine/painter_test.h"
#include "engine/scene_catalog.h"
#include "main/screen_rehearsal.h"
#include "minigames/framework/mini_game.h"

namespace {

class ProofreaderTest : public engine::PainterTest {
 protected:
  ~ProofreaderTest() override {
    engine::Culture::Ui() = device;
    engine::GetTexts().Select("en");
  }
  /// What stands on a screen that was opened in one language, once another is selected.
  std::set<std::string> Read(const std::string& scene, const char* opened, const char* selected) {
    engine::screen.pixels = {960, 720};
    engine::Culture::Ui() = {opened};
    const auto screen = OpenAny(scene, "Week");
    screen->Seconds(1.6);
    engine::GetTexts().Select(selected);
    screen->Frames(1);
    const Proofreader proofreader(scene);
    engine::screen.painter = &painter;
    screen->Frames(1);
    engine::screen.painter = nullptr;
    for (auto& fault : proofreader.Faults()) ADD_FAILURE() << scene << ": " << fault;
    return proofreader.Texts();
  }

 private:
  const engine::Culture device = engine::Culture::Ui();
};

TEST_F(ProofreaderTest, FindsWhatNobodyCanRead) {
  const auto faults = [&](const std::function<void()>& draw) {
    engine::screen.pixels = {960, 720};
    const Proofreader proofreader("Any");
    Draw(draw, engine::screen.pixels);
    std::string told;
    for (auto& fault : proofreader.Faults()) told += fault.substr(0, fault.find('\t')) + " ";
    return told;
  };
  const auto text = [&](const char* words, float x, float size) {
    painter.Text(words, {x, 0}, size, {1, 1, 1});
  };
  const auto button = [&](float x, float width) {
    painter.RoundBox({x, 0}, {width, 60}, 9, engine::Color{0, 0, 0});
  };
  EXPECT_EQ(faults([&] { button(0, 300), text("Spielen", 0, 44); }), "");
  EXPECT_EQ(faults([&] { text("Spielen", 0, 30); }), "small ");
  EXPECT_EQ(faults([&] { text("Spielen", 450, 44); }), "cut off ");
  EXPECT_EQ(faults([&] { button(0, 100), text("Spielen", 0, 44); }), "sticks out ");
  EXPECT_EQ(faults([&] { text("Spielen", 0, 44), text("Lernen", 90, 44); }), "in each other ");
  EXPECT_EQ(faults([&] { text("Spielen", 0, 44), button(140, 200), text("Ja", 140, 44); }),
            "in each other ");
}

class ProofreadScreens : public ProofreaderTest,
                         public testing::WithParamInterface<std::vector<std::string>> {};

/// `./shot --proofread` looks at all games and languages: that takes minutes.
TEST_P(ProofreadScreens, HaveRoomForGerman) {
  for (auto& scene : GetParam())
    if (!minigames::framework::MiniGameCatalog::Find(scene)) Read(scene, "de", "de");
}

/// Those of the program: other tests add some.
INSTANTIATE_TEST_SUITE_P(, ProofreadScreens, testing::Values(engine::SceneCatalog::Names()));

/// Those that may be open while somebody chooses another one.
TEST_F(ProofreaderTest, AnotherLanguageChangesAllThatIsOnTheScreen) {
  for (const char* scene :
       {"Languages", "WumbaSettingsPage", "WumbaFamilyLaunchpad", "ScHub", "MainMenu"})
    EXPECT_EQ(Read(scene, "en", "de"), Read(scene, "de", "de")) << scene;
}

}  // namespace
