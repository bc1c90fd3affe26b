// What a round of a mini-game is told by whoever plays it.
#pragma once

#include "core/activities/activity_controller.h"

namespace core {

struct ActivityRoundSettings {
  Multiplication fact;
  ActivityDifficulty difficulty = ActivityDifficulty::Medium;
  ActivitySpeed speed = ActivitySpeed::Normal;
  bool playOnStart = true;      // the game begins by itself
  int playDelay = 0;            // milliseconds from its beginning to the timer's
  bool displayBonusXp = false;  // show that a fast answer earns more
};

/// Installed into the scene of a mini-game while it loads.
class MultiplicationActivityInstaller : public engine::Object {
 public:
  MultiplicationActivityInstaller(std::shared_ptr<ActivityRoundSettings> settings,
                                  std::shared_ptr<Activity> activity)
      : settings(std::move(settings)), activity(std::move(activity)) {}
  void InstallBindings(engine::Container& container) {
    container.Bind(settings);
    container.Install<ActivityInstaller>(activity);
  }

 private:
  std::shared_ptr<ActivityRoundSettings> settings;
  std::shared_ptr<Activity> activity;
};

}  // namespace core
