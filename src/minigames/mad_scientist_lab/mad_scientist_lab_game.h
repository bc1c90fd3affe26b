// Which two potions make the number? The flask shows what comes of them, with a bang.
#pragma once

#include "app/audio/audio_event_player.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/mad_scientist_lab/mad_scientist.h"

namespace minigames::mad_scientist_lab {

class MadScientistGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  MadScientistBakers* bakers = nullptr;
  MadScientistBakerResult* bakerResult = nullptr;
  MadScientist* madScientist = nullptr;
  app::look::FormulaView* textCorrectAnswer = nullptr;
  MadScientistAnimator* animator = nullptr;
  app::AudioEventPlayer* bgmPlayer = nullptr;
  std::shared_ptr<app::AudioEvent> audioAmbient;

  void Start() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return bakerResult->CurrentValue() == correctAnswer; }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  std::vector<int> DrawMultipliers() const;
  void OnBakerFilled() { Explode(); }
  engine::Task<void> Explode();

  engine::Inject<app::IAudioEventManager> audioManager;
  int tableBakerCount = 0, multiplierBakerCount = 0;
  int correctAnswer = 0;
  bool isFilled = false, isOver = false;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::mad_scientist_lab
