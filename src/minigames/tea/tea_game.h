// How often must the pot pour until the cup holds what the queen wants?
#pragma once

#include "app/audio/audio_event_player.h"
#include "minigames/framework/applause.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/tea/tea_pot.h"
#include "minigames/tea/tea_queen.h"
#include "minigames/tea/tea_ruler.h"

namespace minigames::tea {

class TeaMain : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  TeaQueen* queen = nullptr;
  TeaBag* teaBag = nullptr;
  TeaPot* teaPot = nullptr;
  TeaCup* teaCup = nullptr;
  TeaRuler* teaRuler = nullptr;
  app::AudioEventPlayer* audioEventPlayer = nullptr;          // the music
  std::vector<std::shared_ptr<app::AudioEvent>> audioEvents;  // drumroll, right, wrong
  engine::Picture* flashOverlay = nullptr;
  engine::Node* gameRect = nullptr;
  engine::Picture* backgroundImage = nullptr;
  app::look::FormulaView* formula = nullptr;
  framework::Applause* applause = nullptr;

  int MaxTea() const { return maxTea; }

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return teaCup->TeaInCup() == correctAnswer; }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void Clicked(engine::Vector2 position);
  void ScreenFeedback();

  engine::Inject<framework::InputController2D> controller;
  engine::Inject<app::IAudioEventManager> audioEventManager;
  int maxTea = 0, correctAnswer = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the timer ends the round
};

}  // namespace minigames::tea
