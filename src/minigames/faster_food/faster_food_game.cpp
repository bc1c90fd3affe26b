#include "minigames/faster_food/faster_food_game.h"

#include "engine/random.h"

namespace minigames::faster_food {
using core::ActivityDifficulty;
using engine::Node;

void FasterFoodMain::Awake() {
  noticeViewDelay = 1800;  // first one sees who got too much
  const auto [cats, each] = Target();
  const bool isInRows = Setting().difficulty == ActivityDifficulty::Easy;
  const int cells = isInRows ? Target().Product() : std::max(maxFoodAmount, Target().Product());
  const int columns = !isInRows ? Counter::columns : cats == 5 && each < 5 ? cats : each;
  counter->Seat(cats, columns, (cells + columns - 1) / columns);
}

float FasterFoodMain::GetTimer(core::ActivitySpeed speed, ActivityDifficulty difficulty) {
  const float factor = difficulty == ActivityDifficulty::Easy ? 0 : 1 + .5f * (float(speed) - 1);
  const float filled = float(Target().Product()) / maxFoodAmount;
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         factor * maxAdditionalTime * additionalTimeFunction.At(filled);
}

// ---------------------------------------------------------------- the board

engine::Task<bool> FasterFoodMain::Play(engine::Token) {
  playTaskCompletionSource = {};
  currentFactor = Target().multiplicand;
  correctAnswer = Target().Product();
  ArrangeSeats();
  for (int i = 0; i < Target().multiplier; i++) AddCharacter(*seats[i]);
  player->Init(*this, characterList);
  checkoutMachine->Init(correctAnswer);
  for (int i = 0; i < correctAnswer; i++)
    foodList.push_back(&engine::Instantiate(foodPrefab, counter->Tray()));
  InitFood();
  if (Setting().difficulty != ActivityDifficulty::Easy) ArrangeFood();
  if (Setting().difficulty == ActivityDifficulty::Hard)
    for (auto* bubble : speechBubbles) bubble->node.Switch(false);
  return playTaskCompletionSource;
}

void FasterFoodMain::ArrangeSeats() {
  const int count = Target().multiplier;
  for (int i = 0; i < count; i++) seats[i]->position.x += 1.25f * (5 - count);
}

void FasterFoodMain::AddCharacter(Node& seat) {
  auto& cat = engine::Instantiate(characterSpritePrefab, seat);
  auto& bubble = engine::Instantiate(speechBubblePrefab, *bubbleLayoutGroup);
  bubble.node.SetWorldPosition(cat.node.WorldPosition() + engine::Vector3{-1.3f, 2.1f});
  bubble.HideBubble();
  speechBubbles.push_back(&bubble);
  characterList.push_back(&cat);
  cat.Init(*this, currentFactor, bubble);
}

/// They remember their places once the tray has given them some.
engine::Task<void> FasterFoodMain::InitFood() {
  co_await engine::DelayUnscaled(.25);
  for (auto* food : foodList) food->Init();
}

/// Scatters it over the tray.
void FasterFoodMain::ArrangeFood() {
  std::vector<Node*> cells;
  for (int i = correctAnswer; i < maxFoodAmount; i++)
    cells.push_back(&engine::Instantiate(BuildEmptyCell, counter->Tray()).node);
  for (auto* food : foodList) cells.push_back(food->node.Parent());
  engine::random.Shuffle(cells);
  for (size_t i = 0; i < cells.size(); i++) cells[i]->SetSiblingIndex(i);
}

// ---------------------------------------------------------------- the answer

bool FasterFoodMain::IsAnswerCorrect() {
  return std::ranges::all_of(characterList, &FasterFoodCharacter::CheckAnswer);
}

void FasterFoodMain::CheckOrders() {
  if (IsAnswerCorrect()) PlayTaskComplete();
}

engine::Task<void> FasterFoodMain::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                                std::shared_ptr<PlayFeedbackFlowPatch>) {
  audioManager->Play(isAnswerCorrect ? *winSFX : *loseSFX);
  onComplete();
  if (isAnswerCorrect)
    feedbackSlide->ShowFeedback(true, GetExplanationMessage(), "");
  else
    counter->MakeRoom();
  co_return;
}

FasterFoodMain::QuestionResults FasterFoodMain::GetResults(bool) {
  float probability = .25f;
  if (const auto* result = activity->GetComponent<core::ResultSettings>()) {
    probability = result->defaultProbability;
    if (Setting().difficulty == ActivityDifficulty::Easy)
      probability /= result->probabilityModifier;
    if (Setting().speed == core::ActivitySpeed::Infinite)
      probability /= result->probabilityModifier;
  }
  return {{Target(), probability, IsAnswerCorrect()}};
}

}  // namespace minigames::faster_food
