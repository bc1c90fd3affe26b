// The word that falls through the picture, and the evening after a wrong answer.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"
#include "engine/canvas.h"
#include "engine/physics.h"

namespace minigames::wear_mask {

class WearMaskResultScreen : public engine::Component {
 public:
  // ---- set by the scene
  engine::Widget* bgFailed = nullptr;  // switched off until it is needed
  engine::Body* rbText = nullptr;      // kinematic until then
  app::look::PraiseText* text = nullptr;
  std::shared_ptr<app::AudioEvent> audioWin, audioLose;

  void Show(bool correct);

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::wear_mask
