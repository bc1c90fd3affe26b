// Things that the child picks up and moves with a finger.
#pragma once

#include "app/look/widgets.h"
#include "engine/physics.h"
#include "minigames/framework/input_controller_2d.h"

namespace minigames::framework {

/// The depth of every position is 0.
struct IDraggable : app::look::IHandle {
  using DraggableEvent = engine::Event<engine::Vector3, IDraggable&>;

  engine::Event<engine::Vector3> onPointerDown, onPointerUp;
  DraggableEvent onDragBegin, onDrag, onDragEnd;

  virtual engine::Node& Transform() = 0;
  /// Ask at a drag's end before you take it for an answer: the finger didn't let go.
  virtual bool EndedByItself() const = 0;
  /// Picks it up under a finger that is down already.
  virtual void ForceDragBegin() = 0;
  virtual void ForceDragStop() = 0;
};

/// Follows the finger where it was grabbed, and keeps its depth.
class DraggableBase : public engine::Component, public IDraggable {
 public:
  bool moveWithDrag = true;

  engine::Node& Transform() override { return node; }
  bool IsDragging() const override { return isDragging; }
  bool EndedByItself() const override { return endedByItself; }

 protected:
  /// The drag begins, goes on and ends.
  void Grab(engine::Vector3 pointer);
  void Follow(engine::Vector3 pointer);
  void LetGo(engine::Vector3 pointer, bool byItself);

  bool isDragging = false;

 private:
  bool endedByItself = false;
  engine::Vector3 offset;
};

/// A thing of the play area: a gesture that begins on its collider, at its node or below, picks it
/// up. It hears of each press and release, wherever they are.
class DraggableCollider2D : public DraggableBase {
 public:
  void ForceDragBegin() override;
  void ForceDragStop() override;
  void Start() override;

 protected:
  virtual void ControllerDragStart(engine::Vector2 pos);
  virtual void ControllerDrag(engine::Vector2 pos);
  virtual void ControllerDragEnd(engine::Vector2 pos, engine::Vector2 force, float magnitude);

  engine::Collider* collider = nullptr;

 private:
  void ControllerOnPointerDown(engine::Vector2 pos) { onPointerDown(pos); }
  void ControllerOnPointerUp(engine::Vector2 pos) { onPointerUp(pos); }

  engine::Inject<InputController2D> controller;
};

/// A picture that is dragged whatever the timer does. Its pointer events tell pixels, its drags
/// places in the world.
class DraggableGraphicRaycast : public DraggableBase,
                                public engine::IPointerDown,
                                public engine::IPointerUp,
                                public engine::IPointerDrag {
 public:
  void ForceDragBegin() override {}
  void ForceDragStop() override {}

  void OnPointerDown(const engine::PointerEvent& event) override { onPointerDown(event.position); }
  void OnPointerUp(const engine::PointerEvent& event) override { onPointerUp(event.position); }
  void OnDragBegin(const engine::PointerEvent& event) override;
  void OnDrag(const engine::PointerEvent& event) override;
  void OnDragEnd(const engine::PointerEvent& event) override;
};

}  // namespace minigames::framework
