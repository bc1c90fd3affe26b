// How many people came by train? Each wagon brings as many.
#pragma once

#include "app/audio/audio_event_player.h"
#include "minigames/framework/applause.h"
#include "minigames/framework/keypad/numerical_input_multiplexer.h"
#include "minigames/train/ai_train.h"
#include "minigames/train/hand_counter_animation.h"
#include "minigames/train/train_station.h"

namespace minigames::train {

class TrainGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  AITrain* train = nullptr;
  TrainStation* station = nullptr;
  TrainStationPeoples* stationPeoples = nullptr;
  HandCounterAnimation* handCounterAnimation = nullptr;
  std::array<float, 3> trainSpeeds{};  // by difficulty
  std::shared_ptr<app::AudioEvent> audioInputDown, audioAmbiance, audioTrainMove, audioWin,
      audioLose;
  app::AudioEventPlayer* musicLoopPlayer = nullptr;
  framework::Applause* applause = nullptr;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// The train passes. Then the child may type.
  engine::Task<void> PlayBeforeTimer(engine::Token cancellation) override;
  /// All are counted before the answer is told.
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  /// What stands on the pad counts, also when the time is over.
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  engine::Task<void> RequestInput();
  void NumericalInputDown(unsigned) { audioManager->Play(*audioInputDown); }

  engine::Inject<framework::NumericalInputMultiplexer> inputMultiplexer;
  engine::Inject<app::IAudioEventManager> audioManager;
  framework::NumericalInput<unsigned>* currentInput = nullptr;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::train
