#include "minigames/framework/timer.h"

namespace minigames::framework {

void Timer::Initialize(float limit, bool autoStart) {
  time = limit;
  timeScale = 1;
  elapsed = 0;
  PauseTimer(!autoStart);
}

void Timer::StopTimer() {
  PauseTimer(true);
  onTimerEnd();
}

void Timer::PauseTimer(bool paused) {
  isPlaying = !paused;
  onPause(paused);
}

void Timer::Update() {
  if (!isPlaying) return;
  if (elapsed >= time) {  // the frame before told that the time is over
    elapsed = time;
    StopTimer();
  } else {
    elapsed = std::clamp(elapsed + float(engine::loop.delta) * timeScale, 0.f, time);
  }
  onElapsed(elapsed);
  onProgress(Progress());
}

}  // namespace minigames::framework
