// What the club is called, and the neon number of its table, which flickers.
#pragma once

#include "engine/random.h"
#include "engine/widgets.h"

namespace minigames::bouncer {

class BouncerBillboard : public engine::Component {
 public:
  engine::Label *textClub = nullptr, *textTable = nullptr;  // set by the scene
  void Init(int table) {
    textClub->Say({"MultiplicationLocalization", "bouncer.club", {table}});
    textTable->Say({"MultiplicationLocalization", "bouncer.table", {table}});
  }
};

/// Sits beside its label.
class BouncerTextTableAnimation : public engine::Component {
 public:
  engine::Color glow, dark;  // set by the scene

  void Start() override { Flicker(); }

 private:
  engine::Task<void> Flicker() {
    auto& color = node.Need<engine::Label>().color;
    color = glow;
    while (true) {
      co_await engine::Delay(engine::random.Float(1, 3));
      for (int flash = 0; flash < engine::random.Integer(1, 3); flash++) {
        color = dark;
        co_await engine::Delay(engine::random.Float(.03f, .3f));
        color = glow;
        co_await engine::Delay(engine::random.Float(.03f, .3f));
      }
    }
  }
};

}  // namespace minigames::bouncer
