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
/// once, as long as there are such. `make` turns what was drawn into what stands on the board.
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

std::vector<int> AnswerGenerator::GenerateMultiplierAnswerList(const MultiplierAnswers& order) {
  const auto& [correct, count, min, max, canRepeatNumber, isWithoutCorrect] = order;
  const bool canRepeat = canRepeatNumber || Clamped(max) - Clamped(min) < count;
  std::vector<int> answers{correct};
  Fill(answers, std::max(count, 1), min, max, canRepeat, Clamped,
       [&](int value) { return canRepeat || value != correct; });
  if (isWithoutCorrect) answers.erase(answers.begin());
  Shuffle(answers);
  return answers;
}

std::vector<int> AnswerGenerator::GenerateInTableAnswerList(const InTableAnswers& order) {
  const auto& [table, count, correctCount, min, max, canRepeatNumber] = order;
  if (table == 0 || table == 1)
    throw engine::InvalidOperationException("can't return answer list of 1 or 0");
  const int rightCount = std::min(correctCount, count);
  std::vector<int> answers;
  Fill(
      answers, std::max(rightCount, 0), min, max, canRepeatNumber || max - min < rightCount,
      [&](int multiplier) { return table * Clamped(multiplier); }, any);
  Fill(answers, std::max(count, 0), table * min - 1, table * max, false, itself,
       [&](int value) { return !IsInTable(value, table); });
  Shuffle(answers);
  return answers;
}

std::vector<int> AnswerGenerator::GenerateResultAnswers(const ResultAnswers& order) {
  const auto& [table, correctMultipliers, count, min, max, canRepeatNumber] = order;
  if (int(correctMultipliers.size()) > count)
    throw engine::InvalidOperationException(
        "Generate answer list failed: Answer count must bigger than correctMultipliers count");
  std::vector<int> answers;
  for (int multiplier : correctMultipliers) answers.push_back(multiplier * table);
  Fill(answers, count, table * min, table * max,
       canRepeatNumber || table * max - table * min < count, itself, any);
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
