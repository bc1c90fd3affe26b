// The one service through which everything makes sound.
#pragma once

#include "app/audio/audio_event.h"
#include "engine/event.h"

namespace app {

/// One play of an event. It ends when its source falls silent, or with its token, its source's node
/// or the manager.
class AudioEventInstance : public engine::Object {
 public:
  using Controllers = std::vector<std::shared_ptr<IAudioEventController>>;

  engine::Event<> onComplete;  // its source has fallen silent

  AudioEventInstance(AudioEvent& event, engine::Ref<engine::AudioSource> source,
                     Controllers controllers, engine::Token cancellationToken);

  AudioEvent& Event() const { return event; }
  /// None for an event that only changes the mixer, and once it is destroyed.
  engine::AudioSource* Source() const { return source.Get(); }
  bool IsControlled() const { return !controllers.empty(); }
  bool IsPaused() const { return isPaused; }
  bool IsDisposed() const { return isDisposed; }
  /// Completed when it is disposed.
  const engine::CompletionSource<void>& GetCompletionSource() const { return completionSource; }

  void Initialize();
  void Update();
  engine::Task<void> Stop();
  void Pause();
  void UnPause();
  /// Takes its source's node along.
  void Dispose();

 private:
  AudioEvent& event;
  const std::shared_ptr<const Living> eventMemory;
  engine::Ref<engine::AudioSource> source;
  Controllers controllers;
  engine::Token cancellationToken;
  engine::Token::Registration registration;
  engine::CompletionSource<void> completionSource;
  bool isPaused = false, isDisposed = false;
};

struct IAudioEventManager {
  using Instance = std::shared_ptr<AudioEventInstance>;
  using Source = engine::Ref<engine::AudioSource>;

  virtual ~IAudioEventManager() = default;
  /// Those that have a source, in the order of their creation. One that was disposed stays until
  /// the next tick.
  virtual const std::vector<Instance>& Instances() const = 0;
  std::vector<Instance> InstancesOf(const AudioEvent& event) const;
  /// Cancelling the token disposes the instance.
  virtual engine::Task<Instance> Instantiate(AudioEvent& event, Source source = {},
                                             engine::Token cancellation = {}) = 0;
  /// Has started when the call returns.
  virtual engine::Task<Instance> Play(AudioEvent& event, Source source = {},
                                      engine::Token cancellation = {}) = 0;
  virtual engine::Task<Instance> PlayEventAtPoint(AudioEvent& event, Source source,
                                                  engine::Vector3 position,
                                                  engine::Token cancellation = {}) = 0;
  virtual engine::Task<void> Stop(AudioEvent& event) = 0;
  virtual engine::Task<void> StopAndDispose(AudioEvent& event) = 0;
  virtual void Pause(AudioEvent& event) = 0;
  virtual void UnPause(AudioEvent& event) = 0;
  /// Also a paused one.
  bool IsPlaying(const AudioEvent& event) const { return !InstancesOf(event).empty(); }
};

/// In the frame of a `StopAndDispose` this still finds the old one, and plays nothing.
engine::Task<IAudioEventManager::Instance> PlayIfNotPlaying(IAudioEventManager& manager,
                                                            AudioEvent& event,
                                                            engine::Token cancellation = {});
engine::Task<void> StopAndDisposeAllInstances(IAudioEventManager& manager);

class AudioEventManager : public engine::Object,
                          public IAudioEventManager,
                          public engine::ITick,
                          public engine::IDispose {
 public:
  const std::vector<Instance>& Instances() const override { return playableInstances; }
  engine::Task<Instance> Instantiate(AudioEvent& event, Source source,
                                     engine::Token cancellation) override;
  engine::Task<Instance> Play(AudioEvent& event, Source source,
                              engine::Token cancellation) override;
  engine::Task<Instance> PlayEventAtPoint(AudioEvent& event, Source source,
                                          engine::Vector3 position,
                                          engine::Token cancellation) override;
  engine::Task<void> Stop(AudioEvent& event) override;
  engine::Task<void> StopAndDispose(AudioEvent& event) override;
  void Pause(AudioEvent& event) override;
  void UnPause(AudioEvent& event) override;
  void Tick() override;
  void Dispose() override;

 private:
  engine::AudioSource& CreateSource(AudioEvent& event);
  /// A source can't leave its scene: this one plays for it where no scene closes.
  engine::AudioSource& CreateStandIn(AudioEvent& event, const engine::AudioSource& given);

  std::vector<Instance> playableInstances;
};

struct AudioEventManagerInstaller : engine::Object {
  void InstallBindings(engine::Container& container) {
    container.BindNew<AudioEventManager, IAudioEventManager, engine::ITick, engine::IDispose>();
  }
};

}  // namespace app
