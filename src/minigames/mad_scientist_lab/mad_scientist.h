// The scientist: its faces, its eyes that follow the potions, and what the explosion does to it.
#pragma once

#include "engine/animator.h"
#include "minigames/mad_scientist_lab/mad_scientist_baker_result.h"
#include "minigames/mad_scientist_lab/mad_scientist_bakers.h"

namespace minigames::mad_scientist_lab {

class MadScientist : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* defaultSprite = nullptr;
  engine::Animator* defaultAnimator = nullptr;  // knows "exited"
  engine::Node* successSprite = nullptr;
  std::vector<engine::Node*> failedSprites;
  std::shared_ptr<app::AudioEvent> audioWin, audioLose;

  void Start() override;
  void Exited(float duration, float strength);
  void ResultFeedback(bool correct);

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

class MadScientistEye : public engine::Component {
 public:
  // ---- set by the scene
  MadScientistBakers* bakers = nullptr;
  float radius = 0;
  engine::Vector3 centerPoint;

  void Start() override;

 private:
  void MoveEye();
  void ResetEye();
  engine::Vector3 defaultPos;
};

class MadScientistWinkAnimation : public engine::Component {
 public:
  engine::Node* winkSprite = nullptr;  // set by the scene
  void Start() override { Wink(); }

 private:
  engine::Task<void> Wink();
};

/// Everything trembles, ever more, and then it goes boom.
class MadScientistAnimator : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* canvasRoot = nullptr;
  MadScientist* madScientist = nullptr;
  MadScientistBakerResult* bakerResult = nullptr;
  MadScientistBakers* bakers = nullptr;
  engine::Animator* boomAnimator = nullptr;  // off until then
  std::shared_ptr<app::AudioEvent> audioEarthQuake, audioExplode;
  float resultDuration = 1.5f;  // seconds of trembling

  engine::Task<void> ResultFeedbackAsync();

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::mad_scientist_lab
