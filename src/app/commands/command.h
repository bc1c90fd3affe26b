// Commands: work that can be kept in assets and handed around, to run when something happens.
#pragma once

#include "app/entity.h"
#include "engine/container.h"
#include "engine/scene.h"

namespace app {

struct ICommand {
  /// From 0 to 1; empty where nobody looks.
  using Progress = std::function<void(float part)>;

  virtual ~ICommand() = default;
  virtual engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) = 0;
};

/// For commands that need more than their container has.
struct ICommandParametersProvider {
  virtual ~ICommandParametersProvider() = default;
  virtual void BindParameters(engine::Container& container) = 0;
};

/// The base of all that are assets.
class CommandScriptableObject : public Asset, public ICommand {};

/// An asset for a command that a container has: it stands for whichever is bound there.
template <std::derived_from<ICommand> T>
class CommandAsset : public CommandScriptableObject {
 public:
  /// A fresh one where nothing was injected.
  virtual T& Command() {
    if (!command) command = engine::Object::Make<T>();
    return *command;
  }
  engine::Task<void> Execute(engine::Token cancellation, Progress progress) override {
    return Command().Execute(std::move(cancellation), std::move(progress));
  }

 private:
  engine::InjectOr<T> command;
};

/// Runs its command whenever it is triggered, while its scene is open.
template <std::derived_from<ICommand> T>
class CommandTrigger : public engine::Object, public engine::IInitialize, public engine::IDispose {
 public:
  engine::Event<> onTrigger;

  void Initialize() override { onTrigger.Add(this, &CommandTrigger::OnTrigger); }
  void Trigger() { onTrigger(); }
  void Dispose() override { onTrigger.Clear(); }

 private:
  void OnTrigger() { command->Execute({}, {}); }
  engine::Inject<T> command;
};

// ---------------------------------------------------------------- two that everybody may need

class DebugLogCommand : public CommandScriptableObject {
 public:
  std::string message;
  engine::LogType logType = engine::LogType::Log;
  engine::Task<void> Execute(engine::Token, Progress) override;
};

class LoadSceneCommand : public CommandScriptableObject {
 public:
  std::string scene;
  engine::LoadMode mode = engine::LoadMode::Single;
  /// Cancelling ends the wait, not the loading.
  engine::Task<void> Execute(engine::Token cancellation, Progress progress) override;
};

}  // namespace app
