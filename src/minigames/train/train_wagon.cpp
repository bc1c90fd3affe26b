#include "minigames/train/train_wagon.h"

#include "engine/random.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/train/train_station.h"

namespace minigames::train {
using engine::Tween;

void TrainWagonAnimation::Start() {
  Tween::PunchPosition(node, {0, 2, 0}, .2f, {.vibrato = 10, .elasticity = 1})
      .Loops(Tween::forever)
      .After(engine::random.Float(0, .1f));
}

void TrainWagon::Init(int table) {
  textTable->text = std::to_string(table);
  const int columns = table < 4 ? table : std::min((table + 1) / 2, 6), rows = table < 4 ? 1 : 2;
  const engine::Size cell{gridSize.width / columns, gridSize.height / rows};
  upperDeck->Switch(rows > 1);
  const float side = cell.width < 10 ? 10 : std::min(cell.width, cell.height);
  for (int i = 0; i < table; i++) {
    auto& child = engine::Instantiate(childPrefab, *childGrid);
    child.position = {cell.width * (i % columns - (columns - 1) / 2.f),
                      cell.height * (rows - 1 - i / columns)};
    child.scale = engine::Vector3(1, 1, 1) * side;
    childs.push_back(&child);
  }
}

/// They hop through the station's door.
void TrainWagon::OnTriggerEnter(engine::Collider& other) {
  auto* door = other.node.Find<TrainStationCollider>();
  if (!door) return;
  for (auto* child : std::exchange(childs, {})) {
    child->SetParent(door->node);
    Tween::Scale(*child, child->scale * .6f, .3f);
    Tween::Jump(*child, {}, 70, 1, .3f).OnComplete([child] { Destroy(*child); });
  }
  door->AddTrainCount();
}

}  // namespace minigames::train
