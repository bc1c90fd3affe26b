// What the services of the accounts know and ask, each by itself.
#include <gtest/gtest.h>

#include "accounts/login/screen_controller.h"
#include "accounts/server/connection_checker.h"
#include "accounts/shell/choice_dialog.h"
#include "accounts/shell/mode_component.h"
#include "accounts/shell/scene_installer.h"
#include "accounts/teacher/teacher_mode.h"
#include "accounts/visit_test.h"
#include "app/look/dialogs.h"
#include "backend/oauth/i_oauth_manager.h"
#include "backend/userbackend/services.h"
#include "engine/errors_test.h"
#include "engine/texts.h"
#include "engine/web_server_test.h"
#include "services/localization/locale_manager.h"

namespace accounts {
namespace {
using engine::Scene;

template <class Service>
Service& Need() {
  return Scene::Application()->container.Need<Service>();
}

TEST(LoginAccessModeTest, TheBuildSaysWhatOpensFirst) {
  using login::FindLoginAccessMode;
  EXPECT_FALSE(FindLoginAccessMode({})->opensFirst);
  EXPECT_TRUE(FindLoginAccessMode({})->IsOffline());
  EXPECT_EQ(FindLoginAccessMode("Offline")->defaultStartScene, "MainMenu");
  EXPECT_EQ(FindLoginAccessMode("TeacherOnly")->defaultStartScene, "ScLoginAccess");
  EXPECT_FALSE(FindLoginAccessMode("FullLogin")->IsOffline());
  EXPECT_THROW(FindLoginAccessMode("Full"), engine::ArgumentException);
}

TEST(TeacherModeTest, CodesAreUsedInTheirOrder) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  auto& mode = Need<teacher::TeacherMode>();
  const auto codes = mode.Codes();
  ASSERT_EQ(codes.size(), 4);
  std::string heard;
  mode.onTeacherModeChanged.Add(&mode, [&](bool on) { heard += on ? "on " : "off "; });
  mode.onTeacherCodeChanged.Add(&mode, [&] { heard += mode.GetHumanizedCodeIndex() + "; "; });
  EXPECT_FALSE(mode.TryToActivate(1));
  struct Case {
    int code;
    bool isRight;
    std::string heard;
  };
  for (auto& [code, isRight, says] : {Case{codes[0], true, ""},
                                      {codes[2], true, ": 3; "},
                                      {codes[0], false, ""},
                                      {codes[1], false, ""},
                                      {codes[2], true, ""},
                                      {codes[3], true, "; "},
                                      {codes[0], true, ""}}) {
    EXPECT_EQ(mode.CheckCode(code), isRight) << code;
    EXPECT_EQ(std::exchange(heard, ""), says) << code;
  }
  EXPECT_TRUE(mode.TryToActivate(codes[1]));
  mode.SetActive(true);
  EXPECT_EQ(std::exchange(heard, ""), ": 2; on ");
  // The list was longer once: only the code that always counts begins anew.
  mode.GetState()->currentCodeIndex = 9;
  EXPECT_FALSE(mode.CheckCode(codes[0]));
  EXPECT_TRUE(mode.CheckCode(codes[3]));
  EXPECT_TRUE(mode.CheckCode(codes[0]));
}

TEST(ProfileRecordsTest, TellWhoseProfileItIs) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  app::Profile mia("7", "Mia");
  EXPECT_TRUE(profiles::IsOnline(mia));
  EXPECT_FALSE(profiles::GetAvatar(mia));
  EXPECT_THROW(profiles::GetCulture(mia), engine::ArgumentException);
  profiles::AddGroup(mia, {.id = "g1", .name = "Class 3b", .code = "K7MPA"});
  EXPECT_TRUE(profiles::IsOnline(mia));
  profiles::AddLocalGroup(mia);
  EXPECT_FALSE(profiles::IsOnline(mia));
  profiles::SetAvatar(mia, "wick");

  const auto& avatars = Need<profiles::ProfileAvatarBundle>();
  auto seen = profiles::ToViewData(mia, avatars, true);
  EXPECT_EQ(seen.name, "Mia");
  EXPECT_EQ(seen.avatar, &avatars.GetAvatarAt(avatars.GetAvatarIndex("wick")));
  ASSERT_EQ(seen.groups.size(), 2);
  EXPECT_EQ(seen.groups[0].code, "K7MPA");
  EXPECT_EQ(seen.groups[1].name, "This device");
  profiles::SetAvatar(mia, "nobody");
  EXPECT_FALSE(profiles::ToViewData(mia, avatars, true).avatar);
  EXPECT_EQ(avatars.GetAvatarIndex("nobody"), 0);
}

TEST(ConnectionCheckerTest, AnyAnswerIsAConnection) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  engine::WebServer server(
      {engine::WebServer::Reply("200 OK"), engine::WebServer::Reply("404 Not Found")});
  const auto ping = [](const std::string& address) {
    const auto checker = engine::Object::Make<server::ConnectionChecker>(address);
    const auto answer = checker->Ping({});
    EXPECT_TRUE(engine::Soon([&] { return answer.Ended(); }));
    return answer.Get();
  };
  EXPECT_TRUE(ping(server.Url()));
  EXPECT_TRUE(ping(server.Url()));
  EXPECT_FALSE(ping("http://127.0.0.1:1/"));
}

TEST(AccountServerTest, AModeWithoutItsAddressesSaysSo) {
  EXPECT_EQ(engine::ErrorOf([] { server::ReadBackendSettings(); }),
            "BUILD_LOGIN_MODE needs a server, and AccountServer.json has no host");
}

TEST(AccountServerTest, RequestsAreSignedAndTheLoginPageKnowsWhoComes) {
  engine::WebServer server(
      {engine::WebServer::Reply("200 OK", R"({"id":"s1","identifier":"Mia"})")});
  const InMode online("FullLogin", server.Url(""));
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  auto& login = Need<backend::oauth::IOAuthManager>();
  const auto parameters = [&] {
    std::string all;
    for (auto& each : login.Settings().additionalAuthorizationParameters)
      all += each.key + "=" + each.value + " ";
    return all;
  };
  EXPECT_EQ(parameters(), "locale=en user_type=user ");
  Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
  Need<services::localization::LocaleManager>().SetLocaleUI("pt-BR");
  EXPECT_EQ(parameters(), "locale=pt user_type=profile ");
  engine::GetTexts().Select("en");

  login.SetCurrentToken(std::make_shared<backend::oauth::AuthorizationToken>());
  login.CurrentToken()->access_token = "secret";
  const auto mia = Need<backend::userbackend::IStudentService>().GetStudent("s1", {});
  ASSERT_TRUE(engine::Soon([&] { return mia.Ended(); }));
  EXPECT_EQ(mia.Get()->UserName(), "Mia");
  EXPECT_NE(server.Requests()[0].find("Bearer secret"), std::string::npos);
}

// ---------------------------------------------------------------- screens

TEST(ScreenControllerTest, AStepComesAndWaitsUntilItIsComplete) {
  engine::Rehearsal rehearsal({.build = [](Scene& scene) {
    auto& step = scene.AddChild("Step").Add<login::ScreenController>();
    step.screen = &scene.AddChild("Avatar").Add<app::View>();
    step.screen->invisibleOnStart = true;
    step.delay = 1;
  }});
  auto& step = rehearsal.Get<login::ScreenController>();
  engine::CancellationSource flow;
  step.Complete();
  const auto played = step.Play(flow);
  rehearsal.Seconds(.5);
  EXPECT_FALSE(step.screen->Visible());
  rehearsal.Seconds(1);
  EXPECT_TRUE(step.screen->Visible());
  flow.Cancel();
  rehearsal.Seconds(1);
  EXPECT_FALSE(played.Ended());
  step.Complete();
  rehearsal.Frames(2);
  EXPECT_TRUE(played.Succeeded());
  EXPECT_FALSE(step.screen->Visible());
}

TEST(SceneInstallerTest, AddsOnlyToItsOwnScreen) {
  const auto install = [](const std::string& scene) {
    return std::make_shared<shell::SceneInstaller>(
        shell::SceneInstaller{{scene}, [scene](engine::Container& container) {
                                container.Bind(std::make_shared<std::string>(scene));
                              }});
  };
  engine::Rehearsal rehearsal("ScLoginAccess", {.bindings = [&](engine::Container& container) {
                                container.Bind(install("MainMenu"));
                                container.Bind(install("ScLoginAccess"));
                              }});
  const auto added = rehearsal.GetScene().container.All<std::string>();
  ASSERT_EQ(added.size(), 1);
  EXPECT_EQ(*added[0], "ScLoginAccess");
}

// ---------------------------------------------------------------- questions

struct ChoiceTest : testing::Test {
  engine::Rehearsal rehearsal{engine::SceneSetup{}};
  shell::UserDialogManager& dialogs = Need<shell::UserDialogManager>();

  static size_t Seen() { return app::look::Dialog::AllOn().size(); }
  void Tap(const std::string& answer) {
    rehearsal.Seconds(.5);
    rehearsal.Tap(*Scene::Application()
                       ->root.FindChild("Dialog")
                       ->FindBelow<app::look::Dialog>()
                       ->panel->FindChild("Answers")
                       ->FindChild(answer));
    rehearsal.Seconds(.5);
  }
};

TEST_F(ChoiceTest, TheBackKeySaysNoUnlessThereIsOnlyOneAnswer) {
  for (std::string cancel : {"No", ""}) {
    const auto answer = dialogs.RequestChoice({.title = "Leave?", .ok = "Yes", .cancel = cancel});
    EXPECT_EQ(dialogs.RequestCount(), 1);
    rehearsal.Seconds(.5);
    EXPECT_EQ(Seen(), 1);
    rehearsal.PressBack();
    rehearsal.Seconds(.5);
    EXPECT_EQ(answer.Get(), cancel.empty());
    EXPECT_EQ(Seen(), 0);
    EXPECT_EQ(dialogs.RequestCount(), 0);
  }
}

TEST_F(ChoiceTest, WhoeverLetsGoTakesTheQuestionAway) {
  auto first = std::optional(dialogs.RequestChoice({.title = "One?", .ok = "Yes"}));
  const auto second = dialogs.RequestChoice({.title = "Two?", .ok = "Yes"});
  rehearsal.Seconds(.5);
  EXPECT_EQ(Seen(), 2);
  first.reset();
  rehearsal.Seconds(.5);
  EXPECT_EQ(Seen(), 1);
  EXPECT_EQ(dialogs.RequestCount(), 1);
  dialogs.DestroyAllRequests();
  rehearsal.Seconds(.5);
  EXPECT_TRUE(second.Ended() && second.WasCancelled());
  EXPECT_EQ(Seen(), 0);
}

TEST_F(ChoiceTest, ThereIsOneProviderForAType) {
  auto& provider = Need<shell::UserChoiceDialogProvider>();
  EXPECT_EQ(engine::ErrorOf([&] { dialogs.AddProvider(provider); }),
            "The user dialog request type bool has already a provider");
  dialogs.RemoveProvider(provider);
  EXPECT_FALSE(dialogs.HasProvider(provider));
  EXPECT_EQ(engine::ErrorOf([&] { dialogs.RequestChoice({.title = "Three?", .ok = "Yes"}); }),
            "Impossible to create a user dialog request for type bool");
}

struct Condition : shell::ModeComponent {
  explicit Condition(bool holds) : holds(holds) {}
  bool ShouldBeActive() const override { return holds; }
  bool holds;
};

TEST(ModeComponentTest, ANodeShowsWhereItsConditionsHold) {
  engine::Rehearsal rehearsal({.build = [](Scene& scene) {
    scene.AddChild("One").Add<Condition>(false);
    for (const char* name : {"All", "Any"}) {
      auto& node = scene.AddChild(name);
      for (const bool holds : {true, false})
        node.Add<Condition>(holds).shouldFulfillAllConditions = name[1] == 'l';
    }
  }});
  rehearsal.Frames(1);
  EXPECT_FALSE(rehearsal.Find("One").IsOn());
  EXPECT_FALSE(rehearsal.Find("All").IsOn());
  EXPECT_TRUE(rehearsal.Find("Any").IsOn());
}

}  // namespace
}  // namespace accounts
