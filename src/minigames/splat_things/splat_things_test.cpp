#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/splat_things/splat_things_game.h"

namespace minigames::splat_things {
using enum core::ActivityDifficulty;

struct SplatThingsTest : testing::Test {
  void Open(core::Multiplication fact, core::ActivityDifficulty difficulty = Easy, int seed = 1) {
    round.emplace("SplatThings",
                  core::ActivityRoundSettings{.fact = fact, .difficulty = difficulty}, seed);
    game = &round->Get<SplatThingsGame>();
    round->Begin();
  }
  std::vector<Minion*> Those(bool areIntruders) const {
    std::vector<Minion*> some;
    for (auto* minion : game->Minions())
      if (minion->IsIntruder() == areIntruders) some.push_back(minion);
    return some;
  }
  static void Press(Minion& minion) { minion.OnPointerDown({}); }
  std::optional<framework::RoundRehearsal> round;
  SplatThingsGame* game = nullptr;
};

TEST_F(SplatThingsTest, OnlyIntrudersAreNotInTheTable) {
  std::set<size_t> counts;
  for (const auto [difficulty, size] : {std::pair{Easy, 4}, {Medium, 6}, {Hard, 8}})
    for (int seed = 1; seed < 12; seed++) {
      Open({7, 10}, difficulty, seed);
      EXPECT_EQ(game->Minions().size(), size);
      EXPECT_FALSE(Those(true).empty());  // else waiting would win
      std::set<int> multiples;
      for (auto* minion : Those(false)) multiples.insert(minion->Value());
      EXPECT_EQ(multiples.size(), Those(false).size());  // none comes twice
      for (auto* minion : game->Minions()) {
        EXPECT_EQ(minion->Value() % 7 != 0, minion->IsIntruder());
        EXPECT_GT(minion->Value(), 0);
        EXPECT_LE(minion->Value(), 70);
      }
      if (difficulty == Easy) counts.insert(Those(true).size());
    }
  EXPECT_EQ(counts, (std::set<size_t>{1, 2}));
}

TEST_F(SplatThingsTest, NobodyHidesAnothersNumberForLong) {
  int pairs = 0, hidden = 0;
  for (int seed = 1; seed <= 5; seed++) {
    Open({7, 10}, Hard, seed);
    round->Seconds(1);
    const auto& all = game->Minions();
    std::vector<float> walked(all.size());
    for (int time = 0; time < 60; time++) {
      std::vector<engine::Vector3> before;
      for (auto* minion : all) before.push_back(minion->node.position);
      round->Seconds(.1);
      for (size_t i = 0; i < all.size(); i++) {
        walked[i] += (all[i]->node.position - before[i]).Length();
        for (size_t j = 0; j < i; j++) {
          const auto way = all[i]->node.position - all[j]->node.position;
          pairs++;
          hidden += std::abs(way.x) < .8f && std::abs(way.y) < .8f;
        }
      }
    }
    for (float way : walked) EXPECT_GT(way, 3);
  }
  EXPECT_LT(hidden, pairs / 500);
}

TEST_F(SplatThingsTest, SplattingAllIntrudersWinsUnlessAMultipleFollows) {
  for (const bool isGreedy : {false, true}) {
    SCOPED_TRACE(isGreedy);
    Open({6, 4});
    const auto intruders = Those(true), multiples = Those(false);
    for (auto* intruder : intruders) Press(*intruder);
    round->Seconds(.7);
    EXPECT_TRUE(round->Get<framework::Timer>().IsPlaying());
    if (isGreedy) Press(*multiples[0]);
    round->Seconds(1.2);
    EXPECT_FALSE(round->Get<framework::Timer>().IsPlaying());
    const auto& state = round->End();
    EXPECT_EQ(state.success, !isGreedy);
    ASSERT_EQ(state.questions.size(), intruders.size() * multiples.size() + isGreedy);
    for (auto& question : state.questions) {
      EXPECT_GT(question.probability, 0);
      EXPECT_LT(question.probability, 1);
    }
    EXPECT_EQ(state.questions.back().success, !isGreedy);
  }
}

TEST_F(SplatThingsTest, TheFirstWrongOneEndsTheRound) {
  Open({6, 4});
  const auto multiples = Those(false);
  Press(*multiples[0]);
  EXPECT_FALSE(multiples[1]->collider->IsOn());
  const auto& questions = round->End().questions;
  EXPECT_EQ(questions.front().multiplication, core::Multiplication(6, multiples[0]->Value() / 6));
  for (auto& question : questions) EXPECT_FALSE(question.success);
  EXPECT_TRUE(std::ranges::all_of(game->Minions(), &Minion::IsDead));
  std::string intruders;
  for (auto* intruder : Those(true))
    intruders += (intruders.empty() ? "" : "-") + std::to_string(intruder->Value());
  EXPECT_EQ(round->Get<framework::NoticeView>().content->text, intruders);
}

TEST_F(SplatThingsTest, WhoSplatsAfterTheEndOfTheTimeIsTooLate) {
  Open({6, 4});
  EXPECT_FALSE(round->PressTimer());
  for (auto* intruder : Those(true)) Press(*intruder);
  const auto& state = round->End();
  EXPECT_FALSE(state.success);
  for (auto& question : state.questions) EXPECT_FALSE(question.success);
}

TEST(SpriteOddTest, HeavierPicturesComeMoreOften) {
  const engine::Sprite one{}, other{};
  int ones = 0;
  for (int i = 0; i < 400; i++) ones += SpriteOdd::SelectSprite({{&one, 3}, {&other, 1}}) == &one;
  EXPECT_NEAR(ones, 300, 50);
  EXPECT_EQ(SpriteOdd::SelectSprite({{&one, 0}}), nullptr);
}

}  // namespace minigames::splat_things
