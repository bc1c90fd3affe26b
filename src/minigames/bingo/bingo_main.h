// Who finds all multiples on a card? The first ones are circled already, the child goes on.
#pragma once

#include "minigames/bingo/bingo_card.h"
#include "minigames/bingo/bingo_validator.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::bingo {

class BingoMain : public framework::MultiplicationActivityController {
 public:
  /// When circles alone end the round. The timer always does.
  enum class AutoValidateOption {
    Disable,
    Enable,                // as many are circled as there are multiples
    EnableOnCorrectAnswer  // and these are the right ones
  };

  // ---- set by the scene
  int preselectedAmount = 2;  // at least so many are circled at the start
  BingoCard* bingoCard = nullptr;
  BingoSelected* bingoSelected = nullptr;  // of that card
  BingoValidator* bingoValidator = nullptr;
  engine::Label *cardText = nullptr, *feedbackCardText = nullptr;
  float additionalTimePerStep = 3.25f;  // seconds
  AutoValidateOption autoValidate = AutoValidateOption::Enable;
  std::shared_ptr<app::AudioEvent> selectFX, removeFX;

  const std::vector<int>& CorrectNumbers() const { return correctNumbers; }
  bool CanSelect() const { return selectedNumbers.size() < correctNumbers.size(); }
  /// A tap has circled this number, or taken its circle away.
  void AddSelectedNumber(int number);

 protected:
  /// More for each number to circle.
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return selectedNumbers == correctNumbers; }
  QuestionResults GetResults(bool isCorrect) override;
  std::string GetExplanationMessage() override;

 private:
  void AdjustPreSelectedAmountAndLastGridMultiplicand(int multiplicand);
  void GenerateCorrectNumbers(int table);
  void ChangeRoom(bool isCorrect);
  void EndPlayTask();

  engine::Inject<app::IAudioEventManager> audio;
  std::vector<int> correctNumbers, selectedNumbers;  // ascending
  int step = 0;                                      // how many the child has to circle
  int lastMultiplicand = 0;                          // the card ends with this multiple
  engine::CompletionSource<bool> playTask;
};

}  // namespace minigames::bingo
