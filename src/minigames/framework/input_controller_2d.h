// What the child does in the play area: one finger that presses, drags and flings, or a tilted
// device.
#pragma once

#include "engine/camera.h"
#include "engine/container.h"
#include "engine/event.h"
#include "engine/pointers.h"
#include "minigames/framework/timer.h"

namespace minigames::framework {

struct IController {
  /// Silences it.
  virtual bool Block() const = 0;
  virtual void SetBlock(bool to) = 0;
};

/// Listens while the round timer runs. All positions are places in the world. It belongs beside a
/// TouchArea behind everything, so that what buttons take isn't meant for the game. It follows the
/// finger that pressed its area last: one before may belong to a hand that holds the tablet.
class InputController2D : public engine::Component,
                          public IController,
                          public engine::IPointerDown {
 public:
  using DragEvent = engine::Event<engine::Vector2>;
  /// Where, the speed of the whole gesture in units a second, and its length squared.
  using DragEndEvent = engine::Event<engine::Vector2, engine::Vector2, float>;

  engine::Event<engine::Vector2> onPointerDown, onPointerUp;
  DragEvent onDragStart;  // right after onPointerDown: a drag needs no distance
  DragEvent onDrag;       // in every frame in which the finger is down
  DragEndEvent onDragEnd;
  engine::Camera* mainCamera = nullptr;  // the main one unless the scene says otherwise
  bool showDebugInfos = false;

  bool Block() const override { return isBlocked; }
  void SetBlock(bool to) override { isBlocked = to; }
  /// A finger is being followed.
  bool IsInputDown() const { return finger.has_value(); }
  /// Where it is, or was last.
  engine::Vector2 Position() const { return dragPos; }
  /// From where it came down to there.
  engine::Vector2 Way() const { return dragPos - startPos; }
  /// Ask at a gesture's end before you take it for an answer: the finger didn't let go. The time
  /// was over, another finger came, the game was put away.
  bool EndedByItself() const { return endedByItself; }
  /// Goes on when the timer has stopped, also with what buttons take.
  void EnableInteractionsAfterGameEnd(bool to) { enableInteractionsAfterGameEnd = to; }

  void Awake() override;
  void OnPointerDown(const engine::PointerEvent& event) override;
  void LateUpdate() override;
  void OnDisable() override { pressed.reset(); }

 private:
  bool Listens() const;
  void OnBeginDrag(engine::Vector2 pos);
  void OnDrag(engine::Vector2 pos);
  void OnEndDrag(bool byItself);

  engine::Inject<Timer> timer;
  bool isBlocked = false, enableInteractionsAfterGameEnd = false, endedByItself = false;
  std::optional<int> pressed;  // by this finger, in this frame
  std::optional<int> finger;   // that is being followed
  engine::Vector2 startPos, dragPos, dragForce;
  double startTime = 0;
};

/// How far a device leans to the left, from -180 to 180 degrees.
inline float TiltOf(engine::Quaternion attitude) {
  return std::remainder(attitude.EulerAngles().z - 90, 360.f);
}

/// Tells how the device is held, once a frame while the round timer runs. Not while the game rests:
/// whoever answers what is in front of it tilts the device, too.
class GyroscopeController : public engine::Component, public IController {
 public:
  engine::Event<engine::Quaternion> onGyroChanged;
  bool showDebugInfos = false;

  bool Block() const override { return isBlocked; }
  void SetBlock(bool to) override { isBlocked = to; }
  void Awake() override;
  void LateUpdate() override;
  void OnDestroy() override;

 private:
  static engine::Quaternion Rotation();

  engine::Inject<Timer> timer;
  bool isBlocked = false, isOn = false;
};

}  // namespace minigames::framework
