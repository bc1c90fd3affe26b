#include "core/progression/progression_bonus.h"

namespace core {

std::shared_ptr<ProgressionBonusMultiplicationTableScriptableObject> MakeProgressionBonus() {
  auto bonus = engine::Object::Make<ProgressionBonusMultiplicationTableScriptableObject>();
  // First levels come fast, last ones need days.
  bonus->table.levelBonus = {{1.6f}, {1.3f}, {1}, {.7f}, {.5f}};
  // The hard facts get some help.
  for (auto* fact : bonus->Elements())
    if (std::min(fact->Fact().multiplier, fact->Fact().multiplicand) >= 6 &&
        std::max(fact->Fact().multiplier, fact->Fact().multiplicand) <= 9)
      fact->bonus = 1.2f;
  return bonus;
}

}  // namespace core
