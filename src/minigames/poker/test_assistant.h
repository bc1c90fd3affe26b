#pragma once

#include "minigames/framework/debug_panels.h"
#include "minigames/poker/poker_game.h"

namespace minigames::poker {

class PokerTestAssistant : public framework::TestAssistant {
 public:
  PokerGame* game = nullptr;

 protected:
  void DisplayGUI(engine::Node& options) override {
    TestAssistant::DisplayGUI(options);
    AddVerdicts(options, [this](bool isRight) { game->TestComplete(isRight); });
  }
};

}  // namespace minigames::poker
