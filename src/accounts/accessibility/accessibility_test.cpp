// The screens around the game, for people who can't see or touch them.
#include <gmock/gmock.h>

#include "accounts/accessibility/accessibility_setting_menu_view.h"
#include "accounts/accessibility/screen_reader.h"
#include "accounts/shell/choice_dialog.h"
#include "accounts/visit_test.h"
#include "engine/files_test.h"
#include "engine/input.h"
#include "engine/preferences.h"

namespace accounts::accessibility {
namespace {
using engine::Key;
using testing::Contains;
using testing::ElementsAre;

struct PlayedVoice : IVoice {
  std::vector<std::string> said;
  bool answers = true;
  void Call() override {}
  bool Answers() const override { return answers; }
  void Speak(const std::string& text, int, bool cut) override {
    if (cut) said.clear();
    said.push_back(text);
  }
};

struct AccessibilityTest : engine::FilesTest {
  std::shared_ptr<PlayedVoice> voice = std::make_shared<PlayedVoice>();
  const InMode offline{"Offline", "",
                       [this](engine::Container& container) { container.Bind<IVoice>(voice); }};

  ~AccessibilityTest() override { engine::preferences.DeleteAll(); }

  std::vector<std::string> Said() { return std::exchange(voice->said, {}); }
  static void Press(Visit& visit, Key key) {
    engine::input.PressKey(key);
    visit.Frames(2);
    engine::input.ReleaseKey(key);
    visit.Frames(4);
  }
  /// Goes on until it hears that.
  void GoTo(Visit& visit, const std::string& name) {
    for (int i = 0; i < 40; i++) {
      Said();
      Press(visit, Key('\t'));
      if (Said() == std::vector{name}) return;
    }
    ADD_FAILURE() << "Nothing is called " << name;
  }
  /// Goes round once. Gives what it couldn't hear of.
  std::set<std::string> Silent(Visit& visit) {
    visit.Seconds(1);
    std::set<std::string> seen, silent;
    while (true) {
      Said();
      Press(visit, Key('\t'));
      const auto* focus = visit.GetScene().root.FindBelow<app::look::KeyboardFocus>();
      const auto* thing = focus ? focus->Focused() : nullptr;
      if (!thing) return {"nothing can be reached"};
      if (!seen.insert(thing->name).second) return silent;
      if (Said().empty()) silent.insert(thing->name);
    }
  }
};

TEST_F(AccessibilityTest, AChildStartsToPlayWithoutSeeingAnything) {
  Visit visit;
  visit.Add("Ann");
  visit.Seconds(1);
  EXPECT_THAT(Said(), ElementsAre());
  visit.Need<AccessibilityManager>().SetEnable(true);
  visit.Seconds(.1);
  EXPECT_THAT(Said(),
              ElementsAre("Use the tab key to go from one thing to the next.", "Who plays?"));
  GoTo(visit, "Ann");
}

TEST_F(AccessibilityTest, WhateverCanBePressedHasAName) {
  using testing::IsEmpty;
  {
    Visit menu;
    menu.Add("Ann");
    menu.Add("Ben");
    menu.Need<AccessibilityManager>().SetEnable(true);
    EXPECT_THAT(Silent(menu), IsEmpty());
    menu.Tap("NewPlayer");
    EXPECT_THAT(Silent(menu), IsEmpty()) << "the editor";
    menu.PressBack();
    menu.Seconds(1);
    menu.Tap("GrownUps");
    EXPECT_THAT(Silent(menu), IsEmpty()) << "the lock";
  }
  {
    Visit page("Profiles");
    EXPECT_THAT(Silent(page), IsEmpty());
  }
  Visit login("ScLoginAccess");
  login.Seconds(1);
  EXPECT_THAT(Silent(login), IsEmpty());
  login.Tap("Student");
  login.Seconds(2);
  EXPECT_THAT(Said(), Contains("Your class code Your teacher knows it."));
  EXPECT_THAT(Silent(login), IsEmpty()) << "the class code";
  EXPECT_THAT(login.Get<engine::TextField>().text, IsEmpty());
  GoTo(login, "Class code");
  engine::input.Type("k7mpa");
  login.Frames(2);
  GoTo(login, "Done");
  Press(login, Key::Return);
  login.Seconds(2);
  EXPECT_THAT(Silent(login), IsEmpty()) << "the pictures";
}

TEST_F(AccessibilityTest, PeopleChooseTheirHelpByKeyboardAndItIsThereAtTheNextStart) {
  {
    Visit page("Profiles");
    page.Seconds(.5);
    page.Tap("Accessibility");
    page.Seconds(.5);
    page.Tap("Reader");
    EXPECT_TRUE(page.Need<AccessibilityManager>().IsReaderEnabled()) << "it can't be touched yet";
    page.Tap("Navigation");
    GoTo(page, "Reading speed, 50");
    Press(page, Key::Right);
    EXPECT_THAT(Said(), ElementsAre("Reading speed, 55"));
    GoTo(page, "Read aloud, on");
    page.TakeLog();
    page.Tap("Navigation");
    std::vector<std::string> told;
    for (auto& entry : page.TakeLog())
      if (entry.text.starts_with("Analytics Event")) told.push_back(entry.text);
    const std::string event = "Analytics Event: Toggle Accessibility ",
                      off = " with properties [enable] = False";
    EXPECT_THAT(told, ElementsAre(event + "Navigation" + off, event + "Reader" + off));
    EXPECT_FALSE(page.Need<AccessibilityManager>().IsReaderEnabled());
    Said();
    Press(page, Key('\t'));
    EXPECT_THAT(Said(), ElementsAre());
    page.Tap("Navigation");
  }
  Visit next("Profiles");
  auto& manager = next.Need<AccessibilityManager>();
  EXPECT_TRUE(manager.IsEnabled() && manager.IsReaderEnabled());
  EXPECT_EQ(manager.SpeechRate(), 55);
  for (auto& [wanted, rate] : {std::pair{0, 1}, {150, 100}}) {
    manager.SetSpeechRate(wanted);
    EXPECT_EQ(manager.SpeechRate(), rate);
  }
}

TEST_F(AccessibilityTest, NobodyChoosesHowAVoiceReadsThatDoesntAnswer) {
  Visit page("Profiles");
  const auto& manager = page.Need<AccessibilityManager>();
  page.Seconds(.5);
  page.Tap("Accessibility");
  page.Seconds(.5);
  page.Tap("Navigation");
  const auto touchesCount = [&] {
    page.Frames(2);
    const int rate = manager.SpeechRate();
    page.Tap("Reader");
    page.Drag(page.PixelOf(page.Find("SpeechRate")),
              page.PixelOf(page.Find("Place")) + engine::Vector2{90, 0});
    return std::pair(!manager.IsReaderEnabled(), manager.SpeechRate() != rate);
  };
  voice->answers = false;
  EXPECT_EQ(touchesCount(), std::pair(false, false));
  voice->answers = true;
  EXPECT_EQ(touchesCount(), std::pair(true, true)) << "it has come meanwhile";
}

TEST_F(AccessibilityTest, AFingerHearsWhatItPressesNext) {
  const InMode onTablets("Offline", "", [](engine::Container& container) {
    container.Bind(std::make_shared<AccessibilitySettings>(
        AccessibilitySettings{.isTouchBlockerEnabled = true}));
  });
  Visit visit;
  visit.Add("Ann");
  visit.Need<AccessibilityManager>().SetEnable(true);
  visit.Seconds(1);
  EXPECT_EQ(Said()[0], "Touch a thing to hear what it is, and once more to press it.");
  const auto editor = [&] { return !app::look::Modal::AllOn().empty(); };
  for (const bool opens : {false, true}) {
    visit.Tap("NewPlayer");
    visit.Seconds(.5);
    EXPECT_EQ(editor(), opens);
  }
  EXPECT_THAT(Said(), Contains("New player"));
  visit.TapInFront("Close");
  visit.Frames(2);
  EXPECT_THAT(Said(), Contains("Close"));
  const engine::Vector2 middle = visit.PixelOf(visit.Find("Save"));
  const std::string before = visit.Get<ScreenReader>().focus->Focused()->name;
  for (const float way : {-200.f, 200.f}) {
    visit.Drag(middle, middle + engine::Vector2{way, 0});
    EXPECT_EQ(visit.Get<ScreenReader>().focus->Focused()->name == before, way > 0);
  }
  visit.TapInFront("Close");
  visit.Seconds(.5);
  EXPECT_FALSE(editor());
  const auto answer =
      visit.Need<shell::UserDialogManager>().RequestChoice({.title = "Sure?", .ok = "Yes"});
  for (const bool isGiven : {false, true}) {
    visit.TapInFront("Answer1");
    visit.Seconds(.5);
    EXPECT_EQ(answer.Ended(), isGiven) << "also what no screen asks";
  }

  visit.Need<AccessibilityManager>().SetEnable(false);
  visit.Frames(2);
  visit.Tap("NewPlayer");
  visit.Seconds(.5);
  EXPECT_TRUE(editor()) << "all is as before";
  visit.Need<AccessibilityManager>().SetEnable(true);
  visit.Play("Ann");
  visit.Seconds(1);
  EXPECT_FALSE(engine::Scene::Application()->root.FindBelow<TouchBlocker>()) << "games are played";
}

TEST_F(AccessibilityTest, AProductMayDoWithoutIt) {
  engine::preferences.Set("screen-reader", "on");
  const InMode without("Offline", "", [](engine::Container& container) {
    container.Bind(std::make_shared<AccessibilitySettings>(AccessibilitySettings{.useStub = true}));
  });
  Visit page("Profiles");
  page.Seconds(.5);
  auto& manager = page.Need<AccessibilityManager>();
  manager.SetEnable(true);
  EXPECT_FALSE(manager.IsEnabled());
  EXPECT_FALSE(page.Find("Accessibility").IsOn());
}

}  // namespace
}  // namespace accounts::accessibility
