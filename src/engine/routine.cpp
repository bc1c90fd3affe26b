#include "engine/routine.h"

namespace engine {

Routine::Routine(promise_type& promise)
    : steps(&promise, [](auto* steps) { Frame::from_promise(*steps).destroy(); }) {}

bool Routine::Step() const {
  if (steps->gone.Requested()) return false;
  auto frame = Frame::from_promise(*steps);
  if (!frame.done()) frame.resume();
  if (steps->error) std::rethrow_exception(std::exchange(steps->error, nullptr));
  return !frame.done();
}

Task<void> Routine::Run(Living& object, Routine routine, Task<void> off) {
  while (!off.Ended() && routine.Step()) co_await FirstOf(off, routine.steps->yielded(object, off));
}

}  // namespace engine
