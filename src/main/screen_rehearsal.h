// A screen as a child finds it, below a profile: for tests, pictures and measurements.
//
//   ScreenRehearsal screen("ScTrainingMode", "Week");
//   screen.Tap("Table3");
#pragma once

#include "minigames/framework/round_rehearsal.h"

/// Also plays the mini-games that the screen leads to.
class ScreenRehearsal : public minigames::framework::RoundRehearsal {
 public:
  /// Opens it for a new profile, after whatever the learner has done: see learners.h. What the
  /// screen's opener would bind, `bindings` may.
  explicit ScreenRehearsal(const std::string& screen, const std::string& learner = "New",
                           int seed = 1, std::function<void(engine::Container&)> bindings = {});

  engine::Container& Profile() const { return engine::Scene::Find("ScProfile")->container; }
};

/// A mini-game with its round, the profile itself, a screen of the frame around the game, or any
/// other below a profile.
std::unique_ptr<minigames::framework::RoundRehearsal> OpenAny(
    const std::string& scene, const std::string& learner = "New",
    const core::ActivityRoundSettings& round = {}, int seed = 1);
