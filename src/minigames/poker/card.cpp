#include "minigames/poker/card.h"

#include "engine/random.h"

namespace minigames::poker {
using engine::random;
using engine::Task;
using engine::Tween;

void Card::Initialize(int number, bool isPlayers, int places, engine::Node& to,
                      CardPosition position) {
  value = number;
  isPlayerCard = isPlayers;
  maxCardOnBoard = places;
  board = &to;
  cardPosition = position;
  for (auto* text : {cardText, cardMiniText, cardMiniText2}) text->text = std::to_string(value);
  node.name = engine::Format("Card {0}", value);
}

void Card::PlayCard() {
  isPlayed = true;
  EnableCollider(false);
  SetSortingOrder(maxCardOnBoard + 1);  // before all others in the hand
  Tween::KillAll(&node);                // it may still be on its way into the hand
  PlayCardLineAnimation();
  onPlayCard(*this);
}

void Card::Reveal() {
  if (isPlayed && cardPosition == CardPosition::Hidden) animator->SetTrigger("Reveal");
}

Card::Spot Card::ThrownOnLine(int place, int places) {
  const float x = random.Integer(-10, 10), y = random.Integer(-20, 20);
  return {{PlaceOnLine(place, places) + x, y}, float(random.Integer(-25, 25))};
}

Task<void> Card::PlayCardLineAnimation() {
  co_await Select(cardPosition == CardPosition::Hidden ? "HiddenPlay" : "Play");
  if (!place) place = std::min(int(board->Children().size()) + 1, maxCardOnBoard);
  Spot spot = ThrownOnLine(place, maxCardOnBoard);
  if (cardPosition == CardPosition::Inverted) spot.degrees += 180;
  co_await Lay(spot);
}

Task<void> Card::PlayCardHeapAnimation() {
  co_await Select("Play");
  place = int(board->Children().size()) + 1;
  const auto [width, height] = cardHeapMaxSize;
  co_await Lay({{random.Float(-width, width), random.Float(-height, height)},
                (isPlayerCard ? 0.f : 180.f) + random.Integer(-70, 70)});
}

Task<void> Card::Select(std::string trigger) {
  animator->SetTrigger(trigger);
  co_await engine::EndOfFrame();
  audioManager->Play(*selectCard);
  co_await engine::Delay(animator->CurrentSeconds());
}

Task<void> Card::Lay(Spot spot) {
  audioManager->Play(*playCard);
  const float seconds = animator->CurrentSeconds();
  node.SetParent(*board);
  SetSortingOrder(place);
  Tween::Rotation(node, {0, 0, spot.degrees}, seconds).Eases(engine::Ease::OutExpo);
  Tween::Scale(node, 1, seconds).Eases(engine::Ease::OutExpo);
  co_await Tween::Position(node, spot.at, seconds).Eases(engine::Ease::OutExpo);
}

}  // namespace minigames::poker
