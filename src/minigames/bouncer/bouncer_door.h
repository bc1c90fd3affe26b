// The door of the club. Who isn't meant to come in meets it closed.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/space.h"

namespace minigames::bouncer {

class BouncerDoor : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* doorClose = nullptr;
  engine::SpaceBox* doorCollider = nullptr;
  engine::Node* openlight = nullptr;
  std::shared_ptr<app::AudioEvent> audioDoorOpen, audioDoorClose;

  void Open(bool open) {
    if (open != doorClose->IsSwitchedOn()) return;
    doorClose->Switch(!open);
    doorCollider->SetEnabled(!open);
    openlight->Switch(open);
    audioManager->Play(open ? *audioDoorOpen : *audioDoorClose);
  }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::bouncer
