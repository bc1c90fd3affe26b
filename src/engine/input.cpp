#include "engine/input.h"

#include <algorithm>

namespace engine {

void Input::CancelAll() {
  std::set<int> fingers;
  for (auto& touch : touches) fingers.insert(touch.finger);
  for (auto& touch : told) fingers.insert(touch.finger);
  for (int finger : fingers) Cancel(finger);
}

void Input::TiltByKeys(double seconds) {
  constexpr float speed = 130, farthest = 65;
  const float step = (Held(Key::Left) - Held(Key::Right)) * speed * float(seconds);
  tiltByKeys = WantsAttitude() ? std::clamp(tiltByKeys + step, -farthest, farthest) : 0;
  Tilt(Quaternion::Euler(0, 0, 90 + tiltByKeys));
}

void Input::NextFrame() {
  std::erase_if(touches, [](auto& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
  });
  for (auto& touch : touches) touch.phase = TouchPhase::Stationary;
  std::deque<Touch> later;
  for (auto& change : std::exchange(told, {})) {
    auto waits = [&](auto& touch) { return touch.finger == change.finger; };
    const auto touch = std::ranges::find_if(touches, waits);
    // One beginning or end a frame; what follows it waits, too.
    const bool busy = touch != touches.end() && touch->phase != TouchPhase::Stationary &&
                      touch->phase != TouchPhase::Moved;
    // No press overtakes that of another finger: somebody may be typing.
    const bool overtakes = change.phase == TouchPhase::Began &&
                           std::ranges::count(later, TouchPhase::Began, &Touch::phase);
    if (busy || overtakes || std::ranges::any_of(later, waits)) {
      later.push_back(change);
    } else if (touch == touches.end()) {
      if (change.phase == TouchPhase::Began) touches.push_back(change);
    } else if (change.phase == TouchPhase::Began) {  // nobody told that it had left
      touch->phase = TouchPhase::Cancelled;
      later.push_back(change);
    } else if (change.phase == TouchPhase::Cancelled) {
      touch->phase = TouchPhase::Cancelled;
    } else {
      touch->position = change.position;
      touch->phase = change.phase;
    }
  }
  told = std::move(later);
  NextKeys();
}

/// Whoever reads a frame takes its letters first, and then its keys. So what was told after a key
/// that changes letters waits for the next frame, as all does that was told after it.
void Input::NextKeys() {
  std::erase_if(keys, [](auto& key) { return key.second == Change::Released; });
  for (auto& [key, change] : keys) change.reset();
  typed.clear();
  for (bool isFull = false; !isFull && !toldKeys.empty(); toldKeys.pop_front()) {
    const auto [key, change] = toldKeys.front();
    if (change == Change::Typed) {
      typed += char(key);
      continue;
    }
    if (change == Change::Claimed) {
      keys.erase(key);
      continue;
    }
    const auto held = keys.find(key);
    if (held != keys.end() && held->second) break;  // one change a frame
    if ((held != keys.end()) != (change == Change::Released)) continue;
    keys[key] = change;
    const bool writes = key >= Key::Space && key < Key::Delete;
    isFull = change == Change::Pressed && !writes;
  }
}

}  // namespace engine
