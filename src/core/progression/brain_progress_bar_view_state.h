// What the brains bar shows. It lags behind the learner: a screen lets the brains fly in that were
// earned since, and then brings it up to date.
#pragma once

#include "engine/event.h"
#include "engine/record.h"
#include "engine/texts.h"

namespace core {

class BrainProgressBarViewState final
    : public engine::Stored<BrainProgressBarViewState>,
      public std::enable_shared_from_this<BrainProgressBarViewState> {
 public:
  engine::Event<> onChanged;  // raised by whoever has finished a change
  int level = 0;              // people count from 1
  int count = 0, countMax = 0;

  BrainProgressBarViewState() = default;
  BrainProgressBarViewState(int count, int countMax, int level)
      : level(level), count(count), countMax(countMax) {}
  /// Without who listens; an assignment keeps its own listeners.
  BrainProgressBarViewState(const BrainProgressBarViewState& from)
      : BrainProgressBarViewState(from.count, from.countMax, from.level) {}
  BrainProgressBarViewState& operator=(const BrainProgressBarViewState& from) {
    level = from.level;
    count = from.count;
    countMax = from.countMax;
    return *this;
  }

  /// One level more at most; the surplus counts for it.
  void Add(int value);
  void Clear() { countMax = level = count = 0; }
  int Total() const { return count + countMax * level; }
  /// The brains between this and a later state, at most one level of another size further.
  int GetBrainOffset(const BrainProgressBarViewState& target) const;
  int NeededBrainsForLevelCompletion() const { return countMax - count; }
  float Progress() const { return float(count) / countMax; }
  /// "3/12". What is more than a level takes shows once the next one has begun.
  std::string ProgressText() const {
    return engine::Format("{0}/{1}", std::min(count, countMax), countMax);
  }
  std::string GetLevelText(const engine::LocalizedText& levelLocalizedString) const {
    return levelLocalizedString.Text(level + 1);
  }
  std::string ToString() const;

  template <class V>
  void Describe(V&& field) {
    field("level", level);
    field("count", count);
    field("countMax", countMax);
  }
};

}  // namespace core
