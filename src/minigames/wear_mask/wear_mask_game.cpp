#include "minigames/wear_mask/wear_mask_game.h"

namespace minigames::wear_mask {

engine::Task<bool> WearMaskGame::Play(engine::Token) {
  playTaskCompletionSource = {};
  textFormula->text = engine::Format("{0}/{1}=", Target().Product(), Target().multiplier);
  mask->onDragEnd.Add(this, &WearMaskGame::PlayTaskComplete);
  return playTaskCompletionSource;
}

void WearMaskGame::PlayTaskComplete() { playTaskCompletionSource.Complete(IsAnswerCorrect()); }

engine::Task<void> WearMaskGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                              std::shared_ptr<PlayFeedbackFlowPatch>) {
  mask->Freeze();  // what was judged is what is recorded
  face->ResultFeedback(Target().multiplicand, isAnswerCorrect);
  mask->ResultFeedback(isAnswerCorrect);
  resultScreen->Show(isAnswerCorrect);
  co_return;
}

WearMaskGame::QuestionResults WearMaskGame::GetResults(bool) {
  return {{Target(), .1f, IsAnswerCorrect()}};
}

}  // namespace minigames::wear_mask
