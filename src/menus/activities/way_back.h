// How a child leaves what a menu opened.
#pragma once

#include "app/scene_context_mono_loader.h"

namespace menus::activities {

/// The button and the back key of a mini-game lead to that screen of the profile.
inline std::shared_ptr<app::SceneContextMonoLoader::Settings> WayBack(
    std::string screen, app::ISceneContextLoader::Bindings extraBindings = nullptr) {
  using Leave = app::SceneContextMonoLoader;
  return std::make_shared<Leave::Settings>(
      Leave::Settings{.transitionEnabled = true,
                      .loadOnEvent = Leave::LoadEvent::Escape,
                      .sceneToLoad = {std::move(screen)},
                      .ancestorContextContractOrSceneName = "Profile",
                      .extraBindings = std::move(extraBindings)});
}

}  // namespace menus::activities
