// As many bottles as the table says, on one tray. It rides the belt, and falls into the van.
#pragma once

#include "engine/physics.h"
#include "engine/widgets.h"

namespace minigames::milk_factory {

class MilkGroup : public engine::Component, public engine::IContact {
 public:
  engine::Event<MilkGroup&> onDrop;  // it leaves the belt

  // ---- set by the scene; lengths in the units of what is drawn
  engine::Node& (*milkPrefab)(engine::Node& parent) = nullptr;
  engine::Node* milkParent = nullptr;
  engine::Vector2 milkDistance;  // in a row, and between rows
  engine::Label* textValue = nullptr;
  engine::Picture* tray = nullptr;
  engine::Collider* collider = nullptr;  // one unit wide: its node stretches it

  float YSize() const { return ySize; }
  bool InBox() const { return inBox; }
  void Init(int value);
  void Move(float speed);

  void FixedUpdate() override;
  void OnContactEnter(engine::Collider& other) override;
  void OnContactExit(engine::Collider& other) override;

 private:
  float ySize = 0;
  bool inBox = false;
};

/// Counts what lands in it, while it is enabled.
class MilkFactoryBox : public engine::Component {
 public:
  engine::Event<> onAddMilk;

  // ---- set by the scene
  engine::Label* textValue = nullptr;
  engine::Node* valueObject = nullptr;  // the badge with the count

  int Value() const { return value; }
  void AddGroup(MilkGroup& milkGroup);

  void Start() override;

 private:
  int value = 0;
  std::vector<MilkGroup*> milkGroups;
};

}  // namespace minigames::milk_factory
