#include <gtest/gtest.h>

#include "context/profile_context.h"
#include "engine/files.h"
#include "engine/input.h"
#include "engine/random.h"
#include "main/screen_rehearsal.h"
#include "menus/table/multiplication_table_debugger.h"
#include "menus/table/multiplication_table_return_button.h"

namespace menus::table {
namespace {

using core::Multiplication;
using core::ProgressionStar;
using engine::LoadMode;
using Facts = std::vector<Multiplication>;

constexpr char screen[] = "ScMultiplicationTable";
constexpr auto progression = ProgressionStar::ProgressionType::Progression,
               levelUp = ProgressionStar::ProgressionType::LevelUp;

/// The table of a child who has seen these rows from the first on: the level of each fact, or "."
/// for none. A fact waits for as many levels as it is named.
class Table : public ScreenRehearsal {
 public:
  explicit Table(std::vector<std::string> rows, const Facts& waiting = {},
                 std::vector<ProgressionStar> stars = {})
      : ScreenRehearsal(screen) {
    rows.resize(10, "..........");
    for (int y = 1; y <= 10; y++)
      for (int x = 1; x <= 10; x++) {
        const char level = rows[x - 1][y - 1];
        data.SetFact(x, y, level == '.' ? -1 : level - '0',
                     int(std::ranges::count(waiting, Multiplication{x, y})));
      }
    learner.Stars() = std::move(stars);
    Reopen();
    Seconds(1);
  }
  void Reopen(app::ISceneContextLoader::Bindings bindings = nullptr) {
    auto& loader = GetScene().container.Need<app::ISceneContextLoader>();
    const auto opened = loader.LoadSceneAsync(screen, LoadMode::Single,
                                              app::LoadSceneRelationship::Sibling, bindings);
    EXPECT_TRUE(Until([&] { return opened.Ended(); }, 5));
    FollowNewest();
  }
  int Level(int x, int y) { return data.GetFact(x, y)->level; }
  int Waiting(int x, int y) { return data.GetFact(x, y)->levelToUp; }
  MultiplicationTableLineCompleteNotice& Notice() {
    return Get<MultiplicationTableLineCompleteNotice>();
  }
  /// The text of the next notice, which the child then closes.
  std::string Praise() {
    if (!Until([&] { return Notice().IsDisplaying(); }, 15)) return "";
    Seconds(1);
    Tap("Close");
    Seconds(.2);
    return Notice().textTable->text;
  }
  bool IsFree() {
    return Until([&] { return !Find("BlockTouch").IsOn(); }, 15);
  }

  core::MultiplicationFactTableViewData& data =
      Profile().Need<core::MultiplicationFactTableViewData>();
  core::IProgressionMultiplicationTable& learner =
      Profile().Need<core::IProgressionMultiplicationTable>();
};

Facts Row(int table, int levels = 1) {
  Facts row;
  for (int y = 1; y <= 10; y++) row.insert(row.end(), levels, {table, y});
  return row;
}

TEST(TableTest, OneTouchCollectsAllThatWaitsNearAndFar) {
  Table table({"0000000000", "00........", "0.........", "0.........", "0.........", "0.........",
               "0.........", "0.........", "0.........", "0........0"},
              {{1, 1}, {1, 1}, {2, 2}, {1, 6}, {10, 10}, {10, 10}, {10, 10}});
  table.Tap("fact_[1,1]");
  ASSERT_TRUE(table.Until([&] { return table.Level(10, 10) == 3; }, 10));
  table.Seconds(1);
  EXPECT_EQ(table.Level(1, 1), 2);
  EXPECT_EQ(table.Level(2, 2), 1);
  EXPECT_EQ(table.Level(1, 6), 1);
  EXPECT_EQ(table.Level(1, 2), 0) << "it had nothing to collect";
}

TEST(TableTest, OneTouchStartsOneWave) {
  std::vector levels(5, 0);
  std::string waves;
  Table table({"00000....."}, {{1, 1}, {1, 1}, {1, 1}, {1, 2}, {1, 3}, {1, 4}, {1, 5}});
  table.onFrame = [&] {
    std::string risen;
    for (int y = 1; y <= 5; y++)
      if (const int level = table.Level(1, y); std::exchange(levels[y - 1], level) != level)
        risen += std::to_string(y);
    if (!risen.empty()) waves += risen + " ";
  };
  table.Tap("fact_[1,1]");
  table.Seconds(5);
  EXPECT_EQ(waves, "1 2 13 4 15 ") << "each ring waits for the one before";
}

TEST(TableTest, AFingerThatMissesMeansTheNearestThatWaits) {
  Table table({"0000000000"}, {{1, 4}});
  const auto middle = table.PixelOf(table.Find("fact_[1,4]"));
  table.Tap({middle.x, middle.y - 200});
  table.Seconds(.2);
  EXPECT_EQ(table.Level(1, 4), 0) << "too far away";
  EXPECT_TRUE(table.Find("Empty").Need<engine::ParticleEffect>().IsPlaying()) << "but answered";
  table.Tap({middle.x + 47, middle.y - 8});
  table.Seconds(.5);
  EXPECT_EQ(table.Level(1, 4), 1) << "on the edge of its neighbour";
}

TEST(TableTest, StarsOfAFactFallAsOneAndWaitUntilTheyHaveLanded) {
  const auto star = [](int x, int y, auto type) { return ProgressionStar{{x, y}, {}, type}; };
  Table table({"0........."}, {},
              {star(7, 8, progression), star(2, 2, levelUp), star(3, 11, levelUp),
               star(2, 2, progression), star(2, 2, levelUp)});
  EXPECT_EQ(table.learner.Stars().size(), 5);
  table.Reopen();  // in the middle of their fall
  EXPECT_TRUE(table.IsFree());
  table.Seconds(1);
  EXPECT_EQ(table.Level(7, 8), 0);
  EXPECT_EQ(table.Waiting(7, 8), 0);
  EXPECT_EQ(table.Level(2, 2), 0);
  EXPECT_EQ(table.Waiting(2, 2), 2);
  ASSERT_EQ(table.learner.Stars().size(), 1) << "one has no place on the table, and is kept";
  EXPECT_EQ(table.learner.Stars()[0].fact, Multiplication(3, 11));
  for (auto& entry : table.TakeLog())
    if (entry.type == engine::LogType::Exception)
      EXPECT_EQ(entry.text, "ArgumentException: 3x11 is not on the table");
}

TEST(TableTest, ACompletedTableIsPaidOnceForEachLevel) {
  Table table({"0.........", "0.........", "0000000000"}, Row(3, 2));
  table.Tap("fact_[3,5]");
  EXPECT_EQ(table.Praise(), "Table 3 grows up!");
  EXPECT_EQ(table.learner.BrainCount(), 10);
  EXPECT_EQ(table.Praise(), "Table 3 grows up!");
  EXPECT_EQ(table.learner.BrainCount(), 30);
  EXPECT_TRUE(table.IsFree());
  EXPECT_EQ(table.data.GetLineData(3, true)->level, 2);
  table.Reopen();
  EXPECT_EQ(table.Praise(), "");
  EXPECT_EQ(table.learner.BrainCount(), 30);
}

TEST(TableTest, ImpatientFingersCollectAllAndArePaidOnce) {
  Facts waiting = Row(2, 2);
  for (int table : {1, 3}) std::ranges::copy(Row(table), std::back_inserter(waiting));
  Table table({"0000000000", "0000000000", "0000000000"}, waiting);
  for (int i = 0; i < 300; i++) {
    engine::input.Press({engine::random.Float(200, 1080), engine::random.Float(500, 700)}, 1);
    table.Tap(table.Find(table.Notice().IsDisplaying() ? "Close" : "fact_[2,5]"));
    engine::input.Release({}, 1);
    if (i == 100) table.Reopen();
  }
  table.Reopen();  // the last touches may have completed a table
  while (!table.Praise().empty()) continue;
  EXPECT_EQ(table.learner.BrainCount(), 10 + (10 + 20) + 10);
  for (auto& fact : table.data.facts) EXPECT_EQ(fact.levelToUp, 0);
}

TEST(TableTest, WhoeverEndsTheProgramWhileBrainsFlyHasBeenPaid) {
  const auto file = [] { return engine::PersistentDataPath() / "data/profile_auto.json"; };
  std::string written;
  {
    Table table({"0000000000"}, Row(1));
    table.Tap("fact_[1,5]");
    EXPECT_EQ(table.Praise(), "Table 1 grows up!");
    written = engine::ReadFile(file());
  }
  engine::WriteFile(file(), written);
  minigames::framework::RoundRehearsal again(
      "ScProfile", {.bindings = [](engine::Container& container) {
        container.Bind(std::make_shared<context::FirstScreen>(screen));
      }});
  again.Seconds(5);
  again.FollowNewest();
  EXPECT_FALSE(again.Get<MultiplicationTableLineCompleteNotice>().IsDisplaying());
  const auto& profile = engine::Scene::Find("ScProfile")->container;
  EXPECT_EQ(profile.Need<core::IProgressionMultiplicationTable>().BrainCount(), 10);
}

TEST(TableTest, ATableThatClosesInTheMiddleOfALevelIsRewardedTheNextTime) {
  Table table({"1111111110"}, {{1, 10}});
  table.Tap("fact_[1,10]");
  table.Reopen();
  EXPECT_EQ(table.Praise(), "Table 1 grows up!");
}

TEST(TableTest, TheWholeTableIsPraisedOnceAndCanBeginAnew) {
  std::vector<std::string> rows(10, "1111111111");
  rows[9] = "1111111100";
  Table table(rows, {{10, 9}, {10, 10}});
  for (int i = 1; i < 10; i++)  // all others are rewarded first
    EXPECT_EQ(table.Praise(), "Table " + std::to_string(i) + " grows up!");
  EXPECT_TRUE(table.IsFree());
  table.Tap("fact_[10,9]");
  EXPECT_EQ(table.Praise(), "Table 10 grows up!");
  EXPECT_EQ(table.Praise(), "The whole table\ngrows up!");
  EXPECT_TRUE(table.IsFree());
  EXPECT_EQ(table.data.board.level, 1);

  auto& controller = table.Get<MultiplicationFactTableViewController>();
  controller.Reset();
  EXPECT_EQ(controller.progressView->Level(), 0);
  controller.AddProgression(controller.view->GetFact({1, 1}), 3);
  table.Tap("fact_[1,1]");
  EXPECT_EQ(table.Level(1, 1), 1) << "a touch collects one level";
}

TEST(TableTest, LeavesOnceAndComesBackWhereTheHubCannotOpen) {
  struct NoHub : engine::Object, app::ISceneContextLoader {
    int calls = 0;
    engine::Scene* Context() const override { return nullptr; }
    engine::Task<Loaded> LoadSceneAsync(std::string, LoadMode, app::LoadSceneRelationship, Bindings,
                                        Bindings, Operation) override {
      calls++;
      throw engine::InvalidOperationException("no hub");
      co_return {};
    }
    engine::Task<void> UnloadSceneAsync(std::string, app::UnloadSceneOptions) override {
      co_return;
    }
  };
  const auto noHub = engine::Object::Make<NoHub>();
  Table table({"0000000000"}, {{1, 1}});
  table.Reopen([&](engine::Container& container) {
    container.Bind<app::ISceneContextLoader>(noHub).OnlyFor<MultiplicationTableReturnButton>();
  });
  EXPECT_TRUE(table.IsFree());
  for (int i = 0; i < 3; i++) table.Tap("Leave");
  table.Seconds(2);
  EXPECT_EQ(noHub->calls, 1);
  EXPECT_EQ(table.TakeLog().back().text, "InvalidOperationException: no hub");
  table.Tap("fact_[1,1]");
  EXPECT_EQ(table.Level(1, 1), 1);

  table.Reopen();
  engine::input.PressKey(engine::Key::Back);  // while the table is still coming
  engine::input.ReleaseKey(engine::Key::Back);
  EXPECT_TRUE(table.Until([] { return engine::Scene::Find("ScHub") != nullptr; }, 3));
}

TEST(TableTest, TestersLetStarsFallTableByTable) {
  Table table({"0........."});
  engine::Scene::Application()->container.Need<app::DebuggerMode>().SetActive(true);
  table.Frames(2);
  auto& panel = *engine::Scene::Application()->root.FindBelow<MultiplicationTableTest>();
  panel.addByOrder = true;
  panel.addCount = 12;
  panel.testButton->onClick();
  table.Seconds(5);
  EXPECT_EQ(table.Waiting(1, 10), 1);
  EXPECT_EQ(table.Waiting(2, 2), 1);
  EXPECT_EQ(table.Level(2, 3), -1);
  panel.clearTableButton->onClick();
  EXPECT_EQ(table.Level(2, 2), -1);
}

}  // namespace
}  // namespace menus::table
