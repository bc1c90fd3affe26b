// Texts that stand beside each other look alike in every language.
#pragma once

#include "engine/widgets.h"

namespace accounts::login {

/// Gives them one size: the largest at which each of them has room, and none beyond their own.
class UITextCoordinatedScaler : public engine::Component {
 public:
  std::vector<engine::Label*> textsToCoordinate;

  void Awake() override {
    for (auto* text : textsToCoordinate) heights.push_back(text->height);
  }
  void Start() override {
    Fit();
    engine::GetTexts().onChange.Add(this, &UITextCoordinatedScaler::Fit);
  }

 private:
  void Fit();

  std::vector<float> heights;  // as they were designed
};

}  // namespace accounts::login
