// The profiles of an account: before one changes or goes, it is brought in step with its copies.
#pragma once

#include <set>

#include "app/profiles/profile_manager.h"
#include "app/profiles/profile_service.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace cloudsync::profiles {

/// Its inner error is the one of the profile's synchroniser, and behind that what led to it.
class ProfileSynchronizationException : public synchronization::SynchronizationException {
 public:
  ProfileSynchronizationException(app::ProfilePtr profile, const SynchronizationException& error)
      : SynchronizationException(error.State, std::make_exception_ptr(error)),
        Profile(std::move(profile)) {}
  const char* TypeName() const override { return "ProfileSynchronizationException"; }

  const app::ProfilePtr Profile;
};

/// What fails in a synchronisation ends the call before anything changes here.
struct ISyncProfileManager : app::IProfileManager {
  using ProfileTask = engine::Task<app::ProfilePtr>;
  /// True if the whole may go on although this profile failed.
  using CatchException = std::function<bool(const app::ProfilePtr&, const std::exception_ptr&)>;

  /// Takes over the service's list, and gives it: profiles that it doesn't have are synchronised
  /// and removed, new ones come, and all are synchronised. The first failure that isn't caught is
  /// thrown as a ProfileSynchronizationException, when all have ended.
  virtual engine::Task<std::vector<app::ProfilePtr>> Synchronize(
      engine::Token cancellation = {}, CatchException catchException = {}) = 0;
  /// A ProfileSynchronizationException tells that not everything is in the cloud.
  virtual ProfileTask Synchronize(app::ProfilePtr profile, engine::Token cancellation = {}) = 0;
  /// On the service, too. After a failure, the next attempt gives whoever was made all the same.
  virtual ProfileTask SynchronizedCreate(std::string nickname, engine::Token cancellation = {}) = 0;
  /// On the service, too, and with all that the child has reached: whoever calls it has asked.
  virtual ProfileTask SynchronizedDelete(app::ProfilePtr profile,
                                         engine::Token cancellation = {}) = 0;

  ProfileTask SynchronizedAdd(app::ProfilePtr profile, engine::Token cancellation = {});
  ProfileTask SynchronizedAddAndSelect(app::ProfilePtr profile, engine::Token cancellation = {});
  ProfileTask SynchronizedRemove(app::ProfilePtr profile, engine::Token cancellation = {});
  /// For whoever changed it.
  ProfileTask SynchronizedUpdate(app::ProfilePtr profile, engine::Token cancellation = {});
};

/// Keeps them in another manager, and raises its events again. Each has a synchroniser while it is
/// here: what a child reaches is sent also where nobody has synchronised it before.
class SyncProfileManager : public engine::Object, public ISyncProfileManager {
 public:
  using SynchronizerManagerPtr = std::shared_ptr<synchronization::ISynchronizerManager>;

  SyncProfileManager(std::shared_ptr<app::IProfileManager> manager,
                     std::shared_ptr<app::IProfileService> service,
                     SynchronizerManagerPtr synchronizerManager)
      : manager(std::move(manager)),
        service(std::move(service)),
        synchronizerManager(std::move(synchronizerManager)) {}
  /// Right after its making.
  void Initialize();

  size_t Capacity() const override { return manager->Capacity(); }
  const std::vector<app::ProfilePtr>& Profiles() const override { return manager->Profiles(); }
  void Add(app::ProfilePtr profile) override;
  /// What the child has reached waits here until it comes back.
  void Remove(app::IProfile& profile) override;
  void Clear() override;
  void Update(app::IProfile& profile) override { manager->Update(profile); }
  app::ProfilePtr Current() const override { return manager->Current(); }
  void SetCurrent(app::IProfile& profile) override { manager->SetCurrent(profile); }
  void SetState(app::ProfileManagerStatePtr state) override;
  app::ProfileManagerStatePtr GetState() override { return manager->GetState(); }
  app::Subscription Subscribe(app::IObserver<app::ProfileManagerStatePtr>& observer) override {
    return manager->Subscribe(observer);
  }

  engine::Task<std::vector<app::ProfilePtr>> Synchronize(engine::Token cancellation,
                                                         CatchException catchException) override;
  ProfileTask Synchronize(app::ProfilePtr profile, engine::Token cancellation) override;
  ProfileTask SynchronizedCreate(std::string nickname, engine::Token cancellation) override;
  ProfileTask SynchronizedDelete(app::ProfilePtr profile, engine::Token cancellation) override;

 protected:
  /// Whether somebody whom the service's list lacks has gone.
  virtual bool IsListWhole() const { return true; }
  /// Whether the service failed because it doesn't know the profile any more.
  virtual bool IsGone(const std::exception_ptr&) const { return false; }

 private:
  using Call = ProfileTask (ISyncProfileManager::*)(app::ProfilePtr, engine::Token);
  /// For all at once.
  engine::Task<void> ForEach(std::vector<app::ProfilePtr> profiles, Call call,
                             engine::Token cancellation, CatchException catchException);

  const std::shared_ptr<app::IProfileManager> manager;
  const std::shared_ptr<app::IProfileService> service;
  const SynchronizerManagerPtr synchronizerManager;
  std::set<std::string> attempts;  // the names of those whose making hasn't succeeded yet
};

}  // namespace cloudsync::profiles
