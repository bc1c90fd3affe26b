// The children of a family: who they are, and that nobody ever loses what it has reached.
#include "family/kids/profile_system_installer.h"

#include "accounts/visit_test.h"
#include "app/profiles/profile_file.h"
#include "cloudsync/profiles/cloud_resource_path.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/application.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/login/login_service.h"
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
  /// As on the way to the game.
  void Transfer(const ProfilePtr& kid) const {
    ProfileAutoStateTransferor(*Manager().ProfileStateManagerFactory, Kids())
        .TryAutoStateTransfer(kid);
  }
  void Quit() {
    auto& sessions = *Manager().ProfileSessionManager;
    Await(sessions.Quit(sessions.GetCurrent()->GetProfile()));
  }
};

struct KidsTest : engine::FilesTest {
  KidsTest() { engine::preferences.DeleteAll(); }  // those of the last test had the same folder

  /// As the next run of the program does.
  static void ReadPreferences() {
    const auto folder = engine::PersistentDataPath();
    engine::SetPersistentDataPath(folder / "elsewhere");
    engine::preferences.Has("");
    engine::SetPersistentDataPath(folder);
  }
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

/// Whoever kills the program finds this at the next start.
class Snapshot {
 public:
  explicit Snapshot(const std::filesystem::path& folder) : folder(folder) {
    copy(folder, kept, std::filesystem::copy_options::recursive);
  }
  ~Snapshot() { remove_all(kept); }
  void Restore() const {
    remove_all(folder);
    copy(kept, folder, std::filesystem::copy_options::recursive);
    KidsTest::ReadPreferences();
  }

 private:
  static inline int count = 0;
  const std::filesystem::path folder, kept = folder.string() + "-" + std::to_string(count++);
};

TEST_F(KidsTest, TheFirstOneGoesOnFromWhatWasPlayedBeforeWheneverTheProgramDies) {
  PlayAlone(7);
  std::list<Snapshot> deaths;
  {
    KidsVisit run;
    const auto making = run.Kids().SynchronizedCreate("Mia");
    run.Kids().onAdded.Add(&run.Kids(), [&](auto&) { deaths.emplace_back(folder); });
    ASSERT_TRUE(run.Until([&] { return making.Ended(); }));
    deaths.emplace_back(folder);
    EXPECT_FALSE(exists(app::ProfileFile("auto")));
    EXPECT_EQ(run.Play(making.Get()).BrainCount(), 7);
    deaths.emplace_back(folder);
    EXPECT_EQ(run.Play(run.Create("Ben")).BrainCount(), 0);
  }
  ASSERT_EQ(deaths.size(), 4);
  for (auto& death : deaths) {
    death.Restore();
    KidsVisit next;
    const auto mia = next.Kids().Count() ? next.Kids().Profiles()[0] : next.Create("Mia");
    EXPECT_EQ(mia->Nickname(), "Mia");
    next.Transfer(mia);
    EXPECT_EQ(next.Play(mia).BrainCount(), 7);
  }
}

TEST_F(KidsTest, WhatWasPlayedBeforeGoesToNobodyWhoWouldLoseByIt) {
  const auto earlier = std::make_shared<app::Profile>("default_w_family_user");
  PlayAlone(3);
  copy(app::ProfileFile("auto"), app::ProfileFile(earlier->Id()));
  engine::DeleteWithEarlier(app::ProfileFile("auto"));
  PlayAlone(2);
  copy(app::ProfileFile("auto"), folder / "two");
  KidsVisit run;
  const auto mia = run.Create("Mia");
  EXPECT_EQ(run.Play(mia).BrainCount(), 3) << "whoever was further";
  run.Quit();
  copy(folder / "two", app::ProfileFile("auto"));
  run.Transfer(mia);
  EXPECT_EQ(run.Play(mia).BrainCount(), 3);
  run.Quit();
  EXPECT_TRUE(exists(app::ProfileFile("auto"))) << "it wasn't hers";
  const auto ben = run.Create("Ben");
  run.Transfer(ben);
  EXPECT_EQ(run.Play(ben).BrainCount(), 0) << "nobody knows whose it is";
}

TEST_F(KidsTest, WhatWasPlayedBeforeStaysUntilTheListIsOnTheDisk) {
  PlayAlone(7);
  const auto preferences = folder / "preferences.json";
  {
    KidsVisit run;
    engine::DeleteFile(preferences);
    std::filesystem::create_directory(preferences);  // in its way, like a full disk
    run.Create("Mia");
    EXPECT_TRUE(exists(app::ProfileFile("auto")));
    run.TakeLog();
    std::filesystem::remove(preferences);
    engine::preferences.DeleteAll();  // the program dies before it can try again
  }
  KidsVisit next;
  EXPECT_EQ(
      next.Play(next.Kids().Count() ? next.Kids().Current() : next.Create("Mia")).BrainCount(), 7);
}

TEST_F(KidsTest, OnlyWhoIsDeletedLosesItsProgress) {
  {
    KidsVisit run;
    const auto mia = run.Create("Mia"), ben = run.Create("Ben");
    EXPECT_NE(engine::ReadFile(folder / "preferences.json").find("Ben"), std::string::npos);
    for (const auto& kid : {mia, ben}) run.Play(kid);
    run.Quit();
    run.Await(run.Kids().SynchronizedDelete(mia));
    EXPECT_FALSE(exists(app::ProfileFile(mia->Id())));
    EXPECT_THROW(run.Await(run.Kids().SynchronizedDelete(mia)), engine::ArgumentException);
    run.Kids().Clear();
    EXPECT_TRUE(exists(app::ProfileFile(ben->Id()))) << "its progress waits for it";
    EXPECT_NE(run.Create("Ann")->Id(), ben->Id());
  }
  EXPECT_EQ(KidsVisit().Kids().Count(), 1);
}

TEST_F(KidsTest, NobodyIsMadeForWhomThereIsNoRoom) {
  KidsVisit run;
  for (int i = 0; i < 10; i++) run.Create(std::to_string(i));
  EXPECT_THROW(run.Create("Mia"), app::ProfileException);
  EXPECT_EQ(run.Await(run.Kids().Synchronize()).size(), 10);
}

TEST_F(KidsTest, WithoutAListTheChildrenLoseOnlyTheirNames) {
  constexpr char list[] = "WumbaFamilyprofileManagerState", broken[] = "{\"profiles\":[{";
  {
    KidsVisit run;
    for (const int brains : {1, 2}) run.Play(run.Create("Mia")).SetBrainCount(brains);
  }
  enum Fault { List, NoFile, File };
  for (const Fault fault : {List, NoFile, File}) {
    if (fault == List) {
      engine::preferences.Set(list, broken);
    } else {
      engine::DeleteWithEarlier(folder / "preferences.json");
      if (fault == File) engine::WriteFile(folder / "preferences.json", "half a fi");
      ReadPreferences();
    }
    KidsVisit run;
    ASSERT_EQ(run.Kids().Count(), 2);
    EXPECT_EQ(run.Play(run.Kids().Current()).BrainCount(), 2) << "the last one";
    EXPECT_EQ(run.Play(run.Kids().Profiles()[1]).BrainCount(), 1);
    EXPECT_EQ(engine::preferences.Get(std::string(list) + "Unreadable").has_value(), fault == List);
    run.Play(run.Kids().Current());
    run.TakeLog();
  }
}

/// With a double of the cloud, as testers choose it.
struct KidsInStepTest : KidsTest {
  KidsInStepTest() {
    core::testSettings = {.TestEnvironment = true,
                          .backendEnvironment = core::BackendEnvironment::stub};
  }
  ~KidsInStepTest() override { core::testSettings.Reset(); }

  /// What the cloud tells of its progress.
  static std::string Sent(const KidsVisit& run, const app::IProfile& kid) {
    const auto found = run.Manager().Settings->profileSystemInstaller->StorageStub->Get(
        cloudsync::profiles::GetCloudResourcePath(kid, "state"));
    return found ? found->metadata["progression"].value_or("") : "";
  }
};

TEST_F(KidsInStepTest, ProgressComesBackFromTheCloud) {
  KidsVisit run;
  const auto mia = run.Create("Mia");
  run.Play(mia).SetBrainCount(5);
  run.Quit();
  for (int i = 0; i < 2; i++) run.Await(run.Kids().Synchronize(mia, {}));
  run.Manager().ProfileSynchronizerManager->Remove(*mia);
  engine::DeleteWithEarlier(app::ProfileFile(mia->Id()));
  run.Await(run.Kids().Synchronize(mia, {}));
  EXPECT_EQ(run.Play(mia).BrainCount(), 5);
  run.Await(run.Manager().ProfileSessionManager->GetCurrent()->Reload());
  EXPECT_EQ(KidsVisit::Learner().BrainCount(), 5);

  const auto ben = run.Create("Ben");
  run.Play(ben).SetBrainCount(2);
  run.Quit();
  run.Manager().Settings->profileSystemInstaller->NetworkStub->networkError = true;
  EXPECT_THROW(run.Await(run.Kids().Synchronize(ben, {})), engine::Exception);
  run.Kids().Clear();
  EXPECT_TRUE(exists(app::ProfileFile(ben->Id()))) << "nobody else has it";
}

TEST_F(KidsInStepTest, WhatAChildReachedWithoutANetworkIsSentAlsoWhenItHasLeft) {
  KidsVisit run;
  run.Create("Ben");
  const auto mia = run.Create("Mia");
  auto& learner = run.Play(mia);
  run.Seconds(3);
  const auto& installer = *run.Manager().Settings->profileSystemInstaller;
  installer.NetworkStub->networkError = true;
  learner.SetBrainCount(8);
  run.Quit();
  run.Seconds(3);  // who chooses the next one asks in vain, too
  installer.NetworkStub->networkError = false;
  engine::application.Pause(true);
  engine::loop.realTime += 121;
  engine::application.Pause(false);
  run.Seconds(5);
  EXPECT_NE(Sent(run, *mia).find("\"brainCount\":8,"), std::string::npos);
}

TEST_F(KidsInStepTest, WhatWasPlayedBeforeIsSentAlsoForAChildWhoseOwnProgressWas) {
  PlayAlone(7);
  const auto file = app::ProfileFile("auto"), aside = folder / "aside";
  rename(file, aside);
  KidsVisit run;
  const auto mia = run.Create("Mia");
  run.Await(run.Kids().Synchronize(mia, {}));
  rename(aside, file);
  run.Transfer(mia);
  run.Await(run.Kids().Synchronize(mia, {}));
  EXPECT_NE(Sent(run, *mia).find("\"brainCount\":7,"), std::string::npos);
}

TEST_F(KidsInStepTest, AnOnlyChildWaitsForASilentCloudOnce) {
  KidsVisit run;
  run.Await(run.Manager().LoginService->CreateStubUser({}, true));
  run.Play(run.Create("Mia"));
  run.Manager().Settings->profileSystemInstaller->NetworkStub->delay = 1000;
  run.Manager().GoToProfileMenu();
  ASSERT_TRUE(run.Until([] { return Scene::Find("WumbaFamilyGameMenu") != nullptr; }, 5));
  EXPECT_TRUE(run.Until([] { return Scene::Find("ScHub") != nullptr; }, app::longestSilence + 3));
  run.TakeLog();
}

/// A login that fails halfway takes them off the list and brings them back, without a network.
TEST_F(KidsInStepTest, WhoLeavesTheListFindsItsProgressAgain) {
  KidsVisit run;
  const auto mia = run.Create("Mia");
  for (const bool isAlone : {true, false}) {
    run.Play(mia).SetBrainCount(5);
    run.Quit();
    for (int i = 0; i < 2; i++) run.Await(run.Kids().Synchronize(mia, {}));
    isAlone ? run.Kids().Remove(*mia) : run.Kids().Clear();
    run.Kids().Add(mia);
    EXPECT_EQ(run.Play(mia).BrainCount(), 5);
    run.Quit();
  }
}

/// Another device plays on while this one sleeps.
TEST_F(KidsInStepTest, WhoComesBackPlaysOnWithWhatIsNewer) {
  KidsVisit run;
  run.Create("Ben");
  const auto mia = run.Create("Mia");
  auto& cloud = run.Manager().Settings->profileSystemInstaller->StorageStub->resources;
  const auto reach = [&](int brains) {
    run.Play(mia).SetBrainCount(brains);
    run.Quit();
    for (int i = 0; i < 2; i++) run.Await(run.Kids().Synchronize(mia, {}));
    run.Manager().ProfileSynchronizerManager->Remove(*mia);
    engine::DeleteWithEarlier(app::ProfileFile(mia->Id()));
    return std::exchange(cloud, {});
  };
  const auto sleep = [] {
    engine::application.Pause(true);
    engine::loop.realTime += 6;
    engine::application.Pause(false);
  };
  const auto newer = reach(9);
  run.Await(run.Kids().Synchronize(mia, {}));
  run.Play(mia).SetBrainCount(2);
  run.Seconds(5);
  cloud = newer;
  auto& delay = run.Manager().Settings->profileSystemInstaller->NetworkStub->delay;
  delay = 4;  // it is slow
  sleep();
  run.Seconds(.1);
  EXPECT_TRUE(run.Manager().Spinner->Visible());
  run.Seconds(10);
  EXPECT_TRUE(Scene::IsLoaded("WumbaFamilyQuickGameMenu")) << "it may be Ben who comes back";
  EXPECT_FALSE(run.Manager().Spinner->Visible());
  run.PressBack();
  EXPECT_TRUE(
      run.Until([] { return Scene::Find("ScHub") && KidsVisit::Learner().BrainCount() == 9; }, 15));
  run.Seconds(20);
  EXPECT_FALSE(run.Manager().Spinner->Visible());

  delay = 1000;
  sleep();
  run.Seconds(4);
  EXPECT_TRUE(run.Manager().Spinner->Visible());
  run.Seconds(3);
  EXPECT_FALSE(run.Manager().Spinner->Visible()) << "a silent cloud keeps nobody waiting";
}

/// As testers and developers do.
TEST_F(KidsTest, AnyScreenOpensForWhoeverIsInFront) {
  KidsVisit run;
  for (const char* id : {"auto", "0"}) {
    Scene::Load("ScProfile");
    ASSERT_TRUE(run.Until([] { return Scene::Find("ScHub") != nullptr; }, 5));
    EXPECT_EQ(Scene::Find("ScHub")->container.Need<app::IProfile>().Id(), id);
    EXPECT_EQ(run.Manager().ProfileSessionManager->GetCurrent()->GetProfile()->Id(), id);
    KidsVisit::Learner().SetBrainCount(KidsVisit::Learner().BrainCount() + 1);
    run.Quit();
    if (!run.Kids().Count()) run.Create("Mia");
  }
  EXPECT_EQ(run.Play(run.Kids().Current()).BrainCount(), 2);
  run.Quit();
  run.Await(run.Kids().SynchronizedDelete(run.Create("Ben")));
  Scene::Load("ScProfile");
  ASSERT_TRUE(run.Until([] { return Scene::Find("ScHub") != nullptr; }, 5));
  EXPECT_EQ(KidsVisit::Learner().BrainCount(), 2) << "whoever is left";
}

/// Some children of a device that is shared by a whole class, and somebody who just played.
TEST_F(KidsTest, ThoseOfAnotherFrameComeOnceWithTheirProgress) {
  constexpr int count = 12;
  {
    accounts::Visit run;
    for (int i = 0; i < count; i++) {
      run.Add(std::to_string(i));
      run.Play(std::to_string(i)).SetBrainCount(i);
      run.Quit();
      last_write_time(
          app::ProfileFile(run.Children().Current()->Id()),
          std::filesystem::file_time_type::clock::now() - std::chrono::hours(count - i));
    }
  }
  PlayAlone(50);
  {
    const auto file = app::ProfileFile("auto"), aside = folder / "aside";
    rename(file, aside);
    std::filesystem::create_directory(file);  // it can't be read now
    KidsVisit unlucky;
    EXPECT_EQ(unlucky.Kids().Count(), 0);
    unlucky.TakeLog();
    std::filesystem::remove(file);
    rename(aside, file);
  }
  {
    KidsVisit first;
    ASSERT_EQ(first.Kids().Count(), 10);
    const auto all = first.Kids().Profiles();
    EXPECT_EQ(first.Kids().Current(), all[0]);
    EXPECT_EQ(first.Play(all[0]).BrainCount(), 50);
    EXPECT_EQ(all[1]->Nickname(), "11");
    EXPECT_EQ(first.Play(all[1]).BrainCount(), 11);
    EXPECT_EQ(all[9]->Nickname(), "3");
    first.Await(first.Kids().Synchronize());
    EXPECT_EQ(first.Kids().Count(), 10) << "the service knows them";
    first.Await(first.Kids().SynchronizedDelete(all[9]));
  }
  EXPECT_EQ(KidsVisit().Kids().Count(), 9);
  accounts::Visit later;
  EXPECT_EQ(later.Children().Count(), count);
  EXPECT_EQ(later.Play("0").BrainCount(), 0);
}

TEST_F(KidsTest, ThoseOfAnotherFrameComeAlsoWhileTheDiskIsFull) {
  {
    accounts::Visit run;
    run.Add("Ann");
    run.Play("Ann").SetBrainCount(3);
  }
  PlayAlone(50);
  const auto comeBoth = [] {
    KidsVisit run;
    const auto all = run.Kids().Profiles();
    const bool isRight = all.size() == 2 && run.Play(all[0]).BrainCount() == 50 &&
                         run.Play(all[1]).BrainCount() == 3;
    run.TakeLog();
    if (!isRight) throw engine::IOException("Somebody is missing");
  };
  EXPECT_TRUE(engine::WritesWithin(1, [&] {
    engine::Rehearsal::onFault = [](auto) {};  // errors are logged
    comeBoth();
  }));
  EXPECT_NO_THROW(comeBoth());
}

}  // namespace
}  // namespace family::kids
