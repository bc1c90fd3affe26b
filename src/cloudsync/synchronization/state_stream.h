// Follows how far something is in step:
//
//   StateStream states = GetStateStream(synchronizer);
//   while (true) Show(co_await states.Next());
#pragma once

#include "engine/loop.h"

namespace cloudsync::synchronization {

/// Of several, the lowest counts.
enum class SynchronizationState { Faulted, None, NonSynchronized, Synchronized };

class StateStream {
 public:
  /// The function must not fail, also when what it tells of has gone.
  explicit StateStream(std::function<SynchronizationState()> tell)
      : seen(std::make_shared<Seen>(Seen{tell, tell()})) {}

  /// Ends with the next change that a frame sees, and gives the new state.
  engine::Task<SynchronizationState> Next() const;

 private:
  struct Seen {
    std::function<SynchronizationState()> tell;
    SynchronizationState last;
  };
  std::shared_ptr<Seen> seen;
};

}  // namespace cloudsync::synchronization
