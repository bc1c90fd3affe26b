// Who has which place at the table, at any shape of the screen.
#pragma once

#include "minigames/poker/cabin.h"
#include "minigames/poker/poker_game.h"

namespace minigames::poker {

/// A point of the screen, from the middle of its upper edge, as a canvas counts.
constexpr engine::Vector2 FromTop(float x, float y) { return {x, engine::Canvas::height / 2 - y}; }

/// Keeps what lies on the table clear of the timer, and in the end of the notice or the praise.
class TableSetting : public engine::Component {
 public:
  PokerGame* game = nullptr;
  engine::Node *line = nullptr, *hand = nullptr, *paws = nullptr;
  app::look::PraiseText* praise = nullptr;
  Crab* crab = nullptr;

  void Awake() override { game->onFeedback.Add(this, &TableSetting::OnFeedback); }
  void Start() override;
  void LateUpdate() override;

 private:
  void OnFeedback(bool isRight);

  // From 0 to 1 as the round ends:
  float cleared = 0;  // the child's cards sink,
  float praiseSize = 0;
  float lowered = 0;  // and the line makes room for the notice
};

}  // namespace minigames::poker
