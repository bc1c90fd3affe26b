// A screen that comes, plays its music, waits for whatever it covers, and goes.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"

namespace menus::stages {

class SimpleTransitionController : public engine::Component {
 public:
  struct Settings {
    bool initializeOnStart = true;
    int displayDuration = 0;  // milliseconds that it stays when nothing holds it any more
    std::optional<engine::CompletionSource<void>> waitTaskCompletionSource;  // holds it until then
  };
  engine::InjectOr<Settings> settings;

  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "in" and "out"
  std::shared_ptr<app::AudioEvent> music;

  engine::Task<void> Initialize();
  engine::Task<void> Hide();
  void Start() override {
    if (settings->initializeOnStart) Initialize();
  }

 private:
  engine::Inject<app::IAudioEventManager> audioEventManager;
};

}  // namespace menus::stages
