// Reminds the child to come back and play.
#pragma once

#include "services/notifications/game_notification_manager.h"
#include "services/notifications/notification_data_scriptable_object.h"

namespace services::notifications {

/// Sends the reminder when the program starts, and whenever the child comes back to it.
class PlayReminderNotificationSender : public engine::Object,
                                       public engine::IInitialize,
                                       public engine::IDispose {
 public:
  explicit PlayReminderNotificationSender(
      std::shared_ptr<NotificationDataScriptableObject> notification)
      : notification(std::move(notification)) {}
  void Initialize() override;
  void Dispose() override;

 private:
  void OnApplicationFocus(bool hasFocus) {
    if (hasFocus) Send();
  }
  engine::Task<void> Send();
  /// The device gets it when the game is put away, maybe in another language by then.
  void Translate();

  engine::Inject<IGameNotificationManager> notificationManager;
  std::shared_ptr<NotificationDataScriptableObject> notification;
  IGameNotificationManager::Pending sent;
};

/// Takes back what earlier runs have left with the device.
class ScheduledNotificationsCanceller : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override { StartAsync(); }

 private:
  engine::Task<void> StartAsync();
  engine::Inject<IGameNotificationManager> notificationManager;
};

}  // namespace services::notifications
