#include "accounts/server/backend_settings.h"
#include "accounts/shell/scene_customization.h"
#include "accounts/shell/scene_installer.h"
#include "accounts/versions/app_update_notifier.h"
#include "app/installer.h"

namespace accounts::versions {
namespace {

std::shared_ptr<IAppReleaseService> MakeReleaseService(engine::Container& container) {
  const auto* settings = container.Find<server::BackendSettings>();
  if (!settings || settings->releaseHost.empty()) return container.New<AppReleaseServiceStub>();
  return container.New<AppReleaseService>("https://" + settings->releaseHost + "/releases");
}

void AddNotifier(engine::Container& container) {
  container.Bind(std::make_shared<shell::SceneCustomElement>(
      shell::SceneCustomElement{.Template = BuildUpdateNotifier}));
}

void Bind(engine::Container& container) {
  if (!container.Has<IAppReleaseService>())
    container.BindMade<IAppReleaseService>(MakeReleaseService);
  container.BindNew<AppVersionManager, engine::IInitialize, engine::IDispose>();
  container.Bind(
      std::make_shared<shell::SceneInstaller>(shell::SceneInstaller{{"MainMenu"}, AddNotifier}));
}

}  // namespace

app::Installer DescribeVersions() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::versions
