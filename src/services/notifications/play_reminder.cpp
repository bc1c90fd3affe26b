#include "services/notifications/play_reminder.h"

#include "engine/application.h"
#include "engine/loop.h"

namespace services::notifications {

void PlayReminderNotificationSender::Initialize() {
  engine::application.onFocus.Add(this, &PlayReminderNotificationSender::OnApplicationFocus);
  Send();
}

void PlayReminderNotificationSender::Dispose() { engine::application.onFocus.RemoveAll(this); }

engine::Task<void> PlayReminderNotificationSender::Send() {
  co_await engine::Delay(.05);  // the manager empties its queue in the same frame
  notificationManager->SendNotification(*notification);
}

engine::Task<void> ScheduledNotificationsCanceller::StartAsync() {
  co_await engine::EndOfFrame();
  notificationManager->CancelAllNotifications();
}

}  // namespace services::notifications
