// Gives the cards, the host and the hands their places at any shape of the screen.
#pragma once

#include "app/look/widgets.h"
#include "minigames/bingo/card_sheet.h"

namespace minigames::bingo {

class TableSetting : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node *cards = nullptr, *host = nullptr;
  engine::Node *penHand = nullptr, *angryHand = nullptr;  // a neighbour's, from below
  std::vector<CardSheet*> sheets;                         // the child's and its copy
  app::look::PraiseText* praise = nullptr;

  /// The cards make room: for the palace, or for the notice.
  void React(bool isRight);
  void Start() override { LateUpdate(); }
  void LateUpdate() override;

 private:
  float lowered = 0, cleared = 0;  // from 0 to 1
};

}  // namespace minigames::bingo
