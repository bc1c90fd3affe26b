#include "core/progression/progression_storer.h"

#include "app/storage/clear_data_command.h"
#include "app/storage/recovery.h"

namespace core {
using app::storage::GetOrCreateSafe;

template <class State>
void ProgressionStorer::Load(const std::string& key, app::IStateable<State>& model) {
  model.SetState(GetOrCreateSafe<State>(*storage, key));
}

void ProgressionStorer::Load() {
  engine::Log("Load progression");
  Load(progressionDataKey, *progressionStateable);
  if (const auto before = storage->GetEarlier<ProgressionMultiplicationTable>(progressionDataKey))
    progressionStateable->GetState()->KeepLevelsOf(*before);
  Load(progressionTrackingDataKey, *progressionTrackingDataStateable);
  Load(activityInfoDataKey, *activityPlayInfoStateable);
  Load(inventoryDataKey, *inventoryStateable);

  // Screens hold these two: they stay the same objects.
  *tableViewData =
      *GetOrCreateSafe<MultiplicationFactTableViewData>(*storage, multiplicationTableViewData);
  auto bar = GetOrCreateSafe<BrainProgressBarViewState>(*storage, brainProgressBarViewDataKey);
  if (bar->countMax <= 0) {  // it was never shown
    const auto& brain = progressionStateable->GetState()->Brain();
    *bar = {brain.count, levelCollection->GetBrainMaxForNextLevel(brain.level), brain.level};
  }
  *brainProgressBarViewState = *bar;
}

void ProgressionStorer::Save() {
  // The inventory refills one record, which later may be another child's.
  storage->Set(inventoryDataKey, inventoryStateable->GetState()->Clone());
  storage->Set(progressionDataKey, progressionStateable->GetState());
  storage->Set(progressionTrackingDataKey, progressionTrackingDataStateable->GetState());
  storage->Set(activityInfoDataKey, activityPlayInfoStateable->GetState());
  storage->Set(multiplicationTableViewData, tableViewData->shared_from_this());
  SaveViewState();
}

void ProgressionStorer::SaveViewState() {
  storage->Set(brainProgressBarViewDataKey, brainProgressBarViewState->shared_from_this());
}

void ProgressionStorer::Initialize() {
  Storer::Initialize();
  inventory->onRefreshed.Add(this, &ProgressionStorer::Save);
  brainProgressBarViewState->onChanged.Add(this, &ProgressionStorer::SaveViewState);
}

void ProgressionStorer::Dispose() {
  Storer::Dispose();
  inventory->onRefreshed.Remove(this, &ProgressionStorer::Save);
  brainProgressBarViewState->onChanged.Remove(this, &ProgressionStorer::SaveViewState);
}

engine::Task<void> ProgressionStorer::ResetProgress() {
  return engine::Object::Make<app::storage::ClearDataCommand>()->Execute({}, {});
}

}  // namespace core
