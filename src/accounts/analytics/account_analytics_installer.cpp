#include "accounts/analytics/analytics_manager.h"
#include "accounts/analytics/navigation_analytics_controller.h"
#include "accounts/server/backend_settings.h"
#include "accounts/session/login_access_mode.h"
#include "accounts/shell/scene_installer.h"
#include "app/analytics/amplitude_analytics.h"
#include "app/analytics/amplitude_web_analytics.h"
#include "app/analytics/debug_log_analytics.h"
#include "app/build_env.h"
#include "app/installer.h"
#include "app/program_services.h"
#include "engine/device.h"

namespace accounts::analytics {
namespace {

using engine::Container;
using engine::Device;

/// Phones have a library for it. Without a key, only the log hears of anything.
void BindBackEnd(Container& container, const std::string& key, const std::string& address) {
  const auto platform = Device::Present().platform;
  if (key.empty()) {
    container.Bind<app::IAnalytics>(std::make_shared<app::DebugLogAnalytics>());
  } else if (platform == Device::Platform::IPhone || platform == Device::Platform::Android) {
    container.Bind<app::IAnalytics>(std::make_shared<app::AmplitudeAnalytics>());
  } else {
    using app::storage::IFullDataStorage;
    const app::AmplitudeWebService::Settings settings{.ApiKey = key, .endpoint = address};
    container.BindNew<app::AmplitudeWebService>(settings);
    container
        .BindMade<IFullDataStorage>([](Container& container) {
          return app::Borrow(container.Need<IFullDataStorage>("App"));
        })
        .OnlyFor<app::AmplitudeWebUnsentEventStorer>();
    container.BindNew<app::AmplitudeWebUnsentEventStorer, engine::IInitialize, engine::IDispose>();
    container.BindNew<app::AmplitudeWebAnalytics, app::IAnalytics, engine::IDispose>(settings);
  }
}

void WatchMainMenu(Container& container) {
  auto& scene = container.New<engine::Object>()->Home();
  auto& watcher = scene.AddChild("Analytics").Add<NavigationAnalyticsController>();
  watcher.sceneName = scene.Name();
  const std::set<std::string> ways{"Play", "NewPlayer", "GrownUps"};
  for (auto* button : scene.root.FindAllBelow<engine::Button>(true))
    if (ways.contains(button->node.name)) watcher.buttons.push_back({"Main", button});
}

void Bind(Container& container) {
  // Another frame has its own.
  if (!container.Need<session::LoginAccessMode>().opensFirst || container.Has<app::IAnalytics>())
    return;
  const auto* settings = container.Find<server::BackendSettings>();
  const std::string key = settings ? settings->analyticsKey : "";
  BindBackEnd(container, key, settings ? settings->analytics : "");
  container.BindNew<AnalyticsManager, engine::IInitialize>(AnalyticsManager::Settings{
      .apiKey = key, .applicationName = app::BuildEnv::Instance().GetBuildProductId()});
  container.Bind(
      std::make_shared<shell::SceneInstaller>(shell::SceneInstaller{{"MainMenu"}, WatchMainMenu}));
}

}  // namespace

app::Installer DescribeAccountAnalytics() {
  return {.after = {"Accounts", "AccountServer"}, .application = Bind};
}

}  // namespace accounts::analytics
