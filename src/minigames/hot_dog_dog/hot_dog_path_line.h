// The hot dogs that queue up before the dog. Each is worth the table.
#pragma once

#include <deque>

#include "engine/bezier_path.h"
#include "engine/physics.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/hot_dog_dog/hot_dog_doggy.h"

namespace minigames::hot_dog_dog {

class HotDog : public framework::MultAnswer3DBase {
 public:
  engine::Picture* renderer = nullptr;  // set by the scene

  float BoundsX() const { return renderer->WorldSize().width; }
  /// Up into the air, and down.
  void Drop();
};

class HotDogPathLine : public engine::Component {
 public:
  // ---- set by the scene
  HotDogDoggy* doggy = nullptr;
  engine::PathCreator* queuePath = nullptr;  // from the dog's mouth on
  engine::Node* hotDogStartPoint = nullptr;
  HotDog& (*hotDogPrefab)(engine::Node& parent) = nullptr;
  engine::Node* holder = nullptr;

  const std::deque<HotDog*>& HotDogs() const { return hotDogs; }
  /// One after the other, until the path is full.
  engine::Task<void> Generate(int table);
  void DropHotDogs();

  void Awake() override { node.SetWorldPosition(hotDogStartPoint->WorldPosition()); }
  void Start() override { doggy->onBite.Add(this, &HotDogPathLine::DoggyOnBite); }

 private:
  HotDog& CreateHotDog(float dist);
  void DoggyOnBite();
  float AngleAt(float dist) const;

  std::optional<engine::VertexPath> currentPath;
  int currentTable = 0;
  std::deque<HotDog*> hotDogs;  // the next to be eaten first
  float spacing = 0;
};

}  // namespace minigames::hot_dog_dog
