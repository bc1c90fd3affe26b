// What became of one question of a mini-game.
#pragma once

#include "core/facts/multiplication.h"

namespace core {

struct ActivityQuestionResult {
  Multiplication multiplication;
  float probability = 0;  // to answer it right by guessing
  bool success = false;
  bool generated = false;  // by the framework, for a game that was decided from outside

  bool HasValidMultiplication() const;
  std::string ToString() const;
  template <class V>
  void Describe(V&& field) {
    field("multiplication", multiplication);
    field("probability", probability);
    field("success", success);
    field("generated", generated);
  }
};

}  // namespace core
