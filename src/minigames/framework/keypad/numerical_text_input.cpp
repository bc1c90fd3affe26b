#include "minigames/framework/keypad/numerical_text_input.h"

#include <charconv>

namespace minigames::framework {
using expressions::Decimal;

namespace {

constexpr char digits[] = "0123456789", separators[] = ".,";

/// None where it is no number of this type.
template <std::integral T>
void Read(const std::string& text, std::optional<T>& value) {
  T read;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), read);
  if (error == std::errc() && end == text.data() + text.size()) value = read;
}

void Read(const std::string& text, std::optional<Decimal>& value) {
  constexpr size_t most = 28;
  const size_t dot = text.find_first_of(separators);
  std::string whole = text.substr(0, dot);
  const std::string places = dot == text.npos ? "" : text.substr(dot + 1);
  const bool isNegative = whole.starts_with('-');
  whole = whole.substr(isNegative) + places;
  if (whole.empty() || whole.size() > most || whole.find_first_not_of(digits) != whole.npos) return;
  __int128 coefficient = 0;
  for (char digit : whole) coefficient = coefficient * 10 + (digit - '0');
  value = Decimal(isNegative ? -coefficient : coefficient, int(places.size()));
}

bool HasSeparator(const std::string& text) { return text.find_first_of(separators) != text.npos; }

/// Those that were typed: a zero before the separator is none.
int CountDigits(const std::string& text) {
  const size_t first = text.find_first_not_of("-0");
  return first == text.npos ? 0 : int(std::ranges::count_if(text.substr(first), [](char one) {
    return one >= '0' && one <= '9';
  }));
}

}  // namespace

int GetDigitCount(const Decimal& value) {
  std::string text = value.ToText();
  if (HasSeparator(text)) text.erase(text.find_last_not_of('0') + 1);
  return CountDigits(text);
}

template <class T>
void NumericalTextInput<T>::Awake() {
  NumericalInput<T>::Awake();
  Follow(keyController->onNumberKeyDown, [this](int digit) { AddDigit(digit); });
  Follow(keyController->onEnterKeyDown, [this] { this->ValidateValue(); });
  Follow(keyController->onBackspaceKeyDown, [this] { DeleteLastDigit(); });
  Follow(keyController->onDeleteKeyDown, [this] { this->ClearValue(); });
}

template <class T>
void NumericalTextInput<T>::SetValue(T value) {
  SetText(Decimal(value).ToText());
}

/// What was typed stays as it is, "5." and "2.50", too, unless a bound changes the value.
template <class T>
void NumericalTextInput<T>::SetText(std::string text) {
  if (text == currentValueText) return;
  currentValueText = std::move(text);
  std::optional<T> read;
  Read(currentValueText, read);
  if (read) {
    this->currentValue = this->Clamp(*read);
    if (this->currentValue != *read) currentValueText = Decimal(this->currentValue).ToText();
  }
  const bool canBeNegative = this->currentValue <= T();  // a bound may have made it positive
  if (!IsPositive() && canBeNegative && !currentValueText.starts_with('-'))
    currentValueText = "-" + currentValueText;
  if (currentValueText.find_first_of(digits) == currentValueText.npos) currentValueText += "0";
  this->PlayValueChangeAnimation();
  screenText->text = currentValueText;
  this->onValueChanged(this->currentValue);
}

template <class T>
void NumericalTextInput<T>::AddDigit(int digit) {
  if (CountDigits(currentValueText) >= maxDigit || digit < 0 || digit > 9) return;
  std::string text = currentValueText + char('0' + digit);
  if (currentValueText == "0" || currentValueText == "-0") std::erase(text, '0');
  SetText(std::move(text));
}

template <class T>
void NumericalTextInput<T>::DeleteLastDigit() {
  const std::string text = currentValueText.substr(0, currentValueText.size() - 1);
  SetText(text.find_first_of(digits) == text.npos ? "0" : text);
}

template class NumericalTextInput<Decimal>;
template class NumericalTextInput<int>;
template class NumericalTextInput<unsigned>;

// ---------------------------------------------------------------- signs and separators

template <class T>
void NumericalSignedTextInput<T>::Awake() {
  NumericalTextInput<T>::Awake();
  this->Follow(this->keyController->onInverSignKeyDown, [this] {
    if (activeInvertSign) OnClickInvertSign();
  });
  ActiveInvertSign(activeInvertSign);
}

template <class T>
void NumericalSignedTextInput<T>::ActiveInvertSign(bool to) {
  activeInvertSign = to;
  if (buttonInvertSign) buttonInvertSign->isInteractable = to;
}

template <class T>
void NumericalSignedTextInput<T>::SetValue(T value) {
  isPositive = value >= T();
  NumericalTextInput<T>::SetValue(value);
}

template <class T>
void NumericalSignedTextInput<T>::SetPositiveSign(bool positive) {
  if (std::exchange(isPositive, positive) == positive) return;
  const std::string& text = this->currentValueText;
  const std::string magnitude = text.substr(text.find_first_not_of('-'));
  this->SetText(positive ? magnitude : "-" + magnitude);
}

template class NumericalSignedTextInput<Decimal>;
template class NumericalSignedTextInput<int>;

void NumericalTextInputDecimal::Awake() {
  NumericalSignedTextInput::Awake();
  Follow(keyController->onDotKeyDown, [this] {
    if (activeDot) OnClickActivateDot();
  });
  ActiveDot(activeDot);
}

void NumericalTextInputDecimal::ActiveDot(bool to) {
  activeDot = to;
  if (buttonDot) buttonDot->isInteractable = to;
}

void NumericalTextInputDecimal::OnClickActivateDot() {
  if (!HasSeparator(currentValueText)) SetText(currentValueText + ".");
}

}  // namespace minigames::framework
