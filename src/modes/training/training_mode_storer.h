// Keeps the child's training in the profile's store.
#pragma once

#include "app/storage/storer.h"
#include "modes/training/training_mode_progression.h"

namespace modes::training {

/// Also saves with each refresh of the progression.
class TrainingModeStorer : public app::storage::Storer {
 public:
  static inline const std::string trainingModeProgressionDataKey = "trainingModeProgressionData",
                                  learningModeProgressionData = "learningModeProgressionData";

  void Initialize() override;
  void Load() override;
  void Save() override;
  void Dispose() override;

 private:
  engine::Inject<TrainingModeProgression> progression;
};

}  // namespace modes::training
