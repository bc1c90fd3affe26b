#include "minigames/framework/input_controller_2d.h"

#include "engine/format.h"
#include "engine/screen.h"
#include "minigames/framework/debug_overlay.h"

namespace minigames::framework {
using engine::TouchPhase;
using engine::Vector2;

void InputController2D::Awake() {
  if (!showDebugInfos) return;
  ShowDebugLines(*this, [this]() -> std::vector<std::string> {
    const float magnitude = dragForce.x * dragForce.x + dragForce.y * dragForce.y;
    return {engine::Format("drag force: {0}", dragForce),
            engine::Format("Start pos: {0}  Drag pos: {1}", startPos, dragPos),
            engine::Format("Magnitude: {0}", magnitude),
            engine::Format("Drag distance: {0}", Way())};
  });
  ShowDebugTrail(*this, [this] { return finger ? std::optional(dragPos) : std::nullopt; });
}

bool InputController2D::Listens() const {
  return !isBlocked && (timer->IsPlaying() || enableInteractionsAfterGameEnd);
}

void InputController2D::OnPointerDown(const engine::PointerEvent& event) {
  if (Listens()) pressed = event.finger;
}

void InputController2D::LateUpdate() {
  const auto& touches = engine::input.Touches();
  if (enableInteractionsAfterGameEnd)
    for (auto& touch : touches)
      if (touch.phase == TouchPhase::Began) pressed = touch.finger;
  const auto latest = std::exchange(pressed, {});
  if (latest || !Listens()) OnEndDrag(true);
  if (latest && Listens()) finger = latest;
  if (!finger) return;

  const auto touch = std::ranges::find(touches, *finger, &engine::Touch::finger);
  if (touch == touches.end()) return OnEndDrag(true);  // it left while nobody looked
  const engine::View view = mainCamera ? mainCamera->GetView() : engine::Camera::MainView();
  const Vector2 pos = view.ScreenToWorld(touch->position).Flat();
  switch (touch->phase) {
    case TouchPhase::Began:
      OnBeginDrag(pos);
      if (!engine::input.isMobile) OnDrag(pos);  // a mouse drags from the frame of its press on
      return;
    case TouchPhase::Moved:
    case TouchPhase::Stationary:
      return OnDrag(pos);
    case TouchPhase::Ended:
    case TouchPhase::Cancelled:
      return OnEndDrag(touch->phase == TouchPhase::Cancelled);
  }
}

void InputController2D::OnBeginDrag(Vector2 pos) {
  startTime = engine::loop.time;
  startPos = dragPos = pos;
  dragForce = {};
  onPointerDown(pos);
  onDragStart(startPos);
}

void InputController2D::OnDrag(Vector2 pos) {
  dragPos = pos;
  onDrag(pos);
}

void InputController2D::OnEndDrag(bool byItself) {
  if (!std::exchange(finger, {})) return;
  endedByItself = byItself;
  const float elapsed = engine::loop.time - startTime;
  const bool isFling = elapsed > 0 && Way().Length() >= .01f;
  dragForce = isFling ? Way() / elapsed : Vector2();
  onPointerUp(dragPos);
  onDragEnd(dragPos, dragForce, dragForce.x * dragForce.x + dragForce.y * dragForce.y);
}

void GyroscopeController::Awake() {
  if (!showDebugInfos) return;
  ShowDebugLines(*this, []() -> std::vector<std::string> {
    const int width = engine::screen.pixels.width;
    const bool isUpright = engine::screen.pixels.height > engine::screen.pixels.width;
    return {engine::Format("Orientation: {0}", isUpright ? "Portrait" : "LandscapeLeft"),
            engine::Format("input.gyro.attitude: {0}", engine::input.Attitude()),
            engine::Format("Rotation: {0}", Rotation()),
            engine::Format("iphone width/font: {0} : {1}", width, width / 50)};
  });
}

/// The device's axes are those of a right hand, the world's those of a left one.
engine::Quaternion GyroscopeController::Rotation() {
  const engine::Quaternion device = engine::input.Attitude();
  return {device.x, device.y, -device.z, -device.w};
}

void GyroscopeController::LateUpdate() {
  if (isBlocked || !timer->IsPlaying() || engine::loop.timeScale == 0) return;
  if (!std::exchange(isOn, true)) engine::input.SwitchAttitude(true);
  onGyroChanged(Rotation());
}

void GyroscopeController::OnDestroy() {
  if (isOn) engine::input.SwitchAttitude(false);
}

}  // namespace minigames::framework
