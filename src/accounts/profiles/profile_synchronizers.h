// What keeps a profile of an account in step, beside its progress: its settings with the cloud, its
// name and its classes with the server of users.
#pragma once

#include "accounts/session/user_type.h"
#include "app/profiles/profile_manager.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "backend/userbackend/services.h"
#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.h"

namespace accounts::profiles {

/// Whoever follows the list of profiles hears of new settings, too.
class ProfileMetadataCloudSynchronizer
    : public cloudsync::profiles::ProfileMetadataCloudSynchronizer {
  using Base = cloudsync::profiles::ProfileMetadataCloudSynchronizer;

 public:
  using Base::Base;

 private:
  void SetLocal(app::CommitPtr commit) override;
  engine::Task<void> UpdateProfile();

  engine::Inject<app::IProfileManager> profileManager;
};

/// What the server fails with is a ProfileSynchronizationException.
class ProfileUserBackendSynchronizer : public cloudsync::synchronization::SynchronizerBase {
  using State = cloudsync::synchronization::SynchronizationState;

 public:
  explicit ProfileUserBackendSynchronizer(const app::ProfilePtr& profile,
                                          cloudsync::synchronization::Triggers triggers = {})
      : SynchronizerBase(profile, std::move(triggers), {}), knownNickname(profile->Nickname()) {}
  std::string ToString() const override {
    return "ProfileUserBackendSynchronizer(" + Entity()->Id() + ")";
  }

 private:
  engine::Task<State> SynchronizeState(State from, int, engine::Token cancellation) override;
  engine::Task<void> Push(engine::Token cancellation);
  engine::Task<void> Pull(engine::Token cancellation);
  engine::Task<std::shared_ptr<backend::userbackend::UserStudentInfo>> FindStudent(
      engine::Token cancellation);

  engine::Inject<app::IProfileManager> profileManager;
  engine::InjectOptional<backend::loginaccess::ILoginAccessController> loginAccessController;
  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<backend::userbackend::IStudentService> studentService;
  engine::Inject<backend::userbackend::IGroupService> groupService;
  std::string knownNickname;  // what the server has, as far as is known here
};

}  // namespace accounts::profiles
