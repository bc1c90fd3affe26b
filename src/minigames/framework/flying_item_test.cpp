#include "minigames/framework/flying_item.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "minigames/framework/flying_item_manager.h"
#include "minigames/framework/reward_flight.h"

namespace minigames::framework {
namespace {
using engine::Vector2;
using engine::Vector3;

class FlyingItems : public testing::Test {
 protected:
  static void Build(engine::Scene& scene) {
    scene.container.Install<FlyingItemManagerInstaller>();
    auto& spawner = AddRewardFlight(scene, "Spawner", [](auto&) {});
    spawner.origin = &scene.AddChild("Origin", {-4, -2});
    spawner.target = spawner.shakeTarget = &scene.AddChild("Target", {4, 3, 5});
  }
  std::vector<FlyingItem*> Items() const { return spawner.parent->FindAllBelow<FlyingItem>(); }
  engine::Task<void> Spawn(int count) {
    return spawner.Spawn(count, [this] { arrived++; });
  }

  engine::Rehearsal rehearsal{{.build = Build}};
  FlyingItemSpawner& spawner = rehearsal.Get<FlyingItemSpawner>();
  int arrived = 0;
};

TEST_F(FlyingItems, AppearWaitFlyAndArriveOneByOne) {
  const auto burst = Spawn(30);
  rehearsal.Seconds(.9);
  EXPECT_EQ(arrived, 0);
  for (auto* item : Items()) {
    const Vector3 away = item->node.WorldPosition() - spawner.origin->WorldPosition();
    EXPECT_LE(std::max(std::abs(away.x), std::abs(away.y)), 1.001f);
  }
  ASSERT_TRUE(rehearsal.Until([&] { return burst.Ended(); }, 4));
  rehearsal.Seconds(1);
  EXPECT_EQ(arrived, 30);
  EXPECT_TRUE(Items().empty()) << "nothing is left of them";
  EXPECT_EQ(spawner.target->scale, Vector3(1, 1, 1));
  EXPECT_TRUE(Spawn(0).Succeeded());
}

TEST_F(FlyingItems, ATouchSendsAllThatWaitInTheirOrder) {
  spawner.moveDelay = 60;
  Spawn(3);
  rehearsal.Seconds(.5);
  auto items = Items();
  std::string order;
  for (size_t i = 0; i < items.size(); i++)
    items[i]->onArrived.Add(items[i], [&order, i] { order += std::to_string(i); });
  for (auto* item : items) item->defaultMoveSpeed = 30;
  rehearsal.Tap(rehearsal.PixelOf(items[1]->node));
  Spawn(1);
  ASSERT_TRUE(rehearsal.Until([&] { return arrived == 3; }, 3));
  EXPECT_EQ(order, "012");
  rehearsal.Seconds(1);
  ASSERT_EQ(Items().size(), 1u) << "a later one waits for a touch of its own";
  rehearsal.Tap(rehearsal.PixelOf(Items()[0]->node));
  EXPECT_TRUE(rehearsal.Until([&] { return arrived == 4; }, 3));
}

TEST_F(FlyingItems, EndTheirBurstWithWhateverEndsThem) {
  const auto destroyed = Spawn(2);
  rehearsal.Seconds(.5);
  for (auto* item : Items()) Destroy(item->node);
  rehearsal.Frames(2);
  EXPECT_TRUE(destroyed.Succeeded());

  engine::CancellationSource token;
  const auto cancelled = spawner.Spawn(
      9, [this] { arrived++; }, token);
  rehearsal.Frames(3);
  token.Cancel();
  const size_t count = Items().size();
  rehearsal.Seconds(3);
  EXPECT_TRUE(cancelled.WasCancelled());
  EXPECT_EQ(arrived, int(count)) << "those that are there fly all the same";
}

TEST_F(FlyingItems, StartAtOnceWhenTheyAreToldAgain) {
  Spawn(1);
  rehearsal.Frames(9);
  auto& item = *Items()[0];
  const Vector3 before = item.node.WorldPosition();
  item.MoveToTarget(5);
  rehearsal.Frames(9);
  EXPECT_NE(item.node.WorldPosition(), before);
  EXPECT_EQ(item.node.WorldPosition().z, before.z) << "in its own depth";
}

}  // namespace
}  // namespace minigames::framework
