// Keeps in the profile's store how far the child has come.
#pragma once

#include "app/storage/storer.h"
#include "core/inventories/inventory.h"
#include "modes/challenge/challenge_mode.h"

namespace modes::challenge {

/// Also saves whenever what the child has learnt and earned is saved: one belongs to the other.
class ChallengeModeStorer : public app::storage::Storer {
 public:
  static constexpr char challengeModeDataKey[] = "challengeModeData";

  void Load() override;
  void Save() override;
  void Initialize() override;

 private:
  engine::Inject<ChallengeMode> challengeMode;
  engine::Inject<core::Inventory> inventory;
};

}  // namespace modes::challenge
