// Which teeth are bad? Those whose number isn't in the table must come out, and no other.
#pragma once

#include "minigames/dentist/dentist_mouth.h"
#include "minigames/dentist/dentist_result_screen.h"
#include "minigames/framework/applause.h"

namespace minigames::dentist {

class DentistGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  DentistMouth* mouth = nullptr;
  DentistResultScreen* resultScreen = nullptr;  // off until then
  engine::Label* targetTableText = nullptr;
  app::AudioEventPlayer* musicLoopPlayer = nullptr;
  framework::Applause* applause = nullptr;

  void Awake() override { noticeViewDelay = 1800; }  // the horse has come by then
  core::Multiplication Explained() const override {
    return lastRemovedValue > 0 ? FactNear(lastRemovedValue) : Target();
  }

 protected:
  float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) override;
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override;

 private:
  bool IsInTable(int value) const;
  void OnPullTooth(DentistTooth& tooth);
  void AddQuestionResult(bool isCorrect);

  int lastRemovedValue = -1;
  std::vector<DentistTooth*> tooths;  // some gums may hold none
  std::vector<int> toothToPull;
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::dentist
