#include "app/audio/audio_event_manager.h"
#include "app/installer.h"
#include "app/scene_context_loader.h"

namespace app {

Installer DescribeApp() {
  return {.application = [](engine::Container& container) {
    container.BindNew<SceneContextLoader, ISceneContextLoader>().CopyBelow();
    container.Install<AudioEventManagerInstaller>();
  }};
}

}  // namespace app
