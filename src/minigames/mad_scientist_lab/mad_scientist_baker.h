// A beaker with a potion that is worth its number. The child drags it to the flask, and it pours.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/particle_effect.h"
#include "engine/tween.h"
#include "minigames/framework/draggable.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/mad_scientist_lab/laboratory.h"

namespace minigames::mad_scientist_lab {

class MadScientistBakerResult;

enum class BakerType { Table, Multiplier };

class MadScientistBaker : public framework::MultAnswerBase, public engine::ITrigger {
 public:
  engine::Event<float> onPourPotion;  // it begins to flow, for so many seconds

  // ---- set by the scene
  framework::DraggableGraphicRaycast* draggable = nullptr;
  engine::Picture* imageShadow = nullptr;
  Potion* imageFill = nullptr;
  engine::ParticleEffect* fxPour = nullptr;
  engine::Vector2 pourTargetPosition;
  std::shared_ptr<app::AudioEvent> audioGrab, audioPour;

  framework::IDraggable& Draggable() const { return *draggable; }
  BakerType CurrentType() const { return type; }
  engine::Color LiquidColor() const { return liquidColor; }

  void Init(int value) override;
  void SetupType(BakerType to);
  /// Nobody drags it any more.
  void Disable();
  void ResetToDefaultParent();

  void Awake() override;
  void OnTriggerEnter(engine::Collider& other) override;
  void OnTriggerExit(engine::Collider& other) override;

 private:
  void OnDragBegin(engine::Vector3, framework::IDraggable&);
  void OnDragEnd(engine::Vector3, framework::IDraggable&);
  engine::Task<void> Pour();

  engine::Inject<app::IAudioEventManager> audioManager;
  BakerType type = BakerType::Table;
  engine::Color liquidColor;
  engine::Vector3 defaultPosition;
  size_t defaultSiblingIndex = 0;
  MadScientistBakerResult* touchedBakerResult = nullptr;
  bool isPouring = false;  // and no finger moves it
};

}  // namespace minigames::mad_scientist_lab
