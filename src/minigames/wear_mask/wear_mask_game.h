// How wide must the mask be for 12/3? Pull the band until it shows the number, and let go.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/wear_mask/wear_mask_face.h"
#include "minigames/wear_mask/wear_mask_mask.h"
#include "minigames/wear_mask/wear_mask_result_screen.h"

namespace minigames::wear_mask {

class WearMaskGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  WearMaskMask* mask = nullptr;
  WearMaskFace* face = nullptr;
  WearMaskResultScreen* resultScreen = nullptr;
  app::look::FormulaView* textFormula = nullptr;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return mask->Value() == Target().multiplicand; }
  QuestionResults GetResults(bool isCorrect) override;

 private:
  void PlayTaskComplete();

  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::wear_mask
