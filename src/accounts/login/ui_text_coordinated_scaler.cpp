#include "accounts/login/ui_text_coordinated_scaler.h"

namespace accounts::login {

void UITextCoordinatedScaler::Start() {
  for (const auto* text : textsToCoordinate) largest = std::min(largest, text->height);
  Fit();
  engine::GetTexts().onChange.Add(this, &UITextCoordinatedScaler::Fit);
}

void UITextCoordinatedScaler::Fit() {
  float fits = largest;
  for (const auto* text : textsToCoordinate)
    fits = std::min(
        fits, engine::SetText(text->text, {.size = fits, .smallest = 1}, text->GetSize()).fontSize);
  for (auto* text : textsToCoordinate) text->height = fits;
}

}  // namespace accounts::login
