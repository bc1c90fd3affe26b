#include <gtest/gtest.h>

#include "minigames/feed_kids/feed_kids_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::feed_kids {

struct FeedKidsTest : testing::Test {
  void Swipe(int place, float way, double seconds = .1) {
    const engine::Vector2 dish = round.PixelOf(game.foodCoverScripts[place]->node);
    round.Drag(dish, dish + engine::Vector2{way, 0}, seconds);
  }
  std::vector<int> Lunches() const {
    std::vector<int> lunches;
    for (auto* dish : game.foodCoverScripts) lunches.push_back(dish->AnswerNum());
    return lunches;
  }
  void SetUp() override {
    round.Begin();
    const int wanted[] = {2, 5, 9}, served[] = {20, 36, 8};
    for (int i = 0; i < 3; i++)
      game.kids[i]->Init(wanted[i]), game.foodCoverScripts[i]->Init(served[i]);
  }
  framework::RoundRehearsal round{"FeedKids", {.fact = {4, 3}}};
  FeedKidsMain& game = round.Get<FeedKidsMain>();
};

TEST_F(FeedKidsTest, ASwipeThatIsQuickOrLongChangesNeighbours) {
  Swipe(0, -240);      // there is none
  Swipe(1, 150, 1.5);  // a finger that only lay there
  EXPECT_EQ(Lunches(), (std::vector{20, 36, 8}));
  auto* last = game.foodCoverScripts[2];
  Swipe(2, -200, 3);
  Swipe(1, -100);  // the same one, while it still slides
  EXPECT_EQ(Lunches(), (std::vector{8, 20, 36}));
  round.Seconds(1);
  EXPECT_NEAR(last->node.position.x, game.kids[0]->node.position.x, .02f);
  EXPECT_TRUE(round.PressTimer());
  for (auto& question : round.End().questions) EXPECT_TRUE(question.success);
}

TEST(FeedKidsBoardTest, SomebodyAlwaysHasTheWrongLunch) {
  for (int seed = 1; seed < 40; seed++) {
    framework::RoundRehearsal board("FeedKids", {}, seed);
    const auto& game = board.Get<FeedKidsMain>();
    int right = 0;
    for (size_t i = 0; i < game.kids.size(); i++)
      right += game.foodCoverScripts[i]->AnswerNum() == 3 * game.kids[i]->requestMultiplier;
    EXPECT_LT(right, game.kids.size()) << seed;
  }
}

TEST_F(FeedKidsTest, NothingMovesOnceTheTimeIsOver) {
  const engine::Vector2 dish = round.PixelOf(game.foodCoverScripts[0]->node);
  engine::input.Press(dish);
  round.Frames(2);
  engine::input.Move(dish + engine::Vector2{240, 0});
  round.Frames(2);
  round.Get<framework::Timer>().StopTimer();
  round.Seconds(.3);
  engine::input.Release(dish);
  EXPECT_EQ(Lunches(), (std::vector{20, 36, 8}));
}

TEST_F(FeedKidsTest, TellsOfEachKidAndExplainsTheFirstWrongOne) {
  Swipe(2, -240);
  Swipe(1, -240);
  round.Seconds(.5);
  Swipe(1, 240);  // now only the first one is right
  EXPECT_FALSE(round.PressTimer());
  const auto& questions = round.End().questions;
  ASSERT_EQ(questions.size(), 3);
  for (int i = 0; i < 3; i++) {
    EXPECT_EQ(questions[i].multiplication, core::Multiplication(4, std::vector{2, 5, 9}[i]));
    EXPECT_EQ(questions[i].success, i == 0);
  }
  EXPECT_EQ(round.Get<framework::NoticeView>().content->text, "4x5=20");
}

}  // namespace minigames::feed_kids
