// Keeps a child's name in step with the service that keeps the profiles.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/profiles/profile_service.h"
#include "cloudsync/synchronization/synchronizer_base.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace cloudsync::profiles {

/// What both sides called the child last. It stays on this device, so that a name that was changed
/// without a network still counts at the next start.
struct ProfileServiceNickname final
    : engine::Stored<ProfileServiceNickname, app::IProfileMetadata> {
  std::string nickname;

  bool Equals(const app::IProfileMetadata& other) const override {
    const auto* same = dynamic_cast<const ProfileServiceNickname*>(&other);
    return same && same->nickname == nickname;
  }
  template <class V>
  void Describe(V&& field) {
    field("nickname", nickname);
  }
};

/// What the service fails with ends the request, and isn't taken for a fault.
class ProfileServiceSynchronizer : public synchronization::SynchronizerBase {
 public:
  /// Whoever stores or shows the profiles hears from their manager when a name has arrived, there
  /// or here.
  ProfileServiceSynchronizer(const app::ProfilePtr& profile,
                             std::shared_ptr<app::IProfileService> service,
                             synchronization::Triggers triggers, DebugSettings debugSettings,
                             std::shared_ptr<app::IProfileManager> profileManager = nullptr)
      : SynchronizerBase(profile, std::move(triggers), debugSettings),
        service(std::move(service)),
        profileManager(std::move(profileManager)) {
    if (!profile->Get<ProfileServiceNickname>()) CachedNickname() = profile->Nickname();
  }
  std::string ToString() const override {
    return "ProfileServiceSynchronizer(" + Entity()->Id() + ")";
  }

 private:
  engine::Task<synchronization::SynchronizationState> SynchronizeState(
      synchronization::SynchronizationState from, int requestToken,
      engine::Token cancellation) override;
  engine::Task<void> Pull(engine::Token cancellation);
  engine::Task<void> Push(engine::Token cancellation);
  void TellManager() const;
  std::string& CachedNickname() {
    return Entity()->GetOrCreate<ProfileServiceNickname>()->nickname;
  }

  const std::shared_ptr<app::IProfileService> service;
  const std::shared_ptr<app::IProfileManager> profileManager;
};

class ProfileServiceSynchronizerFactory : public synchronization::ISynchronizerFactory {
 public:
  using TriggerFactory = app::IFactory<synchronization::Triggers>;
  using SettingsFactory = app::IFactory<synchronization::SynchronizerBase::DebugSettings>;

  ProfileServiceSynchronizerFactory(std::shared_ptr<app::IProfileService> profileService,
                                    std::shared_ptr<TriggerFactory> triggerFactory,
                                    std::shared_ptr<SettingsFactory> settingsFactory)
      : profileService(std::move(profileService)),
        triggerFactory(std::move(triggerFactory)),
        settingsFactory(std::move(settingsFactory)) {}
  synchronization::SynchronizerPtr Create(app::ProfilePtr profile) override;

 private:
  const std::shared_ptr<app::IProfileService> profileService;
  const std::shared_ptr<TriggerFactory> triggerFactory;
  const std::shared_ptr<SettingsFactory> settingsFactory;
};

}  // namespace cloudsync::profiles
