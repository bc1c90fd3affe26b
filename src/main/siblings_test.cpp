// Several children on one device, and files that go wrong.
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

#include "accounts/visit_test.h"
#include "app/build_env.h"
#include "app/look/dialogs.h"
#include "app/profiles/profile_file.h"
#include "app/scene_context_loader.h"
#include "context/data_storages.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/application.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "family/visit_test.h"
#include "main/learners.h"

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
  /// All that the child reads there.
  std::string Read(const std::string& screen) {
    Scene::Find("ScProfile")
        ->container.Need<app::ISceneContextLoader>()
        .LoadSceneAsync(screen, engine::LoadMode::Single, app::LoadSceneRelationship::Child);
    Seconds(4);
    std::string texts = screen + ":";
    for (auto* label : Scene::Find(screen)->root.FindAllBelow<engine::Label>())
      texts += " " + label->text;
    return texts;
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
  /// Folders lie in the place of its files.
  static void SpoilAllOf(const app::IProfile& kid) {
    const auto file = app::ProfileFile(kid.Id());
    for (auto& each : {file, engine::EarlierFile(file)}) {
      std::filesystem::remove(each);
      std::filesystem::create_directory(each);
    }
  }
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

TEST_F(SiblingsTest, WhereNothingOfAChildCanBeReadTheOthersPlay) {
  ProfilePtr ben, mia;
  {
    Family run;
    ben = run.Make("Ben", 2);
    mia = run.Make("Mia", 1);
  }
  SpoilAllOf(*mia);
  {
    engine::Rehearsal next("WumbaFamilyIntro");
    ASSERT_TRUE(next.Until([] { return Scene::Find("WumbaFamilyGameMenu") != nullptr; }, 15));
    next.Seconds(1);
    EXPECT_TRUE(Scene::Find("WumbaFamilyGameMenu")->root.FindBelow<app::look::Dialog>());
    EXPECT_FALSE(engine::application.IsQuitting());
    auto& family = family::core::WumbaFamilyManager::Need();
    EXPECT_FALSE(family.ProfileSessionManager->GetCurrent()) << "nobody plays";
    family.ProfileManager->SetCurrent(*family.ProfileManager->Get(ben->Id()));
    family.GoToGame(true).Ignore();
    EXPECT_TRUE(next.Until([] { return Scene::Find("ScHub") != nullptr; }, 10));
    next.TakeLog();
  }
  Family run;
  run.Await(run.Kids().SynchronizedDelete(run.Kids().Get(ben->Id())));
  run.Manager().GoToGame(true).Ignore();
  EXPECT_TRUE(run.Until([] { return engine::application.IsQuitting(); }, 10)) << "nobody is left";
  EXPECT_TRUE(std::exchange(context::endsWithoutStore, false));
  run.TakeLog();
}

TEST_F(SiblingsTest, WhereNothingOfAPlayerCanBeReadTheOthersAreStillOnTheMenu) {
  accounts::Visit run;
  run.Add("Ann");
  run.Add("Ben");
  SpoilAllOf(*run.Children().Current());
  const auto start = run.Need<app::IProfileSessionManager>().Start(run.Children().Current());
  ASSERT_TRUE(run.Until([&] { return start.Ended(); }, 15));
  EXPECT_THROW(start.Get(), context::UnreadableStoreException);
  run.Seconds(1);
  EXPECT_TRUE(Scene::Find("MainMenu")->root.FindBelow<app::look::Dialog>());
  EXPECT_EQ(run.Play("Ann").BrainCount(), 0);
  run.TakeLog();
}

TEST_F(SiblingsTest, WhoeverComesSecondFindsWhatItWouldFindAlone) {
  std::vector<std::string> alone, second;
  const auto readAll = [](Family& run, std::vector<std::string>& texts) {
    for (auto* screen :
         {"ScHub", "ScMiniGames", "ScTrainingMode", "ScStoryline", "ScMultiplicationTable"})
      texts.push_back(run.Read(screen));
  };
  {
    Family run;
    run.Make("Ben", 0);
    readAll(run, alone);
  }
  Family run;
  run.Make("Mia", 0);
  FindLearner("Collector")(Scene::Find("ScProfile")->container);
  readAll(run, second);
  EXPECT_NE(second, alone);
  second.clear();
  run.Make("Ben", 0);
  readAll(run, second);
  EXPECT_EQ(second, alone);
}

TEST_F(SiblingsTest, EachHearsOnceThatItHasLostSomething) {
  std::vector<ProfilePtr> kids;
  {
    Family run;
    for (const char* name : {"Ben", "Mia"}) kids.push_back(run.Make(name, 1));
  }
  for (auto& kid : kids) engine::WriteFile(app::ProfileFile(kid->Id()), "half a fi");
  Family run;
  for (const bool isNew : {true, false})
    for (auto& kid : kids) {
      run.Play(kid);
      run.Seconds(1);
      EXPECT_EQ(Scene::Find("ScHub")->root.FindBelow<app::look::Dialog>() != nullptr, isNew);
    }
  run.TakeLog();
}

TEST_F(SiblingsTest, AreFoundWithoutAListAlsoWhereTheFirstOneWasDeleted) {
  {
    Family run;
    const auto mia = run.Make("Mia", 1);
    run.Make("Ben", 2);
    run.Await(run.Kids().SynchronizedDelete(mia));
  }
  engine::DeleteWithEarlier(list);
  ReadList();
  Family run;
  ASSERT_EQ(run.Kids().Count(), 1);
  EXPECT_EQ(run.Play(run.Kids().Profiles()[0]).BrainCount(), 2);
}

TEST_F(SiblingsTest, OneWrongBitInTheListMixesNobodyUpAlsoWithoutASecondOne) {
  {
    Family run;
    run.Make("Mia", 1);
    run.Make("Ben", 2);
  }
  engine::DeleteFile(engine::EarlierFile(list));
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
