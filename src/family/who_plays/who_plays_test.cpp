// Who plays: chosen in the house, over a game that runs, and on the launchpad's sheet.
#include "app/look/dialogs.h"
#include "app/look/lock.h"
#include "engine/application.h"
#include "engine/date_time.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/kids/profile_create_scene_view.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/login_access_controller_stub.h"
#include "family/login/login_service.h"
#include "family/service/wumba_family_service_stub.h"
#include "family/visit_test.h"
#include "family/who_plays/profile_sheet_behaviour.h"
#include "family/who_plays/wumba_family_quick_game_menu_controller.h"
#include "menus/activities/multiplication_activity_launch_parameter_view.h"
#include "menus/storyline/storyline_category_view.h"

namespace family::who_plays {
namespace {
using engine::Scene;

struct WhoPlaysTest : engine::FilesTest {
  WhoPlaysTest() { engine::preferences.DeleteAll(); }  // also whom other tests have left there
};

/// The first of these children plays.
struct Home : FamilyVisit {
  explicit Home(const std::vector<std::string>& names) {
    Await(Manager().LoginService->CreateStubUser({}, true));
    auto& kids = *Manager().ProfileManager;
    for (auto& name : names) Await(kids.SynchronizedCreate(name));
    kids.SetCurrent(*kids.Profiles().front());
  }
  void Play() {
    Await(Manager().GoToGame(true));
    Seconds(1);
  }
  /// On the screen in front.
  void Touch(const std::string& name) {
    for (auto* node : Scene::All().back()->root.FindAllBelow<engine::Widget>())
      if (node->node.name == name) return Tap(node->node);
    ADD_FAILURE() << "There is no " << name;
  }
  /// Nobody while nobody plays.
  std::string Playing() const {
    const auto session = Manager().ProfileSessionManager->GetCurrent();
    return session && Scene::Find("ScHub") ? session->GetProfile()->Nickname() : "";
  }
  bool Plays(const std::string& name) {
    const bool isIn =
        Until([&] { return Playing() == name && Scene::All().back()->Name() == "ScHub"; }, 10);
    Seconds(1);  // the cover opens
    return isIn && Playing() == name;
  }
  /// Somebody leaves the hub for the house.
  void GoToHouse() {
    Manager().GoToProfileMenu();
    ASSERT_TRUE(Until([] { return Scene::Find("WumbaFamilyGameMenu") != nullptr; }, 5));
    Seconds(1.5);
  }
  /// Before the gate that is there now.
  void TypeYear(int age) {
    Seconds(.5);
    const auto locks = Scene::FindAll<app::look::Lock>();
    ASSERT_EQ(locks.size(), 1u);
    const int born = engine::DateTime::Now().Parts().year - age;
    for (char digit : std::to_string(born)) locks[0]->Type(digit - '0');
    Seconds(2);
  }
  void ComeBack() {
    engine::application.Pause(true);
    engine::application.Pause(false);
    Seconds(1);
  }
};

TEST_F(WhoPlaysTest, InTheHouseSiblingsChangeByThemselves) {
  Home home({"Mia", "Ben"});
  home.Play();
  home.GoToHouse();
  home.PressBack();
  EXPECT_TRUE(home.Plays("Mia"));

  home.GoToHouse();
  home.Touch("Window5");  // everybody sleeps there
  home.Touch("Window2");
  home.Touch("Window3");
  home.Touch("Window1");
  EXPECT_TRUE(home.Plays("Ben"));
  EXPECT_TRUE(app::look::Modal::AllOn().empty());
}

TEST_F(WhoPlaysTest, IntoTheHouseAGrownUpLetsWhoeverIsNew) {
  Home home({"Mia", "Ben"});
  home.Play();
  home.GoToHouse();
  home.Touch("Window3");
  home.TypeYear(8);
  EXPECT_FALSE(Scene::Find("CreateProfileScene"));
  EXPECT_TRUE(Scene::Find("WumbaFamilyGameMenu")) << "they may still choose";
  home.Touch("Window3");
  home.TypeYear(30);
  EXPECT_TRUE(Scene::Find("CreateProfileScene"));
}

TEST_F(WhoPlaysTest, TheHouseLeadsOnlyGrownUpsToAccounts) {
  struct Account : login::LoginAccessControllerStub {
    bool isRegistered;
    Account(core::WumbaFamilyManager& manager, bool isRegistered)
        : LoginAccessControllerStub(std::make_shared<login::SharedLoginStorageStub>(""),
                                    manager.Session),
          isRegistered(isRegistered) {}
    bool CurrentUserIsStubUser() const override { return !isRegistered; }
  };
  for (const bool isRegistered : {false, true}) {
    Home home({"Mia", "Ben"});
    auto& manager = home.Manager();
    manager.Settings->logoutEnabled = isRegistered;
    manager.LoginAccessController->SetLoginAccessControllerImplementation(
        engine::Object::Make<Account>(manager, isRegistered));
    home.GoToHouse();
    home.Touch("GrownUps");
    home.TypeYear(8);
    home.Touch("GrownUps");
    home.TypeYear(30);
    EXPECT_EQ(Scene::FindAll<app::look::Dialog>().size(), isRegistered);
    EXPECT_EQ(Scene::IsLoaded("WumbaFamilyLoginMenu"), !isRegistered);
  }
}

TEST_F(WhoPlaysTest, WhoeverLogsOutInTheHouseIsAskedForAnotherAccount) {
  struct Account : login::LoginAccessControllerStub {
    app::IProfileManager& kids;
    explicit Account(core::WumbaFamilyManager& manager)
        : LoginAccessControllerStub(std::make_shared<login::SharedLoginStorageStub>(""),
                                    manager.Session),
          kids(*manager.ProfileManager) {}
    engine::Task<std::string> Logout(engine::Token, bool, bool) override {
      for (auto& kid : std::vector(kids.Profiles())) kids.Remove(*kid);
      co_return "";
    }
  };
  Home home({"Mia", "Ben"});
  auto& manager = home.Manager();
  manager.Settings->logoutEnabled = true;
  manager.LoginAccessController->SetLoginAccessControllerImplementation(
      engine::Object::Make<Account>(manager));
  home.GoToHouse();
  manager.Service = engine::Object::Make<service::WumbaFamilyServiceStub>(false, 1);
  home.Touch("GrownUps");
  home.TypeYear(30);
  for (int i = 0; i < 2; i++) {  // log out, really
    Scene::FindAll<app::look::Dialog>().front()->Give(0);
    home.Seconds(.5);
  }
  home.PressBack();  // nobody leaves halfway
  EXPECT_TRUE(home.Until([] { return Scene::IsLoaded("WumbaFamilyLoginMenu"); }, 5));
}

TEST_F(WhoPlaysTest, AnOnlyChildGoesOnAtOnce) {
  Home home({"Mia"});
  home.Play();
  home.GoToHouse();
  EXPECT_TRUE(home.Plays("Mia"));
}

TEST_F(WhoPlaysTest, WhoeverReturnsToAGameSaysWhoItIs) {
  Home home({"Mia", "Ben"});
  home.Play();
  auto* const hub = Scene::Find("ScHub");
  for (const bool byKey : {true, false}) {
    home.ComeBack();
    home.ComeBack();
    ASSERT_EQ(Scene::FindAll<WumbaFamilyQuickGameMenuController>().size(), 1u);
    byKey ? home.PressBack() : home.Touch("GoBack");
    EXPECT_TRUE(home.Plays("Mia"));
    EXPECT_EQ(Scene::Find("ScHub"), hub) << "it ran on";
  }
  home.ComeBack();
  home.Touch("Ben");
  EXPECT_TRUE(home.Plays("Ben"));
}

/// Parents wanted to add a child there, and only the account could be made.
TEST_F(WhoPlaysTest, WhoeverGotAnAccountInFrontOfTheGameGoesOn) {
  Home home({"Mia", "Ben"});
  home.Play();
  home.ComeBack();
  const engine::CompletionSource<void> login;
  Scene::FindAll<GameProfileManagementViewController>().at(0)->WaitFor(login);
  auto& kids = *home.Manager().ProfileManager;
  kids.Clear();
  kids.AddAndSelect(std::make_shared<app::Profile>("8", "Mia"));
  kids.Add(std::make_shared<app::Profile>("9", "Ben"));
  login.Complete();
  home.Seconds(1);
  home.PressBack();
  EXPECT_TRUE(home.Plays("Mia"));
  EXPECT_EQ(home.Manager().ProfileSessionManager->GetCurrent()->GetProfile()->Id(), "8");
}

TEST_F(WhoPlaysTest, TheBackKeyLeavesTheMenuAndNotTheScreenBehindIt) {
  Home home({"Mia", "Ben"});
  home.Play();
  auto& game = Scene::Find("ScProfile")->container.Need<app::ISceneContextLoader>();
  for (const char* screen :
       {"ScMiniGames", "ScStoryline", "ScMultiplicationTable", "ScTrainingMode", "ScHub"}) {
    home.Await(
        game.LoadSceneAsync(screen, engine::LoadMode::Single, app::LoadSceneRelationship::Child));
    home.Seconds(3);
    home.ComeBack();
    home.PressBack();
    home.Seconds(2);
    EXPECT_FALSE(Scene::IsLoaded("WumbaFamilyQuickGameMenu"));
    EXPECT_TRUE(Scene::Find(screen)) << screen;
    const auto answer = home.Manager().UserDialogManager->RequestAlert("Something else", "OK");
    home.Seconds(.5);
    engine::input.PressKey(engine::Key::Back);
    home.Seconds(.5);
    engine::input.ReleaseKey(engine::Key::Back);
    home.Seconds(2);
    EXPECT_TRUE(answer.Ended());
    EXPECT_TRUE(Scene::Find(screen)) << screen << ", however long the key is held";
    home.PressBack();
    home.Seconds(2);
    EXPECT_TRUE(Scene::Find("ScHub")) << screen;
  }
}

TEST_F(WhoPlaysTest, TheBackKeyClosesNoPanelBehindTheMenu) {
  Home home({"Mia", "Ben"});
  home.Play();
  auto& game = Scene::Find("ScProfile")->container.Need<app::ISceneContextLoader>();
  const auto open = [&](const char* screen) {
    home.Await(
        game.LoadSceneAsync(screen, engine::LoadMode::Single, app::LoadSceneRelationship::Child));
    home.Seconds(3);
  };
  const auto answer = [&] {
    home.Seconds(1);
    home.ComeBack();
    home.PressBack();
    home.Seconds(2);
    EXPECT_FALSE(Scene::IsLoaded("WumbaFamilyQuickGameMenu"));
  };
  open("ScStoryline");
  auto& categories = *Scene::FindAll<menus::storyline::StorylineCategoryView>().at(0);
  categories.Show();
  answer();
  EXPECT_TRUE(categories.panel->IsOn());
  open("ScMiniGames");
  using Launcher = menus::activities::MultiplicationActivityLaunchParameterView;
  auto& launcher = *Scene::FindAll<Launcher>().at(0);
  launcher.SetVisible(true);
  answer();
  EXPECT_TRUE(launcher.Visible());
}

TEST_F(WhoPlaysTest, TheBackKeyLeavesNoScreenThatOpensBehindTheMenu) {
  for (const char* screen : {"ScMiniGames", "ScStoryline", "ScMultiplicationTable"}) {
    Home home({"Mia", "Ben"});
    home.Play();
    home.ComeBack();
    auto& game = Scene::Find("ScProfile")->container.Need<app::ISceneContextLoader>();
    home.Await(
        game.LoadSceneAsync(screen, engine::LoadMode::Single, app::LoadSceneRelationship::Child));
    home.Seconds(3);
    ASSERT_TRUE(Scene::IsLoaded("WumbaFamilyQuickGameMenu"));
    home.PressBack();
    home.Seconds(2);
    EXPECT_FALSE(Scene::IsLoaded("WumbaFamilyQuickGameMenu"));
    EXPECT_TRUE(Scene::Find(screen)) << screen;
  }
}

/// No other game opens.
struct StuckSessions : app::ProfileSessionManagerStub {
  using ProfileSessionManagerStub::ProfileSessionManagerStub;
  struct Stuck : Session {
    using Session::Session;
    engine::Task<app::PlaySessionPtr> Start() override {
      throw engine::InvalidOperationException("It doesn't open");
    }
  };
  app::ProfileSessionPtr CreateProfileContext(app::ProfilePtr profile) override {
    return std::make_shared<Stuck>(std::move(profile));
  }
};

TEST_F(WhoPlaysTest, WhereNoOtherGameOpensTheOldOneGoesOn) {
  Home home({"Mia", "Ben"});
  home.Play();
  home.ComeBack();
  auto& manager = home.Manager();
  const auto sessions = std::exchange(manager.ProfileSessionManager,
                                      engine::Object::Make<StuckSessions>(manager.ProfileManager));
  home.Touch("Ben");
  EXPECT_TRUE(home.Until([] { return !Scene::IsLoaded("WumbaFamilyQuickGameMenu"); }, 5));
  EXPECT_TRUE(Scene::Find("ScHub"));
  manager.ProfileSessionManager = sessions;
  home.TakeLog();
}

TEST_F(WhoPlaysTest, SomebodyNewPlaysAtOnceWhereAGrownUpIs) {
  Home home({"Mia", "Ben"});
  home.Play();
  home.ComeBack();
  home.Touch("NewKid");
  home.TypeYear(8);
  EXPECT_FALSE(Scene::Find("CreateProfileScene"));
  for (const bool isMade : {false, true}) {
    home.Touch("NewKid");
    home.TypeYear(30);
    ASSERT_TRUE(home.Until([] { return Scene::Find("CreateProfileScene") != nullptr; }, 5));
    home.Seconds(1);
    auto& creation = *Scene::FindAll<kids::ProfileCreateSceneView>().front();
    if (!isMade) {
      home.PressBack();
      home.Seconds(1);
      EXPECT_FALSE(Scene::Find("CreateProfileScene"));
      continue;
    }
    creation.name->text = "Zoe";
    creation.SetName();
    creation.age->text = "8";
    creation.SetAge();
    creation.SetAvatar("moose");
    EXPECT_TRUE(home.Plays("Zoe"));
  }
}

TEST_F(WhoPlaysTest, OfTwoFingersTheFirstCounts) {
  Home home({"Mia", "Ben"});
  home.Play();
  home.ComeBack();
  Scene::SetActive(*Scene::All().back());
  home.FollowNewest();
  const engine::Vector2 places[] = {home.PixelOf(home.Find("NewKid")),
                                    home.PixelOf(home.Find("GoBack"))};
  for (int finger : {0, 1}) engine::input.Press(places[finger], finger);
  home.Frames(1);
  for (int finger : {0, 1}) engine::input.Release(places[finger], finger);
  home.Seconds(2);
  EXPECT_EQ(Scene::FindAll<app::look::Lock>().size(), 1u);
  EXPECT_TRUE(Scene::Find("WumbaFamilyQuickGameMenu")) << "launches whoever is made";
}

TEST_F(WhoPlaysTest, NobodyIsAskedWhereItWouldDisturb) {
  const auto isAsked = [](Home& home) {
    home.ComeBack();
    return Scene::IsLoaded("WumbaFamilyQuickGameMenu");
  };
  {
    Home alone({"Mia"});
    EXPECT_FALSE(isAsked(alone));
  }
  Home home({"Ben"});
  home.Manager().Settings->quickMenuLauncherUnaffectedScenes = {"FamilyCharacters"};
  EXPECT_FALSE(isAsked(home));
  home.Manager().Settings->quickMenuLauncherUnaffectedScenes = {};
  home.Manager().Settings->quickGameProfileOnFocusEnabled = false;
  EXPECT_FALSE(isAsked(home));
  home.Manager().Settings->quickGameProfileOnFocusEnabled = true;
  EXPECT_TRUE(isAsked(home));
}

TEST_F(WhoPlaysTest, TheSheetShowsAllByNameAndKeepsTheirPictures) {
  {
    Home home({"adam", "Zoe"});
    home.Await(Scene::Load("WumbaFamilyLaunchpad")->opened);
    home.Seconds(1);
    home.Tap("Who");
    home.Seconds(1);
    auto& sheet = home.Get<ProfileSheetBehaviour>();
    EXPECT_EQ(sheet.buttons[0]->kid.name, "Zoe");
    EXPECT_EQ(sheet.Selected().name, "adam");
    home.Tap("EditPicture");
    home.Seconds(.5);
    home.Tap("robot");
    home.Seconds(1);
    home.PressBack();
    home.Seconds(.5);
    EXPECT_TRUE(sheet.IsOpen());
    home.PressBack();
    EXPECT_FALSE(sheet.IsOpen());
  }
  FamilyVisit later;
  const auto adam = later.Manager().ProfileManager->Current();
  ASSERT_TRUE(adam);
  EXPECT_EQ(kids::GetEmoteId(*adam), "robot");
}

TEST_F(WhoPlaysTest, WhoeverTouchesItselfOnTheSheetPlays) {
  const struct {
    std::vector<std::string> born;
    const char *touched, *sibling;
  } cases[] = {{{"Mia"}, "Kid1", "Kid1"},
               {{"Ben"}, "Kid1", "Kid2"},  // they stand by name
               {{}, "Kid2", "Kid1"},
               {{"A", "B", "C", "D", "E", "F", "G", "H"}, "Kid7", "Kid10"}};
  for (auto& [born, touched, sibling] : cases) {
    Home home(born);  // the family has grown
    home.Await(Scene::Load("WumbaFamilyLaunchpad")->opened);
    home.Seconds(1);
    home.Tap("Who");
    home.Seconds(1);
    const engine::Vector2 place = home.PixelOf(home.Find(touched));
    home.Tap("Close");
    home.Tap(place);  // nobody plays as whoever is there: the sheet is on its way
    home.Seconds(1);
    home.Tap("Who");
    home.Seconds(1);
    const std::string name = home.Find(touched).FindBelow<kids::KidButton>()->kid.name;
    home.Tap(touched);
    home.Tap(sibling);  // a moment too late
    EXPECT_TRUE(home.Plays(name)) << name;
  }
}

}  // namespace
}  // namespace family::who_plays
