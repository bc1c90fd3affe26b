#include "services/notifications/android_notifications_platform.h"

namespace services::notifications {

namespace {
constexpr int noNumber = -1;
}

AndroidGameNotification::AndroidGameNotification(const DeviceNotificationIntent& delivered)
    : repeatInterval(delivered.notification.repeatInterval) {
  const auto& record = delivered.notification;
  id = delivered.id;
  group = delivered.channel;
  title = record.title;
  body = record.text;
  data = record.intentData;
  smallIcon = record.smallIcon;
  largeIcon = record.largeIcon;
  if (record.number != noNumber) badgeNumber = record.number;
  shouldAutoCancel = record.shouldAutoCancel;
  deliveryTime = record.fireTime;
}

DeviceNotification AndroidGameNotification::InternalNotification() const {
  return {.title = title,
          .text = body,
          .smallIcon = smallIcon,
          .largeIcon = largeIcon,
          .intentData = data,
          .fireTime = *deliveryTime,
          .repeatInterval = repeatInterval,
          .number = badgeNumber.value_or(noNumber),
          .shouldAutoCancel = shouldAutoCancel};
}

void AndroidGameNotification::SetDeliveryTime(std::optional<DateTime> to) {
  if (!to) throw engine::ArgumentNullException("value");
  deliveryTime = to;
}

void AndroidGameNotification::SetRepeat(bool to) {
  repeatInterval = to ? std::optional(*deliveryTime - DateTime::Now()) : std::nullopt;
}

std::shared_ptr<IGameNotification> AndroidNotificationsPlatform::CreateNotification() {
  auto notification = std::make_shared<AndroidGameNotification>();
  notification->SetGroup(defaultChannelId);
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
    device.SendWithId(notification.InternalNotification(), notification.group, *notification.id);
  else
    notification.id = device.Send(notification.InternalNotification(), notification.group);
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
