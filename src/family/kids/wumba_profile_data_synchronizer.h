// Keeps a child's picture and birthday in step with the publisher's server.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/profiles/profile_service.h"
#include "cloudsync/synchronization/synchronizer_base.h"
#include "family/kids/wumba_profile_metadata.h"

namespace family::kids {

class WumbaProfileDataSynchronizer : public cloudsync::synchronization::SynchronizerBase {
  using State = cloudsync::synchronization::SynchronizationState;

 public:
  WumbaProfileDataSynchronizer(const app::ProfilePtr& profile,
                               std::shared_ptr<app::IProfileService> profileService,
                               std::shared_ptr<app::IProfileManager> profileManager,
                               cloudsync::synchronization::Triggers triggers,
                               DebugSettings debugSettings)
      : SynchronizerBase(profile, std::move(triggers), debugSettings),
        profileService(std::move(profileService)),
        profileManager(std::move(profileManager)),
        cached(Known()) {}
  std::string ToString() const override {
    return "WumbaProfileDataSynchronizer(" + Entity()->Id() + ")";
  }

 private:
  using Data = std::pair<std::string, std::vector<int32_t>>;

  Data Known() const { return {GetEmoteId(*Entity()), GetBirthday(*Entity())}; }
  engine::Task<State> SynchronizeState(State from, int, engine::Token cancellation) override;
  engine::Task<void> Pull(engine::Token cancellation);
  engine::Task<void> Push(engine::Token cancellation);
  void Announce();

  const std::shared_ptr<app::IProfileService> profileService;
  const std::shared_ptr<app::IProfileManager> profileManager;
  Data cached;  // what both sides had last
};

}  // namespace family::kids
