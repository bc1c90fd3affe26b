// The studio's frame without a network: who plays on a device, and comes back.
#include <gtest/gtest.h>

#include "accounts/profiles/player_window.h"
#include "accounts/session/user_play_session.h"
#include "accounts/shell/profile_locale_manager.h"
#include "accounts/teacher/teacher_mode.h"
#include "accounts/visit_test.h"
#include "app/profiles/profile_file.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"
#include "engine/texts.h"

namespace accounts {
namespace {
using engine::Scene;

struct OfflineTest : engine::FilesTest {};

TEST_F(OfflineTest, AChildFindsItselfAndItsProgressAtTheNextStart) {
  {
    Visit first;
    first.Add("Ann");
    first.Add("Ben");
    first.Play("Ann").SetBrainCount(5);
    first.Quit();
    first.Play("Ben").SetBrainCount(2);  // the program ends in the middle of it
  }
  Visit second;
  ASSERT_EQ(second.Children().Count(), 2);
  auto& ben = *second.Children().Current();
  EXPECT_EQ(ben.Nickname(), "Ben");
  EXPECT_EQ(profiles::GetAvatar(ben), "oona");
  EXPECT_EQ(profiles::GetCulture(ben).Name(), "sv");
  EXPECT_FALSE(profiles::IsOnline(ben));
  EXPECT_EQ(second.Play("Ann").BrainCount(), 5);
  EXPECT_EQ(second.Play("Ben").BrainCount(), 2) << "without a way through the menu";
  EXPECT_FALSE(exists(app::ProfileFile("auto"))) << "the child of another frame";
}

TEST_F(OfflineTest, OfTwoWhoAreStartedAtOnceOnePlays) {
  for (const double seconds : {0., .1, .6, 1.2}) {
    SCOPED_TRACE(seconds);
    Visit run;
    run.Add("Ann");
    run.Add("Ben");
    auto& sessions = run.Need<app::IProfileSessionManager>();
    const auto first = sessions.Start(run.Children().Profiles()[0]);
    run.Seconds(seconds);
    const auto second = sessions.Start(run.Children().Profiles()[1]);
    run.Await(first);
    run.Await(second);
    const auto playing =
        std::ranges::count_if(sessions.Sessions(), &app::IProfileSession::IsPlaying);
    EXPECT_EQ(playing, 1);
    auto& hub = Scene::Find("ScHub")->container;
    EXPECT_EQ(hub.Need<app::IProfile>(), *sessions.GetCurrent()->GetProfile());
    EXPECT_EQ(&hub.Need<app::IProfileSession>(), sessions.GetCurrent().get());
  }
}

TEST_F(OfflineTest, WhoeverBeginsAnewStaysWhoHeIs) {
  Visit run;
  run.Add("Ann");
  run.Play("Ann").SetBrainCount(5);
  const auto session = run.Need<app::IProfileSessionManager>().GetCurrent();
  run.Await(session->Reload());
  auto& hub = Scene::Find("ScHub")->container;
  EXPECT_EQ(hub.Need<app::IProfile>().Nickname(), "Ann");
  EXPECT_EQ(hub.Need<core::IProgressionMultiplicationTable>().BrainCount(), 5);
  EXPECT_EQ(&hub.Need<app::IProfileSession>(), session.get());
  run.FollowNewest();
  run.Seconds(5);                   // the clouds part
  session->PlaySession()->Pause();  // as while newer progress is on its way
  run.Tap("Player");
  run.Tap("Player");  // impatiently
  EXPECT_TRUE(run.Until([] { return Scene::Find("MainMenu") != nullptr; }, 5));
  const auto reload = session->Reload();
  EXPECT_THROW(reload.Get(), engine::InvalidOperationException);
}

TEST_F(OfflineTest, NothingIsSeenOfItInAnotherFrame) {
  engine::Rehearsal rehearsal("ScProfile");
  ASSERT_TRUE(rehearsal.Until([] { return Scene::Find("ScHub") != nullptr; }, 5));
  for (int i = 0; i < 2; i++) {
    auto& hub = *Scene::Find("ScHub");
    EXPECT_EQ(hub.container.Need<app::IProfile>().Id(), "auto");
    EXPECT_FALSE(hub.root.FindBelow<profiles::PlayerWindow>(true));
    const auto again = hub.container.Need<app::IProfileSession>().Reload();
    ASSERT_TRUE(rehearsal.Until([&] { return again.Ended(); }, 5));
  }
}

TEST_F(OfflineTest, WhoeverLacksAPictureAndALanguageGetsThemAtTheNextStart) {
  {
    Visit run;
    run.Children().Add(std::make_shared<app::Profile>("7", "Ann"));
    run.Add("Ben");
  }
  Visit run;
  auto& ann = *run.Children().Get("7");
  EXPECT_TRUE(run.Need<profiles::ProfileAvatarBundle>().GetAvatar(*profiles::GetAvatar(ann)));
  EXPECT_EQ(profiles::GetCulture(ann).Name(), "en");
  EXPECT_EQ(profiles::GetAvatar(*run.Children().Profiles()[1]), "oona") << "it has one";
}

TEST_F(OfflineTest, StudentsPlayAtOnceAndGrownUpsChooseWhoDoes) {
  const InMode online("FullLogin", "http://127.0.0.1:1");
  Visit run;
  run.Add("Ann");
  auto& user = run.Need<session::IUserPlaySessionManager>();
  for (auto& [type, scene] : {std::pair{session::UserType::Student, "ScHub"},
                              {session::UserType::Teacher, "MainMenu"},
                              {session::UserType::Parent, "MainMenu"}}) {
    run.Need<session::IUserTypeManager>().SetUserType(type);
    run.Await(user.Quit());
    EXPECT_TRUE(Scene::Find("ScLoginAccess"));
    run.Await(user.Start());
    EXPECT_TRUE(Scene::Find(scene)) << engine::ToText(type);
  }
}

/// Bound where each child is to have a language of its own.
TEST_F(OfflineTest, TheLanguageMayFollowWhoeverPlays) {
  const engine::Finally back([] { engine::GetTexts().Select("en"); });
  const InMode offline("Offline", "", [](engine::Container& container) {
    container.BindNew<shell::ProfileLocaleManager, engine::IInitialize>();
  });
  Visit run;
  run.Add("Ann");
  const auto ann = run.Children().Current();
  EXPECT_EQ(engine::GetTexts().Selected(), "sv");
  run.Children().AddAndSelect(profiles::MakeLocalProfile("Ben", "flip", {"fi"}));
  const auto ben = run.Children().Current();
  EXPECT_EQ(profiles::GetCulture(*ben).Name(), "sv") << "there are no Finnish texts";
  run.Need<services::localization::LocaleManager>().SetLocaleUI("de");
  EXPECT_EQ(profiles::GetCulture(*ben).Name(), "de");
  run.Children().SetCurrent(*ann);
  EXPECT_EQ(engine::GetTexts().Selected(), "sv");
  run.Children().Update(*ben);
  EXPECT_EQ(engine::GetTexts().Selected(), "sv") << "that of somebody else";
}

/// Whatever stands in the file, the program begins.
TEST_F(OfflineTest, UnreadableRecordsAreReplaced) {
  {
    Visit run;
    run.Add("Ann");
    run.Need<session::IUserTypeManager>().SetUserType(session::UserType::Student);
    run.Need<teacher::TeacherMode>().SetActive(true);
  }
  const auto file = folder / "data" / "app.json";
  const std::string whole = engine::ReadFile(file), kept = file.string() + ".broken";
  for (auto& [part, broken] : {std::pair{R"("userType":0)", R"("userType":7)"},
                               {R"("userType":0)", R"("userType":"x")"},
                               {R"("active":true)", R"("active":[])"},
                               {R"("profiles":[)", R"("profiles":7,"x":[)"}}) {
    SCOPED_TRACE(broken);
    std::string text = whole;
    ASSERT_NE(text.find(part), text.npos);
    text.replace(text.find(part), std::string(part).size(), broken);
    engine::WriteFile(file, text);
    engine::DeleteFile(engine::EarlierFile(file));
    engine::DeleteFile(kept);
    Visit run;
    const bool isUser = std::string(part).find("userType") != std::string::npos;
    EXPECT_EQ(run.Need<session::IUserTypeManager>().GetUserType(),
              isUser ? session::UserType::Teacher : session::UserType::Student);
    if (broken[1] == 'p') {
      EXPECT_EQ(run.Children().Count(), 0);
      EXPECT_TRUE(std::filesystem::exists(kept)) << "for people";
    }
    run.TakeLog();
  }
}

}  // namespace
}  // namespace accounts
