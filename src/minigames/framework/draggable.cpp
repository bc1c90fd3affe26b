#include "minigames/framework/draggable.h"

#include "engine/scene.h"

namespace minigames::framework {
using engine::Vector2;
using engine::Vector3;

void DraggableBase::Grab(Vector3 pointer) {
  isDragging = true;
  offset = pointer - node.WorldPosition();
  onDragBegin(pointer.Flat(), *this);
}

void DraggableBase::Follow(Vector3 pointer) {
  const Vector2 to = (pointer - offset).Flat();
  if (moveWithDrag) node.SetWorldPosition(Vector3(to, node.WorldPosition().z));
  onDrag(pointer.Flat(), *this);
}

void DraggableBase::LetGo(Vector3 pointer, bool byItself) {
  isDragging = false;
  endedByItself = byItself;
  onDragEnd(pointer.Flat(), *this);
}

// ---------------------------------------------------------------- things of the play area

void DraggableCollider2D::Start() {
  collider = node.FindBelow<engine::Collider>();
  controller->onPointerDown.Add(this, &DraggableCollider2D::ControllerOnPointerDown);
  controller->onPointerUp.Add(this, &DraggableCollider2D::ControllerOnPointerUp);
  controller->onDragStart.Add(this, &DraggableCollider2D::ControllerDragStart);
  controller->onDrag.Add(this, &DraggableCollider2D::ControllerDrag);
  controller->onDragEnd.Add(this, &DraggableCollider2D::ControllerDragEnd);
}

void DraggableCollider2D::ControllerDragStart(Vector2 pos) {
  if (IsOn() && collider && Home().Physics().ColliderAt(pos) == collider) Grab(pos);
}

void DraggableCollider2D::ControllerDrag(Vector2 pos) {
  if (!isDragging) return;
  IsOn() ? Follow(pos) : ForceDragStop();
}

void DraggableCollider2D::ControllerDragEnd(Vector2 pos, Vector2, float) {
  if (isDragging) LetGo(pos, controller->EndedByItself());
}

void DraggableCollider2D::ForceDragBegin() {
  if (controller->IsInputDown() && !isDragging) Grab(controller->Position());
}

void DraggableCollider2D::ForceDragStop() { LetGo(controller->Position(), true); }

// ---------------------------------------------------------------- pictures

namespace {

Vector3 WorldOf(Vector2 pixel) { return engine::Camera::MainView().ScreenToWorld(pixel); }

}  // namespace

/// It stays under the finger as it was touched: a quick one is far from there by now, on slow
/// devices above all.
void DraggableGraphicRaycast::OnDragBegin(const engine::PointerEvent& event) {
  Grab(WorldOf(event.pressPosition));
}

void DraggableGraphicRaycast::OnDrag(const engine::PointerEvent& event) {
  Follow(WorldOf(event.position));
}

void DraggableGraphicRaycast::OnDragEnd(const engine::PointerEvent& event) {
  LetGo(WorldOf(event.position), event.endsByItself);
}

}  // namespace minigames::framework
