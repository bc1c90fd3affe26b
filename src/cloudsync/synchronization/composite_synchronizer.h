// Several synchronisers of one profile as one: they start together, and the lowest state counts.
#pragma once

#include "cloudsync/synchronization/synchronization_trigger.h"
#include "engine/container.h"

namespace cloudsync::synchronization {

class CompositeSynchronizer : public engine::Object,
                              public ISynchronizer,
                              public ISafeguard,
                              public engine::IInitialize,
                              public engine::IDispose {
 public:
  /// At least one.
  CompositeSynchronizer(app::ProfilePtr entity, std::vector<SynchronizerPtr> synchronizers,
                        Triggers triggers)
      : entity(std::move(entity)),
        synchronizers(std::move(synchronizers)),
        triggers(std::move(triggers)) {}

  const app::ProfilePtr& Entity() const override { return entity; }
  const std::vector<SynchronizerPtr>& Synchronizers() const { return synchronizers; }
  bool IsSynchronizing() const override;
  bool HasAnswer() const override;
  SynchronizationState State() const override;
  /// The first that there is.
  FaultPtr Fault() const override;
  /// Each goes on from its own state. What one of them lets through ends this call, not the others.
  engine::Task<SynchronizationState> Synchronize(SynchronizationState fromState,
                                                 engine::Token cancellation) override;
  /// The first that there is.
  std::exception_ptr UnexpectedError() const override;
  void EndPause() override;
  void AllowLoss() override;
  /// From now on its triggers may start all of them, and their own each one.
  void Initialize() override;
  void Dispose() override;

 private:
  /// Those that have it.
  template <class Role>
  std::vector<Role*> All() const {
    std::vector<Role*> all;
    for (auto& synchronizer : synchronizers)
      if (auto* role = dynamic_cast<Role*>(synchronizer.get())) all.push_back(role);
    return all;
  }

  const app::ProfilePtr entity;
  const std::vector<SynchronizerPtr> synchronizers;
  const Triggers triggers;
};

}  // namespace cloudsync::synchronization
