#include "app/installer.h"
#include "menus/commands/device_commands.h"
#include "menus/commands/play_commands.h"
#include "menus/commands/progression_commands.h"

namespace menus::commands {
namespace {

/// Each scene below the profile has its own, which sees what that scene has.
template <class... Commands>
void Bind(engine::Container& container) {
  (container.BindNew<Commands, ICommand>().CopyBelow(), ...);
}

}  // namespace

app::Installer DescribeCommands() {
  return {.profile = [](engine::Container& container) {
    Bind<WinChallengeCommand, TestAllGamesCommand, ResetProgressionCommand, UnlockAllRewardsCommand,
         LevelUpCommand, ShuffleRewardsCommand, AddBrainLevelCommand, RateAppCommand,
         TriggerExceptionCommand, PlayInfiniteTrainingModeCommand>(container);
  }};
}

}  // namespace menus::commands
