// Changes what a child has learnt and earned, for those who test the game.
#pragma once

#include "app/commands/command.h"
#include "app/scene_context_loader.h"
#include "core/progression/progression_multiplication_table.h"

namespace menus::commands {
using app::ICommand;

/// One brain level up, at most to the last one.
class AddBrainLevelCommand : public engine::Object, public ICommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;

 private:
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::BrainLevelCollection> levelCollection;
};

}  // namespace menus::commands
