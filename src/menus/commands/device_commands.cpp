#include "menus/commands/device_commands.h"

#include "app/build_env.h"

namespace menus::commands {

engine::Task<void> SendNotificationCommand::Execute(engine::Token, Progress) {
  const int seconds = timeOffset->seconds;
  notificationManager->SendNotification(
      notification->Title(), notification->Body(), notification->Subtitle(),
      seconds > 0 ? engine::DateTime::Now() + engine::TimeSpan::Seconds(seconds)
                  : notification->DeliveryTime());
  co_return;
}

engine::Task<void> RateAppCommand::Execute(engine::Token cancellation, Progress) {
  appRatingController->RequestAppRating(cancellation);
  co_return;
}

engine::Task<void> CloseDebuggerModeViewCommand::Execute(engine::Token cancellation, Progress) {
  if (!command || !debuggerModeView)
    throw engine::InvalidOperationException("There is no command to run");
  debuggerModeView->SetVisible(false);
  co_await command->Execute(cancellation);
}

void RemoteCommandBridge::Execute(const std::string& name) {
  if (!app::isDevelopmentBuild)
    throw engine::InvalidOperationException("Commands are for development builds");
  for (auto* command : commands)
    if (engine::ShortName(typeid(*command)) == name) return void(command->Execute());
  throw engine::KeyNotFoundException("There is no command " + name);
}

std::string RemoteCommandBridge::ListCommands() const {
  std::string names;
  for (auto* command : commands)
    names += (names.empty() ? "" : "-") + engine::ShortName(typeid(*command));
  return names;
}

}  // namespace menus::commands
