// Kids walk about on the meadow. Each carries a number, and one after the other may hang in the
// beam.
#pragma once

#include "engine/animator.h"
#include "engine/physics.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/framework/timer_view.h"

namespace minigames::u_f_o {

class UFOKid : public engine::Component {
 public:
  static constexpr int layer = 6;                            // kids don't push each other
  static constexpr float maxYPos = -2.45f, minYPos = -4.6f;  // where it walks
  /// So far apart, to the side or up, no number hides another.
  static constexpr engine::Size elbowRoom{1.6f, 1.05f};

  // ---- set by the template
  framework::MultAnswer3DBase* answer = nullptr;
  engine::Group* sortingGroup = nullptr;
  engine::Animator* animator = nullptr;  // knows "attract", "walk", "run" and the number "speed"
  engine::Node* body = nullptr;          // turns round; the number doesn't
  int critter = 1;                       // who it is: that tells nothing of its number

  void Init(float speed);
  /// Hangs in the beam, or is let go.
  void AttractByUFO(bool attract);
  void Catch();
  void RunAway();
  /// It was let go high above the meadow.
  bool IsFalling() const { return rb->Kind() == engine::BodyKind::Dynamic; }

  void Awake() override;
  void Update() override;

 private:
  void SetMoveSpeed();
  void SetVisualDirection();
  void RefreshSortingOrder();
  /// Where it turns round: nobody hides behind the timer's button.
  float LeftEnd() const;
  float RightEnd() const;
  /// How far all that stands on the meadow is from this place: 1 is enough.
  float RoomAt(engine::Vector2 place) const;
  bool MayGo(engine::Vector2 step) const;
  void Drift(float way);
  void Walk(float way);
  void StopFall();

  engine::Inject<framework::TimerView> timerView;
  engine::Body* rb = nullptr;
  float defaultMoveSpeed = 1, nowMoveSpeed = 1;
  float xRange = 0;               // beyond the edge of the screen
  std::optional<float> nextYPos;  // to which it drifts
  int direction = 1;              // 1 to the right, -1 to the left
  double turned = 0;
  bool canMove = true;
};

}  // namespace minigames::u_f_o
