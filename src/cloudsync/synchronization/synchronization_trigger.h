// Decides when it is time to synchronise.
#pragma once

#include "cloudsync/synchronization/synchronizer.h"

namespace cloudsync::synchronization {

struct ISynchronizationTrigger {
  virtual ~ISynchronizationTrigger() = default;
  virtual void Initialize(ISynchronizer& synchronizer) = 0;
  virtual void Dispose() = 0;
};
using Triggers = std::vector<std::shared_ptr<ISynchronizationTrigger>>;

/// For synchronisers of one class. It calls `Synchronize(*Synchronizer())`.
template <class S = ISynchronizer>
class SynchronizationTrigger : public engine::Object, public ISynchronizationTrigger {
 public:
  void Initialize(ISynchronizer& to) override {
    synchronizer = to;
    Attach();
  }

 protected:
  /// Begins to listen; `Dispose` ends that.
  virtual void Attach() = 0;
  /// None before `Initialize`, and once it has gone.
  S* Synchronizer() const {
    ISynchronizer* const held = synchronizer.Get();
    S* const found = dynamic_cast<S*>(held);
    if (held && !found)
      throw engine::InvalidCastException(held->ToString() + " is no " +
                                         engine::ShortName(typeid(S)));
    return found;
  }

 private:
  engine::Ref<ISynchronizer> synchronizer;
};

}  // namespace cloudsync::synchronization
