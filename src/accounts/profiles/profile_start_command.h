// Lets a profile play: opens its scene, and the first screen in it.
#pragma once

#include "app/commands/command.h"
#include "app/profiles/profile_session_manager.h"
#include "app/scene_context_loader.h"

namespace accounts::profiles {

class ProfileStartCommand : public app::CommandScriptableObject {
 public:
  app::SceneField profileContextScene{"ScProfile"}, landingScene{"ScHub"};
  /// For the profile of the session that plays. Ends when the first screen is open.
  engine::Task<void> Execute(engine::Token cancellation, Progress) override;

 protected:
  /// What the frame around the game gives it beside the profile.
  virtual app::ISceneContextLoader::Bindings FrameBindings() const;

 private:
  engine::Inject<app::IProfileSessionManager> profileSessionManager;
  engine::Inject<app::ISceneContextLoader> sceneContextLoader;
};

}  // namespace accounts::profiles
