// The till. It slides in and says how many pieces there are to serve.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace minigames::faster_food {

class FasterFoodCheckout : public engine::Component {
 public:
  // ---- set by the scene
  engine::Widget* checkoutRect = nullptr;
  engine::Label* checkoutText = nullptr;
  std::shared_ptr<app::AudioEvent> checkoutSFX;  // one of the bells that ring together

  void Init(int checkoutSum);

 private:
  void AnimateText(int checkoutSum);
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace minigames::faster_food
