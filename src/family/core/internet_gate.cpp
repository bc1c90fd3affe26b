#include "family/core/internet_gate.h"

#include "engine/log.h"
#include "engine/loop.h"
#include "family/core/wumba_family_manager.h"

namespace family::core {

void InternetGate::EnsureInternetReachable(Action onInternetReachable, bool cancelable) {
  if (manager.IsInternetReachable()) return onInternetReachable();
  ShowNoConnectionPopup(std::move(onInternetReachable), cancelable);
}

engine::Task<void> InternetGate::ShowNoConnectionPopup(Action onReconnected, bool cancelable) {
  const engine::Token token = open;
  do {
    engine::Log("ShowNoConnectionPopup");
    const auto message = engine::TextOf("WumbaFamily", "not_connected_to_internet");
    const auto retry = engine::TextOf("WumbaFamily", "retry");
    const auto answer = cancelable
                            ? manager.UserDialogManager->RequestCancellableAlert(message, retry)
                            : manager.UserDialogManager->RequestAlert(message, retry);
    co_await engine::Until([answer] { return answer.Ended(); }, token);
    if (!answer.Get() && cancelable) co_return;
    engine::Log("RetryConnecting");
  } while (!manager.IsInternetReachable());
  if (onReconnected) onReconnected();
}

}  // namespace family::core
