#include "services/notifications/android_notifications_platform.h"

namespace services::notifications {

void AndroidGameNotification::SetDeliveryTime(std::optional<DateTime> to) {
  if (!to) throw engine::ArgumentNullException("value");
  record.fireTime = *to;
}

void AndroidGameNotification::SetRepeat(bool to) {
  record.repeatInterval = to ? std::optional(record.fireTime - DateTime::Now()) : std::nullopt;
}

std::shared_ptr<IGameNotification> AndroidNotificationsPlatform::CreateNotification() {
  auto notification = std::make_shared<AndroidGameNotification>();
  notification->deliveredChannel = defaultChannelId;
  return notification;
}

void AndroidNotificationsPlatform::ScheduleNotification(
    std::shared_ptr<IGameNotification> notification) {
  if (!notification) throw engine::ArgumentNullException("gameNotification");
  auto* own = dynamic_cast<AndroidGameNotification*>(notification.get());
  if (!own)
    throw engine::InvalidOperationException(
        "Notification provided to ScheduleNotification isn't an AndroidGameNotification.");
  ScheduleNotification(*own);
}

void AndroidNotificationsPlatform::ScheduleNotification(AndroidGameNotification& notification) {
  if (notification.id)
    device.SendWithId(notification.record, notification.deliveredChannel, *notification.id);
  else
    notification.id = device.Send(notification.record, notification.deliveredChannel);
  notification.scheduled = true;
}

std::shared_ptr<IGameNotification> AndroidNotificationsPlatform::GetLastNotification() {
  const auto& last = device.LastIntent();
  return last ? std::make_shared<AndroidGameNotification>(*last) : nullptr;
}

void AndroidNotificationsPlatform::OnReceived(const DeviceNotificationIntent& delivered) {
  notificationReceived(std::make_shared<AndroidGameNotification>(delivered));
}

}  // namespace services::notifications
