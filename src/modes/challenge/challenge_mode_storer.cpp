#include "modes/challenge/challenge_mode_storer.h"

#include "app/storage/recovery.h"

namespace modes::challenge {

void ChallengeModeStorer::Load() {
  if (storage->HasKey(challengeModeDataKey))
    challengeMode->SetState(
        app::storage::GetSafe<core::ChallengeModeData>(*storage, challengeModeDataKey));
}

void ChallengeModeStorer::Save() { storage->Set(challengeModeDataKey, challengeMode->GetState()); }

void ChallengeModeStorer::Initialize() {
  Storer::Initialize();
  inventory->onRefreshed.Add(this, &ChallengeModeStorer::Save);
}

}  // namespace modes::challenge
