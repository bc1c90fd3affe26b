// The round timer of a mini-game.
#pragma once

#include <limits>

#include "engine/event.h"
#include "engine/node.h"

namespace minigames::framework {

class Timer : public engine::Component {
 public:
  engine::Event<bool> onPause;      // true when it pauses or stops, false when it runs again
  engine::Event<> onTimerEnd;       // whenever it stops
  engine::Event<float> onElapsed;   // seconds, in every frame in which it runs
  engine::Event<float> onProgress;  // the same as a part of the time limit

  void Initialize(float time, bool autoStart);
  void StopTimer();
  void PauseTimer(bool paused);
  void ChangeTimeScale(float scale) { timeScale = scale; }

  float Progress() const { return elapsed / time; }
  float Elapsed() const { return elapsed; }
  float Time() const { return time; }
  void SetTime(float limit) { time = limit; }
  bool IsPlaying() const { return isPlaying; }
  /// Raises nothing.
  void SetPlaying(bool playing) { isPlaying = playing; }

  void Update() override;

 private:
  float timeScale = 1, elapsed = 0;
  float time = std::numeric_limits<float>::max();
  bool isPlaying = false;
};

}  // namespace minigames::framework
