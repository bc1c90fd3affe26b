// Comes in front of a game that runs when somebody returns to it: whoever played goes on with one
// touch, and so does anybody else.
#pragma once

#include "app/look/cards.h"
#include "app/look/modal.h"
#include "family/who_plays/game_profile_management_view_controller.h"

namespace family::who_plays {

class WumbaFamilyQuickGameMenuController : public app::look::Modal {
 public:
  // ---- set by the scene
  GameProfileManagementViewController* profiles = nullptr;
  app::look::Steps* steps = nullptr;
  engine::Node* step = nullptr;
  engine::Label* title = nullptr;
  kids::Kid hero;  // stands in front of all

  void Start() override;
  void Update() override;
  /// With whoever played: with an account that came meanwhile, the hero may have got another id.
  void GoOn();

 private:
  void OnProfileLaunched(app::ProfilePtr profile) { Leave(std::move(profile)); }
  engine::Task<void> Leave(app::ProfilePtr profile);
  engine::Task<void> GoBackToGame();

  std::string current;  // who played when the menu came
};

}  // namespace family::who_plays
