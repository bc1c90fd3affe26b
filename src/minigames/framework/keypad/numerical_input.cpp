#include "minigames/framework/keypad/numerical_input.h"

namespace minigames::framework {
using engine::Ease;
using engine::Routine;
using engine::Tween;

void NumericalInputBase::Awake() { inputMultiplexer->Register(*this); }

void NumericalInputBase::Start() {
  View::Start();
  SetVisible(!invisibleOnStart);
  ResetValue();
}

void NumericalInputBase::OnDestroy() { inputMultiplexer->Unregister(*this); }

Routine NumericalInputBase::SetVisibleAnimation(bool) {
  co_yield engine::NextFrame();
  OnVisibleChange()(*this);
}

/// However it ends, the panel is where it was: also for a child who tries again and again.
void NumericalInputBase::PlayWrongAnimation() {
  wrong.Kill();
  if (Tween::IsAnyOn(root)) return;  // it still comes
  wrong = Tween::ShakePosition(*root, {15, 15, 0}, .25f, {.vibrato = 30});
  wrong.OnEnd([root = root, home = root->position] { root->position = home; });
}

void NumericalInputBase::PlayValueChangeAnimation() {
  if (!valueScreen) return;
  change.Kill();
  float& height = valueScreen->scale.y;
  change = Tween::Sequence(*this)
               .Append(Tween::Value(*valueScreen, height, .85f, .05f))
               .Append(Tween::Value(*valueScreen, height, 1, .1f).Eases(Ease::OutBack));
}

template <class T>
void NumericalInput<T>::SetMinValue(T to) {
  if (maxValue && to >= *maxValue) return;
  minValue = to;
  if (currentValue < to) SetValue(to);
}

template <class T>
void NumericalInput<T>::SetMaxValue(T to) {
  if (minValue && to <= *minValue) return;
  maxValue = to;
  if (currentValue > to) SetValue(to);
  onMaxValueChanged(to);
}

template <class T>
T NumericalInput<T>::Clamp(T value) const {
  if (maxValue && value > *maxValue) return *maxValue;
  return minValue && value < *minValue ? *minValue : value;
}

template <class T>
void NumericalInput<T>::ClearValue() {
  ResetValue();
  onValueChanged(currentValue);
}

/// Whoever waits for the value gets it before the pad hides, which would end the wait.
template <class T>
void NumericalInput<T>::ValidateValue() {
  onValueValidated(currentValue);
  if (closeOnValidate)
    SetVisible(false);
  else if (targetValue && currentValue != *targetValue)
    PlayWrongAnimation();
  if (clearValueOnValidate) Run(ResetSoon());
}

template <class T>
Routine NumericalInput<T>::ResetSoon() {
  co_yield engine::Delay(.1);
  ResetValue();
}

template <class T>
Routine NumericalInput<T>::SetVisibleAnimation(bool visible) {
  if (visible && clearValueOnOpen) ResetValue();
  return NumericalInputBase::SetVisibleAnimation(visible);
}

template class NumericalInput<expressions::Decimal>;
template class NumericalInput<int>;
template class NumericalInput<unsigned>;

}  // namespace minigames::framework
