#include "cloudsync/synchronization/state_stream.h"

namespace cloudsync::synchronization {

engine::Task<SynchronizationState> StateStream::Next() const {
  const engine::CompletionSource<SynchronizationState> next;
  // The loop looks at it as at any other wait, until nobody holds it any more.
  auto& flow = *next.result;
  flow.condition = [seen = seen, &flow] {
    const SynchronizationState state = seen->tell();
    if (state == seen->last) return false;
    flow.value = seen->last = state;
    return true;
  };
  engine::loop.nextFrame.push_back(next.result);
  return next;
}

}  // namespace cloudsync::synchronization
