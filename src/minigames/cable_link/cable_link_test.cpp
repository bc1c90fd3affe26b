#include <gtest/gtest.h>

#include "engine/input.h"
#include "engine/random.h"
#include "minigames/cable_link/cable_link_game.h"
#include "minigames/framework/round_rehearsal.h"

namespace minigames::cable_link {
using core::Multiplication;

struct CableLinkTest : testing::Test {
  void Open(int table, int seed = 1) {
    round.emplace("CableLink", core::ActivityRoundSettings{.fact = {table, 5}}, seed);
    machine = round->Get<CableLinkGame>().cableLinkMachine;
    round->Begin();
    round->Seconds(1);
  }
  CableConnector& Socket(const std::string& text) const {
    return round->Get<CableConnector>("connector_" + text);
  }
  CableConnector& Question(size_t i) const {
    return *machine->connectorGroupQuestion->Connectors()[i];
  }
  CableConnector& Product(const Cable& cable) const {
    return Socket(std::to_string(cable.CheckValue()));
  }
  void Move(const CableJack& plug, const CableConnector& to) {
    round->Drag(round->PixelOf(plug.node), round->PixelOf(to.node));
    round->Seconds(.3);
  }
  std::optional<framework::RoundRehearsal> round;
  CableLinkMachine* machine = nullptr;
};

TEST_F(CableLinkTest, AsksFourOfTheTableAmongSixNumbers) {
  for (int table : {1, 7, 10}) {
    Open(table);
    std::set<std::string> numbers;
    for (auto* answer : machine->ConnectorGroupAnswer().Connectors())
      numbers.insert(answer->ValueText());
    EXPECT_EQ(numbers.size(), 6);
    ASSERT_EQ(machine->Cables().size(), 4);
    EXPECT_TRUE(Socket(engine::Format("{0}x10", table)).CurrentCable());
    EXPECT_TRUE(Socket(engine::Format("{0}", round->Game().Explained())).IsQuestion());
    for (auto* cable : machine->Cables())
      EXPECT_TRUE(numbers.contains(std::to_string(cable->CheckValue())));
  }
}

TEST_F(CableLinkTest, SomethingIsAlwaysMuddled) {
  const auto ear = std::make_shared<engine::Living>();
  engine::Scene::onLoaded.Add(ear.get(), [](engine::Scene& scene, engine::LoadMode) {
    auto& game = *scene.root.FindBelow<CableLinkGame>();
    game.questionCount = 1;
    game.answerCount = 2;
  });
  for (int seed = 1; seed < 9; seed++) {
    Open(3, seed);
    EXPECT_EQ(machine->WrongCables().size(), 1) << seed;
  }
}

TEST_F(CableLinkTest, PlugsSwapMoveAndComeBack) {
  Open(3);
  CableJack &one = *machine->Cables()[0]->jackRight, &other = *machine->Cables()[1]->jackLeft;
  CableConnector &from = *one.CurrentConnector(), &to = *other.CurrentConnector();
  const auto sitsIn = [](const CableJack& plug, const CableConnector& socket) {
    EXPECT_EQ(plug.CurrentConnector(), &socket);
    EXPECT_EQ(socket.CurrentCableJack(), &plug);
    EXPECT_EQ(plug.node.WorldPosition(), socket.connectionAnchor->WorldPosition());
  };
  Move(one, to);  // into the other column
  sitsIn(one, to);
  sitsIn(other, from);

  const auto& sockets = machine->ConnectorGroupAnswer().Connectors();
  const auto& empty = **std::ranges::find(sockets, nullptr, &CableConnector::CurrentCableJack);
  Move(other, empty);
  sitsIn(other, empty);
  EXPECT_EQ(from.CurrentCableJack(), nullptr);

  round->Drag(round->PixelOf(other.node), {20, 20});
  round->Seconds(.3);
  sitsIn(other, empty);
}

TEST_F(CableLinkTest, WhateverFingersDoEachPlugHasItsOwnSocket) {
  Open(3);
  std::vector<engine::Vector2> places{{20, 20}, {640, 360}};
  for (auto* group : {machine->connectorGroupQuestion, machine->connectorGroupAnswer})
    for (auto* socket : group->Connectors()) places.push_back(round->PixelOf(socket->node));
  const auto anywhere = [&] { return engine::random.Element(places); };
  for (int times = 0; times < 40; times++) {
    for (int finger : {0, 1, 2}) engine::input.Press(anywhere(), finger);
    for (int i = 0; i < 12; i++) {
      const int finger = engine::random.Integer(0, 3);
      engine::input.Move(anywhere(), finger);
      round->Frames(1);
      if (engine::random.Chance(.1f)) engine::input.Release(anywhere(), finger);
    }
    engine::input.CancelAll();
    round->Seconds(.3);
    for (auto* cable : machine->Cables())
      for (auto* plug : {cable->jackLeft, cable->jackRight}) {
        ASSERT_EQ(plug->CurrentConnector()->CurrentCableJack(), plug);
        ASSERT_EQ(plug->node.WorldPosition(), plug->CurrentConnector()->node.WorldPosition());
      }
  }
}

TEST_F(CableLinkTest, ACableIsRightEitherWayRoundButNotInOneColumn) {
  Open(3, 2);
  const Cable& cable = *machine->Cables()[0];
  const int product = cable.CheckValue();
  Move(*cable.jackRight, Product(cable));
  EXPECT_TRUE(machine->IsCableCorrect(cable));
  Move(*cable.jackRight, Question(0));  // its plugs change places
  EXPECT_TRUE(machine->IsCableCorrect(cable));
  EXPECT_EQ(cable.CheckValue(), product);
  Move(*cable.jackRight,
       *std::ranges::find_if(machine->ConnectorGroupAnswer().Connectors(),
                             [&](auto* socket) { return !socket->CurrentCable(); })[0]);
  EXPECT_FALSE(machine->IsCableCorrect(cable));
  EXPECT_EQ(cable.CheckValue(), product);  // where it began
}

/// The last plug is over its socket, still in the hand, when the time ends.
TEST_F(CableLinkTest, APlugInTheHandCountsWhereItIsAndNoneMovesAfterwards) {
  Open(7);
  const auto& cables = machine->Cables();
  for (size_t i = 0; i < 3; i++) Move(*cables[i]->jackRight, Product(*cables[i]));
  const CableJack& last = *cables[3]->jackRight;
  const auto goal = round->PixelOf(Product(*cables[3]).node);
  const auto start = round->PixelOf(last.node);
  engine::input.Press(start);
  for (const auto& finger :
       {start, start - engine::Vector2{20, 0}, goal - engine::Vector2{20, 0}}) {
    engine::input.Move(finger);
    round->Frames(1);
  }
  EXPECT_TRUE(round->Wait());
  engine::input.Move({300, 300});
  round->Frames(2);
  engine::input.Release({300, 300});
  round->Drag(goal, {300, 300});
  EXPECT_TRUE(machine->IsCorrect());
  for (const auto& question : round->End().questions) EXPECT_TRUE(question.success);
}

TEST_F(CableLinkTest, ExplainsAndRecordsEachCable) {
  Open(3);
  const auto& cables = machine->Cables();
  Move(*cables[1]->jackRight, Product(*cables[1]));
  std::string wrong;
  for (auto* cable : machine->WrongCables()) {
    const int product = cable->CheckValue();
    wrong += engine::Format("{0}3x{1}={2}", wrong.empty() ? "" : "  ", product / 3, product);
  }
  EXPECT_FALSE(round->PressTimer());
  round->Seconds(1.1);
  EXPECT_EQ(round->Get<framework::NoticeView>().content->text, wrong);
  const auto& questions = round->End().questions;
  ASSERT_EQ(questions.size(), 4);
  for (size_t i = 0; i < 4; i++) {
    EXPECT_EQ(questions[i].multiplication, Multiplication(3, cables[i]->CheckValue() / 3));
    EXPECT_FLOAT_EQ(questions[i].probability, 1 / 6.f);
    EXPECT_EQ(questions[i].success, machine->IsCableCorrect(*cables[i]));
  }
  EXPECT_TRUE(questions[1].success);
}

/// Ends closer than it is long let it sag; ends further apart stretch it.
TEST(CableSimulatorTest, HangsBetweenItsEnds) {
  CableSimulator* cable = nullptr;
  engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
    cable = &scene.AddChild("Cable").Add<CableSimulator>();
    cable->jackConnector = &scene.AddChild("Left", {-2, 1});
    cable->endConnector = &scene.AddChild("Right", {2, 1});
  }});
  rehearsal.Seconds(3);
  const auto& points = cable->CableSegments();
  ASSERT_EQ(points.size(), 25);
  EXPECT_EQ(points.front().posNow, engine::Vector2(-2, 1));
  EXPECT_EQ(points.back().posNow, engine::Vector2(2, 1));
  EXPECT_LT(points[12].posNow.y, -.5f);
  EXPECT_NEAR(points[12].posNow.x, 0, .1f);
  cable->endConnector->position.x = 8;
  rehearsal.Seconds(3);
  EXPECT_NEAR(points[12].posNow.x, 3, .3f);
  EXPECT_GT(points[12].posNow.y, .5f);
}

}  // namespace minigames::cable_link
