#include "menus/hub/hub_load_scene_button.h"

#include "engine/widgets.h"

namespace menus::hub {

void HubLoadSceneButton::Start() {
  node.Need<engine::Button>().onClick.Add(this, &HubLoadSceneButton::OnClick);
}

/// Where the menu can't open, the hub comes back: it has emptied itself.
engine::Task<void> HubLoadSceneButton::LoadScene() {
  co_await hubLoaderAnimation->Hide(false);
  const auto load = co_await engine::Outcome(
      loader->LoadSceneAsync(sceneToLoad, loadSceneMode, loadSceneRelationship));
  if (!load.Succeeded() && !load.WasCancelled())
    loader->LoadSceneAsync(node.Home().Name(), engine::LoadMode::Single,
                           app::LoadSceneRelationship::Sibling);
  load.Get();
}

}  // namespace menus::hub
