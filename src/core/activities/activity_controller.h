// How a mini-game's scene is played from outside, and what a round leaves behind.
#pragma once

#include "app/stateable.h"
#include "core/activities/activity.h"
#include "core/activities/activity_question_result.h"

namespace core {

/// One round, while it runs and after it.
struct ActivityState {
  enum class State { Awake = 0, Complete = 1, Timeout = 2, Failure = 3 };

  State state = State::Awake;
  float time = 0;         // its limit in seconds
  float defaultTime = 0;  // what that limit would be at speed Fast
  float elapsed = 0;
  bool success = false;
  ActivityDifficulty difficulty = ActivityDifficulty::Easy;
  ActivitySpeed speed = ActivitySpeed::Infinite;
  std::vector<ActivityQuestionResult> questions;

  std::string ToString();
  template <class V>
  void Describe(V&& field) {
    field("state", state);
    field("time", time);
    field("defaultTime", defaultTime);
    field("elapsed", elapsed);
    field("success", success);
    field("difficulty", difficulty);
    field("speed", speed);
    field("questions", questions);
  }
};

struct IActivityController {
  virtual ~IActivityController() = default;
  /// Starts a round, or joins the one that runs. The record is the controller's own, refilled by
  /// each round.
  virtual engine::Task<std::shared_ptr<ActivityState>> PlaySession(
      engine::Token cancellation = {}) = 0;
  virtual std::shared_ptr<ActivityState> State() const = 0;
  virtual bool IsPlaying() const = 0;
  virtual Activity* GetActivity() const = 0;
  /// Completing it wins or loses the round, and all later ones.
  virtual const engine::CompletionSource<bool>& OverrideActivityCompletion() const = 0;
};

/// For scenes whose outcome somebody else writes down.
class ActivityController : public engine::Component,
                           public IActivityController,
                           public app::IStateable<ActivityState> {
 public:
  engine::Event<ActivityState&> onEnd;
  engine::InjectOr<Activity> activity;

  engine::Task<std::shared_ptr<ActivityState>> PlaySession(engine::Token cancellation) override;
  std::shared_ptr<ActivityState> State() const override { return state; }
  bool IsPlaying() const override { return isPlaying; }
  Activity* GetActivity() const override { return activity.Get(); }
  const engine::CompletionSource<bool>& OverrideActivityCompletion() const override {
    return overrideActivityCompletion;
  }
  /// Both copy.
  void SetState(std::shared_ptr<ActivityState> from) override;
  std::shared_ptr<ActivityState> GetState() override;

 private:
  const std::shared_ptr<ActivityState> state = std::make_shared<ActivityState>();
  const engine::CompletionSource<bool> overrideActivityCompletion;
  bool isPlaying = true;
};

/// Puts an activity into a mini-game's scene, and counts how it is played there.
class ActivityInstaller : public engine::Object {
 public:
  explicit ActivityInstaller(std::shared_ptr<Activity> activity) : activity(std::move(activity)) {}
  void InstallBindings(engine::Container& container);

 private:
  std::shared_ptr<Activity> activity;
};

}  // namespace core
