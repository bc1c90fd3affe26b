// When the profiles of an account are synchronised by themselves.
#pragma once

#include "app/events/application_event_manager.h"
#include "app/patience.h"
#include "app/profiles/profile_session_manager.h"
#include "app/views/spinner.h"
#include "backend/loginaccess/i_login_access_controller.h"
#include "cloudsync/profiles/profile_state_cloud_synchronizer.h"

namespace accounts::profiles {

/// For triggers that wait until the program comes back.
class ResumeTrigger : public cloudsync::synchronization::SynchronizationTrigger<>,
                      public app::IApplicationResumeHandler {
 public:
  void Dispose() override { applicationEventManager->Remove(*this); }

 private:
  void Attach() override { applicationEventManager->Add(*this); }

  engine::Inject<app::IApplicationEventManager> applicationEventManager;
};

/// After a long sleep.
class SynchronizeOnResumeTrigger : public ResumeTrigger {
 public:
  static constexpr int intervalThreshold = 120;  // seconds
  void OnApplicationResume(engine::TimeSpan inactivity) override;

 private:
  /// A session that has run out meanwhile is just being renewed: the old one would be refused.
  engine::Task<void> SynchronizeInSession();

  engine::InjectOptional<backend::loginaccess::ILoginAccessController> login;
};

/// While the child plays, whatever is saved goes to the cloud, too.
class ProfileSyncStorageOnStateChanged : public cloudsync::synchronization::SynchronizationTrigger<
                                             cloudsync::profiles::ProfileStateCloudSynchronizer>,
                                         public app::IObserver<app::CommitPtr> {
 public:
  void Dispose() override;
  void OnNext(const app::CommitPtr& commit) override;

 private:
  void Attach() override {
    storageChangeSubscription = Synchronizer()->StateManager->Subscribe(*this);
  }
  bool IsPlaying() const {
    return Synchronizer() && profileSession->IsPlaying(*Synchronizer()->Entity());
  }
  engine::Task<void> SynchronizeAgain();

  engine::Inject<app::IProfileSessionManager> profileSession;
  app::Subscription storageChangeSubscription;
  engine::CancellationSource disposed;
  bool isWaiting = false;
};

/// A child who comes back to its play goes on from where it has come meanwhile on other devices.
class ProfileSyncStorageOnResume : public ResumeTrigger {
 public:
  static constexpr int inactivityTimeBeforeTrigger = 5;  // seconds

  /// With the seconds that a child waits each time a slow cloud is asked.
  explicit ProfileSyncStorageOnResume(double patience = app::longestSilence) : patience(patience) {}
  void Dispose() override;
  void OnApplicationResume(engine::TimeSpan inactivity) override;

 private:
  engine::Task<void> CheckConflicts();
  engine::Task<void> Solve();
  engine::Task<void> AwaitAnswer();
  /// Compares with the cloud, unless somebody does that already.
  engine::Task<void> Compare(engine::Token cancellation);

  const double patience;
  engine::Inject<app::SpinnerView> spinnerView;
  engine::Inject<app::IProfileSessionManager> profileSession;
  engine::CancellationSource limit;
  bool isChecking = false;
};

}  // namespace accounts::profiles
