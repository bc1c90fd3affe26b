#include "engine/pointers.h"

#include "engine/scene.h"
#include "engine/screen.h"

namespace engine {
namespace {

/// The nearest node from here upwards with a component that is on and listens.
template <class Listener>
Ref<Node> ListenerAt(Node* node) {
  for (; node; node = node->Parent())
    for (auto* component : node->FindAll<Component>())
      if (component->IsOn() && dynamic_cast<Listener*>(component)) return *node;
  return {};
}

/// Tells all listeners of that node.
template <class Listener>
void Tell(const Ref<Node>& node, void (Listener::*what)(const PointerEvent&),
          const PointerEvent& event) {
  if (!node) return;
  for (auto* component : node->FindAll<Component>())
    if (auto* listener = dynamic_cast<Listener*>(component); listener && component->IsOn())
      loop.Call([&] { (listener->*what)(event); });
}

}  // namespace

void Pointers::Deliver() {
  for (auto& touch : std::vector(input.Touches())) {
    if (touch.phase == TouchPhase::Began) Begin(touch);
    const auto gesture = gestures.find(touch.finger);
    if (gesture == gestures.end()) continue;
    if (touch.phase == TouchPhase::Moved) Move(touch, gesture->second);
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) {
      const auto ended = gestures.extract(gesture);
      End(touch, ended.mapped());
    }
  }
}

void Pointers::Begin(const Touch& touch) {
  Node* pressed = screen.Under(touch.position);
  if (!pressed) return;
  const auto& gesture = gestures[touch.finger] = {
      touch.position, *pressed, ListenerAt<IPointerDown>(pressed),
      ListenerAt<IPointerClick>(pressed), ListenerAt<IPointerDrag>(pressed)};
  Tell(gesture.down, &IPointerDown::OnPointerDown,
       {touch.finger, touch.position, touch.position, pressed});
}

void Pointers::Move(const Touch& touch, Gesture& gesture) {
  const PointerEvent event{touch.finger, touch.position, gesture.start, gesture.pressed.Get()};
  const float far = (touch.position - gesture.start).Length();
  if (!gesture.isDragging && gesture.drag && far > dragThreshold * screen.pixels.height) {
    gesture.isDragging = true;
    Tell(gesture.drag, &IPointerDrag::OnDragBegin, event);
  }
  if (gesture.isDragging) Tell(gesture.drag, &IPointerDrag::OnDrag, event);
}

void Pointers::End(const Touch& touch, Gesture& gesture) {
  const PointerEvent event{touch.finger, touch.position, gesture.start, gesture.pressed.Get()};
  Tell(gesture.down, &IPointerUp::OnPointerUp, event);
  const bool isOver =
      touch.phase == TouchPhase::Ended && gesture.click &&
      ListenerAt<IPointerClick>(screen.Under(touch.position)).Get() == gesture.click.Get();
  if (isOver && !gesture.isDragging) Tell(gesture.click, &IPointerClick::OnPointerClick, event);
  if (gesture.isDragging) Tell(gesture.drag, &IPointerDrag::OnDragEnd, event);
}

}  // namespace engine
