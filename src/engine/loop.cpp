#include "engine/loop.h"

#include "engine/input.h"
#include "engine/pointers.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "engine/sound.h"
#include "engine/tween.h"
#include "engine/wheel.h"

namespace engine {

void Loop::Frame(double seconds) {
  frame++;
  realTime += seconds;
  unscaledDelta = std::min(seconds, longestFrame);
  delta = unscaledDelta * timeScale;
  unscaledTime += unscaledDelta;
  time += delta;
  Flow::RunReady();
  std::ranges::move(std::exchange(nextFrame, {}), std::back_inserter(waits));

  for (physicsTime += delta; physicsTime >= fixedStep; physicsTime -= fixedStep)
    Scene::FixedUpdateAll();
  input.NextFrame();
  pointers.Deliver();
  soundDevice.Advance(unscaledDelta);
  Scene::UpdateAll();
  Call([this] { Look(waits); });
  Tween::AdvanceAll();
  Scene::LateUpdateAll();
  wheel = {};  // until it is turned again
  Call([] { screen.Arrange(); });
  Call([] { screen.Draw(); });
  Call([this] { Look(frameEnd); });
  Call(Scene::DestroyDoomed);
  TakeTurns(closing);
  TakeTurns(opening);
}

void Loop::TakeTurns(Flow::List& waits) {
  for (auto& wait : std::exchange(waits, {})) {
    Flow::List turn{std::move(wait)};
    Call([&] { Look(turn); });
    std::ranges::move(turn, std::back_inserter(waits));
  }
}

void Loop::Look(Flow::List& waits) {
  // A condition may add waits of its own, so they are not looked at in place.
  for (auto& wait : std::exchange(waits, {})) {
    // What the condition reads may be gone when nobody holds the wait any more.
    if (wait->ended || wait.use_count() == 1) continue;
    if (wait->token.Requested()) {
      wait->End(cancelled);
      continue;
    }
    try {
      if (wait->condition()) {
        wait->End();
        continue;
      }
    } catch (...) {
      wait->End(std::current_exception());
      continue;
    }
    waits.push_back(std::move(wait));
  }
}

Task<void> Until(std::function<bool()> condition, Token token, Flow::List& step) {
  Task<void> wait(std::make_shared<FlowOf<void>>());
  wait.result->condition = std::move(condition);
  wait.result->token = std::move(token);
  step.push_back(wait.result);
  return wait;
}

Task<void> NextFrame(Token token) {
  return Until([] { return true; }, std::move(token));
}

Task<void> EndOfFrame(Token token) {
  return Until([] { return true; }, std::move(token), loop.frameEnd);
}

namespace {

/// The tolerance lets ten frames of 0.1 s make a second.
Task<void> UntilClock(const double& clock, double seconds, Token token) {
  return Until([&clock, end = clock + seconds - 1e-6] { return clock >= end; }, std::move(token));
}

}  // namespace

Task<void> Delay(double seconds, Token token) {
  return UntilClock(loop.time, seconds, std::move(token));
}

Task<void> DelayUnscaled(double seconds, Token token) {
  return UntilClock(loop.unscaledTime, seconds, std::move(token));
}

}  // namespace engine
