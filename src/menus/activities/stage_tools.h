// Buttons for those who set up stages: games in an order, and prepared stages.
#pragma once

#include "app/look/menu_set.h"
#include "menus/activities/multiplication_activity_launcher.h"

namespace menus::activities {

void AddStageTools(app::look::MenuSet& menu, engine::Node& house,
                   MultiplicationActivityLauncher& launcher);

}  // namespace menus::activities
