#include "cloudsync/profiles/profile_state_cloud_synchronizer.h"

#include "cloudsync/profiles/cloud_resource_path.h"

namespace cloudsync::profiles {

ProfileStateCloudSynchronizer::ProfileStateCloudSynchronizer(
    app::ProfilePtr profile, std::shared_ptr<app::IProfileStateManager> stateManager,
    synchronization::CloudPtr cloud, synchronization::Triggers triggers, Settings settings,
    std::optional<std::string> remoteResourcePath)
    : CloudStorageSynchronizer(profile,
                               remoteResourcePath.value_or(GetCloudResourcePath(*profile, "state")),
                               std::move(cloud), std::move(triggers), settings),
      StateManager(std::move(stateManager)) {}

void ProfileStateCloudSynchronizer::SetLocal(app::CommitPtr commit) {
  try {
    StateManager->SetState(std::move(commit));
  } catch (const app::ProfileStateSynchronizationException&) {
    throw synchronization::SynchronizationException(State(), std::current_exception());
  }
}

void ProfileStateCloudSynchronizer::Dispose() {
  CloudStorageSynchronizer::Dispose();
  const engine::Finally disposed([&] { StateManager->Dispose(); });
  if (isLossAllowed) StateManager->SetState(nullptr);
}

}  // namespace cloudsync::profiles
