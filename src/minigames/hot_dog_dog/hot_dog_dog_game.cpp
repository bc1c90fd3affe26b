#include "minigames/hot_dog_dog/hot_dog_dog_game.h"

namespace minigames::hot_dog_dog {
using engine::Task;

void HotDogGame::Awake() {
  Home().Physics().gravity = {0, -30};
  doggy->onBite.Add(this, &HotDogGame::DoggyOnBite);
}

float HotDogGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  constexpr float parts[] = {1, .85f, .75f};
  return MultiplicationActivityController::GetTimer(speed, difficulty) * parts[int(difficulty)];
}

Task<bool> HotDogGame::Play(engine::Token cancellation) {
  playTaskCompletionSource = {};
  biteCount = 0;
  correctAnswer = Target().Product();
  formula->text = engine::Format("{0}={1}x", correctAnswer, Target().multiplier);
  queueForms = engine::Delay(.5, cancellation);
  pathLine->Generate(Target().multiplier);
  doggy->Init(correctAnswer);
  return playTaskCompletionSource;
}

void HotDogGame::HideCount() {
  for (auto* bubble : speechBubbleParent->FindAllBelow<HotDogSpeechBubble>()) bubble->Kill();
}

void HotDogGame::DoggyOnBite() {
  biteCount++;
  if (biteCount * Target().multiplier > correctAnswer) {
    playTaskCompletionSource.Complete(IsAnswerCorrect());
    return;
  }
  HideCount();
  engine::Instantiate(speechBubblePrefab, *speechBubbleParent).Init(biteCount);
}

Task<void> HotDogGame::PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                    std::shared_ptr<PlayFeedbackFlowPatch>) {
  doggy->onBite.Remove(this, &HotDogGame::DoggyOnBite);
  formula->answer = std::to_string(Target().multiplicand);
  HideCount();
  doggy->ShowResultFeedback(isAnswerCorrect);
  resultFeedback->Play(isAnswerCorrect);
  return engine::Delay(isAnswerCorrect ? 1 : 0, cancellation);
}

HotDogGame::QuestionResults HotDogGame::GetResults(bool) {
  return {{Target(), .1f / Chances().probabilityModifier, IsAnswerCorrect()}};
}

}  // namespace minigames::hot_dog_dog
