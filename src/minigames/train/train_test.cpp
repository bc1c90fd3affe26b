#include <gtest/gtest.h>

#include "engine/canvas.h"
#include "engine/input.h"
#include "minigames/framework/round_rehearsal.h"
#include "minigames/train/train_game.h"
#include "minigames/train/train_hand_counter.h"

namespace minigames::train {
namespace {
using enum core::ActivityDifficulty;
using core::Multiplication;
using engine::Vector2;
using framework::RoundRehearsal;

constexpr Multiplication facts[] = {{1, 1}, {2, 8}, {3, 4}, {4, 10}, {5, 3}, {10, 10}};

TEST(TrainTest, EveryWagonIsCountedAndItsRidersGetOff) {
  for (const auto fact : facts)
    for (const auto difficulty : {Easy, Hard}) {
      SCOPED_TRACE(engine::Format("{0}, {1}", fact, int(difficulty)));
      RoundRehearsal round("Train", {.fact = fact, .difficulty = difficulty});
      round.Seconds(.5);
      const auto wagons = round.Get<AITrain>().root->FindAllBelow<TrainWagon>();
      ASSERT_EQ(wagons.size(), fact.multiplicand);
      for (auto* wagon : wagons) {
        EXPECT_EQ(wagon->textTable->text, std::to_string(fact.multiplier));
        EXPECT_EQ(wagon->childs.size(), fact.multiplier);
      }
      round.Begin();
      for (auto* wagon : wagons) EXPECT_TRUE(wagon->childGrid->Children().empty());
      EXPECT_EQ(round.Get<TrainStation>().textWagonCount->text, std::to_string(fact.multiplicand));
    }
}

TEST(TrainTest, AHeldScreenHurriesTheTrainUntilItHasLeft) {
  RoundRehearsal round("Train", {.fact = {3, 4}, .difficulty = Easy});
  round.Seconds(1);
  const auto& train = round.Get<AITrain>().node;
  const auto speed = [&] {
    const float before = train.position.x;
    round.Seconds(.5);
    return (train.position.x - before) / .5f;
  };
  EXPECT_NEAR(speed(), 350, 10);
  engine::input.Press({400, 300});
  round.Frames(2);
  EXPECT_NEAR(speed(), 1000, 25);
  engine::input.Release({400, 300});
  round.Frames(2);
  EXPECT_NEAR(speed(), 350, 10);
  auto& sounds = round.GetScene().container.Need<app::IAudioEventManager>();
  const auto& wheels = *round.Get<TrainGame>().audioTrainMove;
  EXPECT_TRUE(sounds.IsPlaying(wheels));
  round.Begin();
  EXPECT_FALSE(sounds.IsPlaying(wheels)) << "it has left";
  EXPECT_TRUE(round.Answer(true));
}

/// Those of a wagon stand together, and all within the walls.
TEST(TrainTest, TheStationShowsAllInGroupsAndCountsThem) {
  for (const auto fact : facts) {
    SCOPED_TRACE(engine::Format("{0}", fact));
    RoundRehearsal round("Train", {.fact = fact, .difficulty = Hard});
    EXPECT_TRUE(round.Answer(true));
    const auto& station = round.Get<TrainStationPeoples>();
    ASSERT_EQ(station.peopleGroups.size(), fact.multiplicand);
    round.Seconds(.9);
    for (const auto& group : station.peopleGroups) {
      EXPECT_EQ(group.size(), fact.multiplier);
      for (auto* one : group) {
        const Vector2 at = (one->node.WorldPosition() - station.node.WorldPosition()).Flat() *
                           engine::Picture::perWorldUnit;
        EXPECT_LE(std::abs(at.x), station.maxSize.width / 2) << at.x;
        EXPECT_GE(at.y, 0);
        EXPECT_LE(at.y, station.maxSize.height - 20);
      }
    }
    const auto& count = *round.Get<StationTextCount>().node.FindBelow<engine::Label>();
    for (int wagons = 1; wagons <= fact.multiplicand; wagons++) {
      round.Until([&] { return count.text != std::to_string(fact.multiplier * (wagons - 1)); }, 1);
      EXPECT_EQ(count.text, std::to_string(fact.multiplier * wagons));
    }
  }
}

TEST(TrainTest, WhatStandsOnThePadCountsWhenTheTimeIsOver) {
  for (const bool isRight : {true, false}) {
    RoundRehearsal round("Train", {.fact = {3, 4}});
    round.Begin();
    for (const char* key : {"Answer3", "Answer<", "Answer1", "Answer2"}) round.Tap(key);
    if (!isRight) round.Tap("Answer0");
    EXPECT_EQ(round.Wait(), isRight);
    round.Tap("Answer<");  // too late
    const auto& [fact, probability, success, generated] = round.End().questions.at(0);
    EXPECT_EQ(fact, Multiplication(3, 4));
    EXPECT_FLOAT_EQ(probability, .1f);
    EXPECT_EQ(success, isRight);
  }
}

TEST(TrainTest, AWrongAnswerBringsTheTrainBackAndNobodyStaysOnTheirFeet) {
  for (const auto fact : facts) {
    SCOPED_TRACE(engine::Format("{0}", fact));
    RoundRehearsal round("Train", {.fact = fact});
    EXPECT_FALSE(round.Answer(false));
    const auto& station = round.Get<TrainStationPeoples>();
    EXPECT_TRUE(round.Until([&] { return round.Get<AITrain>().IsRushing(); }, 5));
    round.Seconds(round.Get<AITrain>().RushSeconds());
    for (const auto& group : station.peopleGroups)
      for (auto* one : group)
        EXPECT_EQ(one->node.Need<engine::Body>().Kind(), engine::BodyKind::Dynamic);
    EXPECT_EQ(round.Get<TrainStation>().textWagonCount->text, std::to_string(fact.multiplicand));
    round.End();
  }
}

// ---------------------------------------------------------------- the counter

TEST(TrainHandCounterTest, CountsOnAsLongAsAButtonIsHeld) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    scene.container.Bind(scene.AddChild("Timer").Add<framework::Timer>());
    engine::Node& canvas = engine::AddCanvas(scene, "Canvas", 0);
    auto& counter = engine::AddWidget(canvas, "Counter", {}).node.Add<TrainHandCounter>();
    counter.targetYPos = 50;
    for (auto& text : counter.valueTexts) text = &counter.node.AddChild().Add<engine::Label>();
    const auto add = [&](std::string name, float x) {
      engine::Node& button = canvas.AddChild(std::move(name), {x, 0});
      button.Add<engine::TouchArea>().size = {90, 90};
      return &button.Add<ButtonCountNumber>();
    };
    counter.buttonReduceNumber = add("Minus", -100);
    counter.buttonAddNumber = add("Plus", 100);
  }});
  auto& timer = rehearsal.Get<framework::Timer>();
  const auto& counter = rehearsal.Get<TrainHandCounter>();
  const auto shown = [&] {
    std::string digits;
    for (auto* text : counter.valueTexts) digits += text->text;
    return digits;
  };
  const auto hold = [&](const char* button, double seconds) {
    const Vector2 at = rehearsal.PixelOf(rehearsal.Find(button));
    rehearsal.Drag(at, at, seconds);
    return counter.Value();
  };

  EXPECT_EQ(hold("Plus", .1), 0);  // the round hasn't begun
  timer.Initialize(1000, true);
  EXPECT_EQ(hold("Plus", .8), 1);
  EXPECT_EQ(hold("Plus", .8), 2);
  EXPECT_GT(hold("Plus", 1.5), 10);
  EXPECT_EQ(hold("Plus", 10), 144);
  EXPECT_EQ(shown(), "144");
  EXPECT_EQ(hold("Minus", .1), 143);

  engine::input.Press(rehearsal.PixelOf(rehearsal.Find("Minus")));
  rehearsal.Frames(2);
  timer.PauseTimer(true);
  timer.PauseTimer(false);
  rehearsal.Seconds(3);
  EXPECT_EQ(counter.Value(), 142);  // a pause ends what was held
  engine::input.Release(rehearsal.PixelOf(rehearsal.Find("Minus")));
  rehearsal.Frames(1);
  EXPECT_EQ(hold("Minus", 10), 0);
  EXPECT_EQ(shown(), "000");

  rehearsal.Get<TrainHandCounter>().SetVisible(false);
  rehearsal.Seconds(.5);
  EXPECT_FALSE(counter.node.IsOn());
  rehearsal.Get<TrainHandCounter>().SetVisible(true);
  rehearsal.Seconds(1);
  EXPECT_TRUE(counter.node.IsOn());
  EXPECT_FLOAT_EQ(counter.node.position.y, 50);
}

}  // namespace
}  // namespace minigames::train
