#include "engine/scroll_area.h"

#include "engine/canvas.h"
#include "engine/screen.h"

namespace engine {

constexpr float little = 20;

float ScrollArea::Units(Vector2 pixels) const {
  return Along(pixels) * Canvas::GetSize().height / screen.pixels.height;
}

float ScrollArea::Length(const Widget& widget) const {
  return isSideways ? widget.GetSize().width : widget.GetSize().height;
}

/// The offsets at which an item is in the middle.
std::vector<float> ScrollArea::Stops() const {
  const float half = Length(*node.Find<Widget>()) / 2;
  std::vector<float> stops;
  for (auto* item : content.node.Find<Layout>()->Items())
    stops.push_back(-Along(item->AnchoredPosition() + item->Middle()) - half);
  return stops;
}

int ScrollArea::Nearest(float offset) const {
  const auto stops = Stops();
  const auto far = [=](float stop) { return std::abs(stop - offset); };
  return int(std::ranges::min_element(stops, {}, far) - stops.begin());
}

float ScrollArea::Within(float offset) const {
  if (const auto stops = snaps ? Stops() : std::vector<float>(); !stops.empty())
    return std::clamp(offset, stops.front(), stops.back());
  return std::clamp(offset, 0.f, std::max(0.f, Length(content) - Length(*node.Find<Widget>())));
}

bool ScrollArea::HasMore() const {
  constexpr float far = 1e9;
  return Within(far) > Within(-far);
}

/// Where it wants to be.
float ScrollArea::Rest() const {
  const auto stops = snaps || secondsLeft > 0 ? Stops() : std::vector<float>();
  if (stops.empty()) return Within(Offset());
  return Within(stops[std::clamp(target, 0, int(stops.size()) - 1)]);
}

void ScrollArea::GoTo(int item, float seconds) {
  content.node.Find<Layout>()->Arrange();
  target = item;
  speed = behind = 0;
  secondsLeft = std::max(seconds, 1e-6f);
  if (seconds <= 0) Glide(1);
}

void ScrollArea::OnDragAwaited(const PointerEvent& event) {
  speed = secondsLeft = behind = 0;
  pressed = loop.unscaledTime;
  target = Nearest(Offset());
  if (auto* outer = node.Parent()->FindAbove<ScrollArea>()) outer->OnDragAwaited(event);
}

ScrollArea* ScrollArea::Around(Vector2 way) const {
  const bool isAlong = (std::abs(way.x) > std::abs(way.y)) == isSideways;
  return isAlong ? nullptr : node.Parent()->FindAbove<ScrollArea>();
}

void ScrollArea::OnDragBegin(const PointerEvent& event) {
  const Vector2 way = event.position - event.pressPosition;
  around = Around(way);
  if (around) return around->OnDragBegin(event);
  isHeld = true;
  finger = event.position;
  behind = Units(way);
  speed = behind / std::max(.01, loop.unscaledTime - pressed);
}

void ScrollArea::OnDrag(const PointerEvent& event) {
  if (around) return around->OnDrag(event);
  const float way = Units(event.position - std::exchange(finger, event.position));
  pulled += way;
  Pull(way);
}

/// Beyond the ends it gets harder.
void ScrollArea::Pull(float way) {
  const float beyond = Offset() - Within(Offset());
  SetOffset(Offset() + way * (beyond * way > 0 ? .4f : 1));
}

/// A quick finger goes at least one item further.
void ScrollArea::OnDragEnd(const PointerEvent& event) {
  if (around) return std::exchange(around, nullptr)->OnDragEnd(event);
  isHeld = false;
  const int before = std::exchange(target, Nearest(Offset() + speed * .16f));
  if (target == before && std::abs(speed) > 400) target += speed > 0 ? 1 : -1;
}

/// What snaps goes on to the next item.
void ScrollArea::OnWheel(const Wheel& wheel) {
  constexpr float notch = 90;
  const Vector2 pull = wheel.pull * notch;
  if (auto* outer = Around(pull); outer && outer->HasMore()) return outer->OnWheel(wheel);
  const float way = std::abs(pull.x) > std::abs(pull.y) ? Along(pull) : pull.y;
  const float to = Within(Offset() + behind + way);
  behind = to - Offset();
  speed = secondsLeft = 0;
  const auto stops = Stops();
  target = way > 0 ? std::ranges::lower_bound(stops, to - little) - stops.begin()
                   : std::ranges::upper_bound(stops, to + little) - stops.begin() - 1;
}

void ScrollArea::LateUpdate() {
  const float seconds = loop.unscaledDelta;
  if (seconds <= 0) return;
  const float soon = std::min(1.f, seconds * 20), step = behind * soon;
  behind -= step;
  Pull(step);
  if (isHeld)
    speed = Mix(speed, std::exchange(pulled, 0) / seconds, soon);
  else if (std::abs(behind) < little)
    Glide(seconds);
  if (!snaps || Stops().empty()) return;
  if (current < 0) GoTo(target);
  const int nearest = Nearest(Offset());
  if (std::exchange(current, nearest) != nearest) onCurrentItemChanged(nearest);
}

void ScrollArea::Glide(float seconds) {
  const float offset = Offset(), rest = Rest(), off = offset - rest;
  if (secondsLeft > 0) {
    SetOffset(offset - off * std::min(1.f, seconds / secondsLeft));
    secondsLeft -= seconds;
  } else if (off == 0 && !snaps) {
    SetOffset(offset + speed * seconds);
    speed = std::abs(speed) < 10 ? 0 : speed * std::pow(.1f, seconds);
  } else {  // a spring that doesn't swing back
    constexpr float strength = 13;
    const float pull = speed + strength * off, left = std::exp(-strength * seconds);
    const float now = (off + pull * seconds) * left;
    speed = (speed - strength * pull * seconds) * left;
    const bool isThere = std::abs(now) < .5f && std::abs(speed) < 10;
    if (isThere) speed = 0;
    SetOffset(isThere ? rest : rest + now);
  }
}

Widget& AddScrolledContent(Widget& window, bool isSideways) {
  Widget& content = AddFilling(window.node, "Content");
  if (isSideways) {
    content.anchorMax.x = 0;
    content.pivot = {0, .5f};
  } else {
    content.anchorMin.y = 1;
    content.pivot = {.5f, 1};
  }
  window.node.Add<Group>().clips = true;
  window.node.Add<TouchArea>();
  window.node.Add<ScrollArea>(content, isSideways);
  return content;
}

}  // namespace engine
