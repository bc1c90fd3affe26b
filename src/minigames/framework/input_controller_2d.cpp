#include "minigames/framework/input_controller_2d.h"

namespace minigames::framework {
using engine::TouchPhase;
using engine::Vector2;

void InputController2D::OnPointerDown(const engine::PointerEvent&) {
  if (!isBlocked && (timer->IsPlaying() || enableInteractionsAfterGameEnd)) hit = true;
}

void InputController2D::LateUpdate() {
  if (!isBlocked && ((timer->IsPlaying() && hit) || enableInteractionsAfterGameEnd))
    engine::input.isMobile ? TouchController() : MouseController();
  else if (hit)
    OnEndDrag();
}

/// Only the first finger counts.
void InputController2D::TouchController() {
  if (engine::input.Touches().empty()) return;
  const auto& touch = engine::input.Touches().front();
  switch (touch.phase) {
    case TouchPhase::Began:
      return OnBeginDrag(WorldOf(touch));
    case TouchPhase::Moved:
    case TouchPhase::Stationary:
      return OnDrag(WorldOf(touch));
    case TouchPhase::Ended:
    case TouchPhase::Cancelled:
      return OnEndDrag();
  }
}

/// A mouse drags from the frame of its press on.
void InputController2D::MouseController() {
  TouchController();
  if (engine::input.Touches().empty()) return;
  const auto& touch = engine::input.Touches().front();
  if (touch.phase == TouchPhase::Began) OnDrag(WorldOf(touch));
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

void GyroscopeController::LateUpdate() {
  if (isBlocked || !timer->IsPlaying()) return;
  if (!std::exchange(isOn, true)) engine::input.SwitchAttitude(true);
  const engine::Quaternion device = engine::input.Attitude();
  onGyroChanged({device.x, device.y, -device.z, -device.w});
}

void GyroscopeController::OnDestroy() {
  if (isOn) engine::input.SwitchAttitude(false);
}

}  // namespace minigames::framework
