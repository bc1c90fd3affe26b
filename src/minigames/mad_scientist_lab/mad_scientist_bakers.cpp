#include "minigames/mad_scientist_lab/mad_scientist_bakers.h"

#include "engine/random.h"

namespace minigames::mad_scientist_lab {

std::vector<MadScientistBaker*> MadScientistBakers::All() const {
  auto all = tableBakers;
  all.insert(all.end(), multiplierBakers.begin(), multiplierBakers.end());
  return all;
}

void MadScientistBakers::Start() { timer->onTimerEnd.Add(this, &MadScientistBakers::OnTimerEnd); }

void MadScientistBakers::Init(const std::vector<int>& tableNums,
                              const std::vector<int>& multiplierNums) {
  for (auto* baker : All()) baker->node.Switch(false);
  for (size_t i = 0; i < tableNums.size(); i++)
    Use(*tableBakers[i], tableNums[i], BakerType::Table);
  for (size_t i = 0; i < multiplierNums.size(); i++)
    Use(*multiplierBakers[i], multiplierNums[i], BakerType::Multiplier);
}

void MadScientistBakers::Use(MadScientistBaker& baker, int value, BakerType type) {
  baker.Init(value);
  baker.SetupType(type);
  baker.Draggable().onDrag.Add(this, &MadScientistBakers::OnDrag);
  baker.Draggable().onDragEnd.Add(this, &MadScientistBakers::OnLetGo);
}

void MadScientistBakers::Disable() {
  for (auto* baker : All())
    if (baker->node.IsOn()) baker->Disable();
}

void MadScientistBakers::Explode() {
  const auto view = engine::Camera::MainView();
  const float away = std::max(10.f, view.halfHeight * view.Aspect() + 1);
  for (auto* baker : All()) {
    const float x = baker->CurrentType() == BakerType::Table ? -away : away;
    engine::Tween::WorldPosition(
        baker->node, {x, float(engine::random.Integer(3, 10)), baker->node.WorldPosition().z}, .1f)
        .Named(this);
  }
}

}  // namespace minigames::mad_scientist_lab
