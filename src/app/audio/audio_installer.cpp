#include "app/audio/audio_event_manager.h"
#include "app/installer.h"

namespace app {

Installer DescribeAudio() {
  return {.application = [](engine::Container& container) {
    container.Install<AudioEventManagerInstaller>();
  }};
}

}  // namespace app
