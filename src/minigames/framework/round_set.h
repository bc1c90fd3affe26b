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

#include "engine/canvas.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

class RoundSet {
 public:
  /// What is drawn later stands in front: the place, the world, the panels.
  static constexpr int behind = -100, inFront = 100;

  RoundSet(engine::Scene& scene, Place::DrawPlace place);

  /// Binds the game with the activity that it plays where nobody binds another.
  void Play(MultiplicationActivityController& game, std::shared_ptr<core::Activity> activity);

  engine::Node &background, &panels;  // canvases
  FormulaView& formula;

 private:
  engine::Scene& scene;
  TimerView& timerView;
};

/// A canvas that is drawn as a whole.
engine::Node& AddCanvas(engine::Scene& scene, std::string name, int order);
/// An anchored rectangle; the anchor counts in parts of the one above, the position from there.
engine::Widget& AddWidget(engine::Node& parent, std::string name, engine::Vector2 anchor,
                          engine::Vector2 position, engine::Size size);

}  // namespace minigames::framework
