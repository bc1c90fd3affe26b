// What is 3 x 4? One of four buttons knows it; some of the others are only joking.
#pragma once

#include "app/audio/audio_event_player.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/gameshow_quiz/enviromental_feedback.h"
#include "minigames/gameshow_quiz/gameshow_button.h"

namespace minigames::gameshow_quiz {

struct AnswerAlternative {
  std::string value;
  bool isCorrect = false;
};

class GameshowQuizMain : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  std::vector<GameshowButton*> answerButtons;  // four
  EnviromentalFeedback* enviromentalFeedback = nullptr;
  engine::Label* questionText = nullptr;
  app::AudioEventPlayer* backgroundPlayer = nullptr;
  engine::LocalizedText fakeLocalizedString;  // a joke by its number
  static constexpr int jokeCount = 7;

  void Awake() override { noticeViewDelay = 2800; }  // the host has fallen by then

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return answerCorrect; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void SetupDifficulty() { fakeAnswersCount = 2 - int(Setting().difficulty); }
  void GenerateAlternatives();
  void AddJokes();
  /// Only the first answer counts.
  void CheckAnswer(bool isCorrect);

  bool answerCorrect = false, answerGiven = false;
  int fakeAnswersCount = 0;
  std::vector<AnswerAlternative> answerAlternatives;  // as the buttons show them
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::gameshow_quiz
