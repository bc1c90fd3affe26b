// What a right answer is worth, as a part of the way to a fact's next level.
#pragma once

#include <cmath>
#include <limits>

namespace modes::challenge {

struct IProgressionQuantifier {
  virtual ~IProgressionQuantifier() = default;
  /// The whole way takes so many choices at once: with 27, an answer of three is a third of it. No
  /// number where an answer proves nothing.
  virtual float Quantify(int totalCompletionChoices, float x) const = 0;
};

struct StepProgressionQuantifier : IProgressionQuantifier {
  float Quantify(int totalCompletionChoices, float stepChoices) const override {
    if (stepChoices == 0 || stepChoices == 1 || std::isinf(stepChoices))
      return std::numeric_limits<float>::quiet_NaN();
    return 1 / float(std::log(double(totalCompletionChoices)) / std::log(double(stepChoices)));
  }
};

/// By the chance to guess it.
struct ProbabilityProgressionQuantifier : StepProgressionQuantifier {
  float Quantify(int totalCompletionChoices, float probability) const override {
    return StepProgressionQuantifier::Quantify(totalCompletionChoices, 1 / probability);
  }
};

}  // namespace modes::challenge
