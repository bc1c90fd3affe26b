// What to do in a game, on a line that stays until the child begins: the card before a game can be
// read for a moment only.
#pragma once

#include "core/stages/stage_player.h"
#include "engine/widgets.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

/// Breaks into lines that are no longer than its size.
class TaskLine : public engine::Label {
 public:
  TaskLine() : Label("", 36) {}
  void Start() override;
  void Update() override;
  void Draw(engine::Painter& paint) override;

 private:
  engine::Inject<Timer> timer;
  engine::InjectOptional<MultiplicationActivityController> game;
  engine::InjectOptional<core::IActivityPresenter> card;
  float wait = 0;   // seconds until that has come
  float shown = 0;  // from 0 to 1
  bool isOver = false;
};

}  // namespace minigames::framework
