// A button that must be held, and what it may do then.
#pragma once

#include "app/look/widgets.h"

namespace menus::common {

class TimedButton : public engine::Component,
                    public engine::IPointerDown,
                    public engine::IPointerUp {
 public:
  engine::Event<TimedButton&> timerStart, timerEnd, timerReset;

  // ---- set by the scene
  app::look::FillBar* background = nullptr;  // fills up meanwhile
  bool resetOnEnd = false;                   // it can be held again; else it stays full
  float duration = 1;                        // seconds

  void Fire() { timerEnd(*this); }
  void OnPointerDown(const engine::PointerEvent& event) override;
  void OnPointerUp(const engine::PointerEvent& event) override;
  void Update() override;

 private:
  float elapsed = 0;
  bool pointerDown = false, fired = false;
  int finger = 0;  // that holds it: others change nothing
};

/// Ends the program.
class QuitButton : public engine::Component {
 public:
  void Start() override { node.Need<TimedButton>().timerEnd.Add(this, &QuitButton::OnTimerEnd); }

 private:
  void OnTimerEnd(TimedButton& button);
};

class BackButton : public engine::Component {
 public:
  std::function<void()> onBackButton;
  void Start() override { node.Need<TimedButton>().timerEnd.Add(this, &BackButton::OnTimerEnd); }

 private:
  void OnTimerEnd(TimedButton&) {
    if (onBackButton) onBackButton();
  }
};

}  // namespace menus::common
