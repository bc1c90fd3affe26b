// Lets the child who plays begin anew. The accounts don't know how the game keeps its progress.
#pragma once

#include "app/commands/command.h"

namespace accounts::shell {

/// Bound for each profile. Ends when all is reset.
struct IResetProgressionCommand : app::ICommand {};

}  // namespace accounts::shell
