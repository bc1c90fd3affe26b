#include "accounts/profiles/profile_start_command.h"

#include "accounts/shell/hub_corner.h"
#include "app/look/frame_corner.h"

namespace accounts::profiles {

engine::Task<void> ProfileStartCommand::Execute(engine::Token cancellation, Progress) {
  co_await engine::OutliveScene();
  const auto session = profileSessionManager->GetCurrent();
  if (!session) throw engine::InvalidOperationException("No profile plays");
  co_await sceneContextLoader->LoadSceneAsync(
      profileContextScene, engine::LoadMode::Single, app::LoadSceneRelationship::None,
      [profile = session->GetProfile(), bindFrame = FrameBindings()](engine::Container& container) {
        container.Bind(profile);
        bindFrame(container);
      });
  // Somebody may have left again before that.
  co_await engine::Until(
      [this] { return landingScene.GetScene() || !profileContextScene.GetScene(); }, cancellation);
}

app::ISceneContextLoader::Bindings ProfileStartCommand::FrameBindings() const {
  // What another frame has opened, and is only opened again, gets no way back into this one.
  const auto* open = profileContextScene.GetScene();
  const bool isOurs = !open || open->container.Has<app::look::FrameCorner>();
  return [isOurs](engine::Container& container) {
    if (isOurs) container.Bind(std::make_shared<app::look::FrameCorner>(shell::BuildHubCorner));
  };
}

}  // namespace accounts::profiles
