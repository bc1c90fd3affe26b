#include "app/audio/audio_event_manager.h"

#include "engine/scene.h"

namespace app {
using engine::AudioSource;
using engine::Task;
using engine::Token;

// ---------------------------------------------------------------- one play

AudioEventInstance::AudioEventInstance(AudioEvent& event, engine::Ref<AudioSource> source,
                                       Controllers controllers, Token cancellationToken)
    : event(event),
      eventMemory(event.shared_from_this()),
      source(source),
      controllers(std::move(controllers)),
      cancellationToken(std::move(cancellationToken)) {}

void AudioEventInstance::Initialize() {
  if (source)
    cancellationToken = engine::CancellationSource({cancellationToken, source->node.Gone()});
  registration = cancellationToken.OnCancel([this] { Dispose(); });
  for (auto* component : event.GetComponents<engine::IInitialize>()) component->Initialize();
  for (auto& controller : controllers) controller->Initialize();
}

void AudioEventInstance::Update() {
  if (isDisposed) return;
  if (source) {
    if (source->IsPlaying() || isPaused) return;
    onComplete();
    if (IsControlled()) return;
  }
  Dispose();
}

Task<void> AudioEventInstance::Stop() {
  if (!source) co_return;
  std::vector<Task<void>> stops;
  for (auto& controller : controllers)
    if (auto* stopping = dynamic_cast<IAudioEventStopController*>(controller.get()))
      stops.push_back(stopping->Stop());
  if (stops.empty())
    source->Stop();
  else
    co_await AllOf(stops);
}

void AudioEventInstance::Pause() {
  if (!source) return;
  source->Pause();
  isPaused = true;
}

void AudioEventInstance::UnPause() {
  if (!source) return;
  source->UnPause();
  isPaused = false;
}

void AudioEventInstance::Dispose() {
  if (std::exchange(isDisposed, true)) return;
  for (auto& controller : controllers) controller->Dispose();
  if (source) Destroy(source->node);
  completionSource.Complete();
}

// ---------------------------------------------------------------- all of them

std::vector<IAudioEventManager::Instance> IAudioEventManager::InstancesOf(
    const AudioEvent& event) const {
  std::vector<Instance> matches;
  for (auto& instance : Instances())
    if (&instance->Event() == &event) matches.push_back(instance);
  return matches;
}

AudioSource& AudioEventManager::CreateSource(AudioEvent& event) {
  auto* home = event.GetComponent<ResidentAudioSource>() ? nullptr : engine::Scene::Active();
  engine::Node& parent = (home ? home : engine::Scene::Application())->root;
  if (auto* provider = event.GetComponent<IAudioSourceProvider>())
    return provider->AudioSource(parent);
  return engine::Instantiate(
      [&](engine::Node & parent) -> auto& {
        return parent.AddChild("AudioEvent " + event.name).Add<AudioSource>();
      },
      parent);
}

AudioSource& AudioEventManager::CreateStandIn(AudioEvent& event, const AudioSource& given) {
  AudioSourceSettings settings;
  settings.ImportFrom(given);
  AudioSource& source = CreateSource(event);
  settings.ApplyTo(source);
  return source;
}

Task<AudioEventManager::Instance> AudioEventManager::Instantiate(AudioEvent& event, Source source,
                                                                 Token cancellation) {
  const bool isPlayable = source || event.GetComponent<IAudioSourceEvent>();
  if (isPlayable) {
    const auto* clip =
        co_await event.Load();  // first: an event without a clip leaves no node behind
    if (!source)
      source = CreateSource(event);
    else if (event.GetComponent<ResidentAudioSource>())
      source = CreateStandIn(event, *source);
    for (auto* modifier : event.GetComponents<IAudioSourceModifier>()) modifier->ApplyTo(*source);
    source->clip = clip;
    source->playOnAwake = false;
  }
  AudioEventInstance::Controllers controllers;
  for (auto* component : event.GetComponents<IAudioEventControllerComponent>()) {
    engine::Container container(Home().container);
    container.Bind(event);
    if (source) container.Bind(*source);
    controllers.push_back(component->CreateController(container));
  }
  auto instance = engine::Object::Make<AudioEventInstance>(event, source, std::move(controllers),
                                                           std::move(cancellation));
  if (isPlayable) playableInstances.push_back(instance);
  instance->Initialize();
  co_return instance;
}

Task<AudioEventManager::Instance> AudioEventManager::Play(AudioEvent& event, Source source,
                                                          Token cancellation) {
  auto instance = co_await Instantiate(event, source, std::move(cancellation));
  if (instance->Source() && !instance->IsControlled()) instance->Source()->Play();
  co_return instance;
}

Task<AudioEventManager::Instance> AudioEventManager::PlayEventAtPoint(AudioEvent& event,
                                                                      Source source,
                                                                      engine::Vector3 position,
                                                                      Token cancellation) {
  auto instance = co_await Instantiate(event, source, std::move(cancellation));
  if (AudioSource* playing = instance->Source()) {
    playing->node.SetWorldPosition(position);
    if (!instance->IsControlled()) {
      playing->Play();
      const double seconds = playing->clip ? playing->clip->Seconds() : 0;
      engine::DestroyAfter(playing->node, seconds * std::max(engine::loop.timeScale, .01));
    }
  }
  co_return instance;
}

Task<void> AudioEventManager::Stop(AudioEvent& event) {
  std::vector<Task<void>> stops;
  for (auto& instance : InstancesOf(event)) stops.push_back(instance->Stop());
  co_await AllOf(stops);
}

Task<void> AudioEventManager::StopAndDispose(AudioEvent& event) {
  co_await Stop(event);
  for (auto& instance : InstancesOf(event)) instance->Dispose();
}

void AudioEventManager::Pause(AudioEvent& event) {
  for (auto& instance : InstancesOf(event)) instance->Pause();
}

void AudioEventManager::UnPause(AudioEvent& event) {
  for (auto& instance : InstancesOf(event)) instance->UnPause();
}

void AudioEventManager::Tick() {
  for (size_t i = 0; i < playableInstances.size(); i++) playableInstances[i]->Update();
  std::erase_if(playableInstances, [](auto& instance) { return instance->IsDisposed(); });
}

void AudioEventManager::Dispose() {
  for (auto& instance : std::vector(playableInstances)) instance->Dispose();
}

Task<IAudioEventManager::Instance> PlayIfNotPlaying(IAudioEventManager& manager, AudioEvent& event,
                                                    Token cancellation) {
  for (auto& playing : manager.InstancesOf(event))
    if (playing->Source()) co_return playing;  // else it went with its scene
  co_return co_await manager.Play(event, {}, std::move(cancellation));
}

Task<void> StopAndDisposeAllInstances(IAudioEventManager& manager) {
  std::vector<Task<void>> stops;
  for (auto& instance : manager.Instances()) stops.push_back(instance->Stop());
  co_await AllOf(stops);
  for (auto& instance : std::vector(manager.Instances())) instance->Dispose();
}

}  // namespace app
