#include "family/kids/sync_profile_manager.h"

#include "cloudsync/profiles/profile_state_cloud_synchronizer.h"
#include "cloudsync/synchronization/composite_synchronizer.h"

namespace family::kids {
using app::ProfilePtr;
using engine::Token;

void SyncProfileManager::KeepProgress(const app::IProfile& profile) const {
  using cloudsync::profiles::ProfileStateCloudSynchronizer;
  const auto synchronizer = synchronizers->TryGet(profile);
  const auto* all =
      dynamic_cast<cloudsync::synchronization::CompositeSynchronizer*>(synchronizer.get());
  if (!all) return;  // nothing is in any cloud
  for (auto& part : all->Synchronizers())
    if (auto* state = dynamic_cast<ProfileStateCloudSynchronizer*>(part.get())) state->Keep();
}

void SyncProfileManager::Remove(app::IProfile& profile) {
  KeepProgress(profile);
  Base::Remove(profile);
}

void SyncProfileManager::Clear() {
  for (auto& profile : Profiles()) KeepProgress(*profile);
  Base::Clear();
}

SyncProfileManager::ProfileTask SyncProfileManager::SynchronizedCreate(std::string nickname,
                                                                       Token cancellation) {
  if (Count() >= Capacity())  // the service would have it, and nobody here
    throw app::ProfileException("{0} would provoke an excess of capacity", app::Profile(""));
  const ProfilePtr profile = co_await Base::SynchronizedCreate(std::move(nickname), cancellation);
  ProfileAutoStateTransferor(*profileStateManagerFactory, *this).TryAutoStateTransfer(profile);
  co_return profile;
}

SyncProfileManager::ProfileTask SyncProfileManager::SynchronizedDelete(ProfilePtr profile,
                                                                       Token cancellation) {
  const auto state = profileStateManagerFactory->Create(profile);
  const engine::Finally disposed([&] { state->Dispose(); });
  co_await Base::SynchronizedDelete(profile, cancellation);
  state->SetState(nullptr);
  co_return profile;
}

}  // namespace family::kids
