// What every mini-game's scene begins with: a place, the question, the round timer with its button
// and character, the notice, the bonus rocket, the leave button and the finger's area.
//
//   void BuildTea(engine::Scene& scene) {
//     RoundSet round(scene, Meadow);
//     auto& game = scene.AddChild("Game").Add<TeaGame>();
//     ...                        // the game's own things
//     round.Play(game, TeaActivity());  // last: it starts when all others have
//   }
#pragma once

#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

class RoundSet {
 public:
  /// What is drawn later stands in front: the place, the world, the panels.
  static constexpr int behind = -100, inFront = 100;

  RoundSet(engine::Scene& scene, app::look::Place::DrawPlace place);

  /// Binds the game with the activity that it plays where nobody binds another.
  void Play(MultiplicationActivityController& game, std::shared_ptr<core::Activity> activity);

  engine::Node& background;  // a canvas
  engine::Node& panels;      // nothing here lies below round corners
  app::look::FormulaView& formula;

 private:
  engine::Scene& scene;
  TimerView& timerView;
};

}  // namespace minigames::framework
