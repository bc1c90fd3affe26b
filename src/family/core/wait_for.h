// While a server is silent, people see it, and may give up.
#pragma once

#include "engine/loop.h"
#include "engine/texts.h"
#include "family/core/wumba_family_manager.h"

namespace family::core {

/// Gives what the work gives. Whoever gives up cancels `wanted`, which the work has to listen to.
template <class T>
engine::Task<T> WaitFor(WumbaFamilyManager& manager, engine::Task<T> work,
                        engine::CancellationSource wanted) {
  {
    const auto waiting = app::ShowWaiting(*manager.Spinner, work.result.get());
    const auto patience = engine::DelayUnscaled(4);
    co_await engine::Until([&] { return work.Ended() || patience.Ended(); });
  }
  if (!work.Ended()) {
    const auto givenUp = manager.UserDialogManager->RequestChoice(
        {.title = engine::TextOf("WumbaFamily", "slow_server_title"),
         .message = engine::TextOf("WumbaFamily", "slow_server_message"),
         .ok = engine::TextOf("WumbaFamily", "cancel"),
         .progress = true});
    co_await engine::Until([&] { return work.Ended() || givenUp.Ended(); });
    if (!work.Ended()) wanted.Cancel();
  }
  co_return co_await work;
}

}  // namespace family::core
