// Too many factors stand on the sheet. Rub characters out until the formula is right.
#pragma once

#include "engine/animator.h"
#include "engine/widgets.h"
#include "minigames/eraser/eraser.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::eraser {

/// What happens at the end: the teacher's pen, the sheet that makes room, and the room itself.
class EraserFeedback : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* sheetAnimator = nullptr;                                      // Reveal
  engine::Animator *evaluationAnimator = nullptr, *backgroundAnimator = nullptr;  // Win, Lose
  Eraser* eraser = nullptr;
  std::shared_ptr<app::AudioEvent> winFX, loseFX, writeFX;

  engine::Task<void> Play(bool isRight);

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

class EraserGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  EraserFeedback* feedback = nullptr;
  engine::Node* erasableContainer = nullptr;
  engine::Label* resultText = nullptr;
  std::function<Erasable&(engine::Node& parent, char character)> erasablePrefab;
  int numberOfIntruders = 1;
  float maxCharacterRandomRotation = 8;  // degrees
  float widest = 0;                      // longer formulas get smaller

  EraserGame() { minPotentialMultiplicand = 2; }
  void Awake() override;

  const std::string& Equation() const { return equation; }
  const std::vector<Erasable*>& Erasables() const { return erasables; }
  /// What can still be read: a sign too many, at an end or beside another, doesn't count.
  std::string Remaining() const;

 protected:
  engine::Task<bool> Play(engine::Token) override { return playTask; }
  bool IsAnswerCorrect() override { return isCorrect; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token,
                                  std::shared_ptr<PlayFeedbackFlowPatch>) override;
  QuestionResults GetResults(bool isCorrect) override { return {{Target(), 1 / 3.f, isCorrect}}; }

 private:
  std::vector<Erasable*> Readable() const;
  void Write();
  /// What is left becomes a neat formula.
  void TidyUp();
  void OnErased(std::string value);

  engine::Inject<framework::InputController2D> controller;
  engine::CompletionSource<bool> playTask;
  std::vector<Erasable*> erasables;
  std::string equation;
  bool isCorrect = false, isGameComplete = false;
};

}  // namespace minigames::eraser
