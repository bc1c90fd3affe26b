// The menu of the account, where people choose who plays and in the hub.
#include "accounts/shell/status_menu.h"

#include <gtest/gtest.h>

#include "accounts/login/code_row.h"
#include "accounts/teacher/teacher_mode.h"
#include "accounts/visit_test.h"
#include "app/look/notes.h"
#include "app/look/text_buttons.h"
#include "app/start_locale.h"
#include "backend/browser/browser_test.h"
#include "backend/loginaccess/login_access_controller.h"
#include "backend/userbackend/doubles/backend_stub.h"
#include "backend/userbackend/doubles/network_stub.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/input.h"
#include "engine/painter_test.h"
#include "engine/window_mode.h"
#include "services/localization/locale_selection_menu.h"

namespace accounts::shell {
namespace {
using engine::Scene;
using session::UserType;

struct MenuVisit : Visit {
  void OpenMenu() {
    Seconds(1);
    Tap("Account");
    Seconds(1);
  }
  /// What the menu offers, from above.
  std::string Rows() const {
    std::string rows;
    for (auto* button : Get<StatusMenu>().panel->FindChild("Rows")->FindAllBelow<engine::Button>())
      rows += button->node.name + " ";
    return rows;
  }
  void TapRow(const std::string& name) {
    const auto& panel = *Get<StatusMenu>().panel;
    for (auto* button : panel.FindAllBelow<engine::Button>())
      if (button->node.name == name) Tap(button->node);
  }
  std::string Asked() const {
    const auto open = app::look::Modal::AllOn();
    const auto* title = open.empty() ? nullptr : open.back()->panel->FindChild("Title");
    return title ? title->Need<engine::Label>().text : "";
  }
};

struct StatusMenuTest : engine::FilesTest {
  static void LogIn(MenuVisit& visit, UserType type) {
    const auto user = std::make_shared<backend::userbackend::UserTeacherInfo>();
    user->id = "t9";
    user->SetUserName("Eva Berg");
    visit.Need<session::IUserTypeManager>().SetUserType(type);
    visit.Need<backend::loginaccess::LoginAccessController>().SetUser(user);
  }
};

TEST_F(StatusMenuTest, WhoHoldsTheDeviceDecidesWhatIsOffered) {
  const struct {
    const char* mode;
    UserType type;
    bool isUnlocked;
    std::string mainMenu, hub;
  } cases[] = {
      {"Offline", UserType::Teacher, false, "Language Accessibility FullScreen TeacherMode Quit ",
       "StartOver Language Accessibility FullScreen TeacherMode Quit "},
      {"Offline", UserType::Teacher, true, "Language Accessibility FullScreen TeacherMode Quit ",
       "StartOver Language Accessibility FullScreen TeacherMode Quit "},
      {"FullLogin", UserType::Student, false,
       "Language Accessibility FullScreen TeacherMode LogOut Quit ",
       "StartOver Language Accessibility FullScreen TeacherMode LogOut Quit "},
      {"FullLogin", UserType::Student, true,
       "ManageAccount Language Accessibility FullScreen TeacherMode LogOut Quit ",
       "ManageAccount StartOver Language Accessibility FullScreen TeacherMode LogOut Quit "},
      {"FullLogin", UserType::Teacher, true,
       "ManageClasses ManageAccount Language Accessibility FullScreen TeacherMode LogOut Quit ",
       "ManageClasses ManageAccount StartOver Language Accessibility FullScreen TeacherMode LogOut "
       "Quit "},
      {"FullLogin", UserType::Parent, false,
       "Language Accessibility FullScreen TeacherMode LogOut Quit ",
       "StartOver Language Accessibility FullScreen TeacherMode LogOut Quit "},
      {"FullLogin", UserType::Parent, true,
       "ManageClasses ManageAccount Language Accessibility FullScreen TeacherMode LogOut Quit ",
       ""},
  };
  for (const auto& at : cases) {
    SCOPED_TRACE(std::string(at.mode) + engine::ToText(at.type) + (at.isUnlocked ? " on" : " off"));
    const InMode mode(at.mode, "http://127.0.0.1:1");
    MenuVisit visit;
    if (at.mode[0] == 'F') LogIn(visit, at.type);
    visit.Need<teacher::TeacherMode>().SetActive(at.isUnlocked);
    visit.OpenMenu();
    EXPECT_EQ(visit.Rows(), at.mainMenu);
    visit.Add("Mia");
    visit.Play("Mia");
    EXPECT_FALSE(visit.Need<teacher::TeacherMode>().Active()) << "a child holds it now";
    visit.Need<teacher::TeacherMode>().SetActive(at.isUnlocked);
    visit.Seconds(3);
    EXPECT_EQ(visit.Find("Account").IsOn(), !at.hub.empty());
    if (!at.hub.empty()) {
      visit.OpenMenu();
      EXPECT_EQ(visit.Rows(), at.hub);
    }
    visit.TakeLog();
  }
}

TEST_F(StatusMenuTest, AClassCodeComesFromTheServerOrElseFromTheDevice) {
  const struct {
    const char *way, *code, *shown;
    float delay;
    bool isBroken;
  } cases[] = {{"fresh", "NEW42", "NEW42", .5, false},
               {"none", " ", "NULL", .5, false},
               {"broken", "NEW42", "K7MPA", .5, true},
               {"silent", "NEW42", "K7MPA", 1000, false}};
  for (const auto& at : cases) {
    SCOPED_TRACE(at.way);
    MenuVisit visit;
    auto& school = visit.Need<backend::userbackend::doubles::BackendStub>();
    auto& network = visit.Need<backend::userbackend::doubles::NetworkStub>();
    school.groups.resize(1);
    visit.Await(visit.Need<backend::loginaccess::ILoginAccessController>().Login({}));
    Scene::Load("MainMenu");
    visit.Seconds(1);
    visit.OpenMenu();
    school.groups[0].code = at.code;
    network.delay = at.delay;
    network.internalError = at.isBroken;
    for (const bool staysInMenu : {true, false}) {
      visit.TapRow("ShowClassCode");
      visit.Seconds(2);
      EXPECT_EQ(visit.Asked().empty(), at.delay > 3);
      visit.Seconds(2);
      ASSERT_EQ(visit.Asked(), "Class 3b: this is your code");
      EXPECT_EQ(visit.Get<login::CodeRow>().code, at.shown);
      staysInMenu ? visit.Tap({20, 20}) : visit.TapInFront("Answer1");
      visit.Seconds(1);
      EXPECT_EQ(visit.Get<StatusMenu>().IsOpen(), staysInMenu);
    }
  }
}

TEST_F(StatusMenuTest, TheCodeIsThatOfTheChosenClassAlsoIfTheirListChangesMeanwhile) {
  MenuVisit visit;
  visit.Await(visit.Need<backend::loginaccess::ILoginAccessController>().Login({}));
  Scene::Load("MainMenu");
  visit.Seconds(1);
  visit.OpenMenu();
  visit.TapRow("ShowClassCode");
  visit.Seconds(1);
  auto& classes = visit.Get<StatusMenu>().account.classes;
  ASSERT_GT(classes.size(), 1u);
  const std::string second = classes[1].code;
  std::ranges::reverse(classes);
  visit.TapInFront("Answer2");
  visit.Seconds(2);
  EXPECT_EQ(visit.Get<login::CodeRow>().code, second);
}

TEST_F(StatusMenuTest, AClassThatWasJustMadeInTheBrowserHasACodeToo) {
  MenuVisit visit;
  auto& school = visit.Need<backend::userbackend::doubles::BackendStub>();
  const auto groups = std::exchange(school.groups, {});
  visit.Await(visit.Need<backend::loginaccess::ILoginAccessController>().Login({}));
  Scene::Load("MainMenu");
  visit.OpenMenu();
  EXPECT_FALSE(visit.Get<StatusMenu>().classCode->IsOn());
  school.groups = groups;
  for (const bool hasFocus : {false, true}) engine::application.Focus(hasFocus);
  visit.Seconds(1);
  EXPECT_TRUE(visit.Get<StatusMenu>().classCode->IsOn());
}

TEST_F(StatusMenuTest, AChildEntersOneMoreClass) {
  MenuVisit visit;
  visit.Need<session::IUserTypeManager>().SetUserType(UserType::Student);
  visit.Children().AddAndSelect(std::make_shared<app::Profile>("s1", "Mia"));
  visit.Play("Mia");
  visit.Seconds(3);
  visit.OpenMenu();
  EXPECT_EQ(visit.Rows(),
            "JoinClass StartOver Language Accessibility FullScreen TeacherMode Quit ");
  visit.TapRow("JoinClass");
  const auto type = [&](const std::string& code) {
    visit.Seconds(1);
    ASSERT_EQ(visit.Asked(), "Your class code");
    engine::input.Type(code);
    visit.Frames(2);
    visit.TapInFront("Answer1");
  };
  type("k7m");
  type("xx");
  visit.Seconds(2);
  visit.TapInFront("Answer1");  // the server doesn't know that one
  type("k7mpa");
  visit.Seconds(2);
  EXPECT_EQ(visit.Asked(), "Your class: Class 3b");
  visit.TapInFront("Answer1");
  visit.OpenMenu();
  EXPECT_EQ(
      visit.Rows(),
      "ShowClassCode JoinClass StartOver Language Accessibility FullScreen TeacherMode Quit ");
  visit.TakeLog();
}

TEST_F(StatusMenuTest, AGrownUpPutsAChildIntoTheClassOfThatCode) {
  MenuVisit visit;
  visit.Need<session::IUserTypeManager>().SetUserType(UserType::Teacher);
  visit.Children().AddAndSelect(std::make_shared<app::Profile>("s4", "Lina"));
  visit.Play("Lina");
  visit.Seconds(3);
  visit.OpenMenu();
  visit.TapRow("JoinClass");
  visit.Seconds(1);
  engine::input.Type("t2rq9");
  visit.Frames(2);
  visit.TapInFront("Answer1");
  visit.Seconds(2);
  EXPECT_EQ(visit.Asked(), "Your class: Maths club");
  visit.TakeLog();
}

TEST_F(StatusMenuTest, PagesOpenAndTheGameEndsOnlyWhenPeopleSaySo) {
  const backend::browser::PlayedBrowser browser;
  const InMode online("FullLogin", "http://127.0.0.1:1", [](engine::Container& container) {
    container.Bind(std::make_shared<server::TeacherWeb::Settings>(server::TeacherWeb::Settings{
        .teacherGuide = "https://guide.example", .enableTeacherGuide = true}));
  });
  MenuVisit visit;
  LogIn(visit, UserType::Teacher);
  visit.Need<teacher::TeacherMode>().SetActive(true);
  for (const char* answer : {"Answer2", "Answer1"})
    for (const char* row : {"ManageClasses", "ManageAccount", "Guide", "Quit"}) {
      EXPECT_FALSE(engine::application.IsQuitting());
      visit.OpenMenu();
      visit.TapRow(row);
      visit.TapInFront(answer);
    }
  EXPECT_EQ(browser->opened,
            (std::vector<std::string>{"http://127.0.0.1:1/classes", "http://127.0.0.1:1/users/edit",
                                      "https://guide.example"}));
  EXPECT_TRUE(engine::application.IsQuitting());
  visit.TakeLog();
}

TEST_F(StatusMenuTest, PeopleWhoCantReadItChooseAnotherLanguage) {
  const engine::Finally back([] { app::ChangeLocale({}); });
  const auto isOpen = [] { return !app::look::Modal::AllOn().empty(); };
  {
    MenuVisit visit;
    visit.OpenMenu();
    visit.TapRow("Language");
    visit.Seconds(1);
    visit.PressBack();
    visit.Seconds(1);
    EXPECT_FALSE(isOpen());
    EXPECT_TRUE(Scene::Find("MainMenu")) << "the key was for the menu";
    visit.OpenMenu();
    visit.TapRow("Language");
    visit.Seconds(1);
    const auto& menu = visit.Get<services::localization::LocaleSelectionMenu>();
    for (auto* button : menu.LocaleSelectionMenuButtons())
      if (button->cultureName == "sv") visit.Tap(button->node);
    visit.Seconds(1);
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(visit.Get<app::look::Pillow>("Sign").text.Text(), "Ny spelare");
  }
  MenuVisit next;
  EXPECT_EQ(engine::GetTexts().Selected(), "sv");
  auto& locales = next.Need<services::localization::LocaleManager>();
  for (auto& locale : std::vector(locales.AvailableLocales()))
    if (locale.get() != locales.CurrentLocale()) locales.UnregisterLocale(*locale);
  next.OpenMenu();
  EXPECT_EQ(next.Rows(), "Accessibility FullScreen TeacherMode Quit ") << "nothing to choose";
}

struct FullScreenToggleTest : engine::PainterTest {};

TEST_F(FullScreenToggleTest, FillsTheDisplayOfADesktopAndGivesItBack) {
  {
    MenuVisit visit;
    visit.OpenMenu();
    for (const bool fills : {true, false}) {
      visit.TapRow("FullScreen");
      EXPECT_EQ(engine::FillsDisplay(), fills);
      visit.Frames(3);
      EXPECT_EQ(visit.Find("FullScreen").FindChild("Sign/Corner")->scale.x, fills ? -1 : 1);
    }
  }
  const engine::Finally desktop([] { engine::input.isMobile = false; });
  MenuVisit phone;
  engine::input.isMobile = true;
  phone.OpenMenu();
  EXPECT_EQ(phone.Rows(), "Language Accessibility TeacherMode Quit ");
}

TEST_F(StatusMenuTest, TheBackKeyAsksWhetherToQuitAndSaysOnlyWhatIsSaved) {
  MenuVisit visit;
  visit.Seconds(1);
  const auto file = folder / "data/app.json";
  std::filesystem::remove(file);
  create_directories(file / "in the way");
  visit.Add("Mia");
  for (const char* words : {"I can’t save! What", "Everything is saved."}) {
    visit.PressBack();
    visit.Seconds(.5);
    ASSERT_EQ(visit.Asked(), "Quit the game?");
    const auto& message = *app::look::Modal::AllOn()[0]->panel->FindChild("Message");
    EXPECT_TRUE(message.Need<app::look::Note>().text.starts_with(words));
    visit.PressBack();
    visit.Seconds(.5);
    EXPECT_EQ(visit.Asked(), "");
    if (is_directory(file)) std::filesystem::remove_all(file);
  }
  EXPECT_NE(engine::ReadFile(file).find("Mia"), std::string::npos);
  EXPECT_FALSE(engine::application.IsQuitting());
  visit.PressBack();
  visit.TapInFront("Answer1");
  EXPECT_TRUE(engine::application.IsQuitting());
  visit.TakeLog();
}

TEST_F(StatusMenuTest, ALogOutThatAGrownUpLeftOpenEnds) {
  const InMode online("FullLogin", "http://127.0.0.1:1");
  MenuVisit visit;
  LogIn(visit, UserType::Parent);
  visit.OpenMenu();
  visit.TapRow("LogOut");
  visit.Type("2580");
  visit.Seconds(2);
  EXPECT_EQ(visit.Asked(), "Log out");
  engine::loop.unscaledTime += 2000;
  visit.Seconds(1);
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
  EXPECT_TRUE(visit.Need<backend::loginaccess::ILoginAccessController>().LoggedIn());
  visit.TakeLog();
}

TEST_F(StatusMenuTest, OnlyGrownUpsLetAChildBeginAnew) {
  {
    MenuVisit visit;
    visit.Add("Ann");
    visit.Play("Ann").SetBrainCount(7);
    visit.Quit();
    visit.Add("Mia");
    visit.Play("Mia").SetBrainCount(5);
    visit.Seconds(3);
    for (const double seconds : {1, 3}) {
      visit.OpenMenu();
      visit.TapRow("StartOver");
      visit.Type("2580");
      visit.Seconds(1);
      ASSERT_EQ(visit.Asked(), "Should Mia start over?");
      engine::input.Press(visit.PixelOf(visit.Find("Reset")));
      visit.Seconds(seconds);
      engine::input.Release({});
      visit.Seconds(5);
      const auto& hub = Scene::Find("ScHub")->container;
      EXPECT_EQ(hub.Need<core::IProgressionMultiplicationTable>().BrainCount(),
                seconds < 2 ? 5 : 0);
      if (seconds < 2) visit.TapInFront("Answer1");
    }
  }
  MenuVisit later;
  EXPECT_EQ(later.Play("Mia").BrainCount(), 0);
  later.Quit();
  EXPECT_EQ(later.Play("Ann").BrainCount(), 7);
}

}  // namespace
}  // namespace accounts::shell
