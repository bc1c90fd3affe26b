// Pads on which a child types one number. A pad is a view that holds it; what its keys do with the
// shown text stands in numerical_text_input.h, how a game asks for a number in
// numerical_input_multiplexer.h, and what pads look like in keypad.h.
#pragma once

#include "app/views/view.h"
#include "engine/container.h"
#include "engine/picture.h"
#include "engine/tween.h"
#include "expressions/decimal.h"

namespace minigames::framework {

class NumericalInputBase;

/// What the numbers of pads may be.
using AnyNumber = std::variant<expressions::Decimal, int, unsigned>;

/// What a pad needs of whoever asks for numbers.
struct INumericalInputMultiplexer {
  virtual ~INumericalInputMultiplexer() = default;
  virtual void Register(NumericalInputBase& input) = 0;
  virtual void Unregister(NumericalInputBase& input) = 0;
};

/// A kind of pad, of which a game may ask for one. Kinds are told apart by identity.
struct NumericalInputType {
  std::string displayName;
  const engine::Sprite* icon = nullptr;
};

class NumericalInputBase : public app::View {
 public:
  // ---- set by the scene, with the view's root: the panel that comes and goes
  const NumericalInputType* inputType = nullptr;
  engine::Node* valueScreen = nullptr;  // gives way when the value changes

  void Awake() override;
  void Start() override;
  void OnDestroy() override;
  /// Tells once more of the change, a frame later.
  engine::Routine SetVisibleAnimation(bool visible) override;

  virtual AnyNumber ValueObject() const = 0;
  virtual void ResetValue() = 0;

 protected:
  virtual void PlayWrongAnimation();
  virtual void PlayValueChangeAnimation();

 private:
  engine::Inject<INumericalInputMultiplexer> inputMultiplexer;
  engine::Tween wrong, change;
};

/// Its type is one of AnyNumber.
template <class T>
class NumericalInput : public NumericalInputBase {
 public:
  using Number = T;
  engine::Event<T> onValueValidated, onValueChanged, onMaxValueChanged;
  // ---- set by the scene
  bool clearValueOnOpen = true, clearValueOnValidate = false, closeOnValidate = true;

  /// The expected answer, if there is one: any other shakes a pad that stays open.
  std::optional<T> targetValue;

  T Value() const { return currentValue; }
  AnyNumber ValueObject() const override { return currentValue; }
  const std::optional<T>& MinValue() const { return minValue; }
  const std::optional<T>& MaxValue() const { return maxValue; }
  /// Ignores a bound that does not leave the other one on its side.
  void SetMinValue(T to);
  void SetMaxValue(T to);

  virtual void SetValue(T value) = 0;
  void ResetValue() override { SetValue(T()); }
  /// Its listeners hear of it even where nothing changes.
  void ClearValue();
  void ValidateValue();

  engine::Routine SetVisibleAnimation(bool visible) override;

 protected:
  T Clamp(T value) const;

  T currentValue{};

 private:
  engine::Routine ResetSoon();
  std::optional<T> minValue, maxValue;
};

}  // namespace minigames::framework
