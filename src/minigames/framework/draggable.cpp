#include "minigames/framework/draggable.h"

#include "engine/scene.h"

namespace minigames::framework {
using engine::Vector2;
using engine::Vector3;

void DraggableBase::Grab(Vector3 pointer) {
  isDragging = true;
  offset = pointer - node.WorldPosition();
}

void DraggableBase::Follow(Vector3 pointer) {
  const Vector2 to = (pointer - offset).Flat();
  if (moveWithDrag) node.SetWorldPosition(Vector3(to, node.WorldPosition().z));
}

// ---------------------------------------------------------------- things of the play area

void DraggableCollider2D::Start() {
  collider = node.Find<engine::Collider>();
  controller->onPointerDown.Add(this, &DraggableCollider2D::ControllerOnPointerDown);
  controller->onPointerUp.Add(this, &DraggableCollider2D::ControllerOnPointerUp);
  controller->onDragStart.Add(this, &DraggableCollider2D::ControllerDragStart);
  controller->onDrag.Add(this, &DraggableCollider2D::ControllerDrag);
  controller->onDragEnd.Add(this, &DraggableCollider2D::ControllerDragEnd);
}

void DraggableCollider2D::ControllerDragStart(Vector2 pos) {
  nowDragPos = pos;
  if (!collider || Home().Physics().ColliderAt(pos) != collider) return;
  Grab(pos);
  onDragBegin(pos, *this);
}

void DraggableCollider2D::ControllerDrag(Vector2 pos) {
  nowDragPos = pos;
  if (!isDragging) return;
  Follow(pos);
  onDrag(pos, *this);
}

void DraggableCollider2D::ControllerDragEnd(Vector2 pos, Vector2, float) {
  if (std::exchange(isDragging, false)) onDragEnd(pos, *this);
}

void DraggableCollider2D::ForceDragBegin() {
  if (!controller->IsInputDown() || isDragging) return;
  Grab(nowDragPos);
  onDragBegin(nowDragPos, *this);
}

void DraggableCollider2D::ForceDragStop() {
  isDragging = false;
  onDragEnd(nowDragPos, *this);
}

// ---------------------------------------------------------------- pictures

namespace {

Vector3 WorldOf(const engine::PointerEvent& event) {
  return engine::Camera::MainView().ScreenToWorld(event.position);
}

}  // namespace

void DraggableGraphicRaycast::OnDragBegin(const engine::PointerEvent& event) {
  const Vector3 pointer = WorldOf(event);
  Grab(pointer);
  onDragBegin(pointer.Flat(), *this);
}

void DraggableGraphicRaycast::OnDrag(const engine::PointerEvent& event) {
  const Vector3 pointer = WorldOf(event);
  Follow(pointer);
  onDrag(pointer.Flat(), *this);
}

void DraggableGraphicRaycast::OnDragEnd(const engine::PointerEvent& event) {
  isDragging = false;
  onDragEnd(WorldOf(event).Flat(), *this);
}

}  // namespace minigames::framework
