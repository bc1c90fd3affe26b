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

void AddLockedNotifier(engine::Container& container) {
  container.Bind(std::make_shared<shell::SceneCustomElement>(
      shell::SceneCustomElement{.Template = BuildLockedUpdateNotifier}));
}

/// Only grown-ups come to that page.
void AddNotifier(engine::Container& container) {
  container.Bind(std::make_shared<shell::SceneCustomElement>(
      shell::SceneCustomElement{.anchor = shell::Anchor::UpperRight,
                                .Template = BuildUpdateNotifier,
                                .siblingIndexMode = shell::SiblingIndexMode::First}));
}

void Bind(engine::Container& container) {
  if (!container.Has<IAppReleaseService>())
    container.BindMade<IAppReleaseService>(MakeReleaseService);
  container.BindNew<AppVersionManager, engine::IInitialize, engine::IDispose>();
  for (auto& installer : {shell::SceneInstaller{{"MainMenu"}, AddLockedNotifier},
                          shell::SceneInstaller{{"Profiles"}, AddNotifier}})
    container.Bind(std::make_shared<shell::SceneInstaller>(installer));
}

}  // namespace

app::Installer DescribeVersions() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::versions
