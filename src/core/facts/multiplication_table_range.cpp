#include "core/facts/multiplication_table_range.h"

#include "engine/random.h"

namespace core {
namespace {

void CheckBorders(const char* minName, int min, const char* maxName, int max) {
  if (min > max)
    throw engine::ArgumentException(
        engine::Format("{0} {1} is greater than {2} {3}", minName, min, maxName, max));
}

}  // namespace

MultiplicationTableRange::MultiplicationTableRange(int minMultiplier, int maxMultiplier,
                                                   int minMultiplicand, int maxMultiplicand)
    : minMultiplier(minMultiplier),
      maxMultiplier(maxMultiplier),
      minMultiplicand(minMultiplicand),
      maxMultiplicand(maxMultiplicand) {
  CheckBorders("minMultiplier", minMultiplier, "maxMultiplier", maxMultiplier);
  CheckBorders("minMultiplicand", minMultiplicand, "maxMultiplicand", maxMultiplicand);
}

MultiplicationTableRange::MultiplicationTableRange(int minTable, int maxTable)
    : minMultiplier(minTable),
      maxMultiplier(maxTable),
      minMultiplicand(minTable),
      maxMultiplicand(maxTable) {}

MultiplicationTableRange MultiplicationTableRange::FromMultiplications(
    const std::vector<Multiplication>& facts) {
  if (facts.empty()) throw engine::InvalidOperationException("No range holds no facts");
  const auto [low, high] = std::ranges::minmax(facts, {}, &Multiplication::multiplier);
  const auto [left, right] = std::ranges::minmax(facts, {}, &Multiplication::multiplicand);
  return {low.multiplier, high.multiplier, left.multiplicand, right.multiplicand};
}

int MultiplicationTableRange::GetRandomMultiplier() const {
  return engine::random.Integer(minMultiplier, maxMultiplier + 1);
}

int MultiplicationTableRange::GetRandomMultiplicand() const {
  return engine::random.Integer(minMultiplicand, maxMultiplicand + 1);
}

Multiplication MultiplicationTableRange::GetRandomMultiplication() const {
  const int multiplier = GetRandomMultiplier();
  return {multiplier, GetRandomMultiplicand()};
}

bool MultiplicationTableRange::Intersects(Multiplication fact) const {
  return minMultiplier <= fact.multiplier && fact.multiplier <= maxMultiplier &&
         minMultiplicand <= fact.multiplicand && fact.multiplicand <= maxMultiplicand;
}

std::string MultiplicationTableRange::ToString() const {
  return engine::Format("[{0}..{1}]x[{2}..{3}]", minMultiplier, maxMultiplier, minMultiplicand,
                        maxMultiplicand);
}

std::vector<Multiplication> MultiplicationTableRange::Multiplications() const {
  std::vector<Multiplication> facts;
  for (int multiplier = minMultiplier; multiplier <= maxMultiplier; multiplier++)
    for (int multiplicand = minMultiplicand; multiplicand <= maxMultiplicand; multiplicand++)
      facts.push_back({multiplier, multiplicand});
  return facts;
}

bool MultiplicationTableRange::HasSameDimensions(const MultiplicationTableRange& as) const {
  return MultiplierDimension() == as.MultiplierDimension() &&
         MultiplicandDimension() == as.MultiplicandDimension();
}

}  // namespace core
