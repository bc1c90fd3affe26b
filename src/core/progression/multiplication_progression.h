// How well the child knows one fact.
#pragma once

#include "core/facts/multiplication.h"

namespace core {

class MultiplicationProgression : public MultiplicationTableElement {
 public:
  static constexpr int completedLevel = 3;  // from here on the child knows it

  MultiplicationProgression() = default;
  using MultiplicationTableElement::MultiplicationTableElement;

  /// The way to the next level, from 0 to 1. What is no number is reported: reading repairs it,
  /// writing leaves the old value.
  float Progression();
  void SetProgression(float to);
  int Level() const { return level; }
  void SetLevel(int to) { level = to; }
  /// The progression when the last wrong answer came.
  float ErrorProgressionFlag() const { return errorProgressionFlag; }
  void SetErrorProgressionFlag(float to) { errorProgressionFlag = to; }
  bool IsCompleted() const { return level >= completedLevel; }
  void Reset();
  /// "3x4 with 250%": each level is 100.
  std::string ToString() const override;

  template <class V>
  void Describe(V&& field) {
    MultiplicationTableElement::Describe(field);
    field("progression", progression);
    field("level", level);
    field("errorsPerLevel", errorsPerLevel);
    field("errorProgressionFlag", errorProgressionFlag);
  }

 private:
  float progression = 0;
  int level = 0;
  std::vector<int> errorsPerLevel;  // kept for files that have some
  float errorProgressionFlag = 0;
};

/// Earned in a challenge.
struct ProgressionStar {
  enum class ProgressionType { Progression = 0, LevelUp = 1 };

  Multiplication fact;
  std::vector<std::string> seenScenes;  // that have shown it: it is new to all others
  ProgressionType type = ProgressionType::Progression;

  template <class V>
  void Describe(V&& field) {
    field("fact", fact);
    field("seenScenes", seenScenes);
    field("type", type);
  }
};

}  // namespace core
