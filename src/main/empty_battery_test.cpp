// The battery may be empty at any moment. What the child has seen itself earn is there again.
#include <gtest/gtest.h>

#include <filesystem>

#include "core/progression/brain_progress_bar_view_state.h"
#include "core/progression/multiplication_fact_table_view_data.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/files.h"
#include "main/screen_rehearsal.h"
#include "menus/stages/stage_result_widgets.h"
#include "minigames/framework/flying_item.h"

namespace {
using engine::Scene;
using minigames::framework::FlyingItem;

bool IsOpen(const char* scene) { return Scene::Find(scene) != nullptr; }

/// All brains that it takes to come so far.
template <class Brains>
int Sum(const Brains& brains) {
  int sum = brains.count;
  for (int level = 0; level < brains.level; level++)
    sum += core::GetBrainLevels().GetBrainMaxForNextLevel(level);
  return sum;
}

class EmptyBatteryTest : public testing::Test {
 protected:
  /// From now on it looks at each frame.
  void Begin(const std::string& learner) {
    day.emplace("ScHub", learner);
    before = seen = Owned();
    day->onFrame = [this] { Look(); };
    day->Seconds(12);
  }
  static int Owned() {
    auto& learner =
        Scene::Find("ScProfile")->container.Need<core::IProgressionMultiplicationTable>();
    return Sum(learner.Brain());
  }
  static int OnTheBar() {
    return Sum(Scene::Find("ScProfile")->container.Need<core::BrainProgressBarViewState>());
  }
  int Counted() const { return before + counted + int(flown.size()); }

  /// The program ends in each of the moments, and is opened again.
  void ExpectAllThatWasSeen() {
    day.reset();
    EXPECT_GT(moments.size(), 1);
    for (auto& [files, seen] : moments) {
      engine::SetPersistentDataPath(files);
      engine::Rehearsal again("ScProfile");
      ASSERT_TRUE(again.Until([] { return IsOpen("ScHub"); }, 5));
      EXPECT_GE(Owned(), seen);
    }
  }

  std::optional<ScreenRehearsal> day;

 private:
  /// Counts what a run has brought, and what flies out of a completed table.
  void Look() {
    if (const auto* result = Scene::Find("ScStageResultMenu"))
      if (const auto* bar = result->root.FindBelow<menus::stages::StageResultScoreBarView>())
        counted = std::max(counted, bar->BrainCounter().Score());
    if (const auto* table = Scene::Find("ScMultiplicationTable"))
      for (auto* brain : table->root.FindChild("BrainsFlight")->FindAllBelow<FlyingItem>())
        if (std::ranges::none_of(flown, [=](auto& one) { return one.Get() == brain; }))
          flown.push_back(*brain);
    const int now = std::max(Counted(), OnTheBar());
    if (now <= seen || engine::loop.time < next) return;
    seen = now;
    next = engine::loop.time + 1;
    const auto files = engine::PersistentDataPath();
    moments.emplace_back(files.string() + "-" + std::to_string(moments.size()), seen);
    std::filesystem::copy(files, moments.back().first, std::filesystem::copy_options::recursive);
  }

  int before = 0, counted = 0, seen = 0;
  double next = 0;
  std::vector<engine::Ref<FlyingItem>> flown;
  std::vector<std::pair<std::filesystem::path, int>> moments;
};

TEST_F(EmptyBatteryTest, AfterAChallenge) {
  Begin("Week");
  day->Tap("Face");
  for (int rounds = 0; rounds < 100 && !IsOpen("ScStageResultMenu"); rounds++)
    if (day->Until([&] { return day->IsAsked(); }, 1)) day->Answer(true), day->End();
  ASSERT_TRUE(IsOpen("ScStageResultMenu"));
  for (int seconds = 0; seconds < 60 && !IsOpen("ScHub"); seconds++) {
    day->Seconds(1);
    if (auto* result = Scene::Find("ScStageResultMenu"))
      day->Tap(*result->root.FindChild("Landing/Safe/Continue"));
  }
  EXPECT_EQ(Counted(), Owned());
  EXPECT_TRUE(day->Until([] { return OnTheBar() == Owned(); }, 30));
  ExpectAllThatWasSeen();
}

TEST_F(EmptyBatteryTest, AfterTraining) {
  Begin("Trainee");
  day->Tap("Training");
  day->Seconds(4);
  day->FollowNewest();
  day->Tap("Table3");
  day->Seconds(.5);
  day->Tap("Challenge3");
  day->Seconds(5);
  EXPECT_TRUE(day->Until([] { return OnTheBar() == Owned(); }, 30));
  ExpectAllThatWasSeen();
}

TEST_F(EmptyBatteryTest, AtTheTable) {
  Begin("Collector");
  day->Tap("Table");
  day->Seconds(6);
  day->FollowNewest();
  day->Tap("fact_[3,4]");
  for (int i = 0; i < 15; i++) {
    day->Seconds(1);
    day->Tap("Close");  // the praise for a line
  }
  EXPECT_EQ(Counted(), Owned());
  ExpectAllThatWasSeen();
}

}  // namespace
