#include "menus/commands/commands_debugger.h"

#include "app/debugger/debugger_look.h"
#include "engine/layout.h"
#include "menus/activities/launch_mini_games_debug_menu_command.h"
#include "menus/commands/device_commands.h"
#include "menus/commands/play_commands.h"
#include "menus/commands/progression_commands.h"

namespace menus::commands {
namespace {

template <class Asset>
std::shared_ptr<Asset> AddCommand(engine::Node& debugger, std::string text) {
  const auto command = engine::Object::Make<Asset>();
  auto& commander = debugger.AddChild(std::move(text)).Add<app::Commander>();
  commander.command = command;
  debugger.Home().container.Bind(commander);
  return command;
}

/// One that comes soon.
void AddNotification(engine::Node& debugger) {
  const auto command = AddCommand<SendNotificationCommandScriptableObject>(debugger, "Remind me");
  command->notification = engine::Object::Make<NotificationDataScriptableObject>();
  command->notification->localizedTitle = {"MultiplicationLocalization", "reminder.title"};
  command->notification->localizedBody = {"MultiplicationLocalization", "reminder.body"};
  command->timeOffset = 5;
}

app::DebuggerView& BuildCommandsDebugger(engine::Node& parent) {
  auto& place = engine::AddWidget(parent, "Commands", {452, 0});
  auto& grid = place.node.Add<engine::Grid>();
  grid.cell = {140, 64};
  grid.gap = {12, 8};
  return place.node.Add<CommandsDebugger>();
}

}  // namespace

void CommandsDebugger::Start() {
  View::Start();
  for (auto* commander : commanders) {
    auto& button = engine::Instantiate(
        [&](engine::Node & row) -> auto& {
          return app::AddDebuggerButton(row, commander->node.name);
        },
        node);
    button.onClick.Add(this, [this, command = commander->command] {
      engine::Object::Make<CloseDebuggerModeViewCommand>(*command,
                                                         debuggerMode->GetDebuggerModeView())
          ->Execute();
    });
  }
}

void AddCommandsDebugger(engine::Node& debugger) {
  AddCommand<WinChallengeCommandScriptable>(debugger, "Win challenge");
  AddCommand<LevelUpCommandScriptableObject>(debugger, "Next level");
  AddCommand<UnlockAllRewardsCommandScriptableObject>(debugger, "Unlock all");
  AddCommand<activities::LaunchMiniGamesDebugMenuCommandScriptableObject>(debugger, "All games")
      ->activityCollection =
      std::dynamic_pointer_cast<core::ActivityCollection>(core::GetActivities().shared_from_this());
  AddCommand<TestAllGamesCommandScriptableObject>(debugger, "Test games");
  AddCommand<PlayInfiniteTrainingModeCommandScriptableObject>(debugger, "Endless run");
  AddCommand<ShuffleRewardsCommandScriptable>(debugger, "Shuffle");
  AddCommand<ResetProgressionCommandScriptable>(debugger, "Begin anew");
  AddCommand<RateAppCommandScriptableObject>(debugger, "Rate");
  AddNotification(debugger);
  AddCommand<TriggerExceptionCommandScriptableObject>(debugger, "Fail");
  debugger.Add<RemoteCommandBridge>();
  debugger.Add<app::DebuggerInstaller>(BuildCommandsDebugger);
}

}  // namespace menus::commands
