// Texts that stand beside each other look alike in every language.
#pragma once

#include "engine/widgets.h"

namespace accounts::login {

/// Gives them one size: the largest at which each of them has room, and none beyond their own.
class UITextCoordinatedScaler : public engine::Component {
 public:
  std::vector<engine::Label*> textsToCoordinate;

  void Start() override;

 private:
  void Fit();

  float largest = 1000;
};

}  // namespace accounts::login
