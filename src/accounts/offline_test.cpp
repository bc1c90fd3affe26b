// The studio's frame without a network: who plays on a device, and comes back.
#include <gtest/gtest.h>

#include "accounts/profiles/profile_records.h"
#include "accounts/session/user_type.h"
#include "accounts/teacher/teacher_mode.h"
#include "app/profiles/profile_file.h"
#include "app/profiles/profile_session_manager.h"
#include "app/storage/earlier_file.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace accounts {
namespace {
using engine::Scene;

/// One run of the program.
class Visit : public engine::Rehearsal {
 public:
  Visit() : Rehearsal("MainMenu") { FollowNewest(); }

  template <class Service>
  Service& Find() const {
    return Scene::Application()->container.Need<Service>();
  }
  cloudsync::profiles::ISyncProfileManager& Children() const {
    return Find<cloudsync::profiles::ISyncProfileManager>();
  }
  void Add(const std::string& name) {
    Children().AddAndSelect(profiles::MakeLocalProfile(name, "oona", {"sv"}));
  }
  core::IProgressionMultiplicationTable& Play(const std::string& name) {
    const auto& all = Children().Profiles();
    const auto child = std::ranges::find(all, name, [](auto& each) { return each->Nickname(); });
    Children().SetCurrent(**child);
    Await(Find<app::IProfileSessionManager>().Start(*child));
    EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>().Id(), (*child)->Id());
    return Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>();
  }
  void Quit() {
    auto& sessions = Find<app::IProfileSessionManager>();
    Await(sessions.GetCurrent()->Quit());
    EXPECT_TRUE(Scene::Find("MainMenu"));
    EXPECT_FALSE(Scene::Find("ScProfile"));
    EXPECT_FALSE(sessions.GetCurrent());
  }
  template <class T>
  T Await(const engine::Task<T>& task) {
    EXPECT_TRUE(Until([&] { return task.Ended(); }, 10));
    return task.Get();
  }
};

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

TEST_F(OfflineTest, WhoeverBeginsAnewStaysWhoHeIs) {
  Visit run;
  run.Add("Ann");
  run.Play("Ann").SetBrainCount(5);
  const auto session = run.Find<app::IProfileSessionManager>().GetCurrent();
  run.Await(session->Reload());
  auto& hub = Scene::Find("ScHub")->container;
  EXPECT_EQ(hub.Need<app::IProfile>().Nickname(), "Ann");
  EXPECT_EQ(hub.Need<core::IProgressionMultiplicationTable>().BrainCount(), 5);
  EXPECT_EQ(&hub.Need<app::IProfileSession>(), session.get());
  run.Quit();
  const auto reload = session->Reload();
  EXPECT_THROW(reload.Get(), engine::InvalidOperationException);
}

/// Whatever stands in the file, the program begins.
TEST_F(OfflineTest, UnreadableRecordsAreReplaced) {
  {
    Visit run;
    run.Add("Ann");
    run.Find<session::IUserTypeManager>().SetUserType(session::UserType::Student);
    run.Find<teacher::TeacherMode>().SetActive(true);
  }
  const auto file = folder / "data" / "app.json";
  const std::string whole = engine::ReadFile(file);
  for (auto& [part, broken] : {std::pair{R"("userType":0)", R"("userType":7)"},
                               {R"("userType":0)", R"("userType":"x")"},
                               {R"("active":true)", R"("active":[])"},
                               {R"("profiles":[)", R"("profiles":7,"x":[)"}}) {
    SCOPED_TRACE(broken);
    std::string text = whole;
    ASSERT_NE(text.find(part), text.npos);
    text.replace(text.find(part), std::string(part).size(), broken);
    engine::WriteFile(file, text);
    engine::DeleteFile(app::storage::EarlierFile(file));
    Visit run;
    const bool isUser = std::string(part).find("userType") != std::string::npos;
    EXPECT_EQ(run.Find<session::IUserTypeManager>().GetUserType(),
              isUser ? session::UserType::Teacher : session::UserType::Student);
    run.TakeLog();
  }
}

}  // namespace
}  // namespace accounts
