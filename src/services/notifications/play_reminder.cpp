/*
 * Sends the reminder after Initialize() and whenever focus returns, and keeps the latest result of
 * sending, so that a change of texts can renew its title and body. The canceller waits for the end
 * of the frame before it cancels the manager's notifications.
 */
#include "services/notifications/play_reminder.h"

#include "engine/application.h"
#include "engine/loop.h"
#include "engine/texts.h"

namespace services::notifications {

void PlayReminderNotificationSender::Initialize() {
  engine::application.onFocus.Add(this, &PlayReminderNotificationSender::OnApplicationFocus);
  engine::GetTexts().onChange.Add(this, &PlayReminderNotificationSender::Translate);
  Send();
}

void PlayReminderNotificationSender::Dispose() {
  engine::application.onFocus.RemoveAll(this);
  engine::GetTexts().onChange.RemoveAll(this);
}

engine::Task<void> PlayReminderNotificationSender::Send() {
  co_await engine::DelayUnscaled(.05);  // the manager empties its queue in the same frame
  sent = notificationManager->SendNotification(*notification);
}

void PlayReminderNotificationSender::Translate() {
  // The texts can change before the first Send() has got past its delay.
  if (!sent) return;
  sent->Notification().SetTitle(notification->Title());
  sent->Notification().SetBody(notification->Body());
}

engine::Task<void> ScheduledNotificationsCanceller::StartAsync() {
  co_await engine::EndOfFrame();
  notificationManager->CancelAllNotifications();
}

}  // namespace services::notifications
