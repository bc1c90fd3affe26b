// Keeps a profile in step with its copy elsewhere.
#pragma once

#include "app/profiles/profile.h"
#include "cloudsync/synchronization/state_stream.h"
#include "engine/geometry.h"
#include "engine/object.h"
#include "engine/type_name.h"

namespace cloudsync::synchronization {

/// A synchronisation failed. The next one tries to recover.
class SynchronizationException : public engine::Exception {
 public:
  explicit SynchronizationException(SynchronizationState state, std::exception_ptr inner = nullptr)
      : Exception(engine::Format("A problem occurred while synchronizing state {0}", state),
                  std::move(inner)),
        State(state) {}
  const char* TypeName() const override { return "SynchronizationException"; }

  SynchronizationState State;  // from which it started, and will go on
  int RecoverAttempts = 0;
};
using FaultPtr = std::shared_ptr<SynchronizationException>;

struct ISynchronizer {
  virtual ~ISynchronizer() = default;
  virtual const app::ProfilePtr& Entity() const = 0;
  virtual bool IsSynchronizing() const = 0;
  /// Whether the other side has said anything since it was asked last: then it is slow, not silent.
  virtual bool HasAnswer() const = 0;
  virtual SynchronizationState State() const = 0;
  /// None if nothing failed, or all was mended.
  virtual FaultPtr Fault() const = 0;
  /// Gives the new state. A second call cancels the first.
  virtual engine::Task<SynchronizationState> Synchronize(SynchronizationState fromState,
                                                         engine::Token cancellation) = 0;
  /// For logs.
  virtual std::string ToString() const { return engine::ShortName(typeid(*this)); }
};

using SynchronizerPtr = std::shared_ptr<ISynchronizer>;

/// From the state that it is in.
inline engine::Task<SynchronizationState> Synchronize(ISynchronizer& synchronizer,
                                                      engine::Token cancellation = {}) {
  return synchronizer.Synchronize(synchronizer.State(), cancellation);
}

/// For `app::AwaitServer`: whether the request that is on its way has brought any answer.
std::function<bool()> HasAnswered(ISynchronizer& synchronizer);

/// Stands still when the synchroniser goes.
StateStream GetStateStream(ISynchronizer& synchronizer);

void DebugMessage(const ISynchronizer& synchronizer, std::string_view method,
                  std::string_view message, engine::Color color = {1, 1, 1},
                  std::optional<int> requestToken = {});

/// What whoever removes a profile asks and tells its synchroniser first, or its progress could be
/// lost. One that is made of others passes it on to all of them.
struct ISafeguard {
  virtual ~ISafeguard() = default;
  /// A person wants it now: it doesn't wait until a busy cloud may have recovered.
  virtual void EndPause() = 0;
  /// The error with which the last request ended though neither state nor fault tells of it.
  virtual std::exception_ptr UnexpectedError() const = 0;
  /// What was never sent may be deleted: somebody has decided so.
  virtual void AllowLoss() = 0;
};

}  // namespace cloudsync::synchronization
