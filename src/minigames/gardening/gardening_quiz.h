// So many sunflowers in a row, so many rows: how much water do they need?
#pragma once

#include "minigames/framework/applause.h"
#include "minigames/gardening/gardening_game_base.h"
#include "minigames/gardening/gardening_quiz_result_feedback.h"

namespace minigames::gardening {

class GardeningQuiz : public GardeningGameBase {
 public:
  // ---- set by the scene
  GardeningWaterBar* waterBar = nullptr;
  GardeningQuizResultFeedback* resultFeedback = nullptr;
  app::look::FormulaView* formula = nullptr;
  framework::Applause* applause = nullptr;

  void Awake() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override { return waterBar->Value() == correctAnswer; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;

 private:
  engine::Task<void> PresetPatch(engine::Token cancellation);
  void WaterBarPumpFinished();
};

}  // namespace minigames::gardening
