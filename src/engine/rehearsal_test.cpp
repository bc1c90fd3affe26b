// What holds for whole scenes, one after the other.
#include "engine/rehearsal.h"

#include <gtest/gtest.h>
#include <sanitizer/allocator_interface.h>

#include "engine/audio_source.h"
#include "engine/physics.h"
#include "engine/tween.h"

namespace engine {
namespace {

const SoundClip beep({.name = "beep", .parts = {{{{1, 1, 1}}, "A4", 1, .01, .01}}});

struct Busy : Component {
  void Start() override {
    Tween::Scale(node, 2, 5).Loops(Tween::forever);
    Tween::Sequence(*this).Append(Tween::Scale(node, 1, 9)).Wait(9);
    node.Find<AudioSource>()->Play();
    Wait();
  }
  Task<void> Wait() {
    co_await Delay(100);
    ADD_FAILURE() << "its scene has closed long ago";
  }
};

void BuildBusy(Scene& scene) {
  for (int i = 0; i < 5; i++) {
    Node& node = scene.AddChild("", {0, float(i)});
    node.Add<Body>(BodyKind::Dynamic);
    node.Add<Collider>(Size{1, 1});
    node.Add<AudioSource>().clip = &beep;
    node.Add<Busy>();
  }
}

TEST(RehearsalTest, AThousandBusyScenesLeaveTheMemoryWhereItWas) {
  soundDevice.Open(SoundDevice::Kind::Test);
  {
    Rehearsal rehearsal(SceneSetup{.name = "First"});
    size_t before = 0;
    for (int i = 0; i < 1000; i++) {
      Scene::Open({.build = BuildBusy}, LoadMode::Single);
      rehearsal.Frames(3);
      soundDevice.TakeSamples();
      if (i == 100) before = __sanitizer_get_current_allocated_bytes();
    }
    EXPECT_LT(__sanitizer_get_current_allocated_bytes(), before + 20'000);
  }
  soundDevice.Open(SoundDevice::Kind::None);
}

TEST(RehearsalTest, ASceneThatIsOnItsWayWhenTheProgramEndsNeverOpens) {
  static bool hasOpened;
  hasOpened = false;
  std::optional<Task<Ref<Scene>>> opening;
  {
    Rehearsal rehearsal(SceneSetup{.name = "First"});
    opening = Scene::Open({.build = [](Scene&) { hasOpened = true; }}, LoadMode::Single);
  }
  EXPECT_TRUE(opening->WasCancelled());
  EXPECT_FALSE(hasOpened);
}

}  // namespace
}  // namespace engine
