#include "accounts/login/ui_text_coordinated_scaler.h"

namespace accounts::login {

void UITextCoordinatedScaler::Fit() {
  if (heights.empty()) return;
  float fits = std::ranges::min(heights);
  for (const auto* text : textsToCoordinate)
    fits = std::min(
        fits, engine::SetText(text->text, {.size = fits, .smallest = 1}, text->GetSize()).fontSize);
  for (auto* text : textsToCoordinate) text->height = fits;
}

}  // namespace accounts::login
