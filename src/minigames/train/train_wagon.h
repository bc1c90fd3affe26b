// A wagon with its number and so many riders, who get off at the station.
#pragma once

#include "engine/physics.h"
#include "engine/widgets.h"

namespace minigames::train {

/// Makes its node bob along. Whatever has one knocks people over.
struct TrainWagonAnimation : engine::Component {
  void Start() override;
};

class TrainWagon : public engine::Component, public engine::ITrigger {
 public:
  // ---- set by the template
  std::function<engine::Node&(engine::Node& parent)> childPrefab;  // one rider
  engine::Node* childGrid = nullptr;  // the middle of the floor on which they stand
  engine::Size gridSize;
  engine::Node* upperDeck = nullptr;  // for a second row
  engine::Label* textTable = nullptr;

  std::vector<engine::Node*> childs;

  void Init(int table);
  void OnTriggerEnter(engine::Collider& other) override;
};

}  // namespace minigames::train
