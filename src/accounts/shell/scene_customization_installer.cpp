#include "accounts/shell/scene_customization.h"
#include "accounts/shell/scene_installer.h"
#include "app/installer.h"

namespace accounts::shell {
namespace {

void AddPlaces(engine::Container& container) {
  AddCustomizationPlaces(container.New<engine::Object>()->Home());
}

void Bind(engine::Container& container) {
  for (const char* scene : {"MainMenu", "Profiles", "ScLoginAccess"})
    container.Bind(std::make_shared<SceneInstaller>(SceneInstaller{{scene}, AddPlaces}));
}

}  // namespace

app::Installer DescribeSceneCustomization() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::shell
