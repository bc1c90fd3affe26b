#include "app/audio/audio_loop_controller.h"

#include "engine/loop.h"
#include "engine/random.h"

namespace app {

engine::Task<void> AudioLoopController::Play() {
  while (source) {
    source->clip = co_await event.Load();
    if (!source->clip) co_return;
    source->Play();
    co_await engine::Until(
        [this] { return source && source->Position() >= source->clip->Length(); }, disposed);
    const int before = std::max(settings->silenceMax, settings->silenceMin + 1);
    co_await engine::Delay(engine::random.Integer(settings->silenceMin, before), disposed);
  }
}

std::shared_ptr<IAudioEventController> AudioLoopControllerComponent::CreateController(
    engine::Container& container) {
  return Make<AudioLoopController>(container.Need<AudioEvent>(),
                                   container.Need<engine::AudioSource>(), settings);
}

}  // namespace app
