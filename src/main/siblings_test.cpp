// Several children on one device, and files that go wrong.
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

#include "accounts/visit_test.h"
#include "app/build_env.h"
#include "app/profiles/profile_file.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/visit_test.h"

namespace {
using app::ProfilePtr;
using engine::Scene;

class Family : public family::FamilyVisit {
 public:
  cloudsync::profiles::ISyncProfileManager& Kids() const { return *Manager().ProfileManager; }
  core::IProgressionMultiplicationTable& Play(const ProfilePtr& kid) {
    Kids().SetCurrent(*kid);
    Await(Manager().ProfileSessionManager->Start(kid));
    return Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>();
  }
  ProfilePtr Make(const std::string& name, int brains) {
    const auto kid = Await(Kids().SynchronizedCreate(name));
    Play(kid).SetBrainCount(brains);
    return kid;
  }
};

struct SiblingsTest : engine::FilesTest {
  SiblingsTest() {
    app::isDevelopmentBuild = false;  // those wait for a server that isn't there
    engine::preferences.DeleteAll();
  }
  ~SiblingsTest() override { app::isDevelopmentBuild = true; }

  const std::filesystem::path list = folder / "preferences.json";
  /// As the next run of the program does.
  void ReadList() const {
    engine::SetPersistentDataPath(folder / "elsewhere");
    engine::preferences.Has("");
    engine::SetPersistentDataPath(folder);
  }
};

/// Like a bad sector, or a file that belongs to somebody else. What was there before the last save
/// can still be read, and so can all that her brother has.
TEST_F(SiblingsTest, OneFileThatCanNotBeReadKeepsNobodyOut) {
  ProfilePtr mia;
  {
    Family run;
    run.Make("Ben", 2);
    mia = run.Make("Mia", 1);
  }
  const auto file = app::ProfileFile(mia->Id());
  std::filesystem::remove(file);
  std::filesystem::create_directory(file);
  engine::Rehearsal next("WumbaFamilyIntro");
  EXPECT_TRUE(next.Until([] { return Scene::Find("ScHub") != nullptr; }, 10));
  next.TakeLog();
}

TEST_F(SiblingsTest, AreFoundWithoutAListAlsoWhereTheFirstOneWasDeleted) {
  {
    Family run;
    const auto mia = run.Make("Mia", 1);
    run.Make("Ben", 2);
    run.Await(run.Kids().SynchronizedDelete(mia));
  }
  engine::DeleteFile(list);
  ReadList();
  Family run;
  ASSERT_EQ(run.Kids().Count(), 1);
  EXPECT_EQ(run.Play(run.Kids().Profiles()[0]).BrainCount(), 2);
}

TEST_F(SiblingsTest, OneWrongBitInTheListMixesNobodyUp) {
  {
    Family run;
    run.Make("Mia", 1);
    run.Make("Ben", 2);
  }
  std::string text = engine::ReadFile(list);
  const std::string id = R"(\"id\":\")";
  text[text.find(id) + id.size()] ^= 1;  // "0" becomes "1"
  engine::WriteFile(list, text);
  ReadList();
  Family run;
  std::set<int> brains;
  for (auto& kid : std::vector(run.Kids().Profiles())) brains.insert(run.Play(kid).BrainCount());
  EXPECT_EQ(brains, (std::set{1, 2}));
  run.TakeLog();
}

/// Whoever kills the program finds this at the next start.
TEST_F(SiblingsTest, ATeachersListOfPlayersIsOnTheDiskAtOnce) {
  const std::filesystem::path killed = folder.string() + "-killed";
  {
    accounts::Visit run;
    run.Add("Ann");
    run.Seconds(60);
    copy(folder, killed, std::filesystem::copy_options::recursive);
  }
  remove_all(folder);
  rename(killed, folder);
  EXPECT_EQ(accounts::Visit().Children().Count(), 1);
}

/// Somebody plays without being chosen: with an older version, or where no child could be made. The
/// family's only child takes that over if it is further. Its own progress must not vanish.
TEST_F(SiblingsTest, WhatIsReplacedStaysBesideIt) {
  ProfilePtr ben;
  {
    Family run;
    ben = run.Make("Ben", 2);
  }
  const std::string own = engine::ReadFile(app::ProfileFile(ben->Id()));
  {
    engine::Rehearsal alone("ScProfile");
    ASSERT_TRUE(alone.Until([] { return Scene::Find("ScHub") != nullptr; }, 5));
    Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>().SetBrainCount(7);
  }
  {
    Family run;
    run.Await(run.Manager().GoToGame(true));
  }
  bool isKept = false;
  for (auto& file : engine::FilesIn(folder / "data")) isKept |= engine::ReadFile(file) == own;
  EXPECT_TRUE(isKept);
}

/// A child whose game is opened again over itself, as after newer progress from the cloud.
TEST_F(SiblingsTest, WhatAFullDiskCanNotTakeOutlivesEachReload) {
  Family run;
  const auto mia = run.Make("Mia", 1);
  signal(SIGXFSZ, SIG_IGN);
  rlimit room;
  getrlimit(RLIMIT_FSIZE, &room);
  const rlimit none{100, room.rlim_max};
  setrlimit(RLIMIT_FSIZE, &none);
  run.Play(mia).SetBrainCount(5);
  std::vector<int> brains;
  for (int times = 0; times < 3; times++) brains.push_back(run.Play(mia).BrainCount());
  setrlimit(RLIMIT_FSIZE, &room);
  EXPECT_EQ(brains, (std::vector{5, 5, 5}));
  run.TakeLog();
}

}  // namespace
