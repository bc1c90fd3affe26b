#include "accounts/shell/reset_progression_command.h"
#include "app/installer.h"
#include "menus/commands/progression_commands.h"

namespace accounts::shell {
namespace {

class ResetProgressionCommand : public engine::Object, public IResetProgressionCommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation, Progress progress) override {
    return command->Execute(std::move(cancellation), std::move(progress));
  }

 private:
  engine::Inject<menus::commands::ResetProgressionCommand> command;
};

void Bind(engine::Container& container) {
  container.BindNew<ResetProgressionCommand, IResetProgressionCommand>();
}

}  // namespace

app::Installer DescribeResetProgression() { return {.profile = Bind}; }

}  // namespace accounts::shell
