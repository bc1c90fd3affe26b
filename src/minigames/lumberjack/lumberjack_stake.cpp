#include "minigames/lumberjack/lumberjack_stake.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::lumberjack {

void LumberjackStake::SetupVisual(int index, int table) {
  const int look = std::clamp(index, 0, int(stakes.size()) - 1);
  engine::Instantiate(stakes[look], node).scale = {2, 2, 2};
  node.scale = {1, 1, table * .15f};
  node.position = {0, 0, Lenght() * index - Lenght() / 2.5f};
}

void LumberjackStake::Cut() {
  node.SetParent(Home().root);
  const engine::Vector3 tips{40, 0, 0};  // so that its number faces the child
  rb->Throw({float(engine::random.Integer(0, 2)), float(engine::random.Integer(8, 10)), -6}, tips);
}

}  // namespace minigames::lumberjack
