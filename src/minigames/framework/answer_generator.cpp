#include "minigames/framework/answer_generator.h"

#include <algorithm>

namespace minigames::framework {
namespace {

int Draw(int min, int max) { return engine::random.Integer(min, max + 1); }

int Clamped(int operand) { return std::clamp(operand, 1, 12); }

bool Contains(const std::vector<int>& list, int value) {
  return std::ranges::find(list, value) != list.end();
}

/// Draws values between the bounds until the list is long enough: only those that fit, and each
/// once as long as there are others. `make` turns what was drawn into what stands on the board.
template <class Make, class Fits>
void Fill(std::vector<int>& list, size_t count, int min, int max, bool canRepeat, Make make,
          Fits fits) {
  std::vector<int> fitting;
  for (int drawn = min; drawn <= max; drawn++)
    if (fits(make(drawn))) fitting.push_back(make(drawn));
  while (list.size() < count && !fitting.empty()) {
    std::vector<int> fresh;
    if (!canRepeat)
      std::ranges::copy_if(fitting, std::back_inserter(fresh),
                           [&](int value) { return !Contains(list, value); });
    list.push_back(engine::random.Element(fresh.empty() ? fitting : fresh));
  }
}

constexpr auto any = [](int) { return true; };
constexpr auto itself = [](int value) { return value; };

}  // namespace

bool AnswerGenerator::IsInTable(int num, int table) {
  if (table == 0) throw engine::ArgumentException("There is no table 0");
  return num % table == 0 && num / table < 13;
}

int AnswerGenerator::GetRandomOperand(int min, int max) { return Clamped(Draw(min, max)); }

int AnswerGenerator::GetRandomOperand(int min, int max, int exclude) {
  return GetRandomOperand(min, max, std::vector{exclude});
}

int AnswerGenerator::GetRandomOperand(int min, int max, const std::vector<int>& exclude) {
  std::vector<int> left;
  for (int value = min; value <= max; value++)
    if (!Contains(exclude, value)) left.push_back(value);
  if (left.empty()) throw engine::ArgumentOutOfRangeException("There is no other operand");
  return engine::random.Element(left);
}

std::vector<int> AnswerGenerator::GenerateMultiplierAnswerList(
    int minMultRange, int maxMultRange, int correctMultiplier, int totalAnswerCount,
    bool canRepeatNumber, bool dontAddCorrectMultiplierToAnswers) {
  const bool canRepeat =
      canRepeatNumber || Clamped(maxMultRange) - Clamped(minMultRange) < totalAnswerCount;
  std::vector<int> answers{correctMultiplier};
  Fill(answers, std::max(totalAnswerCount, 1), minMultRange, maxMultRange, canRepeat, Clamped,
       [&](int value) { return canRepeat || value != correctMultiplier; });
  if (dontAddCorrectMultiplierToAnswers) answers.erase(answers.begin());
  Shuffle(answers);
  return answers;
}

std::vector<int> AnswerGenerator::GenerateInTableAnswerList(int table, int minMultRange,
                                                            int maxMultRange, int totalAnswerCount,
                                                            int correctAnswerCount,
                                                            bool canRepeatNumber) {
  if (table == 0 || table == 1)
    throw engine::InvalidOperationException("can't return answer list of 1 or 0");
  const int rightCount = std::min(correctAnswerCount, totalAnswerCount);
  std::vector<int> answers;
  Fill(
      answers, std::max(rightCount, 0), minMultRange, maxMultRange,
      canRepeatNumber || maxMultRange - minMultRange < rightCount,
      [&](int multiplier) { return table * Clamped(multiplier); }, any);
  Fill(answers, std::max(totalAnswerCount, 0), table * minMultRange - 1, table * maxMultRange,
       false, itself, [&](int value) { return !IsInTable(value, table); });
  Shuffle(answers);
  return answers;
}

std::vector<int> AnswerGenerator::GenerateResultAnswers(int table, int minMultRange,
                                                        int maxMultRange,
                                                        const std::vector<int>& correctMultipliers,
                                                        int answerCount, bool canRepeatNumber) {
  if (int(correctMultipliers.size()) > answerCount)
    throw engine::InvalidOperationException(
        "Generate answer list failed: Answer count must bigger than correctMultipliers count");
  std::vector<int> answers;
  for (int multiplier : correctMultipliers) answers.push_back(multiplier * table);
  Fill(answers, answerCount, table * minMultRange, table * maxMultRange,
       canRepeatNumber || table * maxMultRange - table * minMultRange < answerCount, itself, any);
  Shuffle(answers);
  return answers;
}

std::vector<int> AnswerGenerator::GenerateAdditionNumberForValue(int value, int numberCount) {
  std::vector<int> parts;
  for (int i = 0; i < numberCount - 1; i++) {
    parts.push_back(Draw(1, std::max(1, value + i - numberCount - 1)));
    value -= parts.back();
  }
  if (numberCount > 0) parts.push_back(value);
  return parts;
}

}  // namespace minigames::framework
