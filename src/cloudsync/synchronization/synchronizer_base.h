// What synchronisers share: one request at a time, and what became of the last one.
#pragma once

#include "cloudsync/synchronization/synchronization_trigger.h"
#include "engine/container.h"

namespace cloudsync::synchronization {

class SynchronizerBase : public engine::Object,
                         public ISynchronizer,
                         public engine::IInitialize,
                         public engine::IDispose {
 public:
  struct DebugSettings {
    bool enabled = false;
    engine::Color color;
  };

  SynchronizerBase(app::ProfilePtr entity, Triggers triggers, DebugSettings debugSettings)
      : entity(std::move(entity)), triggers(std::move(triggers)), debugSettings(debugSettings) {}

  const app::ProfilePtr& Entity() const override { return entity; }
  bool IsSynchronizing() const override { return request != nullptr; }
  bool HasAnswer() const override { return hasAnswer || !request; }
  SynchronizationState State() const override { return state; }
  FaultPtr Fault() const override { return fault; }
  /// Fails only with errors that are no SynchronizationException: that one becomes the fault.
  engine::Task<SynchronizationState> Synchronize(SynchronizationState fromState,
                                                 engine::Token cancellation) override;
  /// From now on its triggers may start it.
  void Initialize() override;
  /// It can't be used any more.
  void Dispose() override;

 protected:
  /// The work of one request. Gives the new state, or fails with a SynchronizationException.
  virtual engine::Task<SynchronizationState> SynchronizeState(SynchronizationState from,
                                                              int requestToken,
                                                              engine::Token cancellation) = 0;
  void DebugMessage(std::string_view method, std::string_view message,
                    std::optional<int> requestToken = {}) const;
  static std::string MessageOf(const std::exception_ptr& error);

  SynchronizationState state = SynchronizationState::None;
  FaultPtr fault;
  int requestTokenCounter = 0;
  bool hasAnswer = false;  // for whoever asks several times in one request

 private:
  const app::ProfilePtr entity;
  const Triggers triggers;
  const DebugSettings debugSettings;
  std::shared_ptr<engine::CancellationSource> request;  // none if nothing runs
  bool isDisposed = false;
};

}  // namespace cloudsync::synchronization
