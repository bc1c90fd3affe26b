#include "core/progression/progression_storer.h"

#include <gmock/gmock.h>

#include "app/profiles/profile_file.h"
#include "app/storage/data_persistence_object_model.h"
#include "core/progression/rewards.h"
#include "engine/application.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"
#include "engine/rehearsal.h"

namespace core {
namespace {

using app::storage::DataPersistenceObjectModel;
using engine::Container;

struct ProfileTest : engine::FilesTest {
  /// Opens the profile, and leaves it again. Returns what is stored then.
  std::string Play(const std::function<void(Container&)>& call = [](auto&) {}) {
    {
      engine::Rehearsal rehearsal("ScProfile");
      rehearsal.Until([] { return engine::Scene::Find("ScHub") != nullptr; });
      call(engine::Scene::Find("ScHub")->container);
      log = rehearsal.TakeLog();
    }
    return engine::ReadFile(file);
  }
  void Change(const std::function<void(app::storage::Records&)>& call) {
    auto model = engine::FromJson<DataPersistenceObjectModel>(engine::ReadFile(file));
    call(model.GetData());
    engine::WriteFile(file, engine::ToJson(model));
  }

  static std::string Text(const std::shared_ptr<engine::SharedRecord>& record) {
    DataPersistenceObjectModel model;
    model.GetData()["it"] = record;
    return engine::ToJson(model);
  }

  /// What a child leaves behind who has been everywhere.
  static void LeaveTraces(Container& container) {
    auto& learner = container.Need<IProgressionMultiplicationTable>();
    learner.SetVersion(2);
    learner.At({3, 4}).SetLevel(2);
    learner.At({3, 4}).SetProgression(.7f);
    learner.At({3, 4}).SetErrorProgressionFlag(.1f);
    learner.Stars().push_back({{3, 4}, {"ScHub"}, ProgressionStar::ProgressionType::LevelUp});
    learner.Brain().origin = BrainProgression::SpawnOrigin::TrainingMode;
    learner.Brain().level = 3;
    learner.Brain().count = 17;
    auto& chapter = container.Need<IProgressionTrackingData>().Chapters().emplace_back();
    chapter.title = "Doubles";
    chapter.stages.emplace_back().activityResultDatas.emplace_back().probability = .3f;
    auto& activity = *GetActivities().begin()->get();
    container.Need<IActivityPlayInfoCollection>().GetActivityPlayInfo(activity)->playCount = 5;
    container.Need<MultiplicationFactTableViewData>().SetFact(3, 4, 1, 1);
    container.Need<MultiplicationFactTableViewData>().AddLineData(3, 1, 0, true);
    container.Need<BrainProgressBarViewState>() = {5, 300, 3};
    auto& inventory = container.Need<Inventory>();
    inventory.AddItem(*GetStoryline().stories[4]);
    inventory.GetInventoryItem(*GetStoryline().stories[4])->seen = true;
  }
  const std::filesystem::path file = app::ProfileFile("auto");
  std::vector<engine::LogEntry> log;
};

TEST_F(ProfileTest, BeginsWithTheFirstReward) {
  Play([](Container& container) {
    for (auto& item : GetRewards().rewards.front()->items)
      EXPECT_EQ(container.Need<Inventory>().GetItemAmount(*item), 1);
    EXPECT_EQ(container.Need<BrainProgressBarViewState>().ProgressText(), "0/200");
  });
  Change([](auto& records) {
    for (auto& key :
         {ProgressionStorer::progressionDataKey, ProgressionStorer::progressionTrackingDataKey,
          ProgressionStorer::activityInfoDataKey, ProgressionStorer::inventoryDataKey,
          ProgressionStorer::multiplicationTableViewData,
          ProgressionStorer::brainProgressBarViewDataKey})
      EXPECT_TRUE(records.contains(key)) << key;
  });
}

TEST_F(ProfileTest, IsReadBackAsItWas) {
  const std::string stored = Play(LeaveTraces);
  for (const char* trace :
       {R"("version":2)", R"("progression":0.7)", R"("errorProgressionFlag":0.1)", R"(["ScHub"])",
        R"("brain":{"origin":2,"level":3,"count":17})", R"("probability":0.3)", R"("playCount":5)",
        R"({"x":3,"y":4,"level":1,"levelToUp":1})", R"({"level":3,"count":5,"countMax":300})",
        R"("amount":1,"selected":false,"seen":true)"})
    EXPECT_THAT(stored, testing::HasSubstr(trace));
  EXPECT_EQ(Play(), stored);
}

/// As an older version left it, or a newer one that keeps something else there.
TEST_F(ProfileTest, LosesNothingButWhatIsMissing) {
  const std::string whole = Play(LeaveTraces);
  const auto keys = engine::FromJson<DataPersistenceObjectModel>(whole).GetData();
  for (auto& [lost, record] : keys) {
    if (lost == "appVersionData") continue;
    for (const bool isReplaced : {false, true}) {
      SCOPED_TRACE(lost + (isReplaced ? " is replaced" : " is missing"));
      engine::DeleteWithEarlier(file);
      engine::WriteFile(file, whole);
      Change([&](auto& records) {
        records.erase(lost);
        if (isReplaced) records[lost] = std::make_shared<app::storage::StringWrapper>();
      });
      const std::string found = engine::ReadFile(file);
      Play();
      Change([&](auto& records) {
        for (auto& [key, value] : keys) {
          if (key != lost) EXPECT_EQ(Text(records[key]), Text(value));
        }
      });
      const std::filesystem::path kept = file.string() + ".broken";
      EXPECT_EQ(exists(kept), isReplaced);
      if (isReplaced) EXPECT_EQ(engine::ReadFile(kept), found);
      std::filesystem::remove(kept);
    }
  }
}

/// One bad bit is enough.
TEST_F(ProfileTest, ForgetsNoFactThatTheSaveBeforeKnows) {
  const std::string whole = Play(LeaveTraces);
  const auto spoil = [&](int version) {
    engine::WriteFile(engine::EarlierFile(file), whole);
    Change([=](auto& records) {
      auto& learner = dynamic_cast<ProgressionMultiplicationTable&>(
          *records[ProgressionStorer::progressionDataKey]);
      learner.At({3, 4}).SetLevel(0);
      learner.At({5, 6}).SetLevel(1);
      learner.SetVersion(version);
    });
  };
  const auto levels = [&] {
    int levels = 0;
    Play([&](Container& container) {
      auto& learner = container.Need<IProgressionMultiplicationTable>();
      levels = learner.At({3, 4}).Level() * 10 + learner.At({5, 6}).Level();
    });
    return levels;
  };
  spoil(2);
  EXPECT_EQ(levels(), 21);
  spoil(3);
  EXPECT_EQ(levels(), 1) << "the child began anew";
}

TEST_F(ProfileTest, DerivesTheBarFromTheBrains) {
  Play(LeaveTraces);
  Change([](auto& records) { records.erase(ProgressionStorer::brainProgressBarViewDataKey); });
  Play([](Container& container) {
    EXPECT_EQ(container.Need<BrainProgressBarViewState>().ToString(),
              "BrainProgressBar: level 3, count 17, countMax 300");
  });
}

/// One that a newer version brought, or that has another name now.
TEST_F(ProfileTest, KeepsUnknownItems) {
  Play();
  Change([](auto& records) {
    std::dynamic_pointer_cast<InventoryData>(records[ProgressionStorer::inventoryDataKey])
        ->items.push_back({"Tomorrow", {0, 0}, 1, false, true});
  });
  for (int times = 0; times < 2; times++)
    EXPECT_THAT(Play(), testing::HasSubstr(R"({"item":"Tomorrow","position":{"x":0,"y":0},)"
                                           R"("amount":1,"selected":false,"seen":true})"));
}

/// The device may end the program then without a word.
TEST_F(ProfileTest, IsStoredWhenTheGameIsPutAway) {
  engine::Rehearsal rehearsal("ScProfile");
  rehearsal.Until([] { return engine::Scene::Find("ScHub") != nullptr; });
  LeaveTraces(engine::Scene::Find("ScHub")->container);
  engine::application.Pause(true);
  rehearsal.Frames(1);
  const std::string stored = engine::ReadFile(file);
  engine::application.Pause(false);
  for (const char* trace : {R"("level":3,"count":17)", R"("seen":true)", R"("playCount":5)"})
    EXPECT_THAT(stored, testing::HasSubstr(trace));
}

TEST_F(ProfileTest, IsSavedWithEachChange) {
  Play([](Container& container) {
    auto& store = container.Need<app::storage::IFullDataStorage>("Profile");
    int changes = 0;
    const auto ear = std::make_shared<engine::Living>();
    store.onDataChanged.Add(ear.get(), [&](auto&) { changes++; });
    container.Need<Inventory>().Refresh();
    EXPECT_EQ(changes, 7);
    container.Need<BrainProgressBarViewState>().onChanged();
    EXPECT_EQ(changes, 8);
  });
}

}  // namespace
}  // namespace core
