#include "app/audio/audio_event_player.h"

#include "engine/loop.h"

namespace app {
namespace {

/// It belongs to the manager: what a player leaves behind plays on without it.
engine::Task<void> PlayLater(IAudioEventManager& manager, std::shared_ptr<AudioEvent> event,
                             engine::Ref<engine::AudioSource> source, float delay,
                             engine::Token token) {
  co_await engine::Delay(delay, token);
  if (event) manager.Play(*event, source, token);
}

}  // namespace

engine::Task<void> AudioEventPlayer::PlayAsync(engine::Token cancellationToken) {
  return PlayLater(*audioManager, audioEvent, audioSource, delay, std::move(cancellationToken));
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
