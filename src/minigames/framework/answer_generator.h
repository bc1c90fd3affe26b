// The values that mini-games put on their boards: right ones among wrong ones. All bounds are
// included.
#pragma once

#include <vector>

#include "engine/random.h"

namespace minigames::framework {

/// Where distinct values are asked for and none is left, they repeat.
struct AnswerGenerator {
  /// Whether it is a multiple up to 12 times the table. There is no table 0.
  static bool IsInTable(int num, int table);

  /// From 1 to 12, whatever the bounds.
  static int GetRandomOperand(int min, int max);
  /// An ArgumentOutOfRangeException tells that nothing else is left.
  static int GetRandomOperand(int min, int max, int exclude);
  static int GetRandomOperand(int min, int max, const std::vector<int>& exclude);

  static std::vector<int> GenerateMultiplierAnswerList(
      int minMultRange, int maxMultRange, int correctMultiplier, int totalAnswerCount,
      bool canRepeatNumber, bool dontAddCorrectMultiplierToAnswers = false);
  /// Some products of the table, the others not in it: `IsInTable` tells them apart.
  static std::vector<int> GenerateInTableAnswerList(int table, int minMultRange, int maxMultRange,
                                                    int totalAnswerCount, int correctAnswerCount,
                                                    bool canRepeatNumber);
  static std::vector<int> GenerateResultAnswers(int table, int minMultRange, int maxMultRange,
                                                const std::vector<int>& correctMultipliers,
                                                int answerCount, bool canRepeatNumber);
  static std::vector<int> GenerateResultAnswers(int table, int minMultRange, int maxMultRange,
                                                int correctMultiplier, int answerCount,
                                                bool canRepeatNumber) {
    return GenerateResultAnswers(table, minMultRange, maxMultRange, std::vector{correctMultiplier},
                                 answerCount, canRepeatNumber);
  }
  /// Parts that make up the value.
  static std::vector<int> GenerateAdditionNumberForValue(int value, int numberCount);

  template <class T>
  static void Shuffle(std::vector<T>& list) {
    engine::random.Shuffle(list);
  }
};

}  // namespace minigames::framework
