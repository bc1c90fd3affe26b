// Tells the analytics of each new brain level.
#pragma once

#include "app/analytics/analytics.h"
#include "core/progression/progression_multiplication_table.h"

namespace core {

/// Follows the brains that the learner has when it starts: it belongs after what loads them.
class BrainProgressionAnalytics : public engine::Object,
                                  public engine::IInitialize,
                                  public engine::IDispose {
 public:
  void Initialize() override {
    Brain().onLevelUp.Add(this, &BrainProgressionAnalytics::OnBrainLevelUp);
  }
  void Dispose() override {
    Brain().onLevelUp.Remove(this, &BrainProgressionAnalytics::OnBrainLevelUp);
  }

 private:
  BrainProgression& Brain() { return progressionMultiplicationTable->Brain(); }
  void OnBrainLevelUp(int level) {
    analytics->LogEvent("LevelUp Brain", {{"brain_level", std::to_string(level)}});
  }

  engine::Inject<app::IAnalytics> analytics;
  engine::Inject<IProgressionMultiplicationTable> progressionMultiplicationTable;
};

}  // namespace core
