// The mask on its elastic band: the band's width stands for a number from 1 to 10.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/ease.h"
#include "engine/physics.h"
#include "engine/widgets.h"
#include "minigames/framework/draggable.h"

namespace minigames::wear_mask {

/// The band is held at this node and reaches from there to the left.
class WearMaskMask : public engine::Component {
 public:
  engine::Event<> onDragEnd;  // the handle was let go; a mere tap on it is no answer

  // ---- set by the scene
  framework::DraggableBase* dragTarget = nullptr;
  engine::Node *mask = nullptr, *rope = nullptr;
  engine::Picture* ropeSpriteRenderer = nullptr;
  float maxScale = 3.25f;  // of the band at 10
  float maskCenter = .4f;  // where the mask sits, as a part of the band's width
  engine::Label* textValue = nullptr;
  std::shared_ptr<app::AudioEvent> audioChangeValue;
  engine::Animator* animator = nullptr;  // plays while nobody has touched the band

  int Value() const { return value; }
  void SetValue(int to) { value = to; }
  /// Nothing changes it from here on.
  void Freeze() { canDrag = false; }
  void ResultFeedback(bool correct);

  void Awake() override;

 private:
  void OnDragBegin(engine::Vector3 pos, framework::IDraggable& handle);
  void OnDrag(engine::Vector3 pos, framework::IDraggable& handle);
  void OnDragTargetEnd(engine::Vector3 pos, framework::IDraggable& handle);
  void UpdateValue();
  float RopeWidth() const { return ropeSpriteRenderer->WorldSize().width; }
  void RelaxRope(float seconds, engine::Ease ease);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Body* rb = nullptr;
  int value = 1;
  float startDist = 0, defaultScale = 0, defaultSpriteBounds = 0, eachNumberScale = 0;
  static constexpr float leastPull = .15f;
  bool isPulled = false;
  bool canDrag = true;
};

}  // namespace minigames::wear_mask
