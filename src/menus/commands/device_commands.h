// Tries what surrounds the game: reminders, the request for a rating, how errors are reported.
#pragma once

#include "app/app_rating.h"
#include "app/commands/command.h"
#include "app/debugger/debugger.h"
#include "services/notifications/game_notification_manager.h"
#include "services/notifications/notification_data_scriptable_object.h"

namespace menus::commands {
using services::notifications::NotificationDataScriptableObject;

/// After how many seconds; 0 and less leave it to the notification.
struct TimeOffset {
  int seconds = 0;
};

class SendNotificationCommand : public engine::Object, public app::ICommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;

 private:
  engine::Inject<services::notifications::IGameNotificationManager> notificationManager;
  engine::Inject<NotificationDataScriptableObject> notification;
  engine::Inject<TimeOffset> timeOffset;
};

/// Brings along what is sent, and when.
class SendNotificationCommandScriptableObject : public app::CommandAsset<SendNotificationCommand>,
                                                public app::ICommandParametersProvider {
 public:
  std::shared_ptr<NotificationDataScriptableObject> notification;
  int timeOffset = 0;  // seconds

  void BindParameters(engine::Container& container) override {
    container.Bind(notification);
    container.Bind(std::make_shared<TimeOffset>(timeOffset));
    container.BindNew<SendNotificationCommand>();  // here: it sees both
  }
};

class RateAppCommand : public engine::Object, public app::ICommand {
 public:
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;

 private:
  engine::Inject<app::IAppRatingController> appRatingController;
};

/// Shows how the program reports an error that nobody takes.
class TriggerExceptionCommand : public engine::Object, public app::ICommand {
 public:
  [[noreturn]] engine::Task<void> Execute(engine::Token = {}, Progress = {}) override {
    throw engine::Exception("This is a friendly exception :-)");
  }
};

/// Hides the debugger before another command runs.
class CloseDebuggerModeViewCommand : public engine::Object, public app::ICommand {
 public:
  CloseDebuggerModeViewCommand() = default;
  CloseDebuggerModeViewCommand(app::ICommand& command, app::DebuggerModeView& debuggerModeView)
      : command(&command), debuggerModeView(&debuggerModeView) {}
  engine::Task<void> Execute(engine::Token cancellation = {}, Progress progress = {}) override;

 private:
  app::ICommand* command = nullptr;
  app::DebuggerModeView* debuggerModeView = nullptr;
};

using RateAppCommandScriptableObject = app::CommandAsset<RateAppCommand>;
using TriggerExceptionCommandScriptableObject = app::CommandAsset<TriggerExceptionCommand>;
using CloseDebuggerModeViewCommandScriptableObject =
    app::CommandAsset<CloseDebuggerModeViewCommand>;

/// Runs commands by the names of their classes, for a tool that plays the game. It opens no port:
/// it is called in the program, and only in development builds.
class RemoteCommandBridge : public engine::Component {
 public:
  /// A KeyNotFoundException tells of an unknown one.
  void Execute(const std::string& name);
  /// "LevelUpCommand-RateAppCommand"
  std::string ListCommands() const;

 private:
  engine::InjectAll<app::ICommand> commands;
};

}  // namespace menus::commands
