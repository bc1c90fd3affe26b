#include <gtest/gtest.h>

#include "minigames/framework/round_rehearsal.h"
#include "minigames/u_f_o/hold_hint.h"
#include "minigames/u_f_o/u_f_o_game.h"

namespace minigames::u_f_o {
using enum core::ActivityDifficulty;
using framework::RoundRehearsal;

TEST(UFOTest, OneOfTheKidsIsRightAndNeverAll) {
  for (const auto [difficulty, count] : {std::pair{Easy, 3}, {Medium, 5}, {Hard, 7}})
    for (const core::Multiplication fact : {core::Multiplication(1, 1), {3, 4}, {10, 10}})
      for (int seed = 1; seed < 8; seed++) {
        RoundRehearsal round("UFO", {.fact = fact, .difficulty = difficulty}, seed);
        const auto& game = round.Get<UFOGame>();
        const int product = fact.Product(), low = std::max(fact.multiplicand - 1, 1);
        EXPECT_EQ(game.kids.size(), count);
        int right = 0;
        for (auto* kid : game.kids) {
          const int number = kid->answer->currentValue;
          right += number == product;
          EXPECT_GE(number, fact.multiplier * low);
          EXPECT_LE(number, fact.multiplier * (low + 2));
        }
        EXPECT_GT(right, 0);
        EXPECT_LT(right, count);
        if (seed > 1) continue;
        EXPECT_EQ(round.Answer(difficulty != Hard), difficulty != Hard);
        const auto& record = round.End().questions.at(0);
        EXPECT_EQ(record.multiplication, fact);
        EXPECT_FLOAT_EQ(record.probability, float(right) / count);
        EXPECT_EQ(record.success, difficulty != Hard);
        if (difficulty == Hard) EXPECT_EQ(game.speechBubble->text->text, std::to_string(product));
      }
}

TEST(UFOTest, NoNumberHidesAnotherWhileTheyWalk) {
  RoundRehearsal round("UFO", {.fact = {10, 10}, .difficulty = Hard});
  const auto& kids = round.Get<UFOGame>().kids;
  for (int i = 0; i < 100; i++, round.Seconds(.1))
    for (auto* kid : kids)
      for (auto* other : kids) {
        const auto away = kid->node.position - other->node.position;
        EXPECT_TRUE(kid == other || std::abs(away.x) >= UFOKid::elbowRoom.width ||
                    std::abs(away.y) >= UFOKid::elbowRoom.height);
      }
}

TEST(UFOTest, OfTwoInTheBeamItTakesTheOneUnderTheFinger) {
  for (const int meant : {0, 1}) {
    RoundRehearsal round("UFO");
    const auto& kids = round.Get<UFOGame>().kids;
    round.Begin();
    const float x = round.Get<UFOLaser>().node.WorldPosition().x;
    kids[0]->node.position = {x, UFOKid::maxYPos};
    kids[1]->node.position = {x, UFOKid::minYPos};
    const auto at = round.PixelOf(kids[meant]->answer->node);
    round.Drag(at, at, .3);
    for (const int kid : {0, 1}) EXPECT_EQ(kids[kid]->node.scale.x < 1, kid == meant);
  }
}

TEST(UFOTest, WhoIsLetGoFallsAndWalksOn) {
  RoundRehearsal round("UFO");
  const auto& game = round.Get<UFOGame>();
  round.Begin();
  auto& kid = *game.kids.at(0);
  const auto at = round.PixelOf(kid.answer->node);
  round.Drag(at, at, .6);
  EXPECT_GT(kid.node.position.y, UFOKid::maxYPos);
  EXPECT_LT(kid.node.scale.x, 1);
  round.Seconds(1);
  EXPECT_LE(kid.node.position.y, UFOKid::maxYPos + .1f);
  EXPECT_EQ(kid.node.scale.x, 1);
  const float before = kid.node.position.x;
  round.Seconds(1);
  EXPECT_NE(kid.node.position.x, before);
  EXPECT_TRUE(round.Answer(true));
}

TEST(UFOTest, WhoeverCopiesTheHandCatchesNobody) {
  for (int seed = 1; seed < 30; seed++) {
    RoundRehearsal round("UFO", {.difficulty = seed % 2 ? Medium : Hard}, seed);
    round.Begin();
    const size_t kids = round.Get<UFOGame>().kids.size();
    const auto finger = round.PixelOf(round.Get<HoldHint>().node) - HoldHint::finger;
    round.Drag(finger, finger, HoldHint::hold);
    EXPECT_EQ(round.Get<UFOGame>().kids.size(), kids) << seed;
  }
}

TEST(UFOTest, TheHandComesBackAfterEachHoldThatCaughtNobody) {
  RoundRehearsal round("UFO");
  round.Begin();
  const auto& hand = round.Get<HoldHint>().node;
  const auto grass = round.PixelOf(hand);
  for (const double seconds : {.1, .8}) {
    round.Drag(grass, grass, seconds);
    EXPECT_TRUE(hand.IsOn()) << seconds;
  }
  EXPECT_TRUE(round.Answer(true));
  EXPECT_FALSE(hand.IsOn());
}

TEST(UFOTest, WhoHangsInTheBeamWhenTheTimeIsOverIsNotCaught) {
  RoundRehearsal round("UFO");
  const auto& game = round.Get<UFOGame>();
  round.Begin();
  const auto right =
      std::ranges::find(game.kids, 12, [](auto* kid) { return kid->answer->currentValue; });
  const auto at = round.PixelOf((*right)->answer->node);
  round.onFrame = [&, frames = 0]() mutable {
    if (frames++ == 30) round.Get<framework::Timer>().StopTimer();
  };
  round.Drag(at, at, 4);
  round.onFrame = nullptr;
  EXPECT_EQ(game.kids.size(), 5);
  EXPECT_FALSE(round.End().questions.at(0).success);
}

TEST(UFOTest, TheBeamSwingsToTheSideOfTheFinger) {
  RoundRehearsal round("UFO");
  round.Begin();
  auto& laser = round.Get<UFOLaser>();
  const struct {
    engine::Vector2 finger;
    float degrees;
  } cases[] = {{{0, -3}, 0}, {{-2, -2}, -45}, {{2, -2}, 45}, {{-3, 1}, -60}, {{3, 1}, 60}};
  for (auto& [finger, degrees] : cases) {
    laser.Shoot(laser.node.WorldPosition().Flat() + finger);
    const auto way = laser.node.WorldRotation() * engine::Vector3(0, -1);
    EXPECT_NEAR(std::atan2(way.x, -way.y) / engine::radian, degrees, .1);
  }
}

}  // namespace minigames::u_f_o
