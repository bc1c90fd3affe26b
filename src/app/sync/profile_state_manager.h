// The progress of one profile, as commits.
#pragma once

#include "app/observable.h"
#include "app/profiles/profile.h"
#include "app/sync/commit.h"

namespace app {

/// Observers hear of each new commit that is made here.
struct IProfileStateManager : IObservable<CommitPtr> {
  virtual CommitPtr GetState() = 0;
  /// Restores a commit; without one it begins anew. A ProfileStateSynchronizationException tells
  /// that it can't be restored now.
  virtual void SetState(CommitPtr commit) = 0;
  /// Whether the child has answered, earned or bought anything.
  virtual bool HasProgress() = 0;
  virtual void Dispose() = 0;
};

class ProfileStateSynchronizationException : public engine::Exception {
 public:
  ProfileStateSynchronizationException(ProfilePtr profile, const std::string& message)
      : Exception(ToText(*profile) + ": " + message), Profile(std::move(profile)) {}
  const char* TypeName() const override { return "ProfileStateSynchronizationException"; }

  const ProfilePtr Profile;
};

}  // namespace app
