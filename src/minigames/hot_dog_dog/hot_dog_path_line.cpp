#include "minigames/hot_dog_dog/hot_dog_path_line.h"

#include "engine/random.h"
#include "minigames/framework/geometry_tools.h"

namespace minigames::hot_dog_dog {
using engine::random;
using engine::Tween;

void HotDog::Drop() {
  auto& body = node.Need<engine::Body>();
  body.SetKind(engine::BodyKind::Dynamic);
  body.AddImpulse({float(random.Integer(-5, 5)), float(random.Integer(10, 20))});
  body.SetAngularVelocity(20.f * random.Integer(-30, 30));
}

engine::Task<void> HotDogPathLine::Generate(int table) {
  currentPath = queuePath->GetPath();
  currentTable = table;
  spacing = CreateHotDog(0).BoundsX() - .1f;
  if (spacing < .1f) {
    Destroy(hotDogs.front()->node);
    hotDogs.clear();
    throw engine::InvalidOperationException("Spacing is too close");
  }
  // The dog may eat already, and the queue moves on.
  for (co_await engine::Delay(.1); spacing * hotDogs.size() < currentPath->Length();
       co_await engine::Delay(.1))
    CreateHotDog(spacing * hotDogs.size());
}

float HotDogPathLine::AngleAt(float dist) const {
  return framework::LookAt2DTool::LookAt2D(currentPath->GetDirectionAtDistance(dist));
}

HotDog& HotDogPathLine::CreateHotDog(float dist) {
  auto& hotDog = engine::Instantiate(hotDogPrefab, *holder);
  hotDog.node.SetWorldPosition(currentPath->GetPointAtDistance(dist));
  hotDog.node.rotation = engine::Quaternion::Euler(0, 0, AngleAt(dist));
  hotDog.Init(currentTable);
  hotDogs.push_back(&hotDog);
  return hotDog;
}

void HotDogPathLine::DoggyOnBite() {
  if (hotDogs.empty()) return;
  Destroy(hotDogs.front()->node);
  hotDogs.pop_front();
  for (size_t i = 0; i < hotDogs.size(); i++) {
    engine::Node& next = hotDogs[i]->node;
    Tween::WorldPosition(next, currentPath->GetPointAtDistance(spacing * i), .15f);
    Tween::Rotation(next, {0, 0, AngleAt(spacing * i)}, .15f);
  }
  CreateHotDog(spacing * hotDogs.size());
}

void HotDogPathLine::DropHotDogs() {
  for (auto* hotDog : hotDogs) {
    Tween::KillAll(&hotDog->node);
    hotDog->Drop();
  }
}

}  // namespace minigames::hot_dog_dog
