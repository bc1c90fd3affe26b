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
            engine::Format("Drag distance: {0}", dragPos - startPos)};
  });
  ShowDebugTrail(*this, [this] { return hit ? std::optional(dragPos) : std::nullopt; });
}

/// The latest finger counts: the one before may belong to a hand that holds the tablet.
void InputController2D::OnPointerDown(const engine::PointerEvent& event) {
  if (isBlocked || !(timer->IsPlaying() || enableInteractionsAfterGameEnd)) return;
  if (hit && event.finger != finger) OnEndDrag();
  hit = true;
  finger = event.finger;
}

void InputController2D::LateUpdate() {
  if (!isBlocked && ((timer->IsPlaying() && hit) || enableInteractionsAfterGameEnd))
    engine::input.isMobile ? TouchController() : MouseController();
  else if (hit)
    OnEndDrag();
}

/// The one that pressed the area; without any, the first one on the screen.
const engine::Touch* InputController2D::Followed() const {
  const auto& touches = engine::input.Touches();
  const auto found = std::ranges::find(touches, finger, &engine::Touch::finger);
  if (hit) return found == touches.end() ? nullptr : &*found;
  return touches.empty() ? nullptr : &touches.front();
}

void InputController2D::TouchController() {
  const engine::Touch* touch = Followed();
  if (!touch) return;
  switch (touch->phase) {
    case TouchPhase::Began:
      return OnBeginDrag(WorldOf(*touch));
    case TouchPhase::Moved:
    case TouchPhase::Stationary:
      return OnDrag(WorldOf(*touch));
    case TouchPhase::Ended:
    case TouchPhase::Cancelled:
      return OnEndDrag();
  }
}

/// A mouse drags from the frame of its press on.
void InputController2D::MouseController() {
  const engine::Touch* touch = Followed();
  TouchController();
  if (touch && touch->phase == TouchPhase::Began) OnDrag(WorldOf(*touch));
}

Vector2 InputController2D::WorldOf(const engine::Touch& touch) const {
  const engine::View view = mainCamera ? mainCamera->GetView() : engine::Camera::MainView();
  return view.ScreenToWorld(touch.position).Flat();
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

void InputController2D::OnEndDrag() {
  const float elapsed = engine::loop.time - startTime;
  hit = false;
  if (elapsed <= 0) return;
  const Vector2 displacement = dragPos - startPos;
  dragForce = displacement.Length() < .01f ? Vector2() : displacement / elapsed;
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
  if (isBlocked || !timer->IsPlaying()) return;
  if (!std::exchange(isOn, true)) engine::input.SwitchAttitude(true);
  onGyroChanged(Rotation());
}

void GyroscopeController::OnDestroy() {
  if (isOn) engine::input.SwitchAttitude(false);
}

}  // namespace minigames::framework
