// The way in, as children, teachers and parents go it, without a network.
#include <gtest/gtest.h>

#include "accounts/login/join_class_menu_controller.h"
#include "accounts/profiles/cloud_test.h"
#include "accounts/server/teacher_web.h"
#include "accounts/shell/main_menu_settings.h"
#include "accounts/shell/status_menu.h"
#include "accounts/teacher/teacher_mode.h"
#include "accounts/versions/app_release_service.h"
#include "accounts/visit_test.h"
#include "app/look/dialogs.h"
#include "app/look/lock.h"
#include "app/look/notes.h"
#include "app/program_services.h"
#include "app/views/spinner.h"
#include "backend/browser/browser_test.h"
#include "backend/loginaccess/login_access_controller.h"
#include "backend/oauth/oauth_http_listener.h"
#include "backend/userbackend/doubles/group_service_stub.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/screen.h"
#include "engine/web_request.h"

namespace accounts::login {
namespace {
using backend::loginaccess::ILoginAccessController;
using engine::Scene;

class LoginVisit : public Visit {
 public:
  LoginVisit() : Visit("ScLoginAccess") {}

  /// The step that is shown, once it can be touched.
  std::string Step() {
    Seconds(1);
    for (auto* view : GetScene().root.FindAllBelow<app::View>())
      if (view->Visible()) return view->node.name;
    return "";
  }
  bool Opens(const std::string& scene) {
    return Until([&] { return Scene::Find(scene) != nullptr; }, 5);
  }
  void TypeClassCode(const std::string& code) {
    Get<CodeRow>().field->text = code;
    Frames(2);
    Tap("Enter");
  }
};

struct LoginFlowTest : engine::FilesTest {
  /// What went wrong.
  static bool IsExplained() {
    const auto open = app::look::Dialog::AllOn();
    return !open.empty() && !open[0]->panel->FindChild("Busy")->Find<engine::Drawing>();
  }
};

TEST_F(LoginFlowTest, AChildComesInWithItsClassCodeAndIsWelcomedBack) {
  {
    LoginVisit first;
    first.Seconds(1);
    EXPECT_EQ(first.Step(), "UserTypes");
    first.Tap("Student");
    first.Seconds(2);
    EXPECT_EQ(first.Step(), "ClassCode");
    EXPECT_TRUE(first.Get<CodeRow>().field->HasFocus());
    first.TypeClassCode("XXXXX");
    first.Seconds(1.5);
    ASSERT_EQ(app::look::Dialog::AllOn().size(), 1) << "nobody has this code";
    first.TapInFront("Answer1");
    first.Seconds(.5);
    EXPECT_EQ(first.Get<CodeRow>().code, "");
    first.TypeClassCode("K7MPA");
    first.Seconds(1.5);
    EXPECT_EQ(first.Step(), "AvatarSelection");
    first.Tap("wick");
    first.Tap("Done");
    EXPECT_TRUE(first.Opens("MainMenu"));
    const auto mia = first.Children().Current();
    EXPECT_EQ(mia->Nickname(), "Mia");
    EXPECT_EQ(profiles::GetAvatar(*mia), "wick");
    EXPECT_EQ(profiles::GetGroups(*mia).at(0).name, "Class 3b");
    first.TakeLog();
  }
  LoginVisit second;
  second.Seconds(1);
  EXPECT_EQ(second.Step(), "WelcomeBack");
  EXPECT_EQ(second.Get<WelcomeBackMenuView>().GetProfile().name, "Mia");
  second.Tap("Launch");
  EXPECT_TRUE(second.Opens("MainMenu"));
}

TEST_F(LoginFlowTest, AServerThatFailsKeepsNoChildOutForItsClass) {
  LoginVisit visit;
  visit.Seconds(1);
  visit.Step();
  visit.Tap("Student");
  visit.Seconds(2);
  ASSERT_EQ(visit.Step(), "ClassCode");
  visit.Need<backend::userbackend::doubles::NetworkStub>().internalError = true;
  for (const char* answer : {"Answer2", "Answer1"}) {
    EXPECT_EQ(visit.Step(), "ClassCode");
    visit.TypeClassCode("K7MPA");
    visit.Seconds(1.5);
    visit.TapInFront(answer);
  }
  EXPECT_EQ(visit.Step(), "AvatarSelection");
  visit.Tap("Done");
  EXPECT_TRUE(visit.Opens("MainMenu"));
  visit.TakeLog();
}

TEST_F(LoginFlowTest, SomebodyElseLogsTheChildOut) {
  {
    LoginVisit first;
    first.Seconds(1);
    first.Step();
    first.Tap("Student");
    first.Seconds(2);
    ASSERT_EQ(first.Step(), "ClassCode");
  }
  LoginVisit second;
  second.Children().Add(profiles::MakeLocalProfile("Ann", "oona", {"sv"}));
  second.Seconds(1);
  ASSERT_EQ(second.Step(), "WelcomeBack");
  second.Tap("WrongUser");
  second.Seconds(3);
  EXPECT_FALSE(second.Need<ILoginAccessController>().LoggedIn());
  EXPECT_EQ(second.Step(), "UserTypes");
  ASSERT_EQ(second.Children().Count(), 1);
  EXPECT_EQ(second.Children().Profiles()[0]->Nickname(), "Ann");
}

TEST_F(LoginFlowTest, GrownUpsGoOnAtOnce) {
  for (const char* type : {"Teacher", "Parent"}) {
    SCOPED_TRACE(type);
    {
      LoginVisit first;
      first.Seconds(1);
      first.Step();
      first.Tap(type);
      EXPECT_TRUE(first.Opens("MainMenu"));
      EXPECT_EQ(first.Need<ILoginAccessController>().CurrentUser()->Id(), "t1");
      EXPECT_EQ(engine::ToText(first.Need<session::IUserTypeManager>().GetUserType()), type);
      first.Need<teacher::TeacherMode>().SetActive(true);
    }
    LoginVisit second;
    EXPECT_TRUE(second.Opens("MainMenu"));
    EXPECT_FALSE(second.Need<teacher::TeacherMode>().Active()) << "anybody may have it now";
    const auto out = second.Need<ILoginAccessController>().Logout({}, false);
    second.Frames(2);
    EXPECT_TRUE(out.Succeeded());
  }
}

TEST_F(LoginFlowTest, AtTheEndOfALessonATeacherMakesRoomForTheNextOne) {
  LoginVisit visit;
  visit.Seconds(1);
  visit.Step();
  visit.Tap("Teacher");
  ASSERT_TRUE(visit.Opens("MainMenu"));
  visit.Add("Ann");
  visit.Play("Ann").SetBrainCount(5);
  visit.Seconds(3);
  auto& lock = visit.Need<teacher::TeacherMode>();
  lock.SetActive(true);
  visit.Tap("Account");
  visit.Seconds(1);
  visit.Tap("LogOut");
  visit.TapInFront("Answer1");
  ASSERT_TRUE(visit.Opens("ScLoginAccess"));
  EXPECT_FALSE(lock.Active()) << "children hold the device now";
  visit.Seconds(1);
  EXPECT_EQ(visit.Step(), "UserTypes");
  visit.Tap("Student");
  visit.Seconds(2);
  EXPECT_EQ(visit.Step(), "ClassCode");
  EXPECT_EQ(visit.Play("Ann").BrainCount(), 5);
}

TEST_F(LoginFlowTest, AGrownUpWithoutAClassWaitsForOne) {
  LoginVisit visit;
  auto& school = visit.Need<backend::userbackend::doubles::BackendStub>();
  const auto groups = std::exchange(school.groups, {});
  visit.Seconds(1);
  visit.Step();
  visit.Tap("Teacher");
  visit.Seconds(2);
  EXPECT_EQ(visit.Step(), "UnconventionalOnboarding");
  visit.Tap("ManageClasses");
  visit.Seconds(9);
  EXPECT_FALSE(Scene::Find("MainMenu"));
  school.groups = groups;
  EXPECT_TRUE(visit.Opens("MainMenu"));
}

TEST_F(LoginFlowTest, GrownUpsPutAChildIntoOneOfTheirOwnClasses) {
  LoginVisit visit;
  visit.Need<session::IUserTypeManager>().SetUserType(session::UserType::Parent);
  visit.Children().AddAndSelect(std::make_shared<app::Profile>("s4", "Lina"));
  const auto lina = visit.Children().Current();
  auto& screen = visit.Get<JoinClassMenuController>();
  for (const char* code : {"k7mpa", "K7MPA", "K7MPA"}) {
    const auto attempt = screen.ClassCodeValidation(code);
    visit.Seconds(2);
    EXPECT_EQ(screen.IsComplete(), code[0] == 'K') << code;
    if (!screen.IsComplete()) visit.PressBack();
    visit.Seconds(1);
    EXPECT_TRUE(attempt.Succeeded());
  }
  ASSERT_EQ(profiles::GetGroups(*lina).size(), 1);
  EXPECT_EQ(profiles::GetGroups(*lina)[0].name, "Class 3b");
}

TEST_F(LoginFlowTest, NobodyIsInAClassOfWhichTheServerTellsNothing) {
  struct Forgetful : backend::userbackend::doubles::GroupServiceStub {
    using GroupServiceStub::GroupServiceStub;
    engine::Task<backend::userbackend::GroupInfo> AddStudentToGroup(std::string, std::string,
                                                                    engine::Token) override {
      co_return {};
    }
  };
  const InMode offline("Offline", "", [](engine::Container& container) {
    using namespace backend::userbackend;
    container.BindMade<Forgetful, IGroupService>([](engine::Container& container) {
      return container.New<Forgetful>(app::Borrow(container.Need<doubles::BackendStub>()),
                                      Borrow(container.Need<doubles::AuthenticatorStub>()),
                                      app::Borrow(container.Need<doubles::NetworkStub>()));
    });
  });
  LoginVisit visit;
  visit.Children().AddAndSelect(std::make_shared<app::Profile>("s4", "Lina"));
  const auto attempt = visit.Get<JoinClassMenuController>().ClassCodeValidation("K7MPA");
  visit.Seconds(2);
  visit.PressBack();
  visit.Seconds(1);
  EXPECT_TRUE(attempt.Succeeded());
  EXPECT_TRUE(profiles::GetGroups(*visit.Children().Current()).empty());
  visit.TakeLog();
}

TEST_F(LoginFlowTest, NobodyComesInWithAVersionThatIsTooOld) {
  const backend::browser::PlayedBrowser browser;
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.BindNew<versions::AppReleaseServiceStub, versions::IAppReleaseService>(
        std::vector<std::string>{"9.0.0"});
    container.Bind(std::make_shared<server::TeacherWeb::Settings>(
        server::TeacherWeb::Settings{.appCatalog = "https://games.example/"}));
  });
  LoginVisit visit;
  visit.Seconds(1);
  EXPECT_EQ(visit.Step(), "UserTypes");
  visit.Tap("Student");
  visit.TapInFront("Answer2");
  visit.Seconds(2);
  EXPECT_EQ(visit.Step(), "UserTypes");
  visit.Tap("Teacher");
  visit.TapInFront("Answer1");
  EXPECT_TRUE(browser->opened.empty()) << "children install no programs";
  visit.Type("2580");
  visit.Seconds(1);
  EXPECT_EQ(browser->opened, std::vector<std::string>{"https://games.example/"});
  EXPECT_FALSE(visit.Need<ILoginAccessController>().LoggedIn());
  EXPECT_EQ(std::ranges::count(visit.TakeLog(),
                               "Analytics Event: Use Outdated App with properties "
                               "[current_app_version] = 0.1.0, [minimal_app_version] = 9.0.0",
                               &engine::LogEntry::text),
            1);
}

TEST_F(LoginFlowTest, WhoeverIsQuickerThanTheServerOfVersionsWaitsForIt) {
  struct SlowReleases : versions::AppReleaseServiceStub {
    engine::Task<versions::AppReleaseInfo> GetRelease(std::string, std::string,
                                                      std::string) override {
      co_await engine::Delay(10);
      throw engine::IOException("It never answered");
    }
  };
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.BindNew<SlowReleases, versions::IAppReleaseService>();
  });
  LoginVisit visit;
  visit.Seconds(1);
  EXPECT_EQ(visit.Step(), "UserTypes");
  visit.Tap("Student");
  visit.Seconds(5);
  EXPECT_EQ(visit.Step(), "UserTypes");
  EXPECT_TRUE(visit.Need<app::SpinnerView>().Visible());
  visit.Seconds(6);
  EXPECT_EQ(visit.Step(), "ClassCode");
  EXPECT_FALSE(visit.Need<app::SpinnerView>().Visible());
  visit.TakeLog();
}

TEST_F(LoginFlowTest, TheFirstScreenSuitsProductAndLanguage) {
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.Bind(std::make_shared<shell::MainMenuSettings>(
        shell::MainMenuSettings{.title = {"Login", "Welcome"}}));
  });
  LoginVisit visit;
  visit.Seconds(1);
  EXPECT_EQ(visit.Get<app::look::TitleBarView>().text->text, "Welcome!");
  const float& height = visit.Get<engine::Label>("Teacher").height;
  const float english = height;
  for (const char* locale : {"de", "en"}) {
    engine::GetTexts().Select(locale);
    EXPECT_EQ(height < english, locale == std::string("de")) << "Lehrkraft needs more room";
    EXPECT_EQ(height, visit.Get<engine::Label>("Parent").height);
  }
}

/// The keys of a tablet cover its lower half.
TEST_F(LoginFlowTest, AClassCodeIsTypedAboveTheKeys) {
  const engine::Finally back([] { engine::input.isMobile = false; });
  LoginVisit visit;
  engine::input.isMobile = true;
  visit.Seconds(1);
  visit.Step();
  visit.Tap("Student");
  visit.Seconds(3);
  const float middle = engine::screen.pixels.height / 2;
  const auto& row = visit.Get<CodeRow>();
  EXPECT_GT(visit.PixelOf(row.node).y, middle);
  EXPECT_GT(visit.PixelOf(visit.Find("Enter")).y, middle);
  engine::TextField::LeaveAll();
  visit.Seconds(1);
  EXPECT_LT(std::abs(visit.PixelOf(row.node).y - middle), 40);
}

/// Nobody answers there.
TEST_F(LoginFlowTest, WithoutAServerPeopleHearOfItAndMayTryAgain) {
  for (const char* mode : {"FullLogin", "TeacherOnly"}) {
    SCOPED_TRACE(mode);
    const InMode online(mode, "http://127.0.0.1:1");
    LoginVisit visit;
    visit.Seconds(1);
    for (int i = 0; i < 2; i++) {
      const std::string step = visit.Step();
      EXPECT_EQ(step, mode[0] == 'F' ? "UserTypes" : "TeacherLogin");
      visit.Tap(step == "UserTypes" ? "Student" : "LogIn");
      EXPECT_TRUE(engine::Soon(IsExplained));
      visit.Seconds(.5);
      visit.PressBack();
      for (int taps = 0; taps < 9; taps++)  // impatiently
        visit.Tap(step == "UserTypes" ? "Student" : "LogIn");
    }
    visit.TakeLog();
  }
}

/// A server on this device, and a browser in which a child logs in.
struct OnlineLoginTest : LoginFlowTest {
  using Server = engine::WebServer;
  enum class Renewal { Works, Busy, Refused, Silent };
  std::atomic<Renewal> renewal = Renewal::Works;
  std::atomic<bool> hasClass = false, isSilent = false;
  std::atomic<bool> isAskedAnew = false;  // with a session that was renewed
  Server server{[this](const std::string& request) { return Answer(request); }};
  const profiles::PlayedCloud cloud;
  const backend::browser::PlayedBrowser browser;
  const InMode online{"FullLogin", server.Url(""), [this](engine::Container& container) {
                        cloud.Bind(container);
                        container.Need<server::BackendSettings>().oauthSettings.redirectUri =
                            backend::browser::FreeAddress();
                      }};

  Server::Answer Answer(const std::string& request) {
    const auto asks = [&](const char* what) { return request.find(what) != request.npos; };
    const std::string group = R"({"id":"g1","name":"Class 3b","code":"K7MPA"})";
    if (isSilent) return {};
    if (asks("grant_type=refresh_token") && renewal != Renewal::Works)
      return renewal == Renewal::Silent ? Server::Answer{}
             : renewal == Renewal::Busy
                 ? Server::Reply("503 Busy")
                 : Server::Reply("400 No", R"({"error_description":"Invalid grant"})");
    if (asks("grant_type="))
      return Server::Reply("200 OK", std::string(R"({"access_token":")") +
                                         (asks("=refresh_token") ? "two" : "one") +
                                         R"(","expires_in":3600,"refresh_token":"hush"})");
    if (asks("/groups") && asks("Bearer two")) isAskedAnew = true;
    if (asks("/groups/join")) hasClass = true;
    return Server::Reply("200 OK", asks("/groups/join") ? group
                                   : asks("/groups")    ? hasClass ? "[" + group + "]" : "[]"
                                                        : R"({"id":"s9","identifier":"Ann"})");
  }
  template <class View>
  static void Await(LoginVisit& visit) {
    visit.Frames(2);
    ASSERT_TRUE(engine::Soon([&] { return visit.Get<View>().Visible(); }));
    visit.Seconds(1);
  }
  /// The browser is in front of the game for so long.
  void LogIn(LoginVisit& visit, double seconds = 5) {
    Await<UserTypeSelectionMenuView>(visit);
    const size_t pages = browser->opened.size();
    visit.Tap("Student");
    ASSERT_TRUE(engine::Soon([&] { return browser->opened.size() > pages; }));
    engine::application.Pause(true);
    engine::loop.realTime += seconds;
    engine::application.Pause(false);
    const auto asked = [&](auto* name) {
      return backend::oauth::GetParameterValueFromUrl(browser->opened.back(), name);
    };
    const auto page =
        engine::Send({.url = asked("redirect_uri") + "?code=hush&state=" + asked("state")});
    ASSERT_TRUE(engine::Soon([&] { return page.Ended(); }));
  }
  /// A child who has never been here, until it plays.
  void Begin(LoginVisit& visit) {
    LogIn(visit);
    Await<JoinClassMenuView>(visit);
    visit.TypeClassCode("K7MPA");
    Await<AvatarSelectionMenuView>(visit);
    visit.Tap("Done");
    ASSERT_TRUE(Plays());
  }
  /// A child gets its picture, whatever becomes of the cloud meanwhile.
  void ChoosesPictureWhile(const std::function<void()>& cloudFails) {
    LoginVisit visit;
    LogIn(visit);
    Await<JoinClassMenuView>(visit);
    visit.TypeClassCode("K7MPA");
    Await<AvatarSelectionMenuView>(visit);
    visit.Tap("wick");
    cloudFails();
    visit.Tap("Done");
    visit.Seconds(7);
    ASSERT_TRUE(Plays());
    EXPECT_EQ(profiles::GetAvatar(*visit.Children().Current()), "wick");
    visit.TakeLog();
  }
  /// Answers the question that says this, once it comes.
  static void Hears(LoginVisit& visit, const std::string& words) {
    const auto says = [&](auto* dialog) {
      return dialog->panel->FindChild("Message")->template Need<app::look::Note>().text == words;
    };
    ASSERT_TRUE(engine::Soon([&] { return std::ranges::any_of(app::look::Dialog::AllOn(), says); }))
        << words;
    visit.TapInFront("Answer1");
    visit.Seconds(1);
  }
  static bool Plays() {
    return engine::Soon([] { return Scene::Find("ScHub") != nullptr; });
  }
  static core::IProgressionMultiplicationTable& Progress() {
    return Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>();
  }
};

/// For as long as it lives.
struct TwoWeeksLater {
  const std::function<engine::DateTime()> before = engine::DateTime::clock;
  TwoWeeksLater() {
    engine::DateTime::clock = [before = before] { return before() + engine::TimeSpan::Days(14); };
  }
  ~TwoWeeksLater() { engine::DateTime::clock = before; }
};

TEST_F(OnlineLoginTest, AChildWhoIsRefusedAfterTwoWeeksLogsInAgainAndFindsAll) {
  {
    LoginVisit first;
    Begin(first);
    Progress().SetBrainCount(5);
  }
  const TwoWeeksLater later;
  renewal = Renewal::Busy;
  LoginVisit second;
  Await<WelcomeBackMenuView>(second);
  renewal = Renewal::Refused;
  second.Tap("Launch");
  ASSERT_TRUE(Plays());
  Progress().SetBrainCount(6);
  ASSERT_TRUE(engine::Soon([&] { return Scene::Find("ScLoginAccess") != nullptr; }));
  Hears(second, "Your login has run out, so please log in again.");
  LogIn(second);
  ASSERT_TRUE(Plays());
  EXPECT_EQ(Progress().BrainCount(), 6);
  EXPECT_EQ(second.Children().Current()->Id(), "s9");
  second.TakeLog();
}

TEST_F(OnlineLoginTest, AfterANightClassesAreAskedForInTheNewSession) {
  LoginVisit visit;
  Begin(visit);
  const TwoWeeksLater later;
  engine::application.Pause(true);
  engine::loop.realTime += 50000;
  engine::application.Pause(false);
  EXPECT_TRUE(engine::Soon([&] { return isAskedAnew.load(); }));
}

TEST_F(OnlineLoginTest, AServerThatDoesNotAnswerIsWaitedForOnce) {
  {
    LoginVisit first;
    Begin(first);
  }
  cloud.network->delay = 1000;
  isSilent = true;
  {
    LoginVisit soon;  // the login still counts
    soon.Seconds(7);
    EXPECT_TRUE(soon.Get<WelcomeBackMenuView>().Visible());
    soon.TakeLog();
  }
  isSilent = false;
  const TwoWeeksLater later;
  for (const Renewal first : {Renewal::Busy, Renewal::Silent}) {
    renewal = first;
    LoginVisit second;
    second.Seconds(7);
    ASSERT_TRUE(second.Get<WelcomeBackMenuView>().Visible()) << "nobody waits for the cloud, too";
    renewal = Renewal::Silent;
    for (int times = 0; times < 2; times++) {
      second.Tap("Launch");
      ASSERT_TRUE(Plays());
      EXPECT_FALSE(second.Need<app::SpinnerView>().Visible());
      second.Await(second.Need<app::IProfileSessionManager>().GetCurrent()->Quit());
      second.Seconds(3);
      ASSERT_TRUE(second.Get<WelcomeBackMenuView>().Visible());
    }
    second.TakeLog();
  }
}

TEST_F(OnlineLoginTest, NobodyLeavesForAServerThatDoesNotAnswer) {
  LoginVisit visit;
  const auto leave = [&](const std::string& step, const std::function<void()>& goesBack) {
    isSilent = true;
    goesBack();
    Hears(visit, "Connecting…");
    EXPECT_EQ(visit.Step(), step);
    isSilent = false;
    goesBack();
    Await<UserTypeSelectionMenuView>(visit);
    EXPECT_FALSE(visit.Need<ILoginAccessController>().LoggedIn());
  };
  for (const bool isKey : {true, false}) {
    LogIn(visit);
    Await<JoinClassMenuView>(visit);
    leave("ClassCode", [&] { isKey ? visit.PressBack() : visit.Tap("Leave"); });
  }
  Begin(visit);
  visit.Await(visit.Need<app::IProfileSessionManager>().GetCurrent()->Quit());
  Await<WelcomeBackMenuView>(visit);
  leave("WelcomeBack", [&] { visit.Tap("WrongUser"); });
  visit.TakeLog();
}

TEST_F(OnlineLoginTest, WhoeverWaitsForASilentCloudCanGiveUp) {
  LoginVisit visit;
  cloud.network->delay = 1000;
  LogIn(visit);
  Hears(visit, "We’re fetching what you have learnt.");
  cloud.network->delay = .05;
  Begin(visit);

  const TwoWeeksLater later;
  renewal = Renewal::Silent;
  visit.Seconds(3);
  visit.Get<shell::StatusMenu>().onLogOut();
  visit.Type("2580");
  visit.Seconds(1);
  Hears(visit,
        "Ann is logged in. Everybody’s progress is saved first. To play again here, log in again.");
  Hears(visit, "Everybody’s progress is being saved.");
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
  EXPECT_TRUE(visit.Need<ILoginAccessController>().LoggedIn());
  visit.TakeLog();
}

TEST_F(OnlineLoginTest, ASilentCloudKeepsNobodyFromAPicture) {
  ChoosesPictureWhile([this] { cloud.network->delay = 1000; });
}

TEST_F(OnlineLoginTest, AMissingNetworkKeepsNobodyFromAPicture) {
  ChoosesPictureWhile([this] { cloud.network->networkError = true; });
}

TEST_F(OnlineLoginTest, WhoeverIsRefusedAtTheStartHasTimeToLogInAgain) {
  {
    LoginVisit first;
    Begin(first);
    Progress().SetBrainCount(5);
  }
  const TwoWeeksLater later;
  renewal = Renewal::Refused;
  cloud.network->networkError = true;
  LoginVisit second;
  Hears(second, "Your login has run out, so please log in again.");
  Await<UserTypeSelectionMenuView>(second);
  second.Tap("Teacher");
  ASSERT_TRUE(engine::Soon([] { return !app::look::Dialog::AllOn().empty(); }));
  second.Seconds(1);
  second.PressBack();
  second.Seconds(1);
  EXPECT_EQ(second.Need<session::IUserTypeManager>().GetUserType(), UserType::Student)
      << "nobody else has come";
  LogIn(second, 60);
  ASSERT_TRUE(Plays()) << "all is here, whatever the cloud does";
  EXPECT_EQ(Progress().BrainCount(), 5);
  second.TakeLog();
}

TEST_F(OnlineLoginTest, OnANewDeviceAChildGoesOnAlsoAfterAFailedAttempt) {
  {
    LoginVisit first;
    Begin(first);
    Progress().SetBrainCount(5);
    first.Await(first.Need<ILoginAccessController>().Logout({}, false));
  }
  std::filesystem::remove_all(folder);
  cloud.network->networkError = true;
  LoginVisit other;
  LogIn(other);
  ASSERT_TRUE(engine::Soon(IsExplained));
  other.Seconds(1);
  other.PressBack();
  other.Seconds(1);
  cloud.network->networkError = false;
  LogIn(other);
  ASSERT_TRUE(Plays());
  EXPECT_EQ(Progress().BrainCount(), 5);
  other.TakeLog();
}

TEST_F(OnlineLoginTest, WhoeverHasPlayedHereComesInWithoutTheCloud) {
  LoginVisit visit;
  Begin(visit);
  Progress().SetBrainCount(5);
  visit.Await(visit.Need<ILoginAccessController>().Logout({}, false));
  ASSERT_TRUE(visit.Opens("ScLoginAccess"));
  ASSERT_EQ(visit.Children().Count(), 0);
  cloud.network->networkError = true;
  LogIn(visit);
  Await<AvatarSelectionMenuView>(visit);
  visit.Tap("Done");
  ASSERT_TRUE(Plays());
  EXPECT_EQ(Progress().BrainCount(), 5);
  visit.TakeLog();
}

TEST_F(OnlineLoginTest, OnlyGrownUpsLogOutAndAreAskedOnce) {
  LoginVisit visit;
  visit.Need<session::IUserTypeManager>().SetUserType(session::UserType::Parent);
  const auto eva = std::make_shared<backend::userbackend::UserTeacherInfo>();
  eva->id = "t9";
  eva->SetUserName("Eva Berg");
  visit.Need<backend::loginaccess::LoginAccessController>().SetUser(eva);
  Scene::Load("MainMenu");
  ASSERT_TRUE(visit.Opens("MainMenu"));
  visit.Seconds(1);
  auto& menu = visit.Get<shell::StatusMenu>();
  EXPECT_EQ(menu.account.name, "Eva Berg");
  menu.onLogOut();
  visit.Seconds(1);
  ASSERT_EQ(app::look::Modal::AllOn().size(), 1);
  EXPECT_TRUE(dynamic_cast<app::look::Lock*>(app::look::Modal::AllOn()[0]));
  visit.Type("2580");
  visit.Seconds(1);
  ASSERT_TRUE(engine::Soon([] { return !app::look::Dialog::AllOn().empty(); }));
  visit.TapInFront("Answer1");
  EXPECT_TRUE(visit.Opens("ScLoginAccess"));
  EXPECT_FALSE(visit.Need<ILoginAccessController>().LoggedIn());
  visit.TakeLog();
}

}  // namespace
}  // namespace accounts::login
