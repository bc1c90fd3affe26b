// Which two numbers make the product? Each arm points at one of them.
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/pointy_fingers/feedback_controller.h"
#include "minigames/pointy_fingers/pointy_fingers_arm.h"

namespace minigames::pointy_fingers {

class PointyFingersMain : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  std::array<PointyFingersArm*, 2> arms{};  // the left one first, as all that there are two of
  std::array<std::vector<PointyFingersNumber*>, 2> numberCircles;
  FeedbackController* feedbackController = nullptr;
  Head* characterHead = nullptr;
  engine::Label* taskText = nullptr;
  SignFace* taskFace = nullptr;  // in its place at the end

  void Awake() override;
  void Start() override;
  void OnDestroy() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void GenerateNumberCircle(int side, int correct);
  void DragStart(engine::Vector2 position);
  void Dragging(engine::Vector2 position);
  void DragEnd(engine::Vector2, engine::Vector2, float);

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audioManager;
  PointyFingersArm* selectedArm = nullptr;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the timer ends the round
};

}  // namespace minigames::pointy_fingers
