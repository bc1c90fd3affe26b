// The values that mini-games put on their boards: right ones among wrong ones, already shuffled.
// All bounds are included.
//
//   auto numbers = AnswerGenerator::GenerateResultAnswers(
//       {.table = 3, .correctMultipliers = {4}, .answerCount = 5});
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

  struct MultiplierAnswers {
    int correctMultiplier, totalAnswerCount;
    int minMultRange = 1, maxMultRange = 10;
    bool canRepeatNumber = false;
    bool dontAddCorrectMultiplierToAnswers = false;  // the list is one shorter then
  };
  static std::vector<int> GenerateMultiplierAnswerList(const MultiplierAnswers& order);

  struct InTableAnswers {
    int table, totalAnswerCount, correctAnswerCount = 1;
    int minMultRange = 1, maxMultRange = 10;
    bool canRepeatNumber = false;
  };
  /// Some products of the table, the others not in it: `IsInTable` tells them apart.
  static std::vector<int> GenerateInTableAnswerList(const InTableAnswers& order);

  struct ResultAnswers {
    int table;
    std::vector<int> correctMultipliers;
    int answerCount;
    int minMultRange = 1, maxMultRange = 10;
    bool canRepeatNumber = false;
  };
  /// The products, among any other numbers between the smallest and the largest of the table.
  static std::vector<int> GenerateResultAnswers(const ResultAnswers& order);

  /// Parts that make up the value.
  static std::vector<int> GenerateAdditionNumberForValue(int value, int numberCount);

  template <class T>
  static void Shuffle(std::vector<T>& list) {
    engine::random.Shuffle(list);
  }
};

}  // namespace minigames::framework
