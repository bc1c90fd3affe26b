// While a server is silent, people see it, and may give up.
#pragma once

#include "engine/loop.h"
#include "family/core/say.h"

namespace family::core {

/// Gives what the work gives. Whoever gives up cancels `wanted`, which the work has to listen to.
template <class T>
engine::Task<T> WaitFor(WumbaFamilyManager& manager, engine::Task<T> work,
                        engine::CancellationSource wanted) {
  {
    const void* const who = work.result.get();
    manager.Spinner->SetVisible(true, who);
    const engine::Finally hide([&manager, who] { manager.Spinner->SetVisible(false, who); });
    const auto patience = engine::DelayUnscaled(4);
    co_await engine::Until([&] { return work.Ended() || patience.Ended(); });
  }
  if (!work.Ended()) {
    const auto givenUp =
        manager.UserDialogManager->RequestChoice({.title = Say(manager, "slow_server_title"),
                                                  .message = Say(manager, "slow_server_message"),
                                                  .ok = Say(manager, "cancel"),
                                                  .progress = true});
    co_await engine::Until([&] { return work.Ended() || givenUp.Ended(); });
    if (!work.Ended()) wanted.Cancel();
  }
  co_return co_await work;
}

}  // namespace family::core
