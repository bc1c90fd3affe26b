// What becomes of each step: the goat leaps, the camera follows, and the river has the last word.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/camera.h"
#include "minigames/bridge/plank.h"

namespace minigames::bridge {

class BridgeFeedback : public engine::Component {
 public:
  /// The goat has landed on a plank that holds, and what a finger points at moves no more.
  engine::Event<> onReady;

  // ---- set by the scene
  engine::Node* plankContainer = nullptr;
  engine::Node *character = nullptr, *characterSprite = nullptr;
  engine::Animator* characterAnimator = nullptr;  // knows "Fall" and "Win"
  engine::Camera *camera = nullptr, *foregroundCamera = nullptr;
  engine::Node *winScreen = nullptr, *loseScreen = nullptr;
  const Plank* goalPlank = nullptr;
  engine::Node* hint = nullptr;  // until the first step
  std::shared_ptr<app::AudioEvent> stepSound, fallSound, winSound, loseSound;

  void Initialize(int currentTable);
  engine::Task<void> MoveCamera(const Plank& plank);
  engine::Task<void> WinAnimation();
  engine::Task<void> LoseAnimation();

 private:
  void PlaceCameras();
  /// Where the number stands that comes after this one in the table.
  engine::Vector3 NextNumber(int value) const;
  engine::Task<void> StepTo(Plank& plank);
  engine::Task<void> Show(engine::Node& screen);

  engine::Inject<app::IAudioEventManager> audio;
  std::vector<Plank*> planks;  // by their values
  int currentTable = 0;
  float orthographicWidth = 30, cameraShiftRatio = 1;
  float limitBeforeCameraShift = 0;  // the camera follows whoever is beyond
};

}  // namespace minigames::bridge
