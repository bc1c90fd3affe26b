#include "minigames/framework/timer.h"

#include <gtest/gtest.h>

#include "engine/rehearsal.h"

namespace minigames::framework {
namespace {

struct Listener : engine::Component {
  std::string told;
  void Progress(float progress) { told += std::to_string(int(progress * 100)) + " "; }
};

TEST(TimerTest, TellsItsEndAFrameBeforeItStops) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    scene.AddChild().Add<Timer>();
    scene.AddChild().Add<Listener>();
  }});
  auto& timer = rehearsal.Get<Timer>();
  auto& listener = rehearsal.Get<Listener>();
  timer.onProgress.Add(&listener, &Listener::Progress);
  timer.onPause.Add(&listener, [&](bool paused) { listener.told += paused ? "pause " : "go "; });
  timer.onTimerEnd.Add(&listener, [&] { listener.told += "end "; });
  auto frames = [&](int count) {
    while (count-- > 0) engine::loop.Frame(.1);
    return std::exchange(listener.told, "");
  };

  timer.Initialize(.4f, true);
  EXPECT_EQ(frames(2), "go 25 50 ");
  timer.PauseTimer(true);
  EXPECT_EQ(frames(2), "pause ");
  timer.PauseTimer(false);
  timer.ChangeTimeScale(.5f);
  EXPECT_EQ(frames(4), "go 62 75 87 100 ");
  EXPECT_EQ(frames(2), "pause end 100 ");

  timer.Initialize(.4f, true);
  timer.ChangeTimeScale(-1);
  EXPECT_EQ(frames(1), "go 0 ");
  timer.SetTime(std::numeric_limits<float>::max());
  timer.ChangeTimeScale(1);
  EXPECT_EQ(frames(1), "0 ");
}

}  // namespace
}  // namespace minigames::framework
