#include "modes/training/training_mode_storer.h"

#include "app/storage/recovery.h"

namespace modes::training {

void TrainingModeStorer::Initialize() {
  Storer::Initialize();
  progression->onRefresh.Add(this, &TrainingModeStorer::Save);
}

void TrainingModeStorer::Load() {
  storage->DeleteKey(learningModeProgressionData);  // of versions that nobody has any more
  if (storage->HasKey(trainingModeProgressionDataKey))
    progression->SetState(app::storage::GetSafe<TrainingModeProgression::Data>(
        *storage, trainingModeProgressionDataKey));
}

void TrainingModeStorer::Save() {
  storage->Set(trainingModeProgressionDataKey, progression->GetState());
}

void TrainingModeStorer::Dispose() {
  Storer::Dispose();
  progression->onRefresh.Remove(this, &TrainingModeStorer::Save);
}

}  // namespace modes::training
