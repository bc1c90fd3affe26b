#pragma once

#include "minigames/bridge/bridge_game.h"
#include "minigames/framework/debug_panels.h"

namespace minigames::bridge {

class BridgeTestAssistant : public framework::TestAssistant {
 public:
  BridgeGame* game = nullptr;

 protected:
  void DisplayGUI(engine::Node& options) override {
    TestAssistant::DisplayGUI(options);
    AddVerdicts(options, [this](bool isRight) { game->TestGameCompletion(isRight); });
  }
};

}  // namespace minigames::bridge
