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
    AddOption(options, "Win", CreateScreenPercentageRect(90, 15, 10, 10)).onClick.Add(this, [this] {
      game->TestComplete(true);
    });
    AddOption(options, "Lose", CreateScreenPercentageRect(90, 25, 10, 10))
        .onClick.Add(this, [this] { game->TestComplete(false); });
  }
};

}  // namespace minigames::poker
