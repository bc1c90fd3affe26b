#include "accounts/shell/scene_customization.h"
#include "accounts/shell/scene_installer.h"
#include "app/installer.h"
#include "engine/layout.h"
#include "engine/widgets.h"

namespace accounts::shell {
namespace {

void AddPlaces(engine::Container& container) {
  AddCustomizationPlaces(container.New<engine::Object>()->Home());
}

/// A page has room in its head, and beside what stands at its foot.
void AddPlacesOnPage(engine::Container& container) {
  auto& scene = container.New<engine::Object>()->Home();
  auto& places = scene.AddChild("Customization").Add<SceneCustomizationContainer>();
  for (auto* widget : scene.root.FindChild("Page")->FindAllBelow<engine::Widget>(true)) {
    if (widget->node.name == "Actions")
      places.Containers.push_back({&widget->node, Anchor::UpperRight});
    if (widget->node.name != "Body") continue;
    auto& foot = engine::AddWidget(widget->node, "LowerRight", {1, 0}, {-28, 34}, {0, 64});
    foot.pivot = {1, .5f};
    foot.node.Add<engine::Row>().gap = 12;
    places.Containers.push_back({&foot.node, Anchor::LowerRight});
  }
}

void Bind(engine::Container& container) {
  const auto bind = [&](const char* scene, auto addPlaces) {
    container.Bind(std::make_shared<SceneInstaller>(SceneInstaller{{scene}, addPlaces}));
  };
  bind("MainMenu", AddPlaces);
  bind("ScLoginAccess", AddPlaces);
  bind("Profiles", AddPlacesOnPage);
}

}  // namespace

app::Installer DescribeSceneCustomization() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::shell
