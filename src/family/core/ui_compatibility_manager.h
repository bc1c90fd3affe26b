// The game rests while anything of the family's frame is in front of it.
#pragma once

#include "app/commands/command.h"

namespace family::core {

/// Who shows something is told apart by a name.
class UICompatibilityManager : public engine::Object {
 public:
  using CommandPtr = std::shared_ptr<app::ICommand>;
  using Progress = app::ICommand::Progress;

  /// There may be none.
  UICompatibilityManager(CommandPtr beforeShowUIModalCommand, CommandPtr afterClosingUIModalCommand)
      : beforeShowUIModalCommand(std::move(beforeShowUIModalCommand)),
        afterClosingUIModalCommand(std::move(afterClosingUIModalCommand)) {}

  /// The first one waits for the command that comes before.
  engine::Task<void> ShowUIModal(std::string source, engine::Token cancellation = {},
                                 Progress progress = {});
  /// And the last one for the other.
  engine::Task<void> CloseUIModal(std::string source, engine::Token cancellation = {},
                                  Progress progress = {});
  const std::vector<std::string>& Sources() const { return sources; }

 private:
  void Tell(const char* call, const char* color) const;

  const CommandPtr beforeShowUIModalCommand, afterClosingUIModalCommand;
  std::vector<std::string> sources;
};

}  // namespace family::core
