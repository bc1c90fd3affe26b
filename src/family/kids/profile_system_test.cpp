// The children of a family: who they are, and that nobody ever loses what it has reached.
#include "family/kids/profile_system_installer.h"

#include "app/profiles/profile_file.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/visit_test.h"

namespace family::kids {
namespace {
using app::ProfilePtr;
using engine::Scene;

class KidsVisit : public FamilyVisit {
 public:
  cloudsync::profiles::ISyncProfileManager& Kids() const { return *Manager().ProfileManager; }
  ProfilePtr Create(const std::string& name) {
    const auto kid = Await(Kids().SynchronizedCreate(name));
    Kids().SetCurrent(*kid);
    return kid;
  }
  static ::core::IProgressionMultiplicationTable& Learner() {
    return Scene::Find("ScHub")->container.Need<::core::IProgressionMultiplicationTable>();
  }
  ::core::IProgressionMultiplicationTable& Play(const ProfilePtr& kid) {
    Await(Manager().ProfileSessionManager->Start(kid));
    EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>(), *kid);
    return Learner();
  }
  void Quit() {
    auto& sessions = *Manager().ProfileSessionManager;
    Await(sessions.Quit(sessions.GetCurrent()->GetProfile()));
  }
};

struct KidsTest : engine::FilesTest {
  KidsTest() { engine::preferences.DeleteAll(); }  // those of the last test had the same folder

  /// What was played by whoever the program begins with where there is no family.
  static void PlayAlone(int brains) {
    engine::Rehearsal alone("ScProfile");
    ASSERT_TRUE(alone.Until([] { return Scene::Find("ScHub") != nullptr; }, 5));
    KidsVisit::Learner().SetBrainCount(brains);
  }
};

TEST_F(KidsTest, EachPlaysWithItsOwnProgressAndLeavesForTheMenu) {
  {
    KidsVisit first;
    const auto mia = first.Create("Mia"), ben = first.Create("Ben");
    first.Play(mia).SetBrainCount(5);
    first.Quit();
    EXPECT_TRUE(Scene::Find("WumbaFamilyGameMenu"));
    EXPECT_FALSE(Scene::Find("ScProfile"));
    EXPECT_FALSE(first.Manager().ProfileSessionManager->GetCurrent());
    EXPECT_EQ(first.Play(ben).BrainCount(), 0);
    KidsVisit::Learner().SetBrainCount(2);
    EXPECT_EQ(first.Play(mia).BrainCount(), 5) << "without a way through the menu";
    first.Play(ben);  // the program ends in the middle of it
  }
  KidsVisit second;
  ASSERT_EQ(second.Kids().Count(), 2);
  EXPECT_EQ(second.Kids().Current()->Nickname(), "Ben");
  EXPECT_EQ(second.Play(second.Kids().Current()).BrainCount(), 2);
}

TEST_F(KidsTest, TheFirstOneGoesOnFromWhatWasPlayedBefore) {
  PlayAlone(7);
  KidsVisit run;
  EXPECT_EQ(run.Play(run.Create("Mia")).BrainCount(), 7);
  EXPECT_FALSE(exists(app::ProfileFile("auto")));
  EXPECT_EQ(run.Play(run.Create("Ben")).BrainCount(), 0);
}

}  // namespace
}  // namespace family::kids
