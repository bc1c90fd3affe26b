// How a child of the family comes into the game, and out of it.
#pragma once

#include "accounts/profiles/profile_start_command.h"

namespace context {

/// What the game knows of the family's frame around it. There must be one.
void BindFamily(engine::Container& container);

/// Where the child's file can't be read, the others may play: it ends where they are chosen.
class LaunchProfileContextCommand : public accounts::profiles::ProfileStartCommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation, Progress progress) override;

 private:
  app::ISceneContextLoader::Bindings FrameBindings() const override { return BindFamily; }
};

/// The child goes on from what it has reached elsewhere.
class ReloadProfileContextCommand : public LaunchProfileContextCommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation, Progress progress) override;
};

struct QuitProfileContextCommand : app::LoadSceneCommand {
  QuitProfileContextCommand() { scene = "WumbaFamilyGameMenu"; }
};

}  // namespace context
