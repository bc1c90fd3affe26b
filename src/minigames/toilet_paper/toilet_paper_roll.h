// A roll whose sheets are counted. The finger pulls it down to unroll it, or flicks it.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/physics.h"
#include "engine/tween.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/toilet_paper/bathroom.h"

namespace minigames::toilet_paper {

/// One sheet. It shows its number only while it is the one that counts.
class ToiletPaper : public framework::MultAnswer3DBase {
 public:
  SheetPicture* image = nullptr;  // set by the scene

  /// From one sheet to the next.
  float Size() const { return (sheetSize.height - 2) / engine::Picture::perWorldUnit; }
  void SetFirstSheetVisual() { image->isFirst = true; }
  void SetSelected(bool selected);
  void Awake() override { textValue->color.alpha = 0; }
};

class ToiletPaperRollSlider : public engine::Component {
 public:
  engine::Event<float> onSlidePaperProgress;  // from 0 to 1, whenever another sheet counts
  engine::Event<float> onSlidePaperForce;     // each step, in units

  // ---- set by the scene
  ToiletPaper& (*toiletPaperPrefab)(engine::Node& parent) = nullptr;
  engine::Node* paperParent = nullptr;  // moves with all sheets
  engine::Collider* dragCollider = nullptr;
  engine::Node* currentPaperCheckPoint = nullptr;
  float minScrollMagnitude = 40, forceMultiplier = .2f, weakenForceSpeed = 1;  // of a flick
  std::shared_ptr<app::AudioEvent> audioRoll;

  const ToiletPaper* CurrentPaper() const { return currentPaper; }
  /// The sheet of this index lies at the check point.
  void Init(int length, int startValue);
  void SlidePaper(float dragLength);
  void StopRollPaper();

  void Start() override;
  void Update() override;

 private:
  void DragStart(engine::Vector2 position);
  void Dragging(engine::Vector2 position);
  void DragEnd(engine::Vector2 position, engine::Vector2 force, float magnitude);
  void CheckCurrentPaper();
  engine::Task<void> PlayRollSound();

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  std::vector<ToiletPaper*> papers;  // the first is sheet 1
  ToiletPaper* currentPaper = nullptr;
  float totalLength = 0, lastYPoint = 0;
  bool isDraggingPaper = false;
  struct Flick {
    float force = 0, weakness = 1;
    double nextStep = 0;
  };
  std::optional<Flick> flick;
  app::IAudioEventManager::Instance lastInstance;
};

/// The roll gets thinner, and shakes while it turns. So does who holds it.
struct ToiletPaperRoll : engine::Component {
  // ---- set by the scene
  ToiletPaperRollSlider* slider = nullptr;
  RollPicture* picture = nullptr;
  engine::Node* hand = nullptr;

  void Awake() override;

 private:
  void OnSlidePaperForce(float step);
};

}  // namespace minigames::toilet_paper
