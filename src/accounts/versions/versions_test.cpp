// Which versions of the program there are, and what people are told of them.
#include <gmock/gmock.h>

#include "accounts/shell/scene_installer.h"
#include "accounts/teacher/teacher_mode.h"
#include "accounts/versions/app_update_notifier.h"
#include "accounts/visit_test.h"
#include "app/build_env.h"
#include "app/look/dialogs.h"
#include "app/look/page.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"
#include "engine/web_request.h"
#include "engine/web_server_test.h"

namespace accounts::versions {
namespace {
using app::Version;
using engine::WebServer;
using testing::HasSubstr;

WebServer::Answer Release(const std::string& version) {
  return WebServer::Reply("200 OK", R"({"bundle_id":"b","version":")" + version +
                                        R"(","released_at":"2026-12-24T08:30:00Z"})");
}

/// One run of the program, with a server of releases.
struct Program {
  explicit Program(std::deque<WebServer::Answer> script) : server(std::move(script)) {}
  ~Program() { engine::CloseConnections(); }

  WebServer server;
  const InMode offline{
      "Offline", "", [this](engine::Container& container) {
        container.BindNew<AppReleaseService, IAppReleaseService>(server.Url("/releases"));
      }};
  engine::Rehearsal rehearsal{engine::SceneSetup()};
  engine::Container& container = engine::Scene::Application()->container;
  AppVersionManager& manager = container.Need<AppVersionManager>();

  void Await(const engine::Task<void>& task) {
    ASSERT_TRUE(engine::Soon([&] { return task.Ended(); }));
    task.Get();
  }
};

struct AppVersionTest : engine::FilesTest {
  app::BuildEnv build = app::BuildEnv::Instance();
  ~AppVersionTest() override { app::BuildEnv::Instance() = build; }
  static void Install(const std::string& version) {
    app::BuildEnv::Instance() = app::BuildEnv(
        R"({"BUILD_BUNDLE_ID":"b","BUILD_PRODUCT_ID":"b","BUILD_LOGIN_MODE":null,"BUILD_VERSION":")" +
        version + "\"}");
  }
};

TEST_F(AppVersionTest, LearnsWhichIsNewAndWhichTooOldAndRemembersBoth) {
  Install("1.4.0");
  {
    Program run({Release("1.6.0"), Release("1.5.0"), Release("1.6.0"), Release("1.3.0")});
    EXPECT_FALSE(run.manager.NewVersionStartup);
    EXPECT_FALSE(run.manager.AvailableUpdate() || run.manager.IsOutdated());
    std::string heard;
    run.manager.onNewRelease.Add(&run.manager,
                                 [&](const Version& version) { heard += version.ToString(); });
    run.Await(run.manager.RefreshAsync());
    EXPECT_TRUE(run.manager.AvailableUpdate() && run.manager.IsOutdated());
    EXPECT_TRUE(run.container.Need<app::storage::IFullDataStorage>("App").HasKey("AppVersion"))
        << "the program may be killed";
    run.Await(run.manager.RefreshAsync());
    EXPECT_EQ(heard, "1.6.0") << "once";
    EXPECT_FALSE(run.manager.IsOutdated()) << "the server allows it again";
    EXPECT_THAT(run.server.Requests()[0], HasSubstr("GET /releases/b/linux/latest.json"));
    EXPECT_THAT(run.server.Requests()[1], HasSubstr("GET /releases/b/linux/minimal.json"));
  }
  Install("1.5.0");
  Program next({Release("1.5.1"), Release("1.5.0")});
  EXPECT_TRUE(next.manager.NewVersionStartup);
  EXPECT_EQ(next.manager.CurrentVersion(), Version(1, 5, 0));
  EXPECT_EQ(next.manager.LatestVersion(), Version(1, 6, 0));
  for (const bool isOutdated : {true, false, false}) {
    next.Await(next.manager.RefreshMinimalVersionAsync());
    EXPECT_EQ(next.manager.IsOutdated(), isOutdated) << "nobody is kept out by what was a mistake";
  }
  EXPECT_EQ(next.server.Requests().size(), 2) << "it is known then";
}

TEST_F(AppVersionTest, NothingThatGoesWrongIsMoreThanLogged) {
  struct Case {
    WebServer::Answer answer;
    std::string logged;
  };
  for (auto& [answer, logged] : {Case{WebServer::Reply("404 Not Found"), ""},
                                 Case{WebServer::Reply("500 Oh"), "WebRequestException"},
                                 Case{WebServer::Reply("200 OK", "<html>"), "ArgumentException"},
                                 Case{Release("new"), "FormatException: \"new\" is no version"}}) {
    SCOPED_TRACE(answer.text);
    std::filesystem::remove_all(folder / "data");
    Program run({answer, Release("99.0")});
    run.rehearsal.TakeLog();
    run.Await(run.manager.RefreshMinimalVersionAsync());
    std::string log;
    for (auto& entry : run.rehearsal.TakeLog())
      if (entry.text.starts_with("AppVersionManager")) log += entry.text;
    EXPECT_EQ(log.empty(), logged.empty());
    EXPECT_THAT(log, HasSubstr(logged));
    EXPECT_FALSE(run.manager.IsOutdated());
    run.Await(run.manager.RefreshMinimalVersionAsync());
    EXPECT_TRUE(run.manager.IsOutdated()) << "it asks again";
  }
}

TEST_F(AppVersionTest, AListTellsAllReleases) {
  const std::string list =
      R"([{"version":"1.0","released_at":"2026-12-24T08:30:00Z","operating_system":"ios"},
          {"version":"1.1","released_at":"2026-12-24T08:30:00Z","operating_system":"android"}])";
  Program run({WebServer::Reply("200 OK", list), WebServer::Reply("200 OK", list),
               WebServer::Reply("404 Not Found")});
  auto& service = run.container.Need<IAppReleaseService>();
  const auto ask = [&](auto... what) {
    const auto releases = service.GetReleases(what...);
    EXPECT_TRUE(engine::Soon([&] { return releases.Ended(); }));
    return releases.Get();
  };
  EXPECT_EQ(ask("b").size(), 2);
  const auto android = ask("b", "android");
  ASSERT_EQ(android.size(), 1);
  EXPECT_EQ(ToText(android[0]), ": release 1.1 for android (12/24/2026)");
  try {
    ask("b", "ios");
    ADD_FAILURE();
  } catch (const NoReleaseException& error) {
    EXPECT_EQ(error.bundleId + error.platform, "bios");
  }
}

// ---------------------------------------------------------------- the button

struct UpdateNotifierTest : engine::FilesTest {
  using State = AppUpdateNotifierViewState;

  /// What the button of one run shows, which may be tapped.
  static State See(const std::string& latest, bool isTapped = false) {
    const InMode offline("Offline", "", [latest](engine::Container& container) {
      container.BindNew<AppReleaseServiceStub, IAppReleaseService>(std::vector{latest});
    });
    Visit run;
    run.Need<teacher::TeacherMode>().SetActive(true);
    run.Seconds(1);
    auto& notifier = run.Get<AppUpdateNotifierViewController>();
    EXPECT_EQ(notifier.button->node.IsOn(), notifier.GetViewState() != State::UpToDate);
    if (isTapped) {
      run.Tap(notifier.button->node);
      notifier.button->onClick();  // a second finger
      run.Seconds(1);
      const auto open = app::look::Dialog::AllOn();
      EXPECT_EQ(open.size(), 1);
      run.PressBack();
      run.Seconds(1);
      EXPECT_EQ(app::look::Dialog::AllOn().size(), 0);
      run.Need<teacher::TeacherMode>().SetActive(false);
      run.Seconds(.1);
      EXPECT_FALSE(notifier.button->node.IsOn()) << "children don't install programs";
    }
    return notifier.GetViewState();
  }
};

TEST_F(UpdateNotifierTest, TellsOfEachNewVersionUntilSomebodyHasSeenIt) {
  EXPECT_EQ(See(app::AppInfoUtility::GetVersion()), State::UpToDate);
  EXPECT_EQ(See("8.0.0"), State::AvailableUpdate);
  EXPECT_EQ(See("8.0.0"), State::AvailableUpdate);
  EXPECT_EQ(See("8.0.0", true), State::AvailableUpdateSeen);
  EXPECT_EQ(See("8.0.0"), State::AvailableUpdateSeen);
  EXPECT_EQ(See("9.0.0"), State::AvailableUpdate);
}

TEST_F(UpdateNotifierTest, StandsInTheHeadOfThePageForGrownUps) {
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.BindNew<AppReleaseServiceStub, IAppReleaseService>(std::vector<std::string>{"9.0.0"});
  });
  engine::Rehearsal rehearsal({.name = "Profiles", .build = [](engine::Scene& scene) {
                                 app::look::Page page(scene, {"Accounts", "Players"});
                                 page.actions.AddChild("Other").Add<engine::Widget>();
                                 shell::InstallSceneInstallers(scene);
                               }});
  rehearsal.Seconds(.5);
  const auto& button = *rehearsal.Get<AppUpdateNotifierViewController>().button;
  EXPECT_TRUE(button.node.IsOn()) << "whatever the lock says";
  EXPECT_EQ(rehearsal.Find("Actions").Children()[0], button.node.Parent());
}

}  // namespace
}  // namespace accounts::versions
