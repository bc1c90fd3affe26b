#include "app/installer.h"
#include "menus/activities/launch_mini_games_debug_menu_command.h"

namespace menus::activities {

app::Installer DescribeMiniGames() {
  return {.profile = [](engine::Container& container) {
    container.BindNew<LaunchMiniGamesDebugMenuCommand, app::ICommand>();
  }};
}

}  // namespace menus::activities
