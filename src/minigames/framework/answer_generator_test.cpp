#include "minigames/framework/answer_generator.h"

#include <gmock/gmock.h>

#include <numeric>
#include <set>

namespace minigames::framework {
namespace {
using testing::Contains;
using testing::Each;

size_t Distinct(const std::vector<int>& list) { return std::set(list.begin(), list.end()).size(); }

TEST(Answers, KnowTheirTable) {
  struct Case {
    int num, table;
    bool isIn;
  };
  for (auto [num, table, isIn] :
       {Case{0, 7, true}, {84, 7, true}, {91, 7, false}, {15, 7, false}, {-14, 7, true}})
    EXPECT_EQ(AnswerGenerator::IsInTable(num, table), isIn) << num;
  EXPECT_THROW(AnswerGenerator::IsInTable(5, 0), engine::ArgumentException);
}

TEST(Answers, OperandsStayWithinTheirBounds) {
  std::set<int> drawn;
  for (int i = 0; i < 300; i++) {
    EXPECT_THAT(AnswerGenerator::GetRandomOperand(0, 20),
                testing::AllOf(testing::Ge(1), testing::Le(12)));
    drawn.insert(AnswerGenerator::GetRandomOperand(1, 10, 4));
  }
  EXPECT_EQ(drawn, (std::set{1, 2, 3, 5, 6, 7, 8, 9, 10}));
  EXPECT_EQ(AnswerGenerator::GetRandomOperand(1, 3, {1, 2}), 3);
  EXPECT_THROW(AnswerGenerator::GetRandomOperand(4, 4, 4), engine::ArgumentOutOfRangeException);
}

TEST(Answers, HoldTheRightOnesAmongDifferentWrongOnes) {
  for (int i = 0; i < 100; i++) {
    const auto multipliers = AnswerGenerator::GenerateMultiplierAnswerList(
        {.correctMultiplier = 7, .totalAnswerCount = 4});
    EXPECT_THAT(multipliers, Contains(7));
    EXPECT_EQ(Distinct(multipliers), 4);
    const auto wrong = AnswerGenerator::GenerateMultiplierAnswerList(
        {.correctMultiplier = 7, .totalAnswerCount = 4, .dontAddCorrectMultiplierToAnswers = true});
    EXPECT_EQ(wrong.size(), 3);
    EXPECT_THAT(wrong, Each(testing::Ne(7)));

    const auto products = AnswerGenerator::GenerateInTableAnswerList(
        {.table = 3, .totalAnswerCount = 6, .correctAnswerCount = 2});
    EXPECT_EQ(Distinct(products), 6);
    EXPECT_EQ(std::ranges::count_if(products, [](int value) { return value % 3 == 0; }), 2);
    EXPECT_THAT(products, Each(testing::AllOf(testing::Ge(2), testing::Le(30))));

    const auto results = AnswerGenerator::GenerateResultAnswers(
        {.table = 6, .correctMultipliers = {7}, .answerCount = 4});
    EXPECT_THAT(results, Contains(42));
    EXPECT_EQ(Distinct(results), 4);
  }
}

TEST(Answers, RepeatWhereNothingElseIsLeft) {
  struct Case {
    int correct, min, max;
    size_t count;
  };
  for (auto [correct, min, max, count] :
       {Case{4, 3, 5, 4}, {5, 11, 30, 9}, {12, 12, 30, 3}, {7, 7, 7, 5}})
    EXPECT_EQ(AnswerGenerator::GenerateMultiplierAnswerList({.correctMultiplier = correct,
                                                             .totalAnswerCount = int(count),
                                                             .minMultRange = min,
                                                             .maxMultRange = max})
                  .size(),
              count);
  const auto products = AnswerGenerator::GenerateInTableAnswerList(
      {.table = 2, .totalAnswerCount = 9, .maxMultRange = 2});
  EXPECT_EQ(products.size(), 9);
}

TEST(Answers, RefuseWhatMakesNoSense) {
  EXPECT_THROW(AnswerGenerator::GenerateInTableAnswerList({.table = 1, .totalAnswerCount = 4}),
               engine::InvalidOperationException);
  AnswerGenerator::ResultAnswers two{.table = 6, .correctMultipliers = {2, 3}, .answerCount = 1};
  EXPECT_THROW(AnswerGenerator::GenerateResultAnswers(two), engine::InvalidOperationException);
  two.answerCount = 2;
  EXPECT_EQ(Distinct(AnswerGenerator::GenerateResultAnswers(two)), 2);
  const auto parts = AnswerGenerator::GenerateAdditionNumberForValue(20, 4);
  EXPECT_EQ(std::accumulate(parts.begin(), parts.end(), 0), 20);
  EXPECT_THAT(parts, Each(testing::Ge(1)));
}

}  // namespace
}  // namespace minigames::framework
