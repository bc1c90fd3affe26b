// Both rows of beakers.
#pragma once

#include "minigames/mad_scientist_lab/mad_scientist_baker.h"

namespace minigames::mad_scientist_lab {

class MadScientistBakers : public engine::Component {
 public:
  engine::Event<> onDragBaker;  // in every frame in which one is dragged
  engine::Event<> onDragEnd;    // it was let go, or the time is over

  // ---- set by the scene: the first ones of each row are used
  std::vector<MadScientistBaker*> tableBakers, multiplierBakers;

  void Init(const std::vector<int>& tableNums, const std::vector<int>& multiplierNums);
  void Disable();
  /// All fly away.
  void Explode();

  void Start() override;

 private:
  void OnDrag(engine::Vector3, framework::IDraggable&) { onDragBaker(); }
  void OnLetGo(engine::Vector3, framework::IDraggable&) { onDragEnd(); }
  void OnTimerEnd() { onDragEnd(); }
  void Use(MadScientistBaker& baker, int value, BakerType type);
  std::vector<MadScientistBaker*> All() const;

  engine::Inject<framework::Timer> timer;
};

}  // namespace minigames::mad_scientist_lab
