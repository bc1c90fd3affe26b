#include "engine/pointers.h"

#include "engine/scene.h"
#include "engine/screen.h"
#include "engine/wheel.h"

namespace engine {
namespace {

template <class Listener>
bool Listens(const Node& node) {
  return std::ranges::any_of(node.FindAll<Component>(), [](auto* component) {
    return component->IsOn() && dynamic_cast<Listener*>(component);
  });
}

bool IsLocked(const Node& node) {
  auto* group = node.Find<Group>();
  return (group && group->IsOn() && !group->isInteractable) ||
         (node.Parent() && IsLocked(*node.Parent()));
}

/// The nearest node from here upwards that listens. If it is locked, nobody takes its place.
template <class Listener>
Ref<Node> ListenerAt(Node* node) {
  while (node && !Listens<Listener>(*node)) node = node->Parent();
  return node && !IsLocked(*node) ? Ref(*node) : Ref<Node>();
}

/// That node took a press, but hears no more of it.
template <class Listener>
bool WentOff(const Ref<Node>& node) {
  return node && (!Listens<Listener>(*node) || IsLocked(*node));
}

/// Tells all listeners of that node. Ends reach those that are off, too.
template <class Listener, class Event>
void Tell(const Ref<Node>& node, void (Listener::*what)(const Event&), const Event& event,
          bool isEnd = false) {
  if (!node) return;
  for (auto* component : node->FindAll<Component>())
    if (auto* listener = dynamic_cast<Listener*>(component);
        listener && (component->IsOn() || isEnd))
      loop.Call([&] { (listener->*what)(event); });
}

}  // namespace

PointerEvent Pointers::Gesture::Event(bool endsByItself) const {
  return {touch.finger, touch.position, start, pressed.Get(), endsByItself};
}

bool Pointers::Gesture::HasLeft(float distance) const {
  return (touch.position - start).Length() > distance * screen.pixels.height;
}

void Pointers::Deliver() {
  for (auto& [finger, gesture] : gestures) LeaveWhatWentOff(gesture);
  for (auto& touch : std::vector(input.Touches())) {
    if (touch.phase == TouchPhase::Began) Begin(touch);
    const auto found = gestures.find(touch.finger);
    if (found == gestures.end()) continue;
    Gesture& gesture = found->second;
    gesture.touch = touch;
    if (touch.phase == TouchPhase::Moved) Move(gesture);
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) {
      End(gesture);
      gestures.erase(found);
    }
  }
  if (wheel.IsTurning())
    Tell(ListenerAt<IPointerWheel>(screen.Under(wheel.position)), &IPointerWheel::OnWheel, wheel);
}

bool Pointers::IsLate(Vector2 pixel) const {
  constexpr double quick = .3;
  return loop.unscaledTime - clickedTime < quick &&
         (pixel - clickedAt).Length() < tapDrift * screen.pixels.height &&
         (!clicked || ListenerAt<IPointerClick>(screen.Under(clickedAt)).Get() != clicked.Get());
}

void Pointers::Begin(const Touch& touch) {
  Node* pressed = screen.Under(touch.position);
  if (!pressed || IsLate(touch.position)) return;
  const Ref<Node> drag = ListenerAt<IPointerDrag>(pressed);
  for (auto& [finger, other] : gestures)
    if (drag && other.drag.Get() == drag.Get()) EndDrag(other, true);
  const auto& gesture = gestures[touch.finger] = {touch,
                                                  touch.position,
                                                  *pressed,
                                                  ListenerAt<IPointerDown>(pressed),
                                                  ListenerAt<IPointerClick>(pressed),
                                                  drag};
  Tell(gesture.drag, &IPointerDrag::OnDragAwaited, gesture.Event());
  Tell(gesture.down, &IPointerDown::OnPointerDown, gesture.Event());
}

void Pointers::Move(Gesture& gesture) {
  if (!gesture.drag) return;
  if (!gesture.isDragging) {
    const bool mayBeTap = gesture.click && gesture.click->IsUnder(*gesture.drag);
    if (!gesture.HasLeft(mayBeTap ? tapDrift : dragThreshold)) return;
    gesture.isDragging = true;
    gesture.click = {};
    if (gesture.down.Get() != gesture.drag.Get()) EndPress(gesture, true);
    Tell(gesture.drag, &IPointerDrag::OnDragBegin, gesture.Event());
  }
  Tell(gesture.drag, &IPointerDrag::OnDrag, gesture.Event());
}

void Pointers::End(Gesture& gesture) {
  const bool isCancelled = gesture.touch.phase == TouchPhase::Cancelled;
  EndPress(gesture, isCancelled);
  EndDrag(gesture, isCancelled);
  auto isOver = [&](Vector2 pixel) {
    return ListenerAt<IPointerClick>(screen.Under(pixel)).Get() == gesture.click.Get();
  };
  if (isCancelled || !gesture.click) return;
  if (!isOver(gesture.touch.position) && (gesture.HasLeft(tapDrift) || !isOver(gesture.start)))
    return;
  const Ref<Node> click = gesture.click;
  for (auto& [finger, other] : gestures)
    if (other.click.Get() == click.Get()) other.click = {};
  clicked = click;
  clickedAt = gesture.touch.position;
  clickedTime = loop.unscaledTime;
  Tell(click, &IPointerClick::OnPointerClick, gesture.Event());
}

void Pointers::EndPress(Gesture& gesture, bool byItself) {
  Tell(std::exchange(gesture.down, {}), &IPointerUp::OnPointerUp, gesture.Event(byItself), true);
}

void Pointers::EndDrag(Gesture& gesture, bool byItself) {
  const Ref<Node> drag = std::exchange(gesture.drag, {});
  if (std::exchange(gesture.isDragging, false))
    Tell(drag, &IPointerDrag::OnDragEnd, gesture.Event(byItself), true);
}

void Pointers::LeaveWhatWentOff(Gesture& gesture) {
  if (WentOff<IPointerDown>(gesture.down)) EndPress(gesture, true);
  if (WentOff<IPointerClick>(gesture.click)) gesture.click = {};
  if (WentOff<IPointerDrag>(gesture.drag)) EndDrag(gesture, true);
}

}  // namespace engine
