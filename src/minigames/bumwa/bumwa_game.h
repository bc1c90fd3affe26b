// A quiz: three numbers and a joke. The first tap decides.
#pragma once

#include "minigames/bumwa/bumwa_button.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::bumwa {

struct AnswerAlternative {
  std::string value;
  bool isCorrect;
};

class BumwaGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  std::vector<BumwaButton*> answerButtons;  // one for each alternative
  engine::Label *questionText = nullptr, *feedbackText = nullptr;
  engine::Widget* feedbackSlide = nullptr;  // rests off the screen, and comes to its anchor
  std::vector<engine::LocalizedText> fakeAnswers{
      {"Bumwa", "Onion"},     {"Bumwa", "Sweden"},   {"Bumwa", "Farts"},
      {"Bumwa", "Dentist"},   {"Bumwa", "Yellow"},   {"Bumwa", "Eggplants"},
      {"Bumwa", "Saxophone"}, {"Bumwa", "Dinosaur"}, {"Bumwa", "Beast"}};

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return playerAnswer; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void GenerateButtons();
  void Check(bool isCorrect);
  void LockButtons();

  int correctAnswer = 0, correctMultiplicand = 0;
  bool playerAnswer = false;
  std::vector<AnswerAlternative> alternatives;
  engine::Vector2 cachedFeedbackSlidePosition;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::bumwa
