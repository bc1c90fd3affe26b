#include "app/commands/commander.h"

namespace app {

void CommanderManager::Initialize() {
  for (auto* commander : std::vector(commanders)) InitializeCommander(*commander);
}

void CommanderManager::Add(ICommander& commander) {
  commanders.push_back(&commander);
  InitializeCommander(commander);
}

void CommanderManager::InitializeCommander(ICommander& commander) {
  for (auto* command : commander.Commands()) {
    auto& container =
        *containers.emplace_back(std::make_unique<engine::Container>(Home().container));
    if (auto* provider = dynamic_cast<ICommandParametersProvider*>(command))
      provider->BindParameters(container);
    if (auto* object = dynamic_cast<engine::Object*>(command)) container.Inject(*object);
  }
}

}  // namespace app
