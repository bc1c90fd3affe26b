// Keeps what a profile has chosen for itself the same on all devices.
#pragma once

#include "cloudsync/profiles/cloud_synchronizer_factory.h"

namespace cloudsync::profiles {

/// Metadata that goes along to other devices: `class Avatar final : public
/// engine::Stored<Avatar, IProfileCloudMetadata>`
struct IProfileCloudMetadata : app::IProfileMetadata {};

/// How new they are, by the store's clock as far as it has told. It stays on this device, so that
/// what was chosen without a network still counts at the next start.
struct ProfileCloudMetadataTime final
    : engine::Stored<ProfileCloudMetadataTime, app::IProfileMetadata> {
  int64_t ticks = 0;  // UTC

  bool Equals(const app::IProfileMetadata& other) const override {
    const auto* same = dynamic_cast<const ProfileCloudMetadataTime*>(&other);
    return same && same->ticks == ticks;
  }
  template <class V>
  void Describe(V&& field) {
    field("ticks", ticks);
  }
};

/// A change that the profile tells of wins over all that the cloud got up to a minute later.
class ProfileMetadataCloudSynchronizer : public synchronization::CloudStorageSynchronizer {
 public:
  ProfileMetadataCloudSynchronizer(app::ProfilePtr profile, synchronization::CloudPtr cloud,
                                   synchronization::Triggers triggers, Settings settings,
                                   std::optional<std::string> remoteResourcePath = {});
  void Initialize() override;
  void Dispose() override;

 protected:
  void SetLocal(app::CommitPtr to) override;

 private:
  app::CommitPtr GetLocal() override;
  engine::Task<void> PrepareToReplace(engine::Token cancellation) override;
  void OnSent(const app::ICommit& sent, const storage::UpdateResult& stored) override;
  void OnUpdated(app::IProfile& profile);
  void MakeCommit(engine::DateTime lastModified);
  int64_t& Ticks() { return Entity()->GetOrCreate<ProfileCloudMetadataTime>()->ticks; }

  app::CommitPtr commit;
  /// Records of a newer program go along with all that is sent.
  std::vector<std::shared_ptr<engine::SharedRecord>> unknown;
};

struct ProfileDataSynchronizerFactory : CloudSynchronizerFactory {
  using CloudSynchronizerFactory::CloudSynchronizerFactory;
  synchronization::SynchronizerPtr Create(app::ProfilePtr profile) override {
    return Make<ProfileMetadataCloudSynchronizer>(std::move(profile));
  }
};

}  // namespace cloudsync::profiles
