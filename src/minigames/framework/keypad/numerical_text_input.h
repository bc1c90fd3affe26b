// Pads that hold their number as the text that the child types.
#pragma once

#include "engine/widgets.h"
#include "minigames/framework/keypad/numerical_input.h"
#include "minigames/framework/keypad/numerical_input_key_controller.h"

namespace minigames::framework {

/// Of its magnitude, without zeros at its ends: 0 has none, 0.05 has two.
int GetDigitCount(const expressions::Decimal& value);

template <class T>
class NumericalTextInput : public NumericalInput<T> {
 public:
  // ---- set by the scene
  engine::Label* screenText = nullptr;
  int maxDigit = 9;
  NumericalInputKeyController* keyController = nullptr;

  void Awake() override;
  void SetValue(T value) override;

 protected:
  /// While it hides, a key would change an answer that was given.
  template <class... Args, class Call>
  void Follow(engine::Event<Args...>& key, Call call) {
    key.Add(this, [this, call](Args... args) {
      if (this->Visible()) call(args...);
    });
  }
  void SetText(std::string text);
  virtual bool IsPositive() const { return true; }

  std::string currentValueText = "0";

 private:
  void AddDigit(int digit);
  void DeleteLastDigit();
};

class NumericalTextInputUInt : public NumericalTextInput<unsigned> {};

/// The child chooses the sign, also that of zero.
template <class T>
class NumericalSignedTextInput : public NumericalTextInput<T> {
 public:
  // ---- set by the scene
  engine::Button* buttonInvertSign = nullptr;
  bool activeInvertSign = false;

  void Awake() override;
  void SetValue(T value) override;
  void SetPositiveSign(bool positive);
  void OnClickInvertSign() { SetPositiveSign(!isPositive); }
  void ActiveInvertSign(bool to);

 protected:
  bool IsPositive() const override { return isPositive; }

 private:
  bool isPositive = true;
};

class NumericalTextInputInt : public NumericalSignedTextInput<int> {};

class NumericalTextInputDecimal : public NumericalSignedTextInput<expressions::Decimal> {
 public:
  // ---- set by the scene
  engine::Button* buttonDot = nullptr;
  bool activeDot = false;

  void Awake() override;
  void ActiveDot(bool to);
  /// There is one at most.
  void OnClickActivateDot();
};

}  // namespace minigames::framework
