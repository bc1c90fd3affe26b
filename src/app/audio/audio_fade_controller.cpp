#include "app/audio/audio_fade_controller.h"

#include "engine/tween.h"

namespace app {
using engine::Task;
using engine::Tween;

Task<void> AudioFadeController::Play() {
  source->clip = co_await event.Load();
  if (!source->clip) co_return;
  const float volume = std::exchange(source->volume, 0.f);
  source->Play();
  co_await Tween::Value(*source, source->volume, volume, settings->fadeInDuration)
      .Eases(settings->fadeInEase)
      .Until(disposed);
  const double fadeOutAt = source->clip->Seconds() - settings->fadeOutDuration;
  co_await engine::Until([=, this] { return source && source->Time() >= fadeOutAt; }, disposed);
  co_await Stop();
}

Task<void> AudioFadeController::Stop() {
  if (!fadeOut || fadeOut->Ended()) fadeOut = FadeOut();
  return *fadeOut;
}

Task<void> AudioFadeController::FadeOut() {
  if (!source || !source->IsPlaying()) co_return;
  co_await Tween::Value(*source, source->volume, 0, settings->fadeOutDuration)
      .Eases(settings->fadeOutEase)
      .Until(disposed);
  source->Stop();
  Dispose();
}

std::shared_ptr<IAudioEventController> AudioFadeControllerComponent::CreateController(
    engine::Container& container) {
  return Make<AudioFadeController>(container.Need<AudioEvent>(),
                                   container.Need<engine::AudioSource>(), settings);
}

}  // namespace app
