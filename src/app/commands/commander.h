// Runs a command for a thing of a scene: when it starts, or when something calls it.
#pragma once

#include "app/commands/command.h"

namespace app {

struct ICommander {
  virtual ~ICommander() = default;
  virtual std::vector<ICommand*> Commands() = 0;
};

/// One in each container: it gives commands what that container has.
class CommanderManager : public engine::Object,
                         public engine::IInitialize,
                         public engine::IDispose {
 public:
  void Initialize() override;
  void Add(ICommander& commander);
  void Remove(ICommander& commander) { std::erase(commanders, &commander); }
  void Dispose() override { commanders.clear(); }

 private:
  void InitializeCommander(ICommander& commander);

  std::vector<ICommander*> commanders;
  std::vector<std::unique_ptr<engine::Container>> containers;  // with the commands' own parameters
};

class Commander : public engine::Component, public ICommander {
 public:
  bool executeOnStart = false, cancelOnDestroy = false;
  std::shared_ptr<CommandScriptableObject> command;

  std::vector<ICommand*> Commands() override { return {command.get()}; }
  /// Its end and its errors are its own.
  void Execute() { command->Execute(cancelOnDestroy ? Gone() : engine::Token(), {}); }

  void Awake() override { commanderManager->Add(*this); }
  void Start() override {
    if (executeOnStart) Execute();
  }
  void OnDestroy() override { commanderManager->Remove(*this); }

 private:
  engine::Inject<CommanderManager> commanderManager;
};

}  // namespace app
