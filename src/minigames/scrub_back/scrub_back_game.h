// An elephant's back wants to be scrubbed, exactly as often as a division says.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/widgets.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/scrub_back/bath.h"

namespace minigames::scrub_back {

/// Swings from side to side as the device is tilted.
class ScrubBackTowel : public engine::Component {
 public:
  engine::Event<> onScrub;  // at the end of each full swing

  // ---- set by the scene
  engine::Vector2 scrubTargetPosition;  // it swings from there to the other side of the middle
  float scrubAngle = 30;                // degrees to either side

  void Start() override { controller->onGyroChanged.Add(this, &ScrubBackTowel::OnGyroChanged); }

 private:
  void OnGyroChanged(engine::Quaternion attitude);

  engine::Inject<framework::GyroscopeController> controller;
  int direction = 0;  // 1 or -1; none before it was first tilted
  float lastAngle = 0;
};

class ScrubBackGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  ScrubBackTowel* towel = nullptr;
  engine::Label *textQuestion = nullptr, *textScrubCount = nullptr;
  engine::Node *successFeedback = nullptr, *failedFeedback = nullptr;
  Elephant* elephant = nullptr;

  void Start() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return playerAnswer == asked.multiplicand; }
  QuestionResults GetResults(bool isCorrect) override;
  core::Multiplication Explained() const override { return asked; }

 private:
  void OnScrub();

  engine::Inject<app::IAudioEventManager> audio;
  core::Multiplication asked;
  int playerAnswer = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only one scrub too many ends it
};

}  // namespace minigames::scrub_back
