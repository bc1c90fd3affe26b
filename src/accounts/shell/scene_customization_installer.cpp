#include "accounts/shell/scene_customization.h"
#include "accounts/shell/scene_installer.h"
#include "app/installer.h"
#include "engine/layout.h"

namespace accounts::shell {
namespace {

void AddPlaces(engine::Container& container) {
  AddCustomizationPlaces(container.New<engine::Object>()->Home());
}

/// A page has room in its head.
void AddPlaceOnPage(engine::Container& container) {
  auto& scene = container.New<engine::Object>()->Home();
  auto& places = scene.AddChild("Customization").Add<SceneCustomizationContainer>();
  for (auto* row : scene.root.FindAllBelow<engine::Row>(true))
    if (row->node.name == "Actions") places.Containers = {{&row->node, Anchor::UpperRight}};
}

void Bind(engine::Container& container) {
  const auto bind = [&](const char* scene, auto addPlaces) {
    container.Bind(std::make_shared<SceneInstaller>(SceneInstaller{{scene}, addPlaces}));
  };
  bind("MainMenu", AddPlaces);
  bind("ScLoginAccess", AddPlaces);
  bind("Profiles", AddPlaceOnPage);
}

}  // namespace

app::Installer DescribeSceneCustomization() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::shell
