// What was played before there was a child goes to the first one.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/sync/factory.h"
#include "app/sync/profile_state_manager.h"

namespace family::kids {

using ProfileStateManagerFactory =
    app::IFactory<std::shared_ptr<app::IProfileStateManager>, app::ProfilePtr>;

/// Whoever plays without being chosen, and what earlier versions called it: no child of the family.
bool IsDefaultProfile(const app::IProfile& profile);

/// What one profile has reached becomes the other's, unless that one is further itself. What it had
/// stays beside its file. False if nothing changed.
bool HandOver(const app::CommitPtr& progress, const app::IProfile& to,
              app::IProfileStateManager& target);

class ProfileAutoStateTransferor {
 public:
  ProfileAutoStateTransferor(ProfileStateManagerFactory& profileStateManagerFactory,
                             const app::IProfileManager& profileManager)
      : profileStateManagerFactory(profileStateManagerFactory), profileManager(profileManager) {}

  /// For the only child of the family, if it isn't further itself. What fails is only logged, and
  /// tried again the next time.
  void TryAutoStateTransfer(const app::ProfilePtr& profile);
  /// For one of several, too. What fails is thrown.
  void Transfer(const app::ProfilePtr& profile);

 private:
  ProfileStateManagerFactory& profileStateManagerFactory;
  const app::IProfileManager& profileManager;
};

}  // namespace family::kids
