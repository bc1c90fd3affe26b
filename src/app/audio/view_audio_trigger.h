// Plays one sound when the view beside it is shown, and another when it is hidden.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/views/view.h"

namespace app {

class ViewAudioTrigger : public ViewHandler {
 public:
  std::shared_ptr<AudioEvent> visible, invisible;

  View& GetView() const { return *node.Find<View>(); }
  engine::Routine SetVisibleAnimation(bool isVisible) override {
    if (const auto& event = isVisible ? visible : invisible) audioEventManager->Play(*event);
    co_return;
  }

 private:
  engine::Inject<IAudioEventManager> audioEventManager;
};

}  // namespace app
