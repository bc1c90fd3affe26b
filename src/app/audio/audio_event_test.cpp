#include <gtest/gtest.h>

#include "app/audio/audio_event_manager.h"
#include "engine/rehearsal.h"

namespace app {
namespace {
using engine::AudioSource;
using engine::SoundClip;

const SoundClip blip({.name = "blip", .parts = {{{{1, 1, 1}}, "880", 1, .01, .002, .03}}});

/// Writes down what it is asked to do.
struct Controller : IAudioEventStopController {
  static inline std::string told;
  AudioEvent* event = nullptr;
  AudioEvent& Event() const override { return *event; }
  void Initialize() override { told += "begin "; }
  void Dispose() override { told += "end "; }
  engine::Task<void> Stop() override {
    told += "stop ";
    return engine::NextFrame();
  }
};
struct ControllerComponent : AudioEventComponent, IAudioEventControllerComponent {
  std::shared_ptr<IAudioEventController> CreateController(engine::Container& container) override {
    auto controller = std::make_shared<Controller>();
    controller->event = container.Find<AudioEvent>();
    EXPECT_TRUE(container.Find<AudioSource>());
    return controller;
  }
};

class AudioEvents : public testing::Test {
 protected:
  AudioEvents() { Controller::told.clear(); }

  std::shared_ptr<AudioEvent> MakeEvent(const SoundClip* clip = &blip) {
    auto event = engine::Object::Make<AudioEvent>();
    event->name = "Blip";
    event->AddComponent<AudioClipComponent>().audioClip = clip;
    return event;
  }
  /// The nodes that carry sources in this scene.
  size_t Sources() const { return rehearsal.GetScene().root.FindAllBelow<AudioSource>().size(); }

  engine::Rehearsal rehearsal{engine::SceneSetup{.bindings = [](auto& container) {
    container.template Install<AudioEventManagerInstaller>();
  }}};
  IAudioEventManager& manager = rehearsal.GetScene().container.Need<IAudioEventManager>();
};

TEST_F(AudioEvents, PlayAtOnceAndTidyUpAfterThemselves) {
  auto event = MakeEvent();
  event->AddComponent<AudioSourceSettings>().pitch = 2;
  const auto instance = manager.Play(*event).Get();
  EXPECT_TRUE(instance->Source()->IsPlaying());
  EXPECT_EQ(instance->Source()->node.name, "AudioEvent Blip");
  EXPECT_EQ(instance->Source()->pitch, 2);
  manager.Play(*event);
  EXPECT_EQ(manager.InstancesOf(*event).size(), 2);
  EXPECT_EQ(Sources(), 2);
  event->GetComponent<AudioSourceSettings>()->pitch = .1f;
  EXPECT_EQ(instance->Source()->pitch, 2);
  rehearsal.Seconds(1);
  EXPECT_FALSE(manager.IsPlaying(*event));
  EXPECT_TRUE(instance->GetCompletionSource().Ended());
  EXPECT_EQ(Sources(), 0);
}

TEST_F(AudioEvents, StayWhilePausedAndEndWhenTheyAreStopped) {
  auto event = MakeEvent();
  const auto instance = manager.Play(*event).Get();
  manager.Pause(*event);
  rehearsal.Seconds(1);
  EXPECT_TRUE(manager.IsPlaying(*event));
  EXPECT_EQ(PlayIfNotPlaying(manager, *event).Get(), instance);
  manager.UnPause(*event);
  manager.StopAndDispose(*event);
  EXPECT_EQ(PlayIfNotPlaying(manager, *event).Get(), instance) << "it is gone with the next tick";
  rehearsal.Frames(1);
  EXPECT_NE(PlayIfNotPlaying(manager, *event).Get(), instance);
  StopAndDisposeAllInstances(manager);
  rehearsal.Frames(1);
  EXPECT_EQ(Sources(), 0);
}

TEST_F(AudioEvents, AreHeldAndStoppedInAllTheirPlays) {
  const auto event = MakeEvent(), other = MakeEvent();
  const std::vector plays{manager.Play(*event).Get(), manager.Play(*event).Get(),
                          manager.Play(*event).Get(), manager.Play(*other).Get()};
  const auto heard = [&] {
    std::string all;
    for (auto& play : plays) all += play->Source()->IsPlaying() ? '+' : '-';
    return all;
  };
  EXPECT_EQ(heard(), "++++");
  manager.Pause(*event);
  EXPECT_EQ(heard(), "---+");
  manager.UnPause(*event);
  EXPECT_EQ(heard(), "++++");
  manager.Stop(*event);
  EXPECT_EQ(heard(), "---+");
}

TEST_F(AudioEvents, EndWithTheirTokenTheirNodeOrTheirScene) {
  auto event = MakeEvent();
  engine::CancellationSource cancellation;
  const auto instance = manager.Play(*event, {}, cancellation).Get();
  cancellation.Cancel();
  EXPECT_TRUE(instance->IsDisposed());
  const auto other = manager.Play(*event).Get();
  Destroy(other->Source()->node);
  rehearsal.Frames(1);
  EXPECT_TRUE(other->IsDisposed());
  EXPECT_EQ(Sources(), 0);

  auto resident = MakeEvent();
  resident->AddComponent<ResidentAudioSource>();
  EXPECT_EQ(&manager.Play(*resident).Get()->Source()->Home(), engine::Scene::Application());
  AudioSource& given = *manager.Play(*event).Get()->Source();
  given.volume = .2f;
  AudioSource& playing = *manager.Play(*resident, given).Get()->Source();
  EXPECT_EQ(&playing.Home(), engine::Scene::Application());
  EXPECT_EQ(playing.volume, .2f);
}

TEST_F(AudioEvents, AControllerTakesOver) {
  auto event = MakeEvent();
  event->AddComponent<ControllerComponent>();
  const auto instance = manager.Play(*event).Get();
  EXPECT_FALSE(instance->Source()->IsPlaying());
  rehearsal.Seconds(1);
  EXPECT_FALSE(instance->IsDisposed());
  manager.StopAndDispose(*event);
  EXPECT_EQ(Controller::told, "begin stop ");
  rehearsal.Frames(1);
  EXPECT_EQ(Controller::told, "begin stop end ");
}

TEST_F(AudioEvents, WithoutAClipFailOrFallSilent) {
  auto none = engine::Object::Make<AudioEvent>();
  none->AddComponent<AudioSourceSettings>();
  EXPECT_THROW(manager.Play(*none).Get(), engine::InvalidOperationException);
  EXPECT_EQ(Sources(), 0);
  const auto silent = manager.Play(*MakeEvent(nullptr)).Get();
  rehearsal.Frames(1);
  EXPECT_TRUE(silent->IsDisposed());

  engine::SoundGroup music{"music"};
  auto fade = engine::Object::Make<AudioEvent>();
  fade->AddComponent<AudioMixerSnapshotComponent>().snapshotTransitions = {{{{{&music, 0}}}, .1f}};
  EXPECT_EQ(manager.Play(*fade).Get()->Source(), nullptr);
  EXPECT_FALSE(manager.IsPlaying(*fade));
  rehearsal.Seconds(.2);
  EXPECT_EQ(music.Volume(), 0);
}

TEST_F(AudioEvents, SoundAtAPointLastsAsLongAsItsClip) {
  auto event = MakeEvent();
  const auto instance = manager.PlayEventAtPoint(*event, {}, {1, 2, 0}).Get();
  EXPECT_EQ(instance->Source()->node.WorldPosition(), engine::Vector3(1, 2, 0));
  rehearsal.Seconds(blip.Seconds() + .05);
  EXPECT_EQ(Sources(), 0);
}

}  // namespace
}  // namespace app
