// A dial of the safe: its knob, and the number that full turns count up.
#pragma once

#include "engine/pointers.h"
#include "minigames/framework/mult_answer_base.h"

namespace minigames::vault {

/// Turns clockwise with the finger that holds it.
class VaultCodeEnterSwitch : public engine::Component,
                             public engine::IPointerDown,
                             public engine::IPointerDrag {
 public:
  engine::Event<> onCompleteOneTurn;

  // ---- set by the scene
  engine::Picture* imageSwitch = nullptr;
  engine::Color activeColor, disableColor;

  bool CanTurn() const { return canTurn; }
  void SetCanTurn(bool to);

  void OnPointerDown(const engine::PointerEvent& event) override;
  void OnDragBegin(const engine::PointerEvent&) override {}
  void OnDrag(const engine::PointerEvent& event) override;
  void OnDragEnd(const engine::PointerEvent&) override {}

 private:
  float AngleOf(const engine::PointerEvent& event) const;
  engine::Task<void> AddTurn();

  float left = 360;  // of this turn
  float fingerAngle = 0;
  float lead = 0;  // by how much the finger is ahead of the knob, clockwise
  bool canTurn = true;
};

class VaultCodeEnter : public framework::MultAnswerBase {
 public:
  engine::Event<int> onAddValue;
  VaultCodeEnterSwitch* codeEnterSwitch = nullptr;  // set by the scene

  void SetMaxValue(int value, bool setCurrentValueToMax);
  void BlockSwitch() { codeEnterSwitch->SetCanTurn(false); }

  void Start() override { codeEnterSwitch->onCompleteOneTurn.Add(this, &VaultCodeEnter::AddValue); }

 private:
  void AddValue();
  int maxValue = 0;
};

}  // namespace minigames::vault
