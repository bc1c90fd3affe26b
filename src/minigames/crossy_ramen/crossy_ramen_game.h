// Which number comes next in the table? A dumpling hops on it, across the soup.
#pragma once

#include "minigames/crossy_ramen/crossy_ramen_platforms.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::crossy_ramen {

class CrossyRamenGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  engine::Label* textStarMultiplier = nullptr;  // where it begins
  CrossyRamenPlatforms* platforms = nullptr;
  CrossyRamenPlayer* player = nullptr;
  std::shared_ptr<app::AudioEvent> audioAmbient;
  float eachPlatformTimer = 1.5f;  // seconds

  void Start() override;
  void OnDestroy() override;

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override;

 private:
  void OnPointerDown(engine::Vector2 position) { platforms->Touch(position); }
  void OnTouchPlatform(JumpPlatform& platform);
  void OnMissPlatform() { playTaskCompletionSource.Complete(IsAnswerCorrect()); }

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<framework::InputController2D> controller;
  int startMultiplicand = 0, targetMultiplicand = 0;
  float goodAnswerProbability = 0;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::crossy_ramen
