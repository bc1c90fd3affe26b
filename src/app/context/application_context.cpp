#include "app/context/application_context.h"

#include "app/audio/audio_event_manager.h"
#include "app/scene_context_loader.h"
#include "core/activities/activity_play_info.h"
#include "minigames/framework/bonus_xp.h"

namespace app::context {
namespace {

void InstallBindings(engine::Container& container) {
  container.BindNew<SceneContextLoader, ISceneContextLoader>().CopyBelow();
  container.Install<AudioEventManagerInstaller>();
  container.Bind(engine::Object::Make<minigames::framework::BonusXpSettings>());
  container
      .BindFactory<minigames::framework::BonusXpController, std::shared_ptr<core::ActivityState>>();
  container.Bind<core::IActivityPlayInfoCollection>(
      engine::Object::Make<core::ActivityPlayInfoCollectionScriptable>());
}

}  // namespace

engine::SceneSetup ApplicationSetup() {
  return {.name = "Application", .bindings = InstallBindings};
}

}  // namespace app::context
