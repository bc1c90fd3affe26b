#include <gmock/gmock.h>

#include "app/analytics/app_info_utility.h"
#include "app/events/app_installed_checker.h"
#include "app/look/lock.h"
#include "app/look/text_buttons.h"
#include "engine/application.h"
#include "engine/device.h"
#include "engine/files_test.h"
#include "engine/web_server_test.h"
#include "family/apps/imagined_apps.h"
#include "family/apps/launchpad_app_reel.h"
#include "family/apps/launchpad_screenshot.h"
#include "family/apps/open_app.h"
#include "family/kids/nursery_test.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::apps {
namespace {
using engine::Scene;

struct Launchpad : kids::Nursery {
  explicit Launchpad(const std::string& scene = "WumbaFamilyLaunchpadMany") {
    Await(Manager().ProfileManager->SynchronizedCreate("Ann"));
    Await(Scene::Load(scene)->opened);
    Seconds(1);
  }
  ~Launchpad() {
    app::AppInstalledChecker::packageQuery = nullptr;
    AppSwitch::openLink = nullptr;
  }
  bool Comes(const std::string& scene) {
    return Until([&] { return Scene::Find(scene) != nullptr; }, 5);
  }
  void PassGate() {
    Seconds(1);
    auto& lock = app::look::Modal::AllOn().back()->node.Need<app::look::Lock>();
    for (const int digit : {1, 9, 8, 0}) lock.Type(digit);
  }
  std::string Shown() { return Get<app::look::PlayButton>("Play").text.key; }
};

void Install(const std::string& other) {
  app::AppInstalledChecker::packageQuery = [other](const std::string& id) {
    return id == other || id == app::AppInfoUtility::GetBundleId();
  };
}

TEST(LaunchpadTest, ThisGameComesFirstAndTheOthersGoRound) {
  Launchpad visit;
  auto& reel = visit.Get<LaunchpadAppReel>();
  const auto isAt = [&](const char* name) { return reel.GetClosestApp().iOSBundleId == name; };
  EXPECT_TRUE(IsThisApp(reel.GetClosestApp()));
  visit.Tap("Next");
  visit.Seconds(1);
  EXPECT_TRUE(isAt("imagined.letters"));
  visit.Tap("Previous");
  visit.Seconds(1);
  visit.Tap("Previous");
  visit.Seconds(1);
  EXPECT_TRUE(isAt("imagined.garden"));
  visit.Drag({640, 400}, {540, 400}, .6);  // slowly, and not far
  visit.Seconds(1);
  EXPECT_TRUE(isAt("imagined.garden"));
  visit.Drag({640, 400}, {540, 400}, .1);
  visit.Seconds(1);
  EXPECT_TRUE(IsThisApp(reel.GetClosestApp()));
}

TEST(LaunchpadTest, WhoComesBackFromTheStoreFindsTheNewApp) {
  Launchpad visit;
  EXPECT_EQ(visit.Shown(), "Play");
  visit.Tap("Next");
  visit.Seconds(1);
  EXPECT_EQ(visit.Shown(), "Get");
  Install("imagined.letters");
  engine::application.Focus(false);
  engine::application.Focus(true);
  visit.Seconds(.1);
  EXPECT_EQ(visit.Shown(), "Play");
  std::string opened;
  AppSwitch::openLink = [&](auto& link) { opened = link; };
  visit.Tap("Play");
  EXPECT_THAT(opened, testing::StartsWith("imagined.letters://?referrerApp="));
}

TEST(LaunchpadTest, OnlyGrownUpsGetToTheStore) {
  Launchpad visit;
  auto& platform = engine::Device::Present().platform;
  const engine::Finally back([&platform, before = platform] {
    platform = before;
    AppSwitch::storeApp = "";
  });
  platform = engine::Device::Platform::IPhone;
  AppSwitch::storeApp = "store";
  std::vector<std::string> opened;
  AppSwitch::openLink = [&](auto& link) { opened.push_back(link); };
  visit.Tap("Next");
  visit.Seconds(1);
  visit.Tap("Play");
  visit.Seconds(1);
  visit.PressBack();
  visit.Seconds(1);
  EXPECT_TRUE(opened.empty());
  visit.Tap("Play");
  visit.PassGate();
  visit.Seconds(1);
  EXPECT_THAT(opened, testing::ElementsAre("itms-apps://store/app/id"));
}

TEST(LaunchpadTest, ThisGameIsAloneAndPlaysAndGrownUpsFindItsSettings) {
  Launchpad visit("WumbaFamilyLaunchpad");
  EXPECT_EQ(visit.Get<LaunchpadAppReel>().Apps().size(), 1u);
  visit.Tap("GrownUps");
  visit.PassGate();
  ASSERT_TRUE(visit.Comes("WumbaSettingsPage"));
  Scene::Load("WumbaFamilyLaunchpad");
  ASSERT_TRUE(visit.Comes("WumbaFamilyLaunchpad"));
  visit.Seconds(1);
  visit.Tap("LearnMore");
  visit.Seconds(1);
  visit.Tap("PlayIt");
  EXPECT_TRUE(visit.Comes("ScHub"));
}

TEST(OpenAppTest, TellsAnotherAppWhoPlays) {
  kids::Nursery visit;
  Install("other");
  std::string opened;
  AppSwitch::openLink = [&](auto& link) { opened = link; };
  auto& manager = visit.Manager();
  const std::string own = app::AppInfoUtility::GetBundleId();
  manager.ProfileManager->AddAndSelect(std::make_shared<app::Profile>("7", "Ann"));
  const auto& access = *manager.LoginAccessController;
  const std::string user =
      access.LoggedIn() ? "&userId=" + access.CurrentUserID().value_or("") : "";
  const struct {
    std::string path, deepLink;
    QueryParameters additional;
    std::string link;
  } cases[] = {
      {"", "", {}, "other://?referrerApp=" + own + user + "&referrerProfile=7"},
      {"play", "", {}, "other://play/?referrerApp=" + own + user + "&referrerProfile=7"},
      {"play", "other://home", {}, "other://home?referrerApp=" + own + user + "&referrerProfile=7"},
      {" ",
       "",
       {{"referrerProfile", "8"}, {"a", "b"}},
       "other://?referrerProfile=8&a=b&referrerApp=" + own + user},
  };
  for (auto& each : cases) {
    opened = "";
    // By its link, as on all devices but one.
    OpenApp(
        manager,
        {.iOSBundleId = "other",
         .androidPackageName = "other",
         .path = each.path,
         .deepLink = each.deepLink},
        [] { FAIL(); }, each.additional);
    EXPECT_EQ(opened, each.link);
  }
  bool isThis = false;
  OpenApp(manager, {.iOSBundleId = own + ".more"}, [&] { isThis = true; });
  EXPECT_TRUE(isThis);
  app::AppInstalledChecker::packageQuery = nullptr;
  AppSwitch::openLink = nullptr;
}

class ScreenshotTest : public engine::FilesTest {};

TEST_F(ScreenshotTest, ShowsOnlyWhatCanBeReadAndAsWideAsItIs) {
  const std::string file = (engine::PersistentDataPath() / "picture.png").string();
  std::filesystem::create_directories(engine::PersistentDataPath());
  engine::SavePng({{{.width = 4, .height = 2, .bytes = std::vector<uint8_t>(32, 255)}}}, file);
  const std::string picture = engine::ReadFile(file);
  using engine::WebServer;
  const WebServer server({WebServer::Reply("404 No"), WebServer::Reply("200 OK", "no picture"),
                          WebServer::Reply("200 OK", picture.substr(0, picture.size() / 2)),
                          WebServer::Reply("200 OK", picture)});
  FamilyVisit visit;
  visit.Manager().BackendSettings().cdnEndpoint = server.Url("/pictures/");
  auto& shot = engine::Instantiate(
      [](engine::Node& root) -> LaunchpadScreenshot& {
        auto& node = engine::AddWidget(root, "Shot", {0, 100}).node;
        node.Switch(false);
        return node.Add<LaunchpadScreenshot>();
      },
      visit.GetScene().root);
  for (size_t i = 1; i <= 4; i++) {
    EXPECT_FALSE(shot.node.IsOn());
    shot.LoadImageFromWeb("7");
    EXPECT_TRUE(engine::Soon([&] { return server.Requests().size() == i; }));
    engine::Soon(
        [&, end = engine::loop.time + 1] { return shot.node.IsOn() || engine::loop.time > end; });
  }
  ASSERT_TRUE(shot.node.IsOn());
  EXPECT_EQ(shot.GetSize(), engine::Size(200, 100));
  shot.node.Need<engine::Widget>().SetHeight(50);
  visit.Frames(1);
  EXPECT_EQ(shot.GetSize(), engine::Size(100, 50));
  EXPECT_THAT(server.Requests().at(0), testing::StartsWith("GET /pictures/7 "));
  EXPECT_EQ(
      std::ranges::count(visit.TakeLog(), engine::LogType::Exception, &engine::LogEntry::type), 3);
}

}  // namespace
}  // namespace family::apps
