// How much paper do all of them need? It is unrolled sheet by sheet.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/toilet_paper/toilet_paper_result.h"
#include "minigames/toilet_paper/toilet_paper_roll.h"

namespace minigames::toilet_paper {

class ToiletPaperMain : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  ToiletPaperRollSlider* slider = nullptr;
  engine::Label* textQuestion = nullptr;
  ToiletPaperResultScreen* resultScreen = nullptr;

  void Awake() override { noticeViewDelay = 2600; }  // all have got theirs by then

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<bool> PlayTimeout(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return slider->CurrentPaper()->currentValue == correctAnswer; }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  struct Strip {
    int paperCount, value;  // the index of the sheet that it begins with
  };
  Strip SetValues() const;

  int correctAnswer = 0;
  engine::CompletionSource<bool> playTaskCompletionSource;  // only the timer ends the round
};

}  // namespace minigames::toilet_paper
