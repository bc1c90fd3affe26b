#include "app/installer.h"
#include "menus/commands/progression_commands.h"

namespace menus::commands {

/// Each scene below the profile has its own, which sees what that scene has.
app::Installer DescribeCommands() {
  return {.profile = [](engine::Container& container) {
    container.BindNew<AddBrainLevelCommand, ICommand>().CopyBelow();
  }};
}

}  // namespace menus::commands
