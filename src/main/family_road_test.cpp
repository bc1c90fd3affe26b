#include <gmock/gmock.h>

#include "app/build_env.h"
#include "app/look/lock.h"
#include "app/look/tabs.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/application.h"
#include "engine/date_time.h"
#include "family/frame/wumba_family_installer.h"
#include "family/kids/kid_button.h"
#include "family/kids/profile_create_scene_view.h"
#include "main/screen_rehearsal.h"

namespace {
using engine::Scene;
using family::core::WumbaFamilyManager;

/// One run of the program, from its first picture on.
class Launch : public engine::Rehearsal {
 public:
  Launch() : Rehearsal("WumbaFamilyIntro") { FollowNewest(); }

  static WumbaFamilyManager& Manager() { return WumbaFamilyManager::Need(); }
  /// Touches it as soon as it is there. Gives after how many seconds the next screen had come.
  double Go(const std::string& button, const std::string& scene) {
    const double begin = engine::loop.time;
    if (!button.empty()) Tap(button);
    EXPECT_TRUE(Until([&] { return Scene::Find(scene) != nullptr; }, 10)) << scene;
    return engine::loop.time - begin;
  }
  /// The first visit, up to the hub.
  void Begin() {
    Go("", "OnboardingProfile");
    Seconds(.5);
    Go("Next", "ScHub");
    Arrive();
  }
  double Uncover() {
    const double begin = engine::loop.time;
    const auto& covers = Scene::Application()->root;
    EXPECT_TRUE(Until([&] { return !covers.FindChild("FamilyCover"); }, 10));
    return engine::loop.time - begin;
  }
  /// All has come.
  void Arrive() {
    Uncover();
    Seconds(2);
  }
  /// In the parents' gate.
  void TypeYear(int age) {
    Seconds(.5);
    auto& lock = app::look::Modal::AllOn().back()->node.Need<app::look::Lock>();
    for (char digit : std::to_string(engine::DateTime::Now().Parts().year - age))
      lock.Type(digit - '0');
  }
  void GoToSettings() {
    Go("Planet", "WumbaFamilyLaunchpad");
    Arrive();
    Tap("GrownUps");
    TypeYear(30);
    Go("", "WumbaSettingsPage");
    Arrive();
  }
  /// From the settings.
  void AddBen() {
    Get<app::look::Tabs>().Choose(1);
    Seconds(.5);
    Go("NewKid", "CreateProfileScene");
    Seconds(1);
    Scene::SetActive(*Scene::All().back());
    auto& creation = Get<family::kids::ProfileCreateSceneView>();
    creation.name->text = "Ben";
    Frames(1);
    Tap("Next0");
    Seconds(1);
    creation.age->text = "9";
    Frames(1);
    Tap("Next1");
    Seconds(1);
    Tap("Crab");
    EXPECT_TRUE(Until([] { return !Scene::Find("CreateProfileScene"); }, 5));
    Seconds(1);
  }
  void TapKid(const std::string& name) {
    for (auto* button : Scene::FindAll<family::kids::KidButton>())
      if (button->kid.name == name) return Tap(button->node);
    ADD_FAILURE() << name << " isn't there";
  }
  static std::string WhoPlays() {
    return Scene::Find("ScProfile")->container.Need<app::IProfile>().Nickname();
  }
  static core::IProgressionMultiplicationTable& Progress() {
    return Scene::Find("ScProfile")->container.Need<core::IProgressionMultiplicationTable>();
  }
};

struct FamilyRoadTest : testing::Test {
  FamilyRoadTest() {
    app::isDevelopmentBuild = false;  // those wait for a server that isn't there
    OpenAny("ScProfile");             // in an empty folder
  }
  ~FamilyRoadTest() override { app::isDevelopmentBuild = true; }
};

TEST_F(FamilyRoadTest, AtTheFirstStartOneTouchLeadsIntoTheGame) {
  {
    Launch run;
    EXPECT_LT(run.Go("", "OnboardingProfile"), .7);
    run.Seconds(.5);
    EXPECT_LT(run.Go("Next", "ScHub"), 3);
    EXPECT_EQ(run.Manager().ProfileManager->Count(), 1u);
  }
  Launch run;
  EXPECT_LT(run.Go("", "ScHub") + run.Uncover(), 1.4);
  EXPECT_EQ(run.Manager().ProfileManager->Count(), 1u);
}

TEST_F(FamilyRoadTest, ParentsReachTheSettingsAndComeBack) {
  Launch run;
  run.Begin();
  run.GoToSettings();
  run.PressBack();
  run.Go("", "WumbaFamilyLaunchpad");
  run.Arrive();
  run.Go("Play", "ScHub");
}

TEST_F(FamilyRoadTest, TwoTouchesLeadNoFurtherThanOne) {
  Launch run;
  int opened = 0;
  const auto ear = engine::Object::Make<engine::Object>();
  Scene::onLoaded.Add(ear.get(), [&](auto&, auto) { opened++; });
  run.Begin();
  const auto goTwice = [&](const std::string& button, const char* scene) {
    SCOPED_TRACE(button);
    const int before = opened;
    run.Tap(button);
    run.Go(button, scene);
    run.Arrive();
    // The game has a scene of its own above its hub.
    EXPECT_EQ(opened - before, scene == std::string("ScHub") ? 2 : 1);
  };
  goTwice("Planet", "WumbaFamilyLaunchpad");
  run.Tap("GrownUps");
  run.Tap("GrownUps");
  run.Seconds(1);
  EXPECT_EQ(app::look::Modal::AllOn().size(), 1u);
  run.TypeYear(30);
  run.Go("", "WumbaSettingsPage");
  run.Arrive();
  run.PressBack();
  run.PressBack();
  run.Go("", "WumbaFamilyLaunchpad");
  run.Arrive();
  goTwice("Play", "ScHub");
}

TEST_F(FamilyRoadTest, EachKidPlaysForItselfAndSaysAtTheStartWhoItIs) {
  std::string first;
  {
    Launch run;
    run.Begin();
    first = run.WhoPlays();
    run.Progress().SetBrainCount(7);
    run.GoToSettings();
    run.AddBen();
    run.PressBack();
    run.Go("", "WumbaFamilyLaunchpad");
    run.Arrive();
    run.Tap("Who");
    run.Seconds(1);
    run.TapKid("Ben");
    run.Go("", "ScHub");
    EXPECT_EQ(run.WhoPlays(), "Ben");
    EXPECT_EQ(run.Progress().BrainCount(), 0);
  }
  Launch run;
  run.Go("", "WumbaFamilyQuickGameMenu");
  EXPECT_EQ(run.WhoPlays(), "Ben");
  run.Seconds(1);
  run.TapKid(first);
  EXPECT_TRUE(run.Until([&] { return Scene::Find("ScProfile") && run.WhoPlays() == first; }, 5));
  EXPECT_EQ(run.Progress().BrainCount(), 7);
  run.Arrive();
  run.Go("Planet", "WumbaFamilyLaunchpad");
  run.Arrive();
  run.Go("Play", "ScHub");
  run.Arrive();
  EXPECT_FALSE(Scene::Find("WumbaFamilyQuickGameMenu")) << "once is enough";
}

TEST_F(FamilyRoadTest, ThroughTheHutKidsChange) {
  Launch run;
  run.Begin();
  run.GoToSettings();
  run.AddBen();
  run.Manager().GoToGame(true);
  run.Seconds(2);
  run.Go("Hut", "WumbaFamilyGameMenu");
  EXPECT_FALSE(run.Manager().ProfileSessionManager->GetCurrent());
  run.Arrive();
  run.Go("Window2", "ScHub");
  EXPECT_EQ(run.WhoPlays(), "Ben");
}

TEST(MiniGamesMenuTest, HasAPlanetFromTheSecondDayOn) {
  for (const int sessions : {0, 1}) {
    ScreenRehearsal menu("ScMiniGames", "Week", 1, [=](auto&) {
      family::frame::InstallFamily().Session->Data.sessionCount = sessions;
    });
    menu.Seconds(2);
    ASSERT_EQ(menu.Find("Planet").IsOn(), sessions > 0);
    if (!sessions) continue;
    menu.Tap("Planet");
    EXPECT_TRUE(menu.Until([] { return Scene::Find("WumbaFamilyLaunchpad") != nullptr; }, 2));
  }
}

}  // namespace
