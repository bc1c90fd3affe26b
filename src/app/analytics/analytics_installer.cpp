#include "app/analytics/debug_log_analytics.h"
#include "app/installer.h"

namespace app {

/// Whoever opens a profile may bring others.
Installer DescribeAnalytics() {
  return {.profile = [](engine::Container& container) {
    if (!container.Has<IAnalytics>())
      container.Bind<IAnalytics>(std::make_shared<DebugLogAnalytics>());
  }};
}

}  // namespace app
