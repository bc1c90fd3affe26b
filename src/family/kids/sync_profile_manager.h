// The children of a family, as all its screens see them.
#pragma once

#include "cloudsync/profiles/sync_profile_manager.h"
#include "family/core/session.h"
#include "family/kids/profile_auto_state_transferor.h"
#include "family/kids/profile_service_backend.h"

namespace family::kids {

class SyncProfileManager : public cloudsync::profiles::SyncProfileManager {
  using Base = cloudsync::profiles::SyncProfileManager;

 public:
  SyncProfileManager(std::shared_ptr<ProfileStateManagerFactory> profileStateManagerFactory,
                     std::shared_ptr<app::IProfileManager> manager,
                     std::shared_ptr<app::IProfileService> service,
                     SynchronizerManagerPtr synchronizerManager,
                     std::shared_ptr<const core::Session> session)
      : Base(std::move(manager), std::move(service), std::move(synchronizerManager)),
        profileStateManagerFactory(std::move(profileStateManagerFactory)),
        session(std::move(session)) {}

  /// The first one goes on from what was played before.
  ProfileTask SynchronizedCreate(std::string nickname, engine::Token cancellation) override;
  /// With all that the child has reached, also where no cloud ever had it.
  ProfileTask SynchronizedDelete(app::ProfilePtr profile, engine::Token cancellation) override;

 private:
  /// Not while nobody has registered: the server may have moved the children to their parents'
  /// account, and its answer was lost.
  bool IsListWhole() const override { return !session->Data.IsStubUser(); }
  bool IsGone(const std::exception_ptr& error) const override { return kids::IsGone(error); }

  const std::shared_ptr<ProfileStateManagerFactory> profileStateManagerFactory;
  const std::shared_ptr<const core::Session> session;
};

}  // namespace family::kids
