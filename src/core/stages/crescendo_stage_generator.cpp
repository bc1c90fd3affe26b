#include "core/stages/crescendo_stage_generator.h"

#include "engine/random.h"

namespace core {
namespace {

const std::vector easyMultipliers{2, 10, 5}, mediumMultipliers{3, 4, 9}, hardMultipliers{6, 7, 8};
const std::vector multiplicands{2, 3, 4, 5, 6, 7, 8};

const struct Phase {
  const std::vector<int>& multipliers;
  ActivityDifficulty difficulty;
  ActivitySpeed speed;
} phases[] = {
    {easyMultipliers, ActivityDifficulty::Medium, ActivitySpeed::Infinite},
    {easyMultipliers, ActivityDifficulty::Hard, ActivitySpeed::Fast},
    {mediumMultipliers, ActivityDifficulty::Medium, ActivitySpeed::Normal},
    {mediumMultipliers, ActivityDifficulty::Hard, ActivitySpeed::Fast},
    {hardMultipliers, ActivityDifficulty::Medium, ActivitySpeed::Normal},
    {hardMultipliers, ActivityDifficulty::Hard, ActivitySpeed::Fast},
};

std::vector<Multiplication> FactsOf(int multiplier, const Activity& activity) {
  const auto* facts = activity.GetComponent<ActivityFacts>();
  std::vector<Multiplication> taken;
  for (const int multiplicand : multiplicands)
    if (const Multiplication fact{multiplier, multiplicand}; !facts || facts->takes(fact))
      taken.push_back(fact);
  return taken;
}

}  // namespace

std::shared_ptr<IStage> CrescendoStageGenerator::Generate() {
  auto stage = engine::Object::Make<Stage>();
  for (auto& phase : phases)
    for (const int multiplier : phase.multipliers) {
      const auto facts = FactsOf(multiplier, *activity);
      if (facts.empty()) continue;
      auto& step = stage->AddComponent<ManualSubStage>();
      step.activities = {activity};
      step.multiplications = {engine::random.Element(facts)};
      step.difficulty = phase.difficulty;
      step.speed = phase.speed;
    }
  return stage;
}

}  // namespace core
