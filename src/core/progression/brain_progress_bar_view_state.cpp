#include "core/progression/brain_progress_bar_view_state.h"

namespace core {

void BrainProgressBarViewState::Add(int value) {
  count += value;
  if (count < countMax) return;
  level++;
  count -= countMax;
}

int BrainProgressBarViewState::GetBrainOffset(const BrainProgressBarViewState& target) const {
  if (target.countMax == countMax) return target.count + countMax * (target.level - level) - count;
  return NeededBrainsForLevelCompletion() + target.count;
}

std::string BrainProgressBarViewState::ToString() const {
  return engine::Format("BrainProgressBar: level {0}, count {1}, countMax {2}", level, count,
                        countMax);
}

}  // namespace core
