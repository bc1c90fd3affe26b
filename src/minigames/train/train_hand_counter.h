// A counter with three digits and two buttons that count on as long as they are held.
#pragma once

#include "engine/container.h"
#include "engine/widgets.h"
#include "minigames/framework/timer.h"

namespace minigames::train {

/// Works while the round's timer runs.
class ButtonCountNumber : public engine::Component,
                          public engine::IPointerDown,
                          public engine::IPointerUp {
 public:
  engine::Event<> onHold;    // at once, then again and again
  float addNumberDelay = 1;  // seconds until it counts on
  float eachCountDelay = .02f;

  void Start() override { timer->onPause.Add(this, &ButtonCountNumber::TimerPause); }
  void OnPointerDown(const engine::PointerEvent&) override;
  void OnPointerUp(const engine::PointerEvent&) override { StopRoutines(); }
  void TimerPause(bool pause) {
    if (pause) StopRoutines();
  }

 private:
  engine::Routine HoldingAddNumberCoroutine();

  engine::Inject<framework::Timer> timer;
};

class TrainHandCounter : public engine::Component {
 public:
  // ---- set by the scene
  ButtonCountNumber *buttonAddNumber = nullptr, *buttonReduceNumber = nullptr;
  float startYPos = 0, targetYPos = 0;         // hidden and shown
  std::array<engine::Label*, 3> valueTexts{};  // hundreds, tens, units

  int Value() const { return value; }
  void SetValue(int to) { value = to; }
  void SetVisible(bool visible);
  void OnAddNumber();
  void OnReduceNumber();
  void SetValueText();

  void Awake() override;
  void Start() override;

 private:
  static constexpr int most = 144;
  engine::Widget* rectTransform = nullptr;
  int value = 0;
};

}  // namespace minigames::train
