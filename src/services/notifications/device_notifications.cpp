#include "services/notifications/device_notifications.h"

#include "engine/format.h"
#include "engine/log.h"

namespace services::notifications {

void DeviceNotifications::RegisterChannel(DeviceChannel channel) {
  std::erase_if(channels, [&](auto& other) { return other.id == channel.id; });
  channels.push_back(std::move(channel));
}

int DeviceNotifications::Send(const DeviceNotification& notification, const std::string& channel) {
  while (scheduled.contains(++lastId) || displayed.contains(lastId)) {
  }
  SendWithId(notification, channel, lastId);
  return lastId;
}

void DeviceNotifications::SendWithId(const DeviceNotification& notification,
                                     const std::string& channel, int id) {
  if (std::ranges::find(channels, channel, &DeviceChannel::id) == channels.end())
    return engine::LogWarning("The device has no notification channel " + channel);
  scheduled.insert_or_assign(id, DeviceNotificationIntent{id, channel, notification});
}

void DeviceNotifications::Open(int id) {
  const auto found = displayed.find(id);
  if (found == displayed.end()) return;
  lastIntent = found->second;
  if (lastIntent->notification.shouldAutoCancel) displayed.erase(found);
}

void DeviceNotifications::Tick() {
  if (scheduled.empty()) return;
  const auto now = engine::DateTime::Now();
  std::vector<DeviceNotificationIntent> due;
  for (auto& [id, intent] : scheduled)
    if (intent.notification.fireTime <= now) due.push_back(intent);
  for (auto& intent : due) {
    const auto& shown = intent.notification;
    if (shown.repeatInterval && shown.repeatInterval->ticks > 0)
      scheduled[intent.id].notification.fireTime = now + *shown.repeatInterval;
    else
      scheduled.erase(intent.id);
    displayed.insert_or_assign(intent.id, intent);
    engine::Log(engine::Format("The device shows: {0}. {1}", shown.title, shown.text));
    onReceived(intent);
  }
}

}  // namespace services::notifications
