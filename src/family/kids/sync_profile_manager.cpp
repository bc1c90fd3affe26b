#include "family/kids/sync_profile_manager.h"

namespace family::kids {
using app::ProfilePtr;
using engine::Token;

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
