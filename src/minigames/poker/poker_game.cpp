#include "minigames/poker/poker_game.h"

#include <numeric>

#include "minigames/framework/answer_generator.h"

namespace minigames::poker {
using engine::random;
using engine::Task;
using engine::Tween;

namespace {

struct Hands {
  int correct, intruders;
  CardPosition opponent;
};
const Hands& HandsAt(core::ActivityDifficulty difficulty) {
  static constexpr Hands hands[] = {
      {3, 1, CardPosition::Normal}, {4, 2, CardPosition::Inverted}, {4, 3, CardPosition::Hidden}};
  return hands[int(difficulty)];
}

}  // namespace

// ---------------------------------------------------------------- before the first card

float PokerGame::GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty) {
  using enum core::ActivitySpeed;
  const float unhurried = speed == Slow ? 2 : speed == Normal ? 1.5f : 1;
  const float harder = difficulty == core::ActivityDifficulty::Hard ? 2 : 1;
  const auto& hands = HandsAt(difficulty);
  return MultiplicationActivityController::GetTimer(speed, difficulty) +
         additionalTimePerCard * unhurried * harder * (hands.correct + hands.intruders);
}

void PokerGame::SetupDifficulty() {
  const auto& hands = HandsAt(Setting().difficulty);
  correctCardNumber = hands.correct;
  intruderCardNumber = hands.intruders;
  opponentCardPosition = hands.opponent;
}

void PokerGame::CleanBoard() {
  for (auto* container : {playerHandContainer, opponentHandContainer})
    for (auto* card : container->Children()) Destroy(*card);
  playerHand.clear();
  opponentHand.clear();
}

void PokerGame::ChooseFirstMultiplier() {
  firstMultiplier = 1;
  if (easyMode) return;
  const int min = MinPotentialMultiplicand(), max = MaxPotentialMultiplicand();
  correctCardNumber = std::min((max - min + 1) / 2, correctCardNumber);
  if (correctCardNumber < 1)
    throw engine::ArgumentOutOfRangeException(
        engine::Format("Two players need more multiples than those from {0} to {1}", min, max));
  firstMultiplier = random.Integer(min, max - 2 * correctCardNumber + 2);
}

int PokerGame::GetUnplayableValue() const {
  const int table = Target().multiplier;
  const int multiplicand =
      random.Integer(MinPotentialMultiplicand(), MaxPotentialMultiplicand() + 1);
  return multiplicand * table - random.Integer(1, table);
}

/// Another one than those that are there, if it finds one soon.
void PokerGame::AddIntruder(std::vector<int>& hand) const {
  int value = GetUnplayableValue();
  for (int tries = 0; tries < 20 && std::ranges::count(hand, value); tries++)
    value = GetUnplayableValue();
  hand.push_back(value);
}

void PokerGame::Deal() {
  const int table = Target().multiplier;
  std::vector<int> mine, theirs;
  for (int i = 0; i < correctCardNumber; i++) {
    theirs.push_back((firstMultiplier + 2 * i) * table);
    mine.push_back((firstMultiplier + 2 * i + 1) * table);
  }
  if (table > 1)
    for (int i = 0; i < intruderCardNumber; i++) AddIntruder(mine);

  for (int value : mine) {
    auto& card = engine::Instantiate(cardPrefab, *playerHandContainer);
    card.Initialize(value, true, Places(), *board, CardPosition::Normal);
    card.onPlayCard.Add(this, &PokerGame::EvaluateRound);
    playerHand.push_back(&card);
  }
  for (int value : theirs) {
    auto& card = engine::Instantiate(opponentCardPrefab, *opponentHandContainer);
    card.Initialize(value, false, Places(), *board, opponentCardPosition);
    opponentHand.push_back(&card);
  }
}

void PokerGame::ShuffleHand(const std::vector<Card*>& cards) {
  std::vector<int> places(cards.size());
  std::iota(places.begin(), places.end(), 0);
  framework::AnswerGenerator::Shuffle(places);
  for (size_t i = 0; i < cards.size(); i++) cards[i]->node.SetSiblingIndex(places[i]);
}

void PokerGame::ArrangeHand(const std::vector<Card*>& cards) {
  std::vector<Card*> hand;
  std::ranges::copy_if(cards, std::back_inserter(hand),
                       [](auto* card) { return !card->IsPlayed(); });
  std::ranges::sort(hand, {}, [](auto* card) { return card->node.SiblingIndex(); });
  for (int i = 0; i < int(hand.size()); i++) {
    const float x = distanceBetweenCards * (i - (hand.size() - 1) / 2.f);
    const float y = std::sqrt(handCircleRay * handCircleRay - x * x) - handCircleRay;
    engine::Node& card = hand[i]->node;
    hand[i]->SetSortingOrder(i);
    Tween::KillAll(&card);
    Tween::Position(card, {x, y, float(-i)}, .3f).Eases(engine::Ease::OutBack);
    Tween::Rotation(card, {0, 0, -std::asin(x / handCircleRay) / engine::radian}, .3f);
  }
}

// ---------------------------------------------------------------- the round

Task<bool> PokerGame::Play(engine::Token) {
  playTask = {};
  roundNumber = 1;
  isCorrect = false;
  activityQuestionResults.clear();
  SetupDifficulty();
  CleanBoard();
  ChooseFirstMultiplier();
  const auto [at, degrees] = Card::ThrownOnLine(1, Places());
  cardZero->node.position = at;
  cardZero->node.rotation = engine::Quaternion::Euler(0, 0, degrees);
  Deal();
  ShuffleHand(playerHand);
  ShuffleHand(opponentHand);
  ArrangeHand(playerHand);
  OpponentPlays(1);
  return playTask;
}

void PokerGame::OpponentPlays(int round) {
  Card& card = *opponentHand[round - 1];
  card.place = 2 * round;
  card.PlayCard();
  ArrangeHand(opponentHand);
}

Task<void> PokerGame::OpponentAnswers(int round) {
  co_await engine::Delay(.6);
  OpponentPlays(round);
}

void PokerGame::EvaluateRound(Card& card) {
  ArrangeHand(playerHand);
  if (playTask.Ended()) return;  // it is laid, and changes nothing
  card.place = NextPlace();
  const Card& expected = *playerHand[roundNumber - 1];
  const bool isRight = &card == &expected;
  AddQuestionResult(isRight, expected);
  AddQuestionResult(isRight, *opponentHand[roundNumber - 1]);
  if (isRight && roundNumber < correctCardNumber) {
    OpponentAnswers(++roundNumber);
    return;
  }
  isCorrect = isRight;
  PlayTaskComplete();
}

void PokerGame::AddQuestionResult(bool isRight, const Card& card) {
  const auto left = std::ranges::count(playerHand, false, &Card::IsPlayed);
  const float probability = 1.f / (left + 1) / Chances().probabilityModifier;
  const int table = Target().multiplier;
  activityQuestionResults.push_back(
      {{table, card.Value() / table}, std::min(probability, .75f), isRight});
}

void PokerGame::PlayTaskComplete() {
  playTask.Complete(IsAnswerCorrect());
  for (auto* card : playerHand) card->EnableCollider(false);
}

void PokerGame::TestComplete(bool isRight) {
  isCorrect = isRight;
  PlayTaskComplete();
}

// ---------------------------------------------------------------- its end

Task<void> PokerGame::PlayFeedback(bool isAnswerCorrect, engine::Token,
                                   std::shared_ptr<PlayFeedbackFlowPatch>) {
  playTask.Complete(isAnswerCorrect);  // also when the time has decided
  for (auto* card : opponentHand) card->Reveal();
  return isAnswerCorrect ? feedback->WinAnimation() : feedback->LoseAnimation();
}

std::string PokerGame::GetExplanationMessage() {
  std::string count = "0";
  for (int i = 1; i < Places(); i++) count += "-" + std::to_string(i * Target().multiplier);
  return count;
}

}  // namespace minigames::poker
