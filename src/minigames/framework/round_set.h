// What every mini-game's scene begins with: a place, the question, the round timer with its button
// and character, the notice, the bonus rocket, the leave button and the finger's area.
//
//   void BuildTea(engine::Scene& scene) {
//     RoundSet round(scene, Meadow);
//     auto& game = scene.AddChild("Game").Add<TeaGame>();
//     ...                        // the game's own things
//     round.Play(game);
//   }
#pragma once

#include "app/look/calculation.h"
#include "minigames/framework/applause.h"
#include "minigames/framework/input_controller_2d.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

/// One unit of what is drawn, in the world's.
inline constexpr float unit = 1 / engine::Picture::perWorldUnit;

/// A node with a picture. Its place is told in the units of what is drawn, upwards as all places.
engine::Drawing& AddDrawing(engine::Node& parent, std::string name, engine::Vector3 place,
                            int order, std::function<void(engine::Painter&)> draw);

/// The round timer with its button and character. Other screens may use them as their way on.
TimerView& AddTimer(engine::Scene& scene, engine::Node& panels);

/// Of the question, from the middle of the upper edge.
inline constexpr engine::Vector2 signPlace{0, -76};

/// Where the task covers nothing of the game while the child reads it.
struct TaskPlace {
  engine::Vector2 anchor{.5f, 1}, position{0, -160};  // of its middle, on the panels
  float width = 0;                                    // no line is longer, if there is one
};

/// Where a game is unlike the others.
struct RoundLook {
  bool hasFormula = true;  // else the game asks its question itself
  /// Where the whole fact stands in the end, from the middle of the upper edge, unless the notice
  /// tells it: in place of the question, or elsewhere. None if the game shows it in its own way.
  std::optional<engine::Vector2> fact = signPlace;
  TaskPlace task;
  /// The place lies in the world, a little larger than the screen: a camera that moves or shakes
  /// moves over it. Else it stands still behind all.
  bool isPlaceInWorld = false;
  /// Along which the bonus comes, as it is seen without a camera of the game's own.
  std::vector<engine::Vector3> bonusWay{{7.2f, -2.6f}, {6.4f, 1}, {5.4f, 1.2f}, {4.7f, 1.6f}};
};

class RoundSet {
 public:
  /// What is drawn later stands in front: the place, the world, the panels.
  static constexpr int behind = -100, inFront = 100;

  RoundSet(engine::Scene& scene, app::look::Place::DrawPlace place, const RoundLook& look = {});

  /// Binds the game. Its activity is the one of the scene's name unless somebody binds another.
  void Play(MultiplicationActivityController& game,
            std::shared_ptr<core::Activity> activity = nullptr);

  /// A panel in the place of the formula, for a game that asks in its own way.
  app::look::Calculation& AddSign(float width = 210);
  /// For a game that is played by tilting. Somebody shows how, there: softly where a wide sway
  /// would be an answer.
  void AddTilt(engine::Vector3 hintPlace, bool isSoft = false);

  engine::Node& background;  // a canvas
  engine::Node& panels;      // nothing here lies below round corners
  app::look::FormulaView& formula;
  Applause& applause;

 private:
  engine::Scene& scene;
};

}  // namespace minigames::framework
