#include "minigames/u_f_o/u_f_o_game.h"

#include "minigames/framework/answer_generator.h"

namespace minigames::u_f_o {
using engine::Task;

void UFOGame::Start() {
  MultiplicationActivityController::Start();
  auto& physics = Home().Physics();
  physics.gravity = {0, -40};
  physics.IgnoreLayers(UFOKid::layer, UFOKid::layer);
  ufo->onCatchChild.Add(this, &UFOGame::OnCatchChild);
}

Task<bool> UFOGame::Play(engine::Token) {
  const int difficulty = int(Setting().difficulty);
  speechBubble->SetText(engine::Format("{0}", Target()));
  kidCount = kidCounts[difficulty];
  const auto numbers = DrawNumbers();
  for (int number : numbers) {
    kids.push_back(&engine::Instantiate(kidPrefab, *kidParent));
    kids.back()->answer->Init(number);
    kids.back()->Init(kidMoveSpeeds[difficulty]);
  }
  speechBubble->Show(true);
  amountOfCorrectAnswers = std::ranges::count(numbers, Target().Product());
  return playTaskCompletionSource;
}

std::vector<int> UFOGame::DrawNumbers() const {
  const int low = std::max(Target().multiplicand - 1, 1);
  auto numbers = framework::AnswerGenerator::GenerateResultAnswers(
      {.table = Target().multiplier,
       .correctMultipliers = {Target().multiplicand},
       .answerCount = kidCount,
       .minMultRange = low,
       .maxMultRange = low + 2,
       .canRepeatNumber = true});
  // Where all are right there is nothing to find.
  if (std::ranges::count(numbers, Target().Product()) == kidCount) numbers.front()++;
  return numbers;
}

void UFOGame::OnCatchChild(UFOKid& kid) {
  targetKid = &kid;
  kid.Catch();
  std::erase(kids, &kid);
  playTaskCompletionSource.Complete(IsAnswerCorrect());
}

bool UFOGame::IsAnswerCorrect() {
  return targetKid && targetKid->answer->currentValue == Target().Product();
}

Task<void> UFOGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                 std::shared_ptr<PlayFeedbackFlowPatch>) {
  ufo->OnPointerUp({});  // who hangs in the beam when the time is over runs away, too
  if (isAnswerCorrect)
    speechBubble->Show(false);
  else
    speechBubble->WrongAnswerFeedback(Target().Product());
  co_await resultFeedback->ShowResult(isAnswerCorrect, kids);
}

UFOGame::QuestionResults UFOGame::GetResults(bool isCorrect) {
  return {{Target(), float(amountOfCorrectAnswers) / kidCount, isCorrect}};
}

}  // namespace minigames::u_f_o
