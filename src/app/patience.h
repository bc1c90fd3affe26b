// How long people wait for a server: for one that is slow longer than for one that says nothing.
#pragma once

#include "engine/loop.h"

namespace app {

inline constexpr double longestWait = 10;    // seconds
inline constexpr double longestSilence = 5;  // the same while no answer has come

/// Ends with what a server was asked for, or when people have waited long enough. Then that goes
/// on: whoever doesn't want it any more cancels it. A single request has answered only when it
/// ends; of several, `hasAnswered` tells whether the first answers are there.
template <class T>
engine::Task<void> AwaitServer(
    engine::Task<T> request, std::function<bool()> hasAnswered = [] { return false; },
    double patience = longestWait) {
  const auto wait = [&request](double seconds) {
    const auto time = engine::DelayUnscaled(seconds);
    return engine::Awaitable{engine::Flow::List{request.result, time.result}, [] {}};
  };
  const double silence = std::min(patience, longestSilence);
  co_await wait(silence);
  if (!request.Ended() && hasAnswered()) co_await wait(patience - silence);
}

}  // namespace app
