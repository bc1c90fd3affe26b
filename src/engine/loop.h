// The order of a frame, and the waits that look at it. A frame runs
//   1. due steps of physics, their contacts after each,
//   2. touches and keys,
//   3. Start of new components, Update of all, Tick of services,
//   4. waits and routines, then tweens,
//   5. LateUpdate, layout, drawing,
//   6. end-of-frame waits, then destruction,
//   7. scenes close, then open,
// the same in a window and in a test, which says how long each frame took.
#pragma once

#include "engine/flows.h"

namespace engine {

class Loop {
 public:
  static constexpr double longestFrame = 0.1;
  static constexpr double fixedStep = 0.02;

  void Frame(double seconds = 1.0 / 60);
  /// Every callback is called through here: its error is logged, and the flows that it woke go on
  /// right after it.
  template <class Callback>
  void Call(Callback&& callback) {
    Guarded(callback);
    Flow::RunReady();
  }

  double time = 0;          // of the game: stands still while the program is away
  double unscaledTime = 0;  // the same, whatever timeScale says
  double realTime = 0;      // since the program began
  double delta = 0;         // what this frame added to `time`
  double unscaledDelta = 0;
  double timeScale = 1;
  size_t frame = 0;
  /// How much of the next step of physics has passed, from 0 to 1.
  float PartOfStep() const { return physicsTime / fixedStep; }

  Flow::List nextFrame, frameEnd, closing, opening;  // what waits for these steps

 private:
  static void Look(Flow::List& waits);
  /// Lets what waits go on one by one, each with all that follows from it.
  void TakeTurns(Flow::List& waits);

  Flow::List waits;
  double physicsTime = 0;
};
inline Loop loop;

/// Tests the condition once a frame, for the first time in the next one. The token comes first: who
/// cancels in the frame in which the condition comes true has cancelled.
Task<void> Until(std::function<bool()> condition, Token token = {},
                 Flow::List& step = loop.nextFrame);
Task<void> NextFrame(Token token = {});
Task<void> EndOfFrame(Token token = {});
/// Seconds of game time.
Task<void> Delay(double seconds, Token token = {});
Task<void> DelayUnscaled(double seconds, Token token = {});

}  // namespace engine
