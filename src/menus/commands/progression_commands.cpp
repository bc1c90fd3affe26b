#include "menus/commands/progression_commands.h"

namespace menus::commands {

engine::Task<void> AddBrainLevelCommand::Execute(engine::Token, Progress) {
  auto& brain = progression->Brain();
  brain.LevelUp(levelCollection->GetBrainMaxForNextLevel(brain.level), levelCollection->levelMax);
  co_return;
}

}  // namespace menus::commands
