#include "accounts/main_menu/main_menu_controller.h"
#include "accounts/teacher/teacher_mode_toggle.h"
#include "accounts/visit_test.h"
#include "app/look/keyboard_focus.h"
#include "app/look/text_line.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/input.h"

namespace accounts::main_menu {
namespace {
using engine::Key;
using engine::Scene;

struct MainMenuTest : engine::FilesTest {
  static core::IProgressionMultiplicationTable& Hub(Visit& run) {
    EXPECT_TRUE(run.Until([] { return Scene::Find("ScHub") != nullptr; }, 10));
    run.Seconds(2);  // the clouds part
    return Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>();
  }
  static std::string Player() {
    return Scene::Find("ScHub")->container.Need<app::IProfile>().Nickname();
  }
};

TEST_F(MainMenuTest, AFamilyPlaysWithoutANetwork) {
  {
    Visit run;
    run.Frames(2);
    run.Tap("Play");  // there is nobody yet
    run.Save("  ");
    run.Seconds(1);
    EXPECT_EQ(run.Children().Count(), 0) << "without a name";
    run.Save(" Zoe   Ann ");
    Hub(run).SetBrainCount(5);
    EXPECT_EQ(Player(), "Zoe Ann");
    run.Quit();
    run.Seconds(2);
    run.Tap("NewPlayer");
    run.Save("Ben");
    EXPECT_EQ(Hub(run).BrainCount(), 0);
    run.Quit();
    run.Seconds(2);
    run.Tap("Next");
    run.Seconds(1);
  }
  Visit run;
  run.Frames(2);
  run.Tap("Play");
  EXPECT_EQ(Hub(run).BrainCount(), 5) << "who was in front last";
  EXPECT_EQ(Player(), "Zoe Ann");
}

TEST_F(MainMenuTest, AnybodyComesToTheFrontAndPlays) {
  Visit run;
  for (const char* name : {"Zulu", "alpha", "Bravo"}) run.Add(name);
  run.Get<profiles::ProfileSelectorController>().RefreshPopulation();
  auto& selector = run.Get<profiles::ProfileSelectorView>();
  EXPECT_EQ(selector.InFront().name, "Bravo");
  run.Seconds(2);
  const auto bravo = run.Children().Current();
  bravo->SetNickname("Bea");
  run.Children().Update(*bravo);
  EXPECT_EQ(selector.InFront().name, "Bea") << "the server knows it better";
  run.Tap("Previous");
  EXPECT_EQ(selector.InFront().name, "alpha");
  run.Tap("Previous");
  EXPECT_EQ(selector.InFront().name, "Zulu");
  EXPECT_EQ(run.Children().Current()->Nickname(), "Zulu");
  run.Seconds(2);
  run.Drag({500, 300}, {800, 300});
  EXPECT_NE(selector.InFront().name, "Zulu");
  run.Seconds(2);
  const std::string name = selector.InFront().name;
  run.Tap({640, 300});
  Hub(run);
  EXPECT_EQ(Player(), name);
}

TEST_F(MainMenuTest, NewPlayersAreAskedInTheLanguageThatWasJustChosen) {
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  Visit run;
  run.Frames(2);
  engine::GetTexts().Select("de");
  run.Tap("Play");
  run.Frames(2);
  EXPECT_EQ(run.Get<app::look::TextLineFace>().what, "Dein Name");
}

TEST_F(MainMenuTest, WithAServerOnlyGrownUpsBringChildren) {
  const InMode online("FullLogin", "http://127.0.0.1:1");
  Visit run;
  run.Frames(2);
  EXPECT_FALSE(run.Find("Play").IsOn() || run.Find("NewPlayer").IsOn());
  run.Add("Ann");
  run.Get<profiles::ProfileSelectorController>().RefreshPopulation();
  run.Frames(2);
  EXPECT_TRUE(run.Find("Play").IsOn() && !run.Find("NewPlayer").IsOn());
}

struct ClosedWay : engine::Object, IProfileLauncher {
  int asked = 0;
  engine::Task<void> LaunchProfile(app::ProfilePtr) override {
    asked++;
    throw engine::IOException("The disk is full");
    co_return;
  }
};

TEST_F(MainMenuTest, WhereTheWayIsClosedOneCanTryAgain) {
  const auto way = engine::Object::Make<ClosedWay>();
  const InMode offline("Offline", "", [way](engine::Container& container) {
    container.Bind<IProfileLauncher>(way);
  });
  Visit run;
  run.Add("Ann");
  run.Get<profiles::ProfileSelectorController>().RefreshPopulation();
  run.Frames(2);
  for (int i = 1; i <= 2; i++) {
    run.Tap("Play");
    run.Tap("Play");  // impatiently
    run.Seconds(1);
    EXPECT_EQ(way->asked, i);
  }
  run.TakeLog();
}

TEST_F(MainMenuTest, OnlyTheRightCodeOpensTheDoor) {
  Visit run;
  run.Frames(2);
  run.Tap("GrownUps");
  run.Type("12345");
  run.Type("2580");  // there is no room for it
  run.Seconds(1);
  run.PressBack();
  run.Seconds(1);
  EXPECT_FALSE(engine::application.IsQuitting());
  EXPECT_FALSE(Scene::Find("Profiles"));
  run.Tap("GrownUps");
  run.Type("2580");
  EXPECT_TRUE(run.Until([] { return Scene::Find("Profiles") != nullptr; }, 5));
}

TEST_F(MainMenuTest, ARequestForACodeEndsWithWhoeverWaits) {
  Visit run;
  auto& teachers = run.Need<teacher::TeacherModeViewController>();
  const auto first = teachers.RequestAccess();
  run.Seconds(.5);
  const auto second = teachers.RequestAccess();
  run.Seconds(1);
  EXPECT_FALSE(first.Get());
  EXPECT_EQ(app::look::Modal::AllOn().size(), 1);
  engine::CancellationSource gone;
  const auto third = teachers.RequestAccess(gone);
  gone.Cancel();
  run.Seconds(1);
  EXPECT_FALSE(second.Get() || third.Get());
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
  run.Need<teacher::TeacherMode>().SetActive(true);
  EXPECT_TRUE(run.Await(teachers.RequestAccess()));
}

TEST_F(MainMenuTest, OnlyUnlockingTheDeviceAsksForACode) {
  Visit run;
  auto& canvas = engine::Instantiate(
      [](engine::Node& root) -> engine::Node& {
        engine::Node& canvas = root.AddChild("Canvas");
        canvas.Add<engine::Canvas>();
        canvas.Add<engine::Group>().order = 300;
        engine::Node& toggle = AddWidget(canvas, "Toggle", {200, 200}).node;
        toggle.Add<engine::TouchArea>();
        toggle.Add<engine::Button>();
        toggle.Add<teacher::TeacherModeToggle>();
        for (bool isForChildren : {false, true})
          canvas.AddChild(isForChildren ? "Children" : "GrownUps")
              .Add<teacher::TeacherModeComponent>()
              .shouldDisableWithTeacherMode = isForChildren;
        return canvas;
      },
      run.GetScene().root);
  const auto seen = [&](const char* name) { return canvas.FindChild(name)->IsOn(); };
  run.Frames(2);
  EXPECT_TRUE(seen("Children") && !seen("GrownUps"));
  run.Tap("Toggle");
  run.Type("2580");
  run.Seconds(1);
  EXPECT_TRUE(!seen("Children") && seen("GrownUps"));
  run.Tap("Toggle");
  EXPECT_TRUE(seen("Children") && !seen("GrownUps"));
}

TEST(ProfileSelectorViewTest, SomebodyIsInFrontWhileAnybodyIsThere) {
  engine::Rehearsal rehearsal(
      {.build = [](Scene& scene) { scene.root.Add<profiles::ProfileSelectorView>(); }});
  auto& view = rehearsal.Get<profiles::ProfileSelectorView>();
  std::string heard;
  view.onProfileSelected.Add(&view, [&](const std::string& id) { heard += id; });
  view.onProfileLaunched.Add(&view, [&](const std::string& id) { heard += "!" + id; });
  view.Step(1);
  view.Launch();
  view.Populate({{.id = "a"}, {.id = "b"}, {.id = "c"}});
  EXPECT_EQ(std::exchange(heard, ""), "") << "the first one is there without a choice";
  view.Step(-1);
  view.Launch();
  view.Populate({{.id = "b", .name = "Ben"}});
  view.Step(-1);
  EXPECT_EQ(view.InFront().name, "Ben");
  view.RemoveProfile("b");
  EXPECT_EQ(view.InFront().id, "a");
  EXPECT_EQ(heard, "c!cba");
  EXPECT_THROW(view.SelectProfile(2), engine::ArgumentException);
  EXPECT_THROW(view.SelectProfile("b"), engine::ArgumentException);
  view.RemoveAllProfiles();
  EXPECT_EQ(view.ProfileIndex(), -1);
}

TEST_F(MainMenuTest, ATeacherNeedsNothingButAKeyboard) {
  Visit run;
  run.Add("Ann");
  const auto press = [&](Key key) {
    engine::input.PressKey(key);
    run.Frames(2);
    engine::input.ReleaseKey(key);
    run.Seconds(.5);
  };
  const auto choose = [&](const std::string& name) {
    const auto& focus = run.Get<app::look::KeyboardFocus>();
    for (int i = 0; i < 40 && !(focus.Focused() && focus.Focused()->name == name); i++)
      press(Key('\t'));
    press(Key::Return);
  };
  const auto type = [&](const std::string& text) {
    engine::input.Type(text);
    run.Seconds(.5);
  };
  run.Seconds(1);
  for (const char* next : {"Play", "NewPlayer", "GrownUps"}) {
    press(Key('\t'));
    EXPECT_EQ(run.Get<app::look::KeyboardFocus>().Focused()->name, next);
  }
  choose("GrownUps");
  type("2580");
  ASSERT_TRUE(run.Until([] { return Scene::Find("Profiles") != nullptr; }, 5));
  run.Seconds(1);
  choose("NewPlayer");
  type("Ben");
  press(Key::Return);
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
  ASSERT_EQ(run.Children().Count(), 2);
  const auto ben = run.Children().Profiles()[1];
  choose("Edit" + ben->Id());
  type("no");
  press(Key::Return);
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
  EXPECT_EQ(ben->Nickname(), "Benno");
}

}  // namespace
}  // namespace accounts::main_menu
