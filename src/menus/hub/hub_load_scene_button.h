// Leaves the hub for another menu.
#pragma once

#include "app/scene_context_loader.h"
#include "menus/hub/hub_loader_animation.h"

namespace menus::hub {

class HubLoadSceneButton : public engine::Component {
 public:
  // ---- set by the scene
  app::SceneField sceneToLoad;
  engine::LoadMode loadSceneMode = engine::LoadMode::Single;
  app::LoadSceneRelationship loadSceneRelationship = app::LoadSceneRelationship::Sibling;

  void Start() override;

 protected:
  virtual void OnClick() { LoadScene(); }

 private:
  engine::Task<void> LoadScene();

  engine::Inject<HubLoaderAnimation> hubLoaderAnimation;
  engine::Inject<app::ISceneContextLoader> loader;
};

}  // namespace menus::hub
