/*
 * Passes links from the engine, and those raised by hand, to the listeners in the order in which
 * they were added. The constructor subscribes to both events in the name of one ear, and Dispose
 * drops that ear before it disposes the listeners. A launch link takes another path: it is read
 * when HandleLaunchUrl is called, and its tasks are awaited.
 */
#include "backend/deeplink/deep_link_manager.h"

#include "app/analytics/app_info_utility.h"
#include "engine/application.h"

namespace backend::deeplink {

DeepLinkManager::DeepLinkManager() {
  // Holds a bare pointer to the manager, so the subscription must not outlive it. The ear bounds
  // it.
  const auto hear = [this](const std::string& url) { OnDeepLinkActivated(url); };
  engine::application.onDeepLink.Add(ear.get(), hear);
  manualDeepLinkActivation.Add(ear.get(), hear);
}

engine::Task<void> DeepLinkManager::HandleLaunchUrl() {
  const std::string url = app::AppInfoUtility::launchAddress;
  if (url.empty()) co_return;
  std::vector<engine::Task<void>> handling;
  // All listeners are called before the first is awaited, so a slow one doesn't hold up the
  // others.
  ForEach([&](auto& listener) { handling.push_back(listener.OnLaunchWithDeepLink(url)); });
  co_await engine::AllOf(handling);
}

void DeepLinkManager::OnDeepLinkActivated(const std::string& url) {
  ForEach([&](auto& listener) { listener.OnDeepLinkActivated(url); });
}

void DeepLinkManager::ForEach(const std::function<void(IDeepLinkListener&)>& call) {
  const size_t count = deepLinkListeners.size();
  for (size_t i = 0; i < count; i++) {
    // A copy, because a listener that adds another may make the vector move its elements during
    // the call.
    const auto listener = deepLinkListeners[i];
    call(*listener);
    // Checked after every call, so the next listener isn't reached once the list has changed.
    if (deepLinkListeners.size() != count)
      throw engine::InvalidOperationException("The listeners changed while a link was handed on");
  }
}

void DeepLinkManager::Dispose() {
  ear.reset();
  ForEach([](auto& listener) { listener.Dispose(); });
  deepLinkListeners.clear();
}

}  // namespace backend::deeplink
