#include "minigames/milk_factory/milk_group.h"

#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/milk_factory/milk_factory_rolling_belt.h"

namespace minigames::milk_factory {
using engine::Tween;

constexpr float unit = 1 / engine::Picture::perWorldUnit;

/// Rows go down, each a little to the left, so that all can be counted.
void MilkGroup::Init(int value) {
  const int wide = value >= 6 ? 3 : 2;
  const auto [dx, dy] = milkDistance;
  for (int i = 0; i < value; i++) {
    const int row = i / wide, place = i % wide;
    engine::Node& bottle = engine::Instantiate(milkPrefab, *milkParent);
    bottle.position = engine::Vector3(dx * place - dx / 5 * row, -dy * row - dy / 7 * place) * unit;
  }
  const int rows = (value + wide - 1) / wide;
  ySize = dy / 7 * wide + dy * rows;
  milkParent->position = engine::Vector3(-.5f * wide * dx, ySize) * unit;
  tray->size.width = dx * wide + 26;
  collider->node.scale.x = tray->size.width;
  textValue->text = std::to_string(value);
}

void MilkGroup::Move(float speed) { node.position.x += speed * float(engine::loop.delta); }

void MilkGroup::OnContactExit(engine::Collider& other) {
  if (inBox || !other.node.Find<MilkFactoryRollingBelt>()) return;
  onDrop(*this);
  node.Need<engine::Body>().AddImpulse({3, 0});
}

void MilkGroup::OnContactEnter(engine::Collider& other) {
  auto* box = other.node.Find<MilkFactoryBox>();
  if (const auto* below = other.node.FindAbove<MilkGroup>(); below && below->inBox)
    box = below->node.Parent()->Find<MilkFactoryBox>();
  if (!box) return;
  inBox = true;
  box->AddGroup(*this);
}

void MilkGroup::FixedUpdate() {
  auto& body = node.Need<engine::Body>();
  if (!inBox || body.Kind() == engine::BodyKind::Kinematic || std::abs(body.Velocity().x) > .5f)
    return;
  body.SetVelocity({});
  body.SetKind(engine::BodyKind::Kinematic);
}

// ---------------------------------------------------------------- the box

void MilkFactoryBox::Start() {
  textValue->text = std::to_string(value);
  valueObject->scale = {};
}

void MilkFactoryBox::AddGroup(MilkGroup& milkGroup) {
  if (!IsOn() || std::ranges::count(milkGroups, &milkGroup)) return;
  milkGroups.push_back(&milkGroup);
  milkGroup.node.SetParent(node);
  value++;
  Tween::Scale(*valueObject, 1, .1f);
  Tween::Value(*valueObject, valueObject->position.y,
               milkGroup.node.position.y + (milkGroup.YSize() + 10) * unit, .1f);
  textValue->text = std::to_string(value);
  onAddMilk();
}

}  // namespace minigames::milk_factory
