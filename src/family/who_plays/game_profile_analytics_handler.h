// Tells which way a child came into the game. Sits beside what lets it choose.
#pragma once

#include "family/who_plays/game_profile_management_view_controller.h"

namespace family::who_plays {

class GameProfileAnalyticsHandler : public engine::Component {
 public:
  void Awake() override {
    auto& profiles = node.Need<GameProfileManagementViewController>();
    profiles.OnProfileCreated.Add(this, [this] { Tell("Create Profile"); });
    profiles.OnProfileLaunched.Add(this, [this](const auto&) { Tell("Choose Profile"); });
  }

 private:
  void Tell(const char* event) const { manager.Analytics->LogEvent(event); }
  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
};

}  // namespace family::who_plays
