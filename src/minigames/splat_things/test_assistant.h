#pragma once

#include "minigames/framework/debug_panels.h"
#include "minigames/splat_things/splat_things_game.h"

namespace minigames::splat_things {

class SplatThingsTestAssistant : public framework::TestAssistant {
 public:
  SplatThingsGame* game = nullptr;

 protected:
  void DisplayGUI(engine::Node& options) override {
    TestAssistant::DisplayGUI(options);
    AddVerdicts(options, [this](bool isRight) { game->TestComplete(isRight); });
  }
};

}  // namespace minigames::splat_things
