// Who walks through the corridor, turns where the child taps, and can't wait any longer.
#pragma once

#include "engine/particle_effect.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/go_to_wc/wc_door.h"
#include "minigames/go_to_wc/wc_walk.h"

namespace minigames::go_to_wc {

/// Sits beside a SpaceBox, which feels doors and dead ends, and a ThrownBody.
class WCPlayer : public engine::Component {
 public:
  engine::Event<> onStartMove;    // a tap counted, and it turns
  engine::Event<> onBeginAnswer;  // it has stopped before the next wall
  engine::Event<bool> onArrived;  // true at the door, false at a dead end
  /// Whether it was right, and the wall's table and multiplier.
  engine::Event<bool, int, int> onQuestionAnswered;

  // ---- set by the scene
  engine::Node* cameraRig = nullptr;  // follows the walker until the end; the camera is below it
  engine::Camera* camera = nullptr;
  float moveSpeed = 7;  // units a second
  engine::ParticleEffect* fxFart = nullptr;
  std::shared_ptr<app::AudioEvent> audioWalk, audioFartLose, audioFartWin;

  enum class Mood { Urgent, Fallen, Relieved };
  Mood GetMood() const { return mood; }
  bool IsMoving() const { return isMoving; }
  void SetQuestionsWalks(std::vector<WCWalkQuestion*> to) { questionsWalks = std::move(to); }

  /// Reports the wall that was due as answered wrongly.
  void OnTimeElapsed();
  engine::Task<void> Dead();
  engine::Task<void> GoToToilet();

  void Start() override;

 private:
  engine::Task<void> Begin();
  void SetMoving(bool to);
  void MoveToQuestion();
  void OnPointerUp(engine::Vector2 pos);
  void OnEnter(engine::SpaceBox& other);
  /// It takes no more taps, and the camera stays where it is.
  void End(Mood mood);
  engine::Task<void> Fart();
  engine::Vector3 Ahead(float forward, float right) const;

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::Timer> timer;
  engine::Inject<framework::InputController2D> controller;
  engine::Vector2 cameraOriginPosition;
  bool isMoving = false;
  Mood mood = Mood::Urgent;
  WCDoor* wcDoor = nullptr;
  size_t currentStep = 0;
  std::vector<WCWalkQuestion*> questionsWalks;
};

}  // namespace minigames::go_to_wc
