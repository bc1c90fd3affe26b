// Keeps something of a profile in step with one resource in the cloud.
#pragma once

#include "cloudsync/storage/cloud_storage_service.h"
#include "cloudsync/synchronization/commit.h"
#include "cloudsync/synchronization/synchronizer_base.h"

namespace cloudsync::synchronization {

using CloudPtr = std::shared_ptr<storage::ICloudStorageServiceWithRefreshableToken>;

/// The other copy was written by a newer program. It waits for this one to be updated.
using OutdatedClientSynchronizationException =
    engine::Kind<"OutdatedClientSynchronizationException", SynchronizationException>;

struct CloudStorageSynchronizerSettings {
  int tooManyRequestsPauseDuration = 5000, backendIssuePauseDuration = 15000;  // milliseconds
  bool debug = false;
  engine::Color debugColor = AnyBrightColor();

 private:
  static engine::Color AnyBrightColor();
};

/// Who derives from it says what is kept here. The copy that wins replaces the other. After errors
/// that a second try may mend there is one at once; all others wait for the next request.
class CloudStorageSynchronizer : public SynchronizerBase, public ISafeguard {
 public:
  using Settings = CloudStorageSynchronizerSettings;

  CloudStorageSynchronizer(app::ProfilePtr entity, std::string remoteResourcePath,
                           CloudPtr cloudStorageService, Triggers triggers, Settings settings)
      : SynchronizerBase(std::move(entity), std::move(triggers),
                         {settings.debug, settings.debugColor}),
        CloudStorageService(std::move(cloudStorageService)),
        RemoteResourcePath(std::move(remoteResourcePath)),
        settings(settings) {}

  /// Only fails with Cancelled: an error that makes no fault is logged, and `UnexpectedError` tells
  /// it. While the cloud wants to be left alone, it does nothing.
  engine::Task<SynchronizationState> Synchronize(SynchronizationState fromState,
                                                 engine::Token cancellation) override;
  bool IsPaused() const;
  /// But for one that only a restart ends.
  void EndPause() override;
  std::exception_ptr UnexpectedError() const override { return unexpectedError; }
  void AllowLoss() override {}
  std::string ToString() const override {
    return SynchronizerBase::ToString() + "[" + Entity()->Id() + "]";
  }

  const CloudPtr CloudStorageService;
  const std::string RemoteResourcePath;

 protected:
  /// None if there is nothing to send.
  virtual app::CommitPtr GetLocal() = 0;
  virtual void SetLocal(app::CommitPtr commit) = 0;
  /// Before it replaces what another device has sent.
  virtual engine::Task<void> PrepareToReplace(engine::Token) { co_return; }
  /// The store has it now, and tells when that was by its own clock.
  virtual void OnSent(const app::ICommit&, const storage::UpdateResult&) {}

 private:
  engine::Task<SynchronizationState> SynchronizeState(SynchronizationState from, int requestToken,
                                                      engine::Token cancellation) override;
  engine::Task<SynchronizationState> RecoverState(int requestToken, engine::Token cancellation);
  engine::Task<SynchronizationState> ResolveState(SynchronizationState from, int requestToken,
                                                  engine::Token cancellation);
  engine::Task<void> Create(app::CommitPtr local, int requestToken, engine::Token cancellation);
  engine::Task<void> Pull(int requestToken, engine::Token cancellation);
  engine::Task<void> Push(Commit remote, int requestToken, engine::Token cancellation);

  /// Of the error that is being handled.
  SynchronizationException FaultFrom(SynchronizationState state, int requestToken) const;
  void Pause(double seconds) { pausedUntil = engine::loop.realTime + seconds; }
  double PauseAfter(int status) const;

  const Settings settings;
  double pausedUntil = 0;  // as `engine::loop.realTime`: whoever sets the clock ends no pause
  std::exception_ptr unexpectedError;
  std::string seenHash;  // of what this device has read there last, or put there
};

}  // namespace cloudsync::synchronization
