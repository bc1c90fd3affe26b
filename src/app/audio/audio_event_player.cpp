#include "app/audio/audio_event_player.h"

#include "engine/loop.h"

namespace app {

engine::Task<void> PlayLater(IAudioEventManager& manager, std::shared_ptr<AudioEvent> event,
                             double seconds, engine::Ref<engine::AudioSource> source,
                             engine::Token cancellation) {
  co_await engine::Delay(seconds, cancellation);
  if (event) manager.Play(*event, source, cancellation);
}

engine::Task<void> AudioEventPlayer::PlayAsync(engine::Token cancellationToken) {
  return PlayLater(*audioManager, audioEvent, delay, audioSource, std::move(cancellationToken));
}

void AudioEventPlayer::Stop() {
  if (audioEvent) audioManager->Stop(*audioEvent);
}

void AudioEventPlayer::Pause() {
  if (HasSource()) audioManager->Pause(*audioEvent);
}

void AudioEventPlayer::UnPause() {
  if (HasSource()) audioManager->UnPause(*audioEvent);
}

bool AudioEventPlayer::HasSource() const {
  return audioEvent && (audioSource || audioEvent->GetComponent<IAudioSourceProvider>());
}

void AudioEventPlayer::Awake() {
  if (playOnAwake) Play();
}

void AudioEventPlayer::OnDestroy() {
  if (playOnDestroy) PlayAsync({});
}

}  // namespace app
