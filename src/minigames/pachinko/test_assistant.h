#pragma once

#include "minigames/framework/debug_panels.h"
#include "minigames/pachinko/pachinko_game.h"

namespace minigames::pachinko {

/// Says how the round shall end that a ball ends which finds no receptacle.
class PachinkoTestAssistant : public framework::TestAssistant {
 public:
  PachinkoGame* pachinkoGame = nullptr;

 protected:
  void DisplayGUI(engine::Node& options) override {
    TestAssistant::DisplayGUI(options);
    AddVerdicts(options, [this](bool isRight) { pachinkoGame->TestGameCompletion(isRight); });
  }
};

}  // namespace minigames::pachinko
