#include "menus/common/timed_button.h"

#include "engine/application.h"

namespace menus::common {

void TimedButton::OnPointerDown(const engine::PointerEvent& event) {
  if (pointerDown && !fired) return;
  pointerDown = true;
  finger = event.finger;
  timerStart(*this);
}

void TimedButton::OnPointerUp(const engine::PointerEvent& event) {
  if (event.finger != finger || elapsed >= duration) return;
  pointerDown = false;
  timerReset(*this);
}

void TimedButton::Update() {
  constexpr float soon = .05f;  // it fires a little early, rather than a frame late
  const float step = float(engine::loop.delta);
  elapsed = std::clamp(elapsed + (pointerDown ? step : -step), 0.f, duration);
  if (pointerDown && !fired && duration - elapsed < soon) {
    pointerDown = !resetOnEnd;
    elapsed = resetOnEnd ? 0 : duration;
    fired = !resetOnEnd;
    Fire();
  }
  background->fillAmount = elapsed / duration;
}

void QuitButton::OnTimerEnd(TimedButton&) { engine::application.Quit(); }

}  // namespace menus::common
