// What plays sounds in its own way, and what plays them for a scene.
#include <gtest/gtest.h>
#include <sanitizer/allocator_interface.h>

#include "app/audio/audio_event_player.h"
#include "app/audio/audio_fade_controller.h"
#include "app/audio/audio_loop_controller.h"
#include "app/audio/sounds.h"
#include "app/audio/view_audio_trigger.h"
#include "engine/rehearsal.h"

namespace app {
namespace {

const engine::SoundClip note({.name = "note", .parts = {{{{1, 1, 1}}, "C4", 1, .01, .01, .97}}});

std::shared_ptr<AudioEvent> MakeNote() {
  auto event = engine::Object::Make<AudioEvent>();
  event->name = "Note";
  event->AddComponent<AudioClipComponent>().audioClip = &note;
  return event;
}

class AudioControllers : public testing::Test {
 protected:
  engine::Rehearsal rehearsal{engine::SceneSetup{.name = "Quiet"}};
  IAudioEventManager& manager = rehearsal.GetScene().container.Need<IAudioEventManager>();
  std::shared_ptr<AudioEvent> event = MakeNote();

  bool IsHeard() const {
    return std::ranges::any_of(manager.InstancesOf(*event), [](auto& instance) {
      return instance->Source() && instance->Source()->IsPlaying();
    });
  }
};

TEST_F(AudioControllers, FadeInAndOut) {
  event->AddComponent<AudioSourceSettings>().volume = .5f;
  *event->AddComponent<AudioFadeControllerComponent>().settings = {.fadeInDuration = .4f,
                                                                   .fadeOutDuration = .4f};
  const auto instance = manager.Play(*event).Get();
  for (const auto& [seconds, from, to] :
       {std::tuple{.2, .05, .3}, {.25, .5, .5}, {.1, .5, .5}, {.2, .05, .4}}) {
    rehearsal.Seconds(seconds);
    EXPECT_GE(instance->Source()->volume, from) << instance->Source()->Time();
    EXPECT_LE(instance->Source()->volume, to) << instance->Source()->Time();
  }
  // Who stops it while it fades waits for the same end.
  const auto stop = manager.StopAndDispose(*event);
  rehearsal.Seconds(.1);
  EXPECT_FALSE(stop.Ended());
  rehearsal.Seconds(.4);
  EXPECT_TRUE(stop.Succeeded());
  EXPECT_FALSE(manager.IsPlaying(*event));
}

TEST_F(AudioControllers, FadesEndWithTheirPlay) {
  event->AddComponent<AudioFadeControllerComponent>();
  const auto instance = manager.Play(*event).Get();
  rehearsal.Seconds(.1);
  manager.Pause(*event);
  EXPECT_TRUE(instance->Stop().Succeeded()) << "a paused one is silent already";
  manager.UnPause(*event);
  const auto stop = instance->Stop();
  instance->Dispose();
  rehearsal.Frames(2);
  EXPECT_TRUE(stop.Ended());
  EXPECT_FALSE(manager.IsPlaying(*event));
}

TEST_F(AudioControllers, ComeAgainAfterASilence) {
  *event->AddComponent<AudioLoopControllerComponent>().settings = {.silenceMin = 2,
                                                                   .silenceMax = 2};
  const auto instance = manager.Play(*event).Get();
  for (const bool isHeard : {true, false, false, true, false, false}) {
    rehearsal.Seconds(.5);
    EXPECT_EQ(IsHeard(), isHeard) << engine::loop.time;
    rehearsal.Seconds(.5);
  }
  manager.Stop(*event);  // in its silence
  rehearsal.Seconds(.5);
  EXPECT_TRUE(IsHeard());
  instance->Dispose();
  rehearsal.Seconds(3);
  EXPECT_FALSE(manager.IsPlaying(*event));
}

TEST_F(AudioControllers, PlayersPlayForTheirScene) {
  auto open = [&](auto set) -> AudioEventPlayer& {
    return engine::Instantiate(
        [&](engine::Node & parent) -> auto& {
          auto& player = parent.AddChild("Player").Add<AudioEventPlayer>(event);
          set(player);
          return player;
        },
        rehearsal.GetScene().root);
  };
  auto& late = open([](auto& player) {
    player.playOnAwake = true;
    player.delay = .5f;
  });
  rehearsal.Seconds(.4);
  EXPECT_FALSE(IsHeard());
  rehearsal.Seconds(.2);
  EXPECT_TRUE(IsHeard());
  late.Pause();
  EXPECT_TRUE(IsHeard()) << "the source is not its own";
  late.Play();
  Destroy(late.node);
  rehearsal.Seconds(.6);
  EXPECT_FALSE(IsHeard()) << "what it plays and what it would have played ends with it";

  auto& last = open([](auto& player) { player.playOnDestroy = true; });
  rehearsal.Seconds(.1);
  EXPECT_FALSE(IsHeard());
  Destroy(last.node);
  rehearsal.Frames(3);
  EXPECT_TRUE(IsHeard());
}

TEST_F(AudioControllers, AThousandScenesWithMusicLeaveTheMemoryWhereItWas) {
  engine::soundDevice.Open(engine::SoundDevice::Kind::Test);
  size_t before = 0;
  for (int i = 0; i < 1000; i++) {
    engine::Scene::Open({.build =
                             [&](engine::Scene& scene) {
                               const Music& all = GetMusic();
                               auto& music = scene.AddChild("Music").Add<AudioEventPlayer>();
                               music.audioEvent = i % 2 ? all.run : all.won;
                               music.playOnAwake = true;
                             }},
                        engine::LoadMode::Single);
    rehearsal.Frames(4);
    if (i > 0) EXPECT_GT(engine::soundDevice.TakeSamples().size(), 0);
    if (i == 100) before = __sanitizer_get_current_allocated_bytes();
  }
  EXPECT_LT(__sanitizer_get_current_allocated_bytes(), before + 50'000);
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
}

TEST_F(AudioControllers, ViewsAreHeardWhenTheyComeAndGo) {
  const auto gone = MakeNote();
  auto& view = engine::Instantiate(
      [&](engine::Node & parent) -> auto& {
        engine::Node& panel = parent.AddChild("Panel");
        auto& trigger = panel.Add<ViewAudioTrigger>();
        trigger.visible = event;
        trigger.invisible = gone;
        return panel.Add<View>();
      },
      rehearsal.GetScene().root);
  rehearsal.Frames(3);
  EXPECT_FALSE(IsHeard());
  view.SetVisible(true);
  rehearsal.Frames(3);
  EXPECT_EQ(manager.InstancesOf(*event).size(), 1);
  view.SetVisible(false);
  rehearsal.Frames(3);
  EXPECT_EQ(manager.InstancesOf(*gone).size(), 1);
}

}  // namespace
}  // namespace app
