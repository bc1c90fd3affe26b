// Who owns the garden, and what they make of an answer.
#pragma once

#include "engine/animator.h"

namespace minigames::gardening {

class GardeningFarmer : public engine::Component {
 public:
  engine::Animator* animator = nullptr;  // set by the scene; knows "result" and the truth "success"

  virtual void ShowResult(bool success, const std::string& /*txt*/) {
    animator->SetTruth("success", success);
    animator->SetTrigger("result");
  }
};

}  // namespace minigames::gardening
