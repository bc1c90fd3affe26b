// A card with a number. It lies in somebody's hand until it is played, then on the board.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/widgets.h"

namespace minigames::poker {

/// How a card shows itself once it is played.
enum class CardPosition { Inverted, Normal, Hidden };

class Card : public engine::Component, public engine::IPointerDown {
 public:
  // ---- set by the scene
  engine::Label *cardText = nullptr, *cardMiniText = nullptr, *cardMiniText2 = nullptr;
  engine::Animator* animator = nullptr;   // knows "Play", "HiddenPlay" and "Reveal"
  engine::TouchArea* collider = nullptr;  // off, it can't be pressed
  engine::Group* canvas = nullptr;        // its order says which card lies on top
  engine::Size cardHeapMaxSize{50, 25};
  std::shared_ptr<app::AudioEvent> selectCard, playCard;

  engine::Event<Card&> onPlayCard;
  int place = 0;  // on the board's line, from 1. Without one it takes the next that is free.

  void Initialize(int value, bool isPlayerCard, int maxCardOnBoard, engine::Node& board,
                  CardPosition cardPosition);
  int Value() const { return value; }
  bool IsPlayed() const { return isPlayed; }
  void EnableCollider(bool enable) { collider->SetEnabled(enable); }
  void SetSortingOrder(int sortingOrder) { canvas->order = sortingOrder; }

  void PlayCard();
  /// Turns a hidden card over.
  void Reveal();
  /// Not while the hand closes its gap: whoever taps a card twice would lay the one that comes.
  void OnPointerDown(const engine::PointerEvent&) override {
    if (isPlayerCard && !engine::Tween::IsAnyOn(&node)) PlayCard();
  }

  /// It comes to lie in its place of a line, or on a heap in the middle.
  engine::Task<void> PlayCardLineAnimation();
  engine::Task<void> PlayCardHeapAnimation();

  struct Spot {
    engine::Vector2 at;
    float degrees = 0;
  };
  static constexpr float distanceOnLine = 90;
  /// Where a place of the line is, around the middle of the board.
  static float PlaceOnLine(int place, int places) { return distanceOnLine * place - 50 * places; }
  /// As a hand lays it there: never quite straight.
  static Spot ThrownOnLine(int place, int places);

 private:
  engine::Task<void> Select(std::string trigger);
  engine::Task<void> Lay(Spot spot);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Node* board = nullptr;
  bool isPlayerCard = false, isPlayed = false;
  int maxCardOnBoard = 0, value = 0;
  CardPosition cardPosition = CardPosition::Normal;
};

}  // namespace minigames::poker
